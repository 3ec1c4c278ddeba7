/*
 * Lists reminder alerts by day for the folder that `Common` holds as `reminder_mode` and
 * `reminder_type`. Marking, dismissing and restoring, for one alert or a selection, all run
 * through `change`, which rewrites the loaded days and sends the request. Emptying the folder
 * names no alerts, so it goes to the server by itself and searches the list again afterwards.
 * Opening an alert keeps the place in the list and leaves the rest to `ReminderRedirect`.
 */
import { Component, inject } from '@angular/core';
import { isOn, listOf, type Flag, type Listed } from '../../core/api/records';
import { ReminderRedirect } from '../../core/navigation/reminder-redirect';
import { Overlays, type MenuEntry } from '../../core/overlays/overlays';
import { Actions } from '../../core/page/actions';
import { ListRow, type RowAction } from '../../core/page/list-row';
import { LongList } from '../../core/page/long-list';
import { idsOf } from '../../core/page/paged-list';
import { Selection, type BulkDeed } from '../../core/page/selection';
import { SignedInPage } from '../../core/page/signed-in-page';
import { SortingFrame } from '../../core/page/sorting-frame';
import { HrefToJsPipe, LinkifyPipe, Nl2brPipe, plainText } from '../../core/text/rich-text';
import { parts } from '../../core/ui/parts';
import { ReadMore } from '../../core/ui/read-more';

interface ReminderAlert {
  id: string;
  /**
   * This and the next are plain booleans, unlike the `Flag` of the day, so they are tested without
   * `isOn`.
   */
  is_reminder_unread: boolean;
  is_reminder_dismissed: boolean;
  fa_icon: string;
  /** These lines may hold markup. */
  first_row_data: string;
  second_row_data: string;
  third_row_data: string;
  reminder_time: string;
}

interface ReminderDay {
  id: string;
  reminder_date_display: string;
  is_today: Flag;
  reminder_list: Listed<ReminderAlert>;
}

const isLive = ({ is_reminder_dismissed }: ReminderAlert) => !is_reminder_dismissed;
const isRead = ({ is_reminder_unread }: ReminderAlert) => !is_reminder_unread;

/** What the user asked to be reminded of, by day; each leads to what it is about. */
@Component({
  selector: 'app-reminder-alert-list',
  imports: [parts, HrefToJsPipe, LinkifyPipe, ListRow, LongList, Nl2brPipe, ReadMore, SortingFrame],
  templateUrl: './reminder-alert-list.page.html',
})
export class ReminderAlertListPage extends SignedInPage {
  protected override readonly tab = 'reminders';
  private readonly deeds = inject(Actions);
  private readonly overlays = inject(Overlays);
  private readonly redirect = inject(ReminderRedirect);
  protected readonly isOn = isOn;
  protected readonly listOf = listOf;
  protected readonly plainText = plainText;

  /**
   * The arrow function puts off reading `this.list`, which is only initialized further down.
   */
  protected override readonly hears = { Refresh_Reminder_Data: () => void this.list.update() };

  protected readonly list = this.pagedList<ReminderDay>({
    endpoint: 'get_reminder_alert_list',
    // A function, so the folder is read when a request is made and not when the page is created.
    body: () => ({ ...this.folder }),
    rows: 'reminder_alert_list_data',
    more: 'is_more_reminder_alert_list',
    cache: () => this.common.reminder_folder_main_list,
    // A page name in the answer replaces the one in `Common`, where `title` reads it.
    took: ({ reminder_list_page_name: name }) =>
      (this.common.reminder_list_page_name = String(name || this.common.reminder_list_page_name)),
  });

  /**
   * The rows are days but the user selects alerts, so the days are flattened; as long as there are
   * no rows, there is nothing to select.
   */
  protected readonly selection = new Selection(this.list, () => (this.list.rows ?? []).flatMap((day) => listOf(day.reminder_list)));

  protected readonly rowActions: RowAction<ReminderAlert>[] = [
    {
      text: 'Mark As\nUnread',
      icon: 'far fa-envelope',
      // Only an alert that was read and is not dismissed can become unread. The way back to read
      // exists for a selection only.
      when: (alert) => isRead(alert) && isLive(alert),
      does: (alert) => this.mark('reminder_mark_as_unread', alert, true),
    },
    {
      text: 'Dismiss\nReminder',
      icon: 'fas fa-times',
      color: 'danger',
      when: isLive,
      // Asks before it dismisses, whereas the bulk deed below calls `take` directly.
      does: (alert) => void this.confirm_dismiss_reminder_alert(alert),
    },
    {
      text: 'Undo\nDismiss',
      icon: 'fas fa-undo',
      when: (alert) => !isLive(alert),
      does: (alert) => this.take('undo_dismiss_reminder_alert', alert),
    },
  ];

