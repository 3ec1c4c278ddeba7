import { inject, Injectable } from '@angular/core';
import { Api } from '../api/api';
import type { Reply } from '../api/records';
import { Common } from '../common/common';
import { Overlays } from '../overlays/overlays';
import { Navigation } from './navigation';
import type { TargetName, ValuesOf } from './targets';

const ids = [
  'inbox_msg_id',
  'review_id',
  'manual_schedule_id',
  'schedule_id',
  'task_id',
  'chat_id',
  'task_template_id',
  'task_completed_status',
  'task_archive_status',
  'customer_id',
  'subscriber_id',
  'invoice_id',
] as const;

/** What a reminder is about, or why it leads nowhere. */
interface RedirectPage extends Partial<Record<(typeof ids)[number], string>> {
  redirect_page_state?: string;
  redirect_page_type?: string;
  error_msg?: string;
  followup_shows_user_type?: string;
  show_followup_details?: string;
}

interface RedirectReply extends Reply {
  reminder_redirect_page_data?: RedirectPage;
}

const pages: Record<string, TargetName | undefined> = {
  task_detail_page: 'task-details',
  review_detail_page: 'review-detail',
  inbox_detail_page: 'inbox-message-detail',
  task_list_page: 'task-list',
  chat_detail_page: 'chat-details',
  schedule_detail_page: 'single-appt-details',
  cust_subs_profile: 'cust-subs-profile',
  public_chat_detail_page: 'public-chat-details',
  invoice_detail_page: 'invoice-detail',
};

/** Opens the record that a reminder is about, with a way back, and marks reminders read. */
@Injectable({ providedIn: 'root' })
export class ReminderRedirect {
  private readonly api = inject(Api);
  private readonly common = inject(Common);
  private readonly nav = inject(Navigation);
  private readonly overlays = inject(Overlays);

  /** The one whose page is on its way. */
  private underWay?: { reminder_id: string; opened: Promise<boolean> };

  /**
   * Answers whether a page was opened. `row` is the reminder's row in a list; `fallback` runs when the server
   * names no page. A second tap waits for the first.
   */
  redirect_reminder_alert_option(
    reminder_id: string,
    markRead: boolean,
    row?: { is_reminder_unread?: unknown },
    fallback?: () => void,
  ): Promise<boolean> {
    if (this.underWay?.reminder_id !== reminder_id) {
      const opened = this.redirect(reminder_id, markRead, row, fallback);
      const underWay = (this.underWay = { reminder_id, opened });
      void opened.finally(() => (this.underWay = this.underWay === underWay ? undefined : this.underWay));
    }
    return this.underWay.opened;
  }

  private async redirect(
    reminder_id: string,
    markRead: boolean,
    row?: { is_reminder_unread?: unknown },
    fallback?: () => void,
  ): Promise<boolean> {
    const reply = await this.api.request<RedirectReply>('get_reminder_redirect_data', { reminder_id });
    const page = reply?.reminder_redirect_page_data;
    // Another one may have been tapped since.
    if (!page || this.underWay?.reminder_id !== reminder_id) {
      return false;
    }
    const target = page.redirect_page_state ? pages[page.redirect_page_type ?? ''] : undefined;
    const opened = !!target && (await this.show(target, page));
    // What leads to a page that can't come is still to be read.
    if (markRead && opened === !!target) {
      void this.reminder_mark_as_read(reminder_id, 'just_unread', row);
    }
    if (!page.redirect_page_state) {
      this.overlays.show_toast_success_error_msg({ message: page.error_msg, status: 'error' });
      fallback?.();
      return !!fallback;
    }
    return opened;
  }

  private show(target: TargetName, page: RedirectPage): Promise<boolean> {
    const { followup_shows_user_type = '', show_followup_details = '' } = page;
    const values: Record<string, string | undefined> = { location_id: this.common.user_data?.location_id };
    for (const id of ids) {
      values[id] = page[id];
    }
    return this.nav.go(target, values as ValuesOf<TargetName>, {
      backHere: true,
      hand: { followup_shows_user_type, show_followup_details, from_reminder_feed: true },
    });
  }

  /** "just_unread": quietly, beside something else. */
  async reminder_mark_as_read(
    reminder_id: string,
    mode?: 'just_unread',
    row?: { is_reminder_unread?: unknown },
  ): Promise<void> {
    const marked = await this.api.request('reminder_mark_as_read', { reminder_id }, { overlay: !mode, changes: true });
    if (marked && row) {
      row.is_reminder_unread = false;
    }
  }
}
