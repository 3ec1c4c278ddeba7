/*
 * Fills the one shared appointment draft when writing begins. Each start first publishes
 * `clear_schedule_data` and then writes its own values over the draft. Editing goes through
 * `take`, which runs when the appointment is opened and again when `onFile` hands over a newer
 * record; it merges what was last seen, what the draft holds and what the record says now.
 * `draftOf` translates a record into the draft's fields. Other services hold the same draft
 * through `Common`, so it is changed in place and not replaced.
 */
import { inject, Injectable } from '@angular/core';
import { Api } from '../../core/api/api';
import { isOn, listOf, type Flag, type Listed } from '../../core/api/records';
import { Common } from '../../core/common/common';
import { Events } from '../../core/common/events';
import { bond, merge, type Bond } from '../../core/common/merge';
import { keepComparison, type ApptDraft, type DraftTag } from '../../core/common/state/drafts.state';
import { RecordLoader } from '../../core/page/record-loader';
import type { ContactMethod } from '../../core/wizard/contact-draft';
import { person } from '../../core/wizard/contact-rules';
import type { ApptRecord } from '../appointment';
import { apptSource } from '../appt-action';
import { settleDraft } from './settle-draft';
import { Slots } from './slots';

/** Whom an appointment is for. */
export interface PersonIds {
  customer_id?: string;
  subscriber_id?: string;
}

/** What a customer has asked for, as the inbox holds it. */
export interface ApptRequest {
  appt_request_id?: string;
  message_sender_name?: string;
  email?: string;
  user_phone?: string;
  subscriber_id?: string;
  contact_method?: ContactMethod;
  selected_communication_email_value?: string;
  selected_communication_phone_value?: string;
  vehicle_year?: string;
  vehicle_make?: string;
  vehicle_model?: string;
  ymm?: string;
  search_vehicle?: string;
  search_vehicle_display?: string;
  already_added_common_symptom_tag?: Listed<DraftTag>;
  selected_more_symptom_tag_list?: Listed<DraftTag>;
  appt_optional_symptom_notes?: string;
  already_added_popular_service_tag?: Listed<DraftTag>;
  selected_more_service_tag_list?: Listed<DraftTag>;
  appt_optional_service_notes?: string;
  appt_date?: string;
  appt_time?: string;
  appt_my_location?: string;
  drop_off_location_id?: string;
}

/** The fields that a record has under the draft's own names; what it lacks is empty. */
const textsOf = <K extends keyof ApptDraft>(record: { [key in K]?: unknown }, ...fields: K[]) =>
  Object.fromEntries(fields.map((field) => [field, record[field] ?? '']));

/**
 * With `||` any falsy value, such as an empty text, becomes an empty array. `textsOf` replaces
 * only null and undefined, so a 0 or false stays there.
 */
const listsOf = <K extends keyof ApptDraft>(record: { [key in K]?: Listed<unknown> }, ...fields: K[]) =>
  Object.fromEntries(fields.map((field) => [field, record[field] || []]));

const tagLists = [
  'already_added_common_symptom_tag',
  'selected_more_symptom_tag_list',
  'already_added_popular_service_tag',
  'selected_more_service_tag_list',
] as const;

/**
 * Groups of fields that make sense only together, for the merge in `take`. The user's date beside
 * the server's time, for example, would be an appointment that nobody has chosen.
 */
const bonds: Bond<ApptDraft>[] = [
  person,
  bond(
    ['vehicle_option', 'search_vehicle', 'vehicle_year', 'vehicle_make', 'vehicle_model'],
    ['search_vehicle_display', 'ymm', 'custom_year', 'custom_make', 'custom_model'],
  ),
  bond(['appt_date', 'appt_time']),
];

/** Starts the draft of an appointment: blank, from a customer's request, or from the appointment that is edited. */
@Injectable({ providedIn: 'root' })
export class ApptDrafts {
  private readonly common = inject(Common);
  private readonly events = inject(Events);
  private readonly slots = inject(Slots);
  private readonly draft = this.common.ApptScheduleData;
  /** What is edited, to be brought up to date before it is saved: somebody else may have changed it, or removed it. */
  readonly onFile = new RecordLoader<ApptRecord>(inject(Api), { ...apptSource(() => this.draft), taken: (record) => this.take(record) });

  /** Begins a new appointment, for the given person if there is one. */
  begin({ customer_id = '', subscriber_id = '' }: PersonIds = {}): void {
    this.events.publish('clear_schedule_data');
    // Written after the clearing, which would otherwise take the ids away again.
    Object.assign(this.draft, { customer_id, subscriber_id });
  }

