/** A tag picked for an appointment: symptoms have a `name`, services a `tag_name`. */
interface SymptomTag {
  name: string;
}
interface ServiceTag {
  tag_name: string;
}

/** A person's address or number, offered for a message. */
interface ContactChoice {
  value: string;
  name?: string;
}

export type ContactMethod = 'email' | 'text' | 'email_text' | 'phone' | 'none' | '';

/** The person a draft is connected to. */
export interface DraftPerson {
  cust_name?: string;
  customer_id?: string;
  subscriber_id?: string;
}

const texts = <K extends string>(...keys: K[]) =>
  Object.fromEntries(keys.map((key) => [key, ''])) as Record<K, string>;
const flags = <K extends string>(...keys: K[]) =>
  Object.fromEntries(keys.map((key) => [key, false])) as Record<K, boolean>;

/** What every draft holds: its customer, the ways to reach him, and how far the steps have come. */
const newDraft = () => ({
  ...texts(
    'appt_subs_cust_id',
    'subscriber_id',
    'customer_id',
    'b_name',
    'b_email',
    'b_cell_phone',
    'b_email_unsubscribe_date',
    'b_cell_phone_stopped_date',
    'yes_sendtostepb',
    'appt_name',
    'selected_communication_email_value',
    'selected_communication_phone_value',
    'b_email_unsubscribe_msg',
    'b_cell_phone_stopped_msg',
    'appt_response_status',
  ),
  cust_subs_data: '' as DraftPerson | '',
  is_b_email_unsubscribe: '' as boolean | string,
  email_spam_ignore: '' as boolean | string,
  is_b_cell_phone_stopped: '' as boolean | string,
  cell_spam_ignore: '' as boolean | string,
  email_list_array: [] as ContactChoice[],
  phone_list_array: [] as ContactChoice[],
  ...flags(
    'from_last_step',
    'is_edit_appt_case',
    'error_from_last_step',
    'is_draft_appt',
    'is_create_appt_datetime_passed',
    'is_create_appt_services_passed',
    'is_create_appt_symptoms_passed',
    'is_create_appt_vehicle_options_passed',
    'is_appt_form_case',
    'is_deleted_appt',
    'show_customer_communication_method',
  ),
  is_appt_can_change_customer: true,
});

/** What a new appointment starts with. */
export const newApptDraft = () => ({
  ...newDraft(),
  tolvane_customerTypeId: '1',
  appt_api_case: 'normal',
  contact_method: 'none' as ContactMethod,
  ...texts(
    'appt_request_id',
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
    'symptom_tag',
    'optional_symptom_notes',
    'service_tag',
    'optional_service_notes',
    'more_symptom_tag',
    'more_service_tag',
    'appt_date',
    'appt_date_display',
    'appt_time',
    'my_location',
    'inputDate',
    'b_email_already_verified_msg',
    'b_cell_phone_already_verified_msg',
    'appt_form_vehicle_option',
    'appt_form_custom_year',
    'appt_form_custom_make',
    'appt_form_custom_model',
    'appt_form_ymm',
    'manual_schedule_id',
    'schedule_id',
    'drop_off_location_id',
  ),
  selected_symptom_tag_list: [] as SymptomTag[],
  selected_more_symptom_tag_list: [] as SymptomTag[],
  already_added_common_symptom_tag: [] as SymptomTag[],
  final_selected_symptom_tag: [] as SymptomTag[],
  selected_service_tag_list: [] as ServiceTag[],
  selected_more_service_tag_list: [] as ServiceTag[],
  already_added_popular_service_tag: [] as ServiceTag[],
  final_selected_service_tag: [] as ServiceTag[],
  disabledDates: [] as string[],
  ...flags('is_b_email_already_verified', 'is_b_cell_phone_already_verified'),
});

/** The limits of the date step stay when the draft is emptied. */
export type ApptDraft = ReturnType<typeof newApptDraft> & { min_date?: string; max_date?: string };

/** What a new invoice starts with. */
export const newInvoiceDraft = () => ({
  ...newDraft(),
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

/** What a new reply to an inbox message starts with. */
export const newInboxReply = () =>
  texts(
    'question_reply',
    'contact_method',
    'service_with_estimate_list',
    'appt_date',
    'appt_time',
    'reply_type',
    'appt_optional_service_notes',
    'appt_optional_symptom_notes',
    'custom_year',
    'custom_make',
    'custom_model',
    'vehicle_option',
    'year',
    'make',
    'model',
    'ymm',
  );

/** The drafts keep their identity for as long as the app runs: a reset writes into them. */
export const draftsState = () => ({
  ApptScheduleData: newApptDraft() as ApptDraft,
  appt_time_data: [] as unknown[],
  CreateInvoiceData: newInvoiceDraft(),
  message_inbox_reply_data: newInboxReply(),
});
