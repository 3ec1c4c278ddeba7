import { inject, Injectable } from '@angular/core';
import { Common } from '../common/common';
import { Navigation } from '../navigation/navigation';
import { ReminderRedirect } from '../navigation/reminder-redirect';
import type { PushTarget } from './push-target';

/** Opens what a notification leads to; a reminder's leads on to the record that it is about. */
@Injectable({ providedIn: 'root' })
export class PushOpener {
  private readonly common = inject(Common);
  private readonly nav = inject(Navigation);
  private readonly reminders = inject(ReminderRedirect);

  async open({ push_redirect_url, push_redirect_state_params: query, push_type }: PushTarget): Promise<void> {
    const page = () => void this.nav.go(push_redirect_url, query);
    const { reminder_id } = query;
    if (push_type !== 'reminder_alert' || !reminder_id) {
      page();
      return;
    }
    const opened = await this.reminders.redirect_reminder_alert_option(reminder_id, true, undefined, page);
    // The app has just started and would stay empty.
    if (!opened && this.common.user_data && !this.common.current_page_name) {
      page();
    }
  }
}
