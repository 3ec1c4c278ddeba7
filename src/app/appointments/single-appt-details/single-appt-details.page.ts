/*
 * Loads one appointment and its history by the two ids in the query, and gives the template what
 * it shows and offers. A record that arrives goes through `take`, which brings the shared state in
 * line with it: folder, title, current appointment and person. The getters work from `shown.value`
 * at each read, and those that assert it with `!` may be read only once the record is there. On
 * leaving, the record and the shared state together decide which list comes next.
 */
import { Component, inject } from '@angular/core';
import { listOf } from '../../core/api/records';
import { share } from '../../core/common/common';
import { LogHistory } from '../../core/log-history/log-history';
import { RecordFrame } from '../../core/page/record-frame';
import { RecordPage } from '../../core/page/record-page';
import type { Contact } from '../../core/person/contact';
import { ContactSheets } from '../../core/person/contact-sheets';
import { OpenPerson } from '../../core/person/open-person';
import { RecordSections } from '../../core/person/record-sections';
import { parts } from '../../core/ui/parts';
import type { ApptRecord } from '../appointment';
import { apptSource, endDraft, historySource } from '../appt-action';
import { EditAppointment } from '../edit-appointment';
import { ApptDeeds, type ApptPage } from './appt-deeds';
import { ApptSummary } from './appt-summary';
import { ApptVehicle } from './appt-vehicle';

/** The list that an appointment stands in, by its state. */
const lists = [
  { state: 'is_deleted_appt', mode: 'deleted', title: 'Deleted Appointments' },
  { state: 'is_draft_appt', mode: 'draft', title: 'Drafts' },
  { state: 'is_past_appt', mode: 'history', title: 'Past Appointments' },
  { state: 'is_upcoming_appt', mode: 'upcoming', title: 'Appointments' },
] as const;

/** One appointment: who comes when, what can be done about it, and what has happened so far. */
@Component({
  selector: 'app-single-appt-details',
  imports: [parts, ApptSummary, ApptVehicle, LogHistory, RecordFrame, RecordSections],
  templateUrl: './single-appt-details.page.html',
})
export class SingleApptDetailsPage extends RecordPage<ApptRecord> {
  protected override readonly tab = 'schedule';
  protected readonly deeds = inject(ApptDeeds);
  protected readonly editor = inject(EditAppointment);
  protected readonly sheets = inject(ContactSheets);
  private readonly person = inject(OpenPerson);

  /**
   * A function and not a value, so that the query is read when the ids are asked for. An id
   * missing from the query becomes an empty string.
   */
  private readonly ids = () => {
    const { manual_schedule_id = '', schedule_id = '' } = this.query;
    return { manual_schedule_id, schedule_id };
  };

  /**
   * The entries after the spread win over any of the same name in `apptSource`. The cache is given
   * as a function too, so the folder's list is looked up when it is needed, not when the page is
   * made.
   */
  override readonly shown = this.record<ApptRecord>({
    ...apptSource(this.ids),
    cache: () => this.common.appt_folder_main_list,
    taken: (appt) => this.take(appt),
    refused: () => void this.nav.goToLastAppts(),
  });

  override readonly history = this.record(historySource(this.common, this.ids));

  /** What was done to it may have changed more than is known here. */
  override readonly reload = (): void => {
    // Neither call waits for the other: the history is asked for while the record is still being
    // renewed. Being an arrow function, `reload` keeps its `this` when `page` hands it on.
    void this.shown.renew();
    this.reloadHistory();
  };

  override get heading(): string {
    return this.shown.value?.appt_name ?? '';
  }

  /**
   * An empty list name falls back to "Schedule List" just as a missing one does, because of `||`.
   */
  override get title(): string {
    return this.scope.schedule_back_list_page === 'search_page'
      ? 'Search Schedule'
      : this.common.schedule_list_page_name || 'Schedule List';
  }

  /** What the deeds need to know of this page, as it is at the tap. */
  protected get page(): ApptPage {
    // Built anew at each read, so the deeds get the record that is shown at that moment and not an
    // earlier one.
    return { appt: this.shown.value!, reload: this.reload, reloadHistory: this.reloadHistory };
  }

