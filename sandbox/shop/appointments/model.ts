import type { Day, PersonIds } from '../people/model';

export interface Appointment extends PersonIds {
  id: string;
  /** Came from the shop's own software; otherwise it was made in the app. */
  imported: boolean;
  state: 'scheduled' | 'draft' | 'deleted';
  /** Contact details as typed; they go before the person's. */
  name: string;
  email: string;
  phone: string;
  contact: '' | 'email' | 'text' | 'email_text' | 'phone' | 'none';
  /** The keys of the address and number that messages go to. */
  to_email: string;
  to_phone: string;
  vehicle: { year: string; make: string; model: string; key: string };
  symptoms: string[];
  symptom_notes: string;
  services: string[];
  service_notes: string;
  date: Day;
  /** "8:00 AM" */
  time: string;
  place: string;
  drop_off_id: string;
  answer: '' | 'confirm' | 'cancel';
  reminders: boolean;
  created_by: string;
  /** What only the shop's own software says. */
  shop?: Record<'status' | 'status_color' | 'color' | 'title' | 'description' | 'ride' | 'source', string>;
}