  protected readonly bulkDeeds: BulkDeed<ReminderAlert>[] = [
    {
      text: 'Mark Unread',
      icon: 'far fa-envelope',
      // One read alert is enough to offer this deed, and "Mark Read" needs a selection without
      // any. Three unread alerts and a read one get "Mark Unread"; three unread ones get "Mark
      // Read". So the two are never offered together.
      when: (alerts) => !this.isDismissed && alerts.some(isRead),
      does: (alerts) => this.mark('reminder_mark_as_unread', alerts, true),
    },
    {
      text: 'Mark Read',
      icon: 'far fa-envelope-open',
      when: (alerts) => !this.isDismissed && !alerts.some(isRead),
      does: (alerts) => this.mark('reminder_mark_as_read', alerts, false),
    },
    {
      text: 'Dismiss',
      icon: 'fas fa-times',
      // Bulk deeds go by the folder that is open, while the row actions look at the alert itself.
      when: () => !this.isDismissed,
      does: (alerts) => this.take('dismiss_reminder_alert', alerts),
    },
    {
      text: 'Undo Dismiss',
      icon: 'fas fa-undo',
      when: () => this.isDismissed,
      does: (alerts) => this.take('undo_dismiss_reminder_alert', alerts),
    },
  ];

  protected readonly emptying: MenuEntry = {
    text: 'Empty Reminders',
    when: () => !this.isDismissed,
    does: () => this.confirm_dismiss_all_reminder_list(),
  };

  protected get title(): string {
    return this.common.reminder_list_page_name || 'Reminders';
  }

  protected get isDismissed(): boolean {
    return this.common.reminder_mode === 'dismiss';
  }

  /**
   * Goes along with list requests, with emptying and with `take`; `mark` sends only the ids.
   */
  private get folder() {
    const { reminder_mode, reminder_type } = this.common;
    return { reminder_mode, reminder_type };
  }

  protected override load(): void {
    void this.list.enter();
  }

  /**
   * A day counts 52 plus 77 for each alert, so three alerts make 52 + 231 = 283.
   */
  protected heightOf(day: ReminderDay): number {
    return 52 + 77 * listOf(day.reminder_list).length;
  }

  /**
   * The place is kept before the redirect, as that may lead away from this page. If the redirect
   * answers with something falsy, the place is set back to 0.
   */
  protected async open(alert: ReminderAlert): Promise<void> {
    this.list.keepPlace();
    if (!(await this.redirect.redirect_reminder_alert_option(alert.id, alert.is_reminder_unread, alert))) {
      this.list.keepPlace(0);
    }
  }

  private confirm_dismiss_all_reminder_list(): void {
    void this.deeds.do({
      ask: { message: 'Are you sure you want to dismiss all reminder alerts?', no: 'Cancel', yes: 'Confirm' },
      endpoint: 'dismiss_all_reminder_list',
      name: 'Emptying the reminders',
      data: { ...this.folder },
      // The request covers the whole folder without naming ids, so the rows are searched afresh
      // instead of being edited one by one.
      done: () => void this.list.search(),
    });
  }

  protected override back(): void {
    void this.nav.go('reminder-folders');
  }

  private async confirm_dismiss_reminder_alert(alert: ReminderAlert): Promise<void> {
    if (await this.overlays.ask({ message: 'Are you sure you want to dismiss this reminder alert?' })) {
      this.take('dismiss_reminder_alert', alert);
    }
  }

  /**
   * The alerts stay in the list, as copies with the new unread state.
   */
  private mark(endpoint: string, alerts: ReminderAlert | ReminderAlert[], is_reminder_unread: boolean): void {
    void this.change(endpoint, alerts, {}, (alert) => ({ ...alert, is_reminder_unread }));
  }

  /**
   * Null removes the alert from the rows. That suits undoing as well, since a restored alert no
   * longer belongs among the dismissed ones.
   */
  private take(endpoint: string, alerts: ReminderAlert | ReminderAlert[]): void {
    void this.change(endpoint, alerts, this.folder, () => null);
  }

  /** Shows at once what becomes of one alert or many, and tells the server; a day without alerts goes. */
  private async change(
    endpoint: string,
    alerts: ReminderAlert | ReminderAlert[],
    more: object,
    to: (alert: ReminderAlert) => ReminderAlert | null,
  ): Promise<void> {
    // May be one id or several, depending on what was passed in; the code below copes with both.
    const reminder_id = idsOf(alerts);
    // `deeds.do` is called while the arguments are worked out, so the request is already started
    // when the list receives its result together with the function that rewrites a day.
    await this.list.change(
      (day) => {
        // Wrapping and flattening makes an array of either form: "7" becomes ["7"], and ["7", "8"]
        // stays as it is. Alerts with other ids pass through unchanged, and the null from `take`
        // is filtered out.
        const reminder_list = listOf(day.reminder_list)
          .map((alert) => ([reminder_id].flat().includes(alert.id) ? to(alert) : alert))
          .filter((alert) => alert !== null);
        return reminder_list.length ? { ...day, reminder_list } : null;
      },
      this.deeds.do({
        endpoint,
        name: 'Reminder',
        row: String(reminder_id),
        data: { reminder_id, ...more },
        overlay: false,
        toast: false,
      }),
    );
  }
}
