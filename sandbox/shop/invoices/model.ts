import type { Day, PersonIds } from '../people/model';

/** Sums are in cents. */
export interface Payment {
  /** The entry of the invoice's history that tells of it. */
  log_id: string;
  type: 'payment' | 'refund';
  at: Date;
  amount: number;
  mode: 'cash' | 'check' | 'card' | 'card_manual';
  /** How it was paid through the invoice's link. */
  online?: { method: string; brand: string; last4: string; transaction: string };
  /** The history's entry of the refund. */
  refunded?: string;
}

export interface Invoice extends PersonIds {
  id: string;
  /** Contact details as typed; they go before the person's. */
  name: string;
  email: string;
  phone: string;
  contact: '' | 'email' | 'text' | 'email_text' | 'phone' | 'none';
  /** The keys of the address and number that messages go to. */
  to_email: string;
  to_phone: string;
  number: string;
  title: string;
  description: string;
  due: Day;
  total: number;
  cancelled: boolean;
  added: Date;
  /** Empty when the customer made it. */
  created_by: string;
  payments: Payment[];
  file?: { url: string; ext: string };
}
