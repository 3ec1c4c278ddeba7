import type { Flag, Listed } from '../../api/records';
import type { PhoneEntry } from '../../person/records';

export type ContactMethod = 'email' | 'text' | 'email_text' | 'phone' | 'none' | '';

/** An address of the connected person. A choice holds its value; "custom" is that of the typed one. */
export interface DraftEmail {
  email: string;
  email_type: string;
  email_value: string;
  email_status?: string;
}

/** A number of the connected person, likewise. */
export interface DraftPhone extends PhoneEntry {
  phone_type: string;
  phone_value: string;
  phone_status?: string;
}

/** The person a draft is connected to. Without a name it counts as nobody. */
export interface DraftPerson {
  cust_name?: string;
  customer_id?: string;
  subscriber_id?: string;
  /** They open the person's profile. */
  response_customer_id?: string;
  response_subscriber_id?: string;
  email_list_array?: Listed<DraftEmail>;
  phone_list_array?: Listed<DraftPhone>;
  /** The same numbers, with what is known of each line. */
  new_phone_list_array?: Listed<DraftPhone>;
  default_selected_email_value?: string;
  default_selected_phone_value?: string;
}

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

/** What every draft holds of its customer, and of the ways to reach him. */
const newContactDraft = () => ({
  /** Another one after each reset. A late answer knows by it whether it still belongs here. */
  entry: {},
  ...texts(
    'subscriber_id',
    'customer_id',
    'b_name',
    'b_email',
    'b_cell_phone',
    'selected_communication_email_value',
    'selected_communication_phone_value',
  ),
  cust_subs_data: '' as DraftPerson | '',
  contact_method: 'none' as ContactMethod,
  email_spam_ignore: '' as Flag,
  cell_spam_ignore: '' as Flag,
  email_list_array: [] as DraftEmail[],
  phone_list_array: [] as DraftPhone[],
  show_customer_communication_method: false,
});

export type ContactDraft = ReturnType<typeof newContactDraft>;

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
  /** How the customer was given last time. */
  step1_choose_option_type?: 'customer_connect' | 'custom';
  appt_title?: string;
  tolvane_appt_description?: string;
  rideOption?: string;
}

export type ApptDraft = ReturnType<typeof newApptDraft> & KeptApptFields;

/** What a new invoice starts with. */
export const newInvoiceDraft = () => ({
  ...newContactDraft(),
  contact_method: 'email_text' as ContactMethod,
  inputDate: new Date(),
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
  CreateInvoiceData: newInvoiceDraft(),
  message_inbox_reply_data: newInboxReply(),
});

type Drafts = ReturnType<typeof draftsState>;
export type DraftName = Exclude<keyof Drafts, 'appt_time_data'>;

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
