import { inject, Injectable } from '@angular/core';
import { Events } from '../common/events';

const channels = new Map([
  ['tasks', 'TASK:refresh-detail-page'],
  ['customer_profile', 'CUSTOMER:refresh-customer-profile-page'],
] as const);

/** Lets the page that a modal about its person was opened from follow what is changed there. */
@Injectable({ providedIn: 'root' })
export class PageBehind {
  private readonly events = inject(Events);

  refresh(from_pages: string): void {
    const channel = channels.get(from_pages as 'tasks');
    if (channel) {
      this.events.publish(channel);
    }
  }
}
