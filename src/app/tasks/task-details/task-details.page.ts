/*
 * Joins one task, its history and its person on a page. The `task_id` of the address feeds both
 * records; once the task is there, `take` brings in its person, who is held in the shared `common`
 * and shown only if he matches the task. The page lends its reload functions to `TaskHost`,
 * through which `TaskDeeds` and the parts that ask for `ProfileRefresh` can refresh it without
 * knowing the page. If the task or its history is refused, `giveUp` drops both and goes back.
 */
import { Component, inject } from '@angular/core';
import { isOn, listOf } from '../../core/api/records';
import { share } from '../../core/common/common';
import { LogHistory, statusRemoval, type HistoryExtras } from '../../core/log-history/log-history';
import { historyOf } from '../../core/log-history/history-of';
import { RecordFrame } from '../../core/page/record-frame';
import { RecordPage } from '../../core/page/record-page';
import { CallBar } from '../../core/person/card/call-bar';
import { QuickContact } from '../../core/person/card/contact-blocks/quick-contact';
import { ProfileRefresh } from '../../core/person/card/profile-refresh';
import { ScoreTile } from '../../core/person/card/score-tile';
import { PersonSides } from '../../core/person/card/person-sides';
import { PersonSettings } from '../../core/person/card/settings/person-settings';
import { PersonStanding } from '../../core/person/card/settings/person-standing';
import type { Contact } from '../../core/person/contact';
import { ContactSheets } from '../../core/person/contact-sheets';
import { OpenPerson } from '../../core/person/open-person';
import { PersonContact } from '../../core/person/person-contact';
import type { PersonRecord } from '../../core/person/records';
import { RecordSections } from '../../core/person/record-sections';
import { VisitAlerts } from '../../core/person/visits/visit-alerts';
import { VisitPanel } from '../../core/person/visits/visit-panel';
import { PhotoButton } from '../../core/photo/photo-button';
import { personUpload, Photos } from '../../core/photo/photos';
import { parseDay, writtenDay } from '../../core/text/days';
import { CountPipe } from '../../core/ui/count.pipe';
import { parts } from '../../core/ui/parts';
import { SavedSelect } from '../../core/ui/saved-select';
import { addManualTask } from '../open';
import { TaskWays } from '../task-ways';
import { TaskDeeds } from './task-deeds';
import { TaskHost } from './task-host';
import type { TaskRecord } from './task-record';
import { TaskSubject } from './task-subject';

/** One task: whom to reach and about what, the ways to do it, and what has happened so far. */
@Component({
  selector: 'app-task-details',
  imports: [
    parts, CallBar, CountPipe, LogHistory, RecordFrame, RecordSections,
    PersonSides, PersonStanding, PhotoButton, QuickContact, SavedSelect, ScoreTile, TaskSubject, VisitPanel,
  ],
  providers: [PersonSettings, TaskDeeds, TaskHost, { provide: ProfileRefresh, useExisting: TaskHost }, VisitAlerts],
  templateUrl: './task-details.page.html',
  styleUrls: ['../../core/person/card/hub.scss', './task-details.page.scss'],
})
export class TaskDetailsPage extends RecordPage<TaskRecord> {
  protected override readonly tab = 'tasks';
  protected override readonly coversHistory = false;
  protected readonly deeds = inject(TaskDeeds);
  private readonly host = inject(TaskHost);
  protected readonly openPerson = inject(OpenPerson);
  private readonly photos = inject(Photos);
  private readonly visits = inject(VisitAlerts);
  private readonly ways = inject(TaskWays);
  protected readonly reach = inject(PersonContact);
  protected readonly sheets = inject(ContactSheets);
  protected readonly isOn = isOn;
  protected readonly listOf = listOf;

  protected override readonly hears = { 'TASK:refresh-detail-page': () => this.reload() };

  /**
   * A function, so both records and the visit alerts read the address as it is when they ask. A
   * missing id becomes an empty string.
   */
  private readonly ids = () => ({ task_id: this.query['task_id'] ?? '' });

  override readonly shown = this.record<TaskRecord>({
    endpoint: 'get_single_task_details',
    ids: this.ids,
    field: 'single_task_data',
    cache: () => this.common.task_folder_main_list,
    // A task that comes with a reply is taken as fresh, one without as kept from before; `take`
    // reloads the person for the fresh one alone.
    taken: (task, reply) => this.take(task, !!reply),
    refused: () => this.giveUp(),
  });

  override readonly history = this.record(historyOf({
    endpoint: 'get_single_task_log_history',
    ids: this.ids,
    cache: () => this.common.task_folder_main_list,
    refused: () => this.giveUp(),
  }));

  protected readonly extras: HistoryExtras = { removal: statusRemoval };

  /**
   * Both savers need a loaded task, as the `!` asserts, so their controls may be shown only once
   * `shown` has a value. The promise they return tells the control whether to keep the new choice.
   */
  protected readonly saveStatus = (status: string) => this.deeds.saveCustomStatus(this.shown.value!, status);
  protected readonly saveOwner = (owner: string) => this.deeds.save_task_owner(this.shown.value!, owner);

  constructor() {
    super();
    // The host is made by the injector and knows no page, so it is filled here. `task` is a
    // function and gives the present value, not the one at construction. The two reload functions
    // are handed over bare, so they must work without being called on the page.
    Object.assign(this.host, {
      task: () => this.shown.value,
      reload: this.reload,
      reloadHistory: this.reloadHistory,
    } satisfies Partial<TaskHost>);
    // Has to be set before `load` asks for the visits. The key carries the task, so task 42 is
    // kept as 'task_42', apart from other tasks.
    this.visits.about = () => {
      const { task_id } = this.ids();
      return { key: `task_${task_id}`, ids: { task_id, from: 'task_detail' } };
    };
  }

