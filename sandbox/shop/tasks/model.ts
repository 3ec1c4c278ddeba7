import type { PersonIds, Vehicle } from '../people/model';

/** Why somebody is to be reached. */
export const templates = {
  confirm_prebook_appt: { title: 'Confirm Booked Appointment', icon: 'fa-calendar-check', name: 'Ask whether the time still suits' },
  declined_service: { title: 'Declined Work', icon: 'fa-wrench', name: 'Offer the work that was declined at the last visit' },
  thank_you_call: { title: 'Thank You Call', icon: 'fa-heart', name: 'Ask how the car runs since the visit' },
  lost_customer: { title: 'Lost Customer', icon: 'fa-user-slash', name: 'Not seen for a long time' },
  membership_renewal: { title: 'Membership Renewal', icon: 'fa-percent', name: 'The membership ends soon' },
  custom_task: { title: 'Other Tasks', icon: 'fa-list-ul', name: 'Added by hand' },
};

export type Template = keyof typeof templates;

export interface Task extends PersonIds {
  id: string;
  template: Template;
  /** Its own line, if the template's doesn't say enough. */
  name: string;
  added: string;
  /** The day to do it; from then on it is current. */
  due: string;
  unread: boolean;
  completed: boolean;
  archived: boolean;
  owner: string;
  status: string;
  vehicle?: Vehicle;
  ro: string;
  membership: string;
}
