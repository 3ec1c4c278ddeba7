import { inject, Injectable } from '@angular/core';
import { Api } from '../../core/api/api';
import { Common } from '../../core/common/common';
import { Events, type Channels } from '../../core/common/events';

/** Channels without a payload, on which the lists listen while they are shown. */
type Refresh = Extract<keyof Channels, `Update${string}` | `Refresh_${string}`>;

const afterPush: Refresh[] = ['UpdateReviewFolderData', 'Refresh_Schedule_Data', 'Refresh_Reminder_Data'];
const afterChat: Refresh[] = ['UpdateChatList', 'UpdatePublicChatList', 'UpdateInboxFolderData', 'UpdateReviewFolderData'];

/** Keeps the list on screen and the unread counters fresh when a notification or a chat message comes. */
@Injectable({ providedIn: 'root' })
export class LiveRefresh {
  private readonly api = inject(Api);
  private readonly common = inject(Common);
  private readonly events = inject(Events);
  private pending = false;

  subscribe(): void {
    this.followDays();
    this.events.subscribe('_refreshAfterPushComes', () => {
      if (!this.refresh(afterPush)) {
        this.askForCounters();
      }
    });
    this.events.subscribe('channelUpdates', () => this.refreshSoon());
    this.events.subscribe('get_staff_all_unread_count_and_read_latest_msg', (message) => this.readCounters(message));
  }

  /** A screen that is left on overnight would still call yesterday's appointments today's. */
  private followDays(): void {
    let today = new Date().getDate();
    setInterval(() => {
      const now = new Date().getDate();
      if (now !== today) {
        today = now;
        this.events.publish('Refresh_Schedule_Data');
      }
    }, 60_000);
  }

  /** Serves the page that is on screen when the time has come. */
  private refreshSoon(): void {
    if (this.pending) {
      return;
    }
    this.pending = true;
    setTimeout(() => {
      this.pending = false;
      // Asking for counters after the sign-out would end the next session.
      if (!this.common.user_data) {
        return;
      }
      this.refresh(afterChat);
      this.askForCounters();
    }, 500);
  }

  /** Only the page on screen listens. Answers whether it shows such a list. */
  private refresh(lists: Refresh[]): boolean {
    return lists.map((list) => this.events.publish(list)).some(Boolean);
  }

  private askForCounters(): void {
    this.events.publish('get_staff_all_unread_count_and_read_latest_msg', {
      sms_record_id: '',
      log_id: '',
      call_type: 'channelUpdates',
    });
  }

  /** The counters of the reply are taken over by the request itself. */
  private readCounters(message: Channels['get_staff_all_unread_count_and_read_latest_msg']): void {
    const { log_id, sms_record_id, public_sms_record_id = '', public_log_id = '' } = message;
    void this.api.request(
      'get_staff_all_unread_count_and_read_latest_msg',
      { log_id, sms_record_id, public_sms_record_id, public_log_id },
      { overlay: false, lasting: true, other: 'ignore' },
    );
  }
}
