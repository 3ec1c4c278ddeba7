import type { Flag, Listed } from '../core/api/records';
import type { LogHistoryEntry } from '../core/log-history/log-history-entry';
import type { PhoneEntry } from '../core/person/records';
import type { ContactMethod, DraftEmail, DraftPerson, DraftPhone } from '../core/wizard/contact-draft';

/** How a payment was made or goes back. "card" is one that came through the invoice's own link. */
export type PaymentMode = 'cash' | 'check' | 'card_manual' | 'card';

type Texts<Name extends string> = { [name in Name]?: string };

export type InvoiceStatus = 'open' | 'paid' | 'cancel';

/** How each looks; an invoice brings its name along, a row doesn't. */
export const states: Record<InvoiceStatus, { name: string; color?: string; icon: string }> = {
  open: { name: 'Open', color: 'danger', icon: 'far fa-credit-card' },
  paid: { name: 'Paid', color: 'success', icon: 'fas fa-check' },
  cancel: { name: 'Cancelled', icon: 'fas fa-ban' },
};

/** An invoice in a list; every text comes as it is shown. */
export interface InvoiceListItem
  extends Texts<'invoice_due_date_month' | 'invoice_due_date_day' | 'invoice_due_date_year' | 'subs_cust_avtar' | 'name'>,
    Texts<'invoice_list_amount_display' | 'invoice_due_amount_display_line' | 'invoice_number'> {
  id: string;
  invoice_id: string;
  status?: InvoiceStatus;
  is_invoice_overdue?: Flag;
}

/** "…_display" is written by the server; all other sums are plain decimals, "1234.50". */
interface Money
  extends Texts<'invoice_total_display' | 'invoice_total_plain_value' | 'invoice_all_payment_amount_display'>,
    Texts<'invoice_all_refund_amount' | 'invoice_all_refund_amount_display' | 'invoice_actual_payment' | 'invoice_actual_payment_display'>,
    Texts<'invoice_remain_amount' | 'invoice_remain_amount_display'> {
  able_to_make_new_payment?: Flag;
  /** Where the customer pays online. */
  invoice_pay_url?: string;
}

interface AttachedFile extends Texts<'invoice_file' | 'invoice_file_url' | 'invoice_file_ext'> {
  is_invoice_file_image?: Flag;
}

interface Customer
  extends Texts<'customer_id' | 'subscriber_id' | 'invoice_cs_name' | 'invoice_cs_email' | 'invoice_cs_phone'>,
    Texts<'selected_communication_email_value' | 'selected_communication_phone_value'>,
    /** As typed for this invoice. */
    Texts<'b_name' | 'b_email' | 'b_cell_phone'> {
  cust_subs_data?: DraftPerson | '';
  user_phone_array_new?: Listed<PhoneEntry>;
  /** Addresses by their label. */
  user_email_array?: Record<string, string>;
  invoice_cs_email_list_array?: Listed<DraftEmail>;
  invoice_cs_phone_list_array?: Listed<DraftPhone>;
  invoice_contact_method?: ContactMethod | '';
  is_invoice_can_change_customer?: Flag;
}

export interface Invoice
  extends Texts<'invoice_number' | 'invoice_title' | 'invoice_description' | 'invoice_due_display' | 'invoice_added_date_display'>,
    Money,
    AttachedFile,
    Customer {
  invoice_id: string;
  /** "yyyy-MM-dd"; empty or "0000-00-00" for none. */
  invoice_due_date?: string;
  /** Empty when the customer made it. */
  created_staff_name?: string;
  invoice_status?: InvoiceStatus;
  invoice_status_display?: string;
}

/** One payment or refund, as the server words it. */
export interface InvoicePayment
  extends Texts<'invoice_number' | 'status_display' | 'amount_display' | 'payment_mode_display' | 'payment_date_display'>,
    Texts<'payment_method_image' | 'card_type_logo'> {
  /** Its entry in the invoice's history. */
  id: string;
  invoice_id: string;
  type?: 'payment' | 'refund';
  /** "1234.50" */
  amount_plain: string;
  payment_mode: PaymentMode;
  /** How it came online: "google_pay", "apple_pay", "klarna", "affirm", or by card. */
  payment_method: string;
  card_brand_display: string;
  card_last4_digit: string;
  transcation_id: string;
  show_refund_btn?: Flag;
  /** "1" once it has been given back. */
  is_refunded?: string;
  refund_log_history_data?: LogHistoryEntry;
}
