import { inject, Injectable } from '@angular/core';
import { Events } from '../common/events';

const channels = {
  tasks: 'TASK:refresh-detail-page',
  customer_profile: 'CUSTOMER:refresh-customer-profile-page',
} as const;

/** By which a modal knows where it was opened. */
export type PageName = keyof typeof channels;

/** Lets the page that a modal about its person was opened from follow what is changed there. */
@Injectable({ providedIn: 'root' })
export class PageBehind {
  private readonly events = inject(Events);

  refresh(from_pages: PageName): void {
    this.events.publish(channels[from_pages]);
  }
}
