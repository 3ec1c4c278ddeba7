/** Days are texts, "yyyy-MM-dd"; the empty text is no day. */
export type Day = string;

export interface Phone {
  /** As shown: "614-555-0142". */
  phone: string;
  label: string;
  /** Which of the person's numbers it is; the app sends it back. */
  type: string;
  primary?: boolean;
  status?: 'verified' | 'pending' | 'stop';
  carrier?: string;
}

/** What the shop's own software knows of a customer. */
export interface Customer {
  id: string;
  name: string;
  first: string;
  last: string;
  company: string;
  email: string;
  email_status: string;
  phones: Phone[];
  street: string;
  unit: string;
  city: string;
  state: string;
  zip: string;
  /** One of the shop's customer types. */
  type: string;
  notes: string;
  status: 'active' | 'inactive' | 'lost' | 'moved';
  followup: string;
  marketing: boolean;
  deleted: boolean;
  birthday: Day;
  added: Day;
  updated: Day;
  last_visit: Day;
  photo?: string;
}

/** The account of somebody who uses the shop's app. */
export interface Subscriber {
  id: string;
  first: string;
  last: string;
  email: string;
  email_status: string;
  account: 'pending' | 'verified' | 'unsubscribed';
  phones: Phone[];
  /** The account's own number. */
  profile_phone: string;
  /** The number of the text club, and whether it has joined, was only invited, or has left. */
  club_phone: string;
  club_status: '' | 'verified' | 'pending' | 'stopped';
  invited: Day;
  /** "03-14" for a member of the birthday club. */
  birthday: string;
  /** Messages that the subscriber doesn't get, by the names of the marketing settings. */
  declined: string[];
  photo: string;
  /** Devices with the app, by whether notifications are on. */
  ios: { on: number; off: number };
  android: { on: number; off: number };
  followup: string;
  added: Day;
  updated: Day;
  unsubscribed: Day;
}

export interface Vehicle {
  id: string;
  year: string;
  make: string;
  model: string;
  trim: string;
  /** Whether the customer still drives it; he does until told otherwise. */
  status?: 'active' | 'inactive' | 'sold';
}

/** A repair order. */
export interface Visit {
  ro: string;
  vehicle: Vehicle;
  date: Day;
  total: string;
  concerns: string;
  advisor: string;
  technician: string;
  /** The work is still going on. */
  progress?: string;
}

export interface PersonIds {
  customer_id: string;
  subscriber_id: string;
}

/** A customer record, a subscriber, or both when they are linked. */
export interface Person {
  id: string;
  customer?: Customer;
  subscriber?: Subscriber;
  vehicles: Vehicle[];
  visits: Visit[];
  note: string;
}