  protected get contact(): Contact {
    // What isn't named here stays in `appt`, from which the phones and emails are taken below. The
    // two schedule ids are kept apart because they go into `about`, not into the contact.
    const { customer_id, subscriber_id, appt_name: name, manual_schedule_id, schedule_id, ...appt } = this.shown.value!;
    const ways = { phones: listOf(appt.user_phone_array_new), emails: appt.user_email_array ?? {} };
    const about = { message_type: 'appt_notes', manual_schedule_id, schedule_id };
    return this.contactWith({ customer_id, subscriber_id, name, ...ways }, about);
  }

  protected get hasEmail(): boolean {
    // One filled source is enough. With both plain fields empty and `user_email_array` null or
    // `{}`, the count of keys is 0 and the answer is false.
    const { appt_email, email, user_email_array } = this.shown.value!;
    return !!(appt_email || email || Object.keys(user_email_array ?? {}).length);
  }

  protected get hasMoreDetails(): boolean {
    const { appt_service, my_location, selected_symptom_tag_list } = this.shown.value!;
    return !this.editor.inTekmetric && !!(appt_service || my_location || selected_symptom_tag_list);
  }

  protected get hasRepairOrder(): boolean {
    // Needs all four, though `openRepairOrder` passes on just three: without a `schedule_id` none
    // is offered, even if the other values are there.
    const { schedule_id, vehicle_filter, ronumber, customer_id } = this.shown.value!;
    return !!(schedule_id && vehicle_filter && ronumber && customer_id);
  }

  protected override load(): void {
    // The draft is ended and the last appointment forgotten before the load begins. `take` fills
    // `single_appt_data` again during it, so clearing it afterwards could wipe the new record.
    endDraft(this.common, this.events);
    this.common.single_appt_data = null;
    super.load();
  }

  protected open_appt_name_options({ appt_name = '' }: ApptRecord): void {
    this.sheets.open_name_options(this.contact, appt_name);
  }

  protected showMoreDetails(appt: ApptRecord): void {
    // The import within the function fetches the modal's code when it is first opened, not with
    // the page.
    void this.modals.open(
      () => import('../../core/modals/work-wanted.modal'),
      {
        title: 'Appointment Details',
        place: appt.my_location,
        services: appt.appt_service,
        serviceNotes: appt.optional_service_notes,
        symptoms: appt.selected_symptom_tag_list,
        symptomNotes: appt.optional_symptom_notes,
      },
      { stops: [0.7, 0.96] },
    );
  }

  protected openRepairOrder({ customer_id, vehicle_filter, ronumber }: ApptRecord): void {
    void this.nav.go('cust-subs-single-service-details', { customer_id, vehicle_filter, ronumber }, { backHere: true });
  }

  /** Leads to what was found with it, else to the person's appointments, or to the list when there is no person. */
  override leave(): void {
    // The fallback to `{}` lets the user leave before the record is there: both ids are undefined
    // then, and the way goes to `back`.
    const { customer_id, subscriber_id } = this.shown.value ?? {};
    const found = this.scope.schedule_back_list_page === 'search_page';
    if ((customer_id || subscriber_id) && !found) {
      const { is_appt_case_from_customer, cal_type } = this.common;
      void this.nav.go('cust-subs-schedule-list', {
        customer_id,
        subscriber_id,
        // The folder seen last may be another person's.
        cal_type: is_appt_case_from_customer ? cal_type : this.list?.mode,
      });
    } else {
      this.back();
    }
  }

  protected override back(): void {
    void this.nav.goToLastAppts();
  }

  /** Where the appointment stands by its state. */
  private get list() {
    // The first match in `lists` wins, so the order there matters: an appointment marked both
    // deleted and past counts as deleted. With none of the states set this is undefined.
    return lists.find(({ state }) => this.shown.value?.[state]);
  }

  private take(appt: ApptRecord): void {
    // Uses the appointment handed in, not `this.list`, so it doesn't depend on `shown` holding it
    // already. A past one sets the mode "history" and the title "Past Appointments"; one without a
    // state leaves folder and title as they are.
    const list = lists.find(({ state }) => appt[state]);
    // A list of coming appointments keeps its own title, such as "Tomorrow".
    if (list && !(list.mode === 'upcoming' && this.common.appt_mode === 'upcoming' && this.common.schedule_list_page_name)) {
      share(this.common, { appt_mode: list.mode, upcoming_type: '', schedule_list_page_name: list.title });
    }
    this.common.single_appt_data = appt;
    this.person.accompany(appt, 'calendar_page');
  }
}
