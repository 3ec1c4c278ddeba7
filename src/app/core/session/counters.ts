/*
 * Copies the counters named in unreadCounters from a reply into the shared scope and passes the
 * total to the badge. A reply without total_unread_count changes nothing.
 */
import { inject, Injectable } from '@angular/core';
import { unreadCounters, type UnreadCounters } from '../api/records';
import { Common } from '../common/common';
import { Badge } from '../live/badge';

/** Keeps the unread counters of the latest reply that carried them. */
@Injectable({ providedIn: 'root' })
export class Counters {
  private readonly scope = inject(Common).main_scope_data;
  private readonly badge = inject(Badge);

  take(reply: object): void {
    if ('total_unread_count' in reply) {
      const counters = reply as UnreadCounters;
      for (const name of unreadCounters) {
        // A counter that such a reply lacks becomes undefined.
        this.scope[name] = counters[name];
      }
      this.badge.SetBadge(counters.total_unread_count);
    }
  }
}