  override get heading(): string {
    const { task_template_name, customer_name } = this.shown.value ?? {};
    // Empty parts drop out together with their comma: a task named 'Call back' without a customer
    // gives 'Call back', and before loading the heading is 'Task'.
    return [task_template_name || 'Task', customer_name].filter(Boolean).join(', ');
  }

  override get title(): string {
    return this.scope.task_back_list_page === 'search_page' ? 'Search Tasks' : this.common.task_list_page_name || 'Tasks';
  }

  /** The task's person, once he is there. */
  protected get person(): PersonRecord | null {
    // The shared person may still be that of an earlier task, so he is compared before use. The
    // customer id decides when the task has one, and the subscriber id counts only without it. A
    // task with customer 5 and subscriber 9 does not match a person with customer 6 and subscriber
    // 9. If both ids are empty there is no match at all.
    const { customer_id = '', subscriber_id = '' } = this.shown.value ?? {};
    const person = this.common.single_cust_subs_data;
    const isHis = !!person && (customer_id ? person.customer_id === customer_id : !!subscriber_id && person.subscriber_id === subscriber_id);
    return isHis ? person : null;
  }

  protected get shownDay(): string {
    const day = parseDay(this.shown.value?.task_custom_date);
    return day ? writtenDay(day) : 'Select';
  }

  protected get contact(): Contact {
    return this.host.reach(this.person);
  }

  protected get hasEmails(): boolean {
    return Object.keys(this.contact.emails).length > 0;
  }

  protected override load(): void {
    // Takes back what `ionViewWillLeave` noted, since the user is on the page again and needs no
    // way back to it.
    share(this.common, { task_floating_back_page_url: '', task_floating_back_current_page_params: {} });
    super.load();
    void this.visits.load();
  }

  override ionViewWillLeave(): void {
    super.ionViewWillLeave();
    // Whoever was led elsewhere by a call finds the way back on it.
    share(this.common, { task_floating_back_page_url: '/task-details', task_floating_back_current_page_params: this.query });
  }

  protected override reloadRecord(): void {
    // The visits are not part of the task record, so they are asked for separately on each reload.
    super.reloadRecord();
    void this.visits.load();
  }

  protected open_image_choose_options(person: PersonRecord): void {
    // The person's picture may have changed, so the page is loaded again once the upload is done.
    this.photos.open_image_choose_options({ image: person.profile_img, upload: personUpload(person), done: this.reload });
  }

  protected async open_CustomerFollowupDetailsPage(): Promise<void> {
    const { value: person } = this.shown;
    await this.modals.open(() => import('../../core/person/followup-details/followup-details.modal'), { person, from_pages: 'tasks' });
    // The two are compared as objects, not by content. If the user was led to another page while
    // the modal was open, they differ and this page is not reloaded.
    if (this.query === this.common.current_page_params) {
      this.reload();
    }
  }

  protected async open_add_manual_task_popup(task: TaskRecord): Promise<void> {
    const { customer_id: task_customer_id, subscriber_id: task_subscriber_id } = task;
    // Lets the new task start with the vehicle and repair order of this one, where the modal finds
    // them in its lists. The names differ on the two sides, so they are mapped here.
    const about = { vehicle_id: task.tolvane_vehicle_id, ro_number: task.ronumber };
    if (await this.modals.open(addManualTask, { task_customer_id, task_subscriber_id, ...about })) {
      // The new task is another one than that on screen, so just the person is refreshed and not
      // this page.
      void this.openPerson.reload({ aside: true });
    }
  }

  protected openAppointment({ manual_schedule_id, tolvane_schedule_id: schedule_id }: TaskRecord): void {
    void this.nav.go('single-appt-details', { manual_schedule_id, schedule_id }, { backHere: true });
  }

  /** Leads to the person's other tasks, or to the list when there is no person. */
  override leave(): void {
    const { customer_id = '', subscriber_id = '' } = this.shown.value ?? {};
    const isFromThere = this.scope.task_back_list_page === 'search_customer_page';
    // Whoever came from the person's own list goes back to it, since opening it anew would stack
    // the same list twice. With customer 5 and 'search_page' as the way in, the tasks of customer
    // 5 are opened; with 'search_customer_page' it is a plain step back.
    if ((customer_id || subscriber_id) && !isFromThere) {
      this.ways.openPersonTasks(customer_id, subscriber_id);
    } else {
      this.back();
    }
  }

  protected override back(): void {
    this.ways.leaveTask();
  }

  /** The task is not to be had: what else is refused of it need not be said. */
  private giveUp(): void {
    // A note about it that is being written would go with the page.
    if (!this.modals.holdsWork) {
      // Either record can be the one that was refused, so both are left here and not just that
      // one.
      this.shown.leave();
      this.history.leave();
      this.back();
    }
  }

  private take(task: TaskRecord, isFresh: boolean): void {
    this.openPerson.accompany(task, 'search_customer_task_page');
    // A kept task, or a person who does not match yet, causes no further request for him here.
    if (isFresh && this.person) {
      // What is kept of him may have changed since.
      void this.openPerson.reload({ aside: true });
    }
  }
}