  /** Begins with what the customer has asked for. */
  beginFrom(request: ApptRequest): void {
    this.begin({ subscriber_id: request.subscriber_id ?? '' });
    const { vehicle_year: year = '', vehicle_make: make = '', vehicle_model: model = '' } = request;
    // Both are needed: an id without its display text, or the text without the id, counts as a
    // typed vehicle.
    const onFile = !!request.search_vehicle && !!request.search_vehicle_display;
    // For 2014, Honda, Civic without a `search_vehicle` the option is `custom_vehicle`, and the
    // three parts go into the `vehicle_*` and `custom_*` fields. `appt_form_vehicle` holds them
    // once more, so that they can come back after a customer's vehicle was dropped. With a vehicle
    // on file the option is empty and the two search fields are taken as well; spreading `false`
    // adds nothing.
    Object.assign(this.draft, {
      is_appt_form_case: true,
      ...textsOf(request, 'appt_request_id', 'appt_date', 'appt_time', 'drop_off_location_id', 'ymm'),
      ...textsOf(request, 'vehicle_year', 'vehicle_make', 'vehicle_model'),
      ...listsOf(request, ...tagLists),
      contact_method: request.contact_method || 'none',
      b_name: request.message_sender_name ?? '',
      b_email: request.email ?? '',
      b_cell_phone: request.user_phone ?? '',
      custom_year: year,
      custom_make: make,
      custom_model: model,
      appt_form_vehicle: { year, make, model },
      vehicle_option: onFile ? '' : 'custom_vehicle',
      ...(onFile && textsOf(request, 'search_vehicle', 'search_vehicle_display')),
      optional_symptom_notes: request.appt_optional_symptom_notes ?? '',
      optional_service_notes: request.appt_optional_service_notes ?? '',
      my_location: request.appt_my_location ?? '',
    });
    // The chosen values point into the addresses of a person on record, so a request without a
    // subscriber keeps just what was typed.
    if (this.draft.subscriber_id) {
      const chosen = textsOf(request, 'selected_communication_email_value', 'selected_communication_phone_value');
      Object.assign(this.draft, chosen);
      // What was chosen of the person's own is not typed once more.
      this.draft.b_email = this.draft.selected_communication_email_value ? '' : this.draft.b_email;
      // A request with `cell_1` chosen loses its typed number; one with nothing chosen keeps it,
      // as there would be no number left otherwise.
      this.draft.b_cell_phone = this.draft.selected_communication_phone_value ? '' : this.draft.b_cell_phone;
    }
  }

  /** Begins to edit an appointment. */
  edit(record: ApptRecord, appt_api_case = 'normal'): void {
    this.events.publish('clear_schedule_data');
    // Set after the clearing and before `take`, which reads it from the draft to pick the right
    // phone list.
    this.draft.appt_api_case = appt_api_case;
    // `take` reads `before_edited_appt_data` as its starting point, so this has to come before it.
    keepComparison(this.common);
    this.onFile.value = record;
    this.take(record);
    this.slots.takeDays(record);
  }

  /** Takes over the latest of it; what the user has changed stays. What is seen now tells later whether he has. */
  private take(record: ApptRecord): void {
    const { common, draft } = this;
    // The common ancestor of the merge. If the time was 9:00 AM when last seen, the user has made
    // it 10:00 AM and the record now has other notes, the draft keeps 10:00 AM and takes the
    // notes.
    const seen = common.main_scope_data.before_edited_appt_data as ApptDraft;
    // Starting from `seen` lets fields that the record does not carry count as unchanged.
    // `draftOf` yields no `entry`, so it is taken as the draft has it.
    const latest = { ...seen, ...draftOf(record, draft.appt_api_case), entry: draft.entry };
    // Settled before the merge, so that derived values are already in what is compared now and in
    // what is kept for next time.
    settleDraft(latest);
    Object.assign(draft, merge(seen, draft, latest, bonds));
    // A deep copy, because the draft may now share lists with `latest`; a tag pushed into such a
    // list would otherwise change the comparison too, and the user's change would go unnoticed.
    common.main_scope_data.before_edited_appt_data = structuredClone(latest);
    // The times in the record belong to its own day and location. If the user has picked another
    // of either, they would be the wrong ones to offer.
    if (draft.appt_date === latest.appt_date && draft.drop_off_location_id === latest.drop_off_location_id) {
      this.slots.takeTimes(record);
    }
  }
}

/** What the draft of an appointment on file begins with. */
export function draftOf(record: ApptRecord, appt_api_case = 'normal') {
  // Any falsy `cust_subs_data` becomes undefined, which the optional chaining below can deal with,
  // and goes into the draft as an empty text.
  const person = record.cust_subs_data || undefined;
  const { vehicle_year = '', vehicle_make = '', vehicle_model = '' } = record;
  // A missing or null `is_appt_can_change_customer` counts as permission. The `custom_*` fields
  // are present only when the record has a `vehicle_option`; without one they are left out, and
  // `take` goes on with those last seen. `appt_api_case` decides from which of the person's two
  // lists the numbers come.
  return {
    appt_api_case,
    is_edit_appt_case: true,
    is_appt_can_change_customer: allows(record.is_appt_can_change_customer),
    is_draft_appt: !!record.is_draft_appt,
    is_deleted_appt: !!record.is_deleted_appt,
    ...textsOf(record, 'manual_schedule_id', 'schedule_id', 'appt_response_status', 'subscriber_id', 'customer_id'),
    ...textsOf(record, 'b_name', 'b_email', 'b_cell_phone', 'email_spam_ignore', 'cell_spam_ignore'),
    ...textsOf(record, 'selected_communication_email_value', 'selected_communication_phone_value'),
    ...textsOf(record, 'vehicle_option', 'search_vehicle', 'search_vehicle_display', 'ymm'),
    ...textsOf(record, 'optional_symptom_notes', 'optional_service_notes', 'drop_off_location_id'),
    ...textsOf(record, 'appt_date', 'appt_time', 'my_location', 'appt_title', 'tolvane_appt_description'),
    ...listsOf(record, ...tagLists),
    contact_method: record.appt_contact_method ?? '',
    cust_subs_data: person ?? ('' as const),
    email_list_array: listOf(person?.email_list_array),
    phone_list_array: listOf(appt_api_case === 'tekmetric' ? person?.new_phone_list_array : person?.phone_list_array),
    vehicle_year,
    vehicle_make,
    vehicle_model,
    ...(record.vehicle_option && { custom_year: vehicle_year, custom_make: vehicle_make, custom_model: vehicle_model }),
    rideOption: record.ride_option_code,
  };
}

/** Unless the server forbids it. */
const allows = (flag: Flag): boolean => flag === undefined || flag === null || isOn(flag);
