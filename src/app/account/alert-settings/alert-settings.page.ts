import { Component, inject } from '@angular/core';
import { isOn } from '../../core/api/records';
import { equals } from '../../core/common/equals';
import type { Leaving } from '../../core/common/state/shell.state';
import { accept, beginLoad } from '../../core/page/accepted';
import { Actions } from '../../core/page/actions';
import { EditFrame } from '../../core/page/edit-frame';
import { LoadFailed } from '../../core/page/load-failed';
import { SignedInPage } from '../../core/page/signed-in-page';
import { ChannelTable, type Channel, type ChannelRow } from '../../core/ui/channel-table';
import { parts } from '../../core/ui/parts';
import { byEmail, joined, listsOf, type AlertList, type AlertLists, type AlertSettingItem, type AlertSettings } from './alert-lists';

interface Section {
  heading: string;
  list: AlertList;
  /** Whether an alert also comes by text; without it there is no e-mail either. */
  text?: (item: AlertSettingItem) => boolean | undefined;
}

const general = [
  { name: 'system_information', title: 'System Information' },
  { name: 'tips_and_news', title: 'Tips & News' },
  { name: 'location_settings', title: 'Location Settings' },
] as const;

const sections: Section[] = [
  { heading: 'Marketing Alerts', list: 'marketing_alert_setting_data', text: () => true },
  { heading: 'Forms Alerts', list: 'form_alert_setting_data', text: (item) => item.is_sms_toggle_shown },
  { heading: 'Payment Alerts', list: 'payment_alert_setting_data', text: () => true },
  { heading: 'App Alerts', list: 'app_alert_setting_data' },
  { heading: 'Task Alerts', list: 'task_app_alert_setting_data' },
];

/** Which alert reaches the user by which way. */
@Component({
  selector: 'app-alert-settings',
  imports: [parts, ChannelTable, EditFrame, LoadFailed],
  template: `
    <edit-frame title="Alert Settings" back="User" [save]="settings ? 'Done' : ''" [over]="both" (left)="back()" (saved)="save_alert_settings()">
      @if (loading) {
        <ion-spinner aria-label="Loading" />
      } @else if (settings) {
        <channel-table heading="User" [channels]="channels" [rows]="generalRows" />
        @for (section of sections; track section.list) {
          <channel-table [heading]="section.heading" [channels]="channels" [rows]="rowsOf(section)" />
        }
      } @else {
        <load-failed (again)="get_user_alert_settings()" />
      }
    </edit-frame>
  `,
})
export class AlertSettingsPage extends SignedInPage {
  private readonly actions = inject(Actions);

  protected override readonly tab = 'usermenu';
  protected readonly sections = sections;
  protected loading = false;
  protected settings: AlertSettings | null = null;

  private readonly general = this.formOf(() => ({
    system_information: isOn(this.common.user_data?.system_information),
    tips_and_news: isOn(this.common.user_data?.tips_and_news),
    location_settings: isOn(this.common.user_data?.location_settings),
  }));
  /** What the user has changed of single alerts, by list and title. */
  private changes: Record<string, Partial<AlertSettingItem>> = {};

  /** The same user may have changed others on another device. */
  protected readonly both = {
    latest: async () => (await this.session.latest()) && (await this.fetch({ overlay: true })),
  };

  protected override load(): void {
    this.changes = {};
    void this.get_user_alert_settings();
  }

  protected override holdsWork(to: Leaving): boolean {
    return super.holdsWork(to) || !equals(this.alerts, listsOf(this.settings));
  }

  protected async get_user_alert_settings(): Promise<void> {
    this.loading = true;
    this.settings = null;
    await this.fetch();
  }

  private async fetch({ overlay = false } = {}): Promise<boolean> {
    const load = beginLoad(this.common, 'get_user_alert_settings');
    const settings = await this.api.request<AlertSettings>('get_user_alert_settings', undefined, { overlay });
    if (settings) {
      load.take(settings);
    }
    if (load.isLatest()) {
      this.settings = settings ?? this.settings;
      this.loading = false;
    }
    return !!settings;
  }

  private get alerts(): AlertLists {
    const all = Object.entries(listsOf(this.settings)) as [AlertList, AlertSettingItem[]][];
    return Object.fromEntries(all.map(([list, items]) => [list, items.map((item) => ({ ...item, ...this.changes[list + item.title] }))])) as AlertLists;
  }

  protected get channels(): Channel[] {
    const { show_user_sms, personalphone } = this.common.user_data ?? {};
    const offered = { Email: true, Text: isOn(show_user_sms) && !!personalphone, Push: !!this.settings?.is_show_push_column };
    return (['Email', 'Text', 'Push'] as const).filter((channel) => offered[channel]);
  }

  protected get generalRows(): ChannelRow[] {
    const { values } = this.general;
    return [
      { title: 'User Settings', boxes: { Email: { checked: true, disabled: true } } },
      ...general.map(({ name, title }) => ({
        title,
        boxes: { Email: { checked: values[name], change: (on: boolean) => (values[name] = on) } },
      })),
    ];
  }

  protected rowsOf({ list, text }: Section): ChannelRow[] {
    return this.alerts[list].map((item) => {
      const key = list + item.title;
      const change = (change: Partial<AlertSettingItem>) => (this.changes[key] = { ...this.changes[key], ...change });
      return {
        title: item.title,
        boxes: {
          Email: !!text && { checked: item.is_email_checked, change: (on) => change(byEmail(on)) },
          Text: !!text?.(item) && {
            checked: item.is_text_checked,
            disabled: !item.is_text_enable,
            change: (is_text_checked) => change({ is_text_checked }),
          },
          Push: !!item.is_push_toggle_shown && {
            checked: item.is_push_checked,
            disabled: !item.is_push_enable,
            change: (is_push_checked) => change({ is_push_checked }),
          },
        },
      };
    });
  }

  protected save_alert_settings(): void {
    const settings = this.settings!;
    const { alerts } = this;
    const flags = Object.fromEntries(Object.entries(this.general.values).map(([name, on]) => [name, on ? '1' : '0']));
    void this.actions.do({
      endpoint: 'save_user_alert_settings',
      unplaced: true,
      data: {
        ...flags,
        push_alert_location_settings: '0',
        push_alert_system_information: '0',
        push_alert_tips_and_news: '0',
        marketing_n_form_alert_data: joined(alerts),
      },
      saved: () => {
        this.session.accept(flags);
        accept(settings, alerts);
      },
      done: () => this.back(),
    });
  }

  protected override back(): void {
    void this.nav.go('user-account');
  }
}
