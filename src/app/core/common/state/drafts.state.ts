import { equals } from '../equals';
import type { Common } from '../common';
import { newContactDraft, type ContactMethod } from '../../wizard/contact-draft';

/** A symptom or a service that was picked; the server names their fields apart. */
export interface DraftTag {
  id: string;
  symptom_id?: string;
  name?: string;
  tag_id?: string;
  tag_name?: string;
}

/** A time of the chosen day. */
export interface ApptTime {
  time: string;
  time_display: string;
}

const texts = <K extends string>(...keys: K[]) =>
  Object.fromEntries(keys.map((key) => [key, ''])) as Record<K, string>;
const flags = <K extends string>(...keys: K[]) =>
  Object.fromEntries(keys.map((key) => [key, false])) as Record<K, boolean>;

/** What a new appointment starts with. */
export const newApptDraft = () => ({
  ...newContactDraft(),
  tolvane_customerTypeId: '1',
  appt_api_case: 'normal',
  is_appt_can_change_customer: true,
  ...texts(
    'appt_request_id',
    'appt_response_status',
    'manual_schedule_id',
    'schedule_id',
    'b_last_name',
    'vehicle_option',
    'search_vehicle',
    'search_vehicle_display',
    'appt_year',
    'appt_make',
    'appt_model',
    'custom_year',
    'custom_make',
    'custom_model',
    'vehicle_year',
    'vehicle_make',
    'vehicle_model',
    'ymm',
    'optional_symptom_notes',
    'optional_service_notes',
    'appt_date',
    'appt_time',
    'my_location',
    'drop_off_location_id',
    'title_made',
  ),
  /** The vehicle that a customer's request came with. */
  appt_form_vehicle: null as { year: string; make: string; model: string } | null,
  already_added_common_symptom_tag: [] as DraftTag[],
  selected_more_symptom_tag_list: [] as DraftTag[],
  already_added_popular_service_tag: [] as DraftTag[],
  selected_more_service_tag_list: [] as DraftTag[],
  disabledDates: [] as string[],
  ...flags(
    'is_edit_appt_case',
    'is_appt_form_case',
    'is_draft_appt',
    'is_deleted_appt',
    'error_from_last_step',
    'is_create_appt_vehicle_options_passed',
    'is_create_appt_symptoms_passed',
    'is_create_appt_services_passed',
    'is_create_appt_datetime_passed',
  ),
});

/** What stays when the draft is emptied. */
interface KeptApptFields {
  /** The first and the last day that can be booked. */
  min_date?: string;
  max_date?: string;
  step1_choose_option_type?: string;
  appt_title?: string;
  tolvane_appt_description?: string;
  rideOption?: string;
}

export type ApptDraft = ReturnType<typeof newApptDraft> & KeptApptFields;

/** An invoice that is on file, and is changed or sent again; it stays as it was loaded. */
export interface InvoiceOnFile {
  invoice_id: string;
  work: 'edit' | 'resend';
  invoice_status: string;
  /** Nobody has begun to pay it. */
  is_invoice_can_change_customer: boolean;
  invoice_actual_payment: string;
  invoice_actual_payment_display: string;
  invoice_all_refund_amount: string;
  invoice_remain_amount_display: string;
}

/** What a new invoice starts with. */
export const newInvoiceDraft = () => ({
  ...newContactDraft(),
  contact_method: 'email_text' as ContactMethod,
  invoice: null as InvoiceOnFile | null,
  ...texts(
    'step1_choose_option_type',
    'invoice_number_already_added_msg',
    'due_date',
    'amount',
    'invoice_title',
    'invoice_number',
    'description',
  ),
  is_invoice_number_already_added: false,
});

export type InvoiceDraft = ReturnType<typeof newInvoiceDraft>;

/** A service that a customer asks the price of; the estimate is an amount as it is typed. */
export interface EstimatedService {
  name: string;
  estimate: string;
}

/** What a new reply to an inbox message starts with. */
export const newInboxReply = () => ({
  service_with_estimate_list: [] as EstimatedService[],
  contact_method: '' as ContactMethod,
  reply_type: '' as 'send_requested_appt_time' | 'send_alternate_appt_time' | 'quote_reply' | '',
  vehicle_option: '' as 'choose_vehicle' | 'custom_vehicle' | '',
  ...texts(
    'question_reply',
    'appt_date',
    'appt_time',
    'appt_optional_service_notes',
    'appt_optional_symptom_notes',
    'my_location',
    'selected_drop_off_location_id',
    'custom_year',
    'custom_make',
    'custom_model',
    'year',
    'make',
    'model',
    'ymm',
  ),
});

export type InboxReply = ReturnType<typeof newInboxReply>;

/** The drafts keep their identity for as long as the app runs, as open forms hold on to them. */
export const draftsState = () => ({
  ApptScheduleData: newApptDraft() as ApptDraft,
  /** Null until the times of a day are there. */
  appt_time_data: null as ApptTime[] | null,
  /** The appointment to edit is still to be loaded into its draft. */
  refresh_edit_appt_detail: false,
  CreateInvoiceData: newInvoiceDraft(),
  message_inbox_reply_data: newInboxReply(),
  /** Which answer that is; it may be half written and wait. */
  inbox_open_reply: '',
});

type Drafts = ReturnType<typeof draftsState>;
export type DraftName = 'ApptScheduleData' | 'CreateInvoiceData' | 'message_inbox_reply_data';

/** Empties a draft by writing into it. With `all`, what is usually kept for the next one goes, too. */
export function emptyDraft(drafts: Drafts, name: DraftName, { all = false } = {}): void {
  const draft = drafts[name];
  if (all) {
    Object.keys(draft).forEach((key) => Reflect.deleteProperty(draft, key));
  }
  Object.assign(draft, draftsState()[name]);
  if (name === 'ApptScheduleData') {
    drafts.appt_time_data = null;
  }
}

/** Remembers an appointment as it was loaded for editing, lists included, to tell later whether it was changed. */
export function keepComparison({ ApptScheduleData, main_scope_data }: Common): void {
  main_scope_data.before_edited_appt_data = structuredClone(ApptScheduleData);
}

/** Whether the user has changed it since. What only the server fills in doesn't count, nor which steps he has seen. */
export function isChanged({ ApptScheduleData, main_scope_data }: Common): boolean {
  const own = ({
    entry,
    cust_subs_data,
    email_list_array,
    phone_list_array,
    min_date,
    max_date,
    disabledDates,
    show_customer_communication_method,
    email_spam_ignore,
    cell_spam_ignore,
    step1_choose_option_type,
    error_from_last_step,
    is_create_appt_vehicle_options_passed,
    is_create_appt_symptoms_passed,
    is_create_appt_services_passed,
    is_create_appt_datetime_passed,
    ...written
  }: Partial<ApptDraft>) => written;
  return !equals(own(ApptScheduleData), own(main_scope_data.before_edited_appt_data));
}
