/*
 * Shows a table of checkboxes for the user's general notices and one for each group of alerts, and
 * saves them all in one request. The general boxes start from the signed-in user's data, the
 * alerts from a record of their own, and both are edited in forms that the table rows read and
 * write directly. Rows are derived anew from the record whenever the template asks, while the
 * forms stay in a map, so unsaved ticks outlive the rows. Saving collects the form values, and
 * after success hands them to the session and to the record.
 */
import { Component, inject } from '@angular/core';
import { isOn } from '../../core/api/records';
import { accept } from '../../core/page/accepted';
import { Actions } from '../../core/page/actions';
import { EditFrame } from '../../core/page/edit-frame';
import type { Form } from '../../core/page/form';
import { RecordState } from '../../core/page/record-state';
import { SignedInPage } from '../../core/page/signed-in-page';
import { ChannelTable, type Channel, type ChannelRow } from '../../core/ui/channel-table';
import { parts } from '../../core/ui/parts';
import { byEmail, joined, listsOf, ways, type AlertList, type AlertLists, type AlertSettingItem, type AlertSettings } from './alert-lists';

interface Section {
  heading: string;
  list: AlertList;
  /** Whether an alert also comes by text; without it there is no e-mail either. */
  text?: (item: AlertSettingItem) => boolean | undefined;
}

/**
 * Each name is at once a key of the user's data, of the form and of the flags that are sent, so
 * all three have to change together.
 */
const general = [
  { name: 'system_information', title: 'System Information' },
  { name: 'tips_and_news', title: 'Tips & News' },
  { name: 'location_settings', title: 'Location Settings' },
] as const;

/**
 * The order on the screen. Saving doesn't follow it: it goes through the lists of alert-lists,
 * whether or not they have a section here.
 */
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
  imports: [parts, ChannelTable, EditFrame, RecordState],
  template: `
    <edit-frame title="Alert Settings" back="User" [save]="settings.visible ? 'Done' : ''" [over]="both" (left)="back()" (saved)="save_alert_settings()">
      <record-state [of]="settings" (again)="settings.enter()" />
      @if (settings.visible) {
        <channel-table heading="User" [channels]="channels" [rows]="generalRows" />
        @for (section of sections; track section.list) {
          <channel-table [heading]="section.heading" [channels]="channels" [rows]="rowsOf(section)" />
        }
      }
    </edit-frame>
  `,
})
export class AlertSettingsPage extends SignedInPage {
  private readonly actions = inject(Actions);

  protected override readonly tab = 'usermenu';
  protected readonly sections = sections;
  protected readonly settings = this.record<AlertSettings>({ endpoint: 'get_user_alert_settings', unplaced: true });

  private readonly general = this.formOf(() => ({
    system_information: isOn(this.common.user_data?.system_information),
    tips_and_news: isOn(this.common.user_data?.tips_and_news),
    location_settings: isOn(this.common.user_data?.location_settings),
  }));
  /** Each alert by itself; two of a list may be called the same. */
  private readonly alerts = new Map<string, Form<AlertSettingItem>>();

  /** The same user may have changed others on another device. */
  protected readonly both = {
    // The user's data comes first; if that brings nothing truthy, the settings aren't asked for.
    latest: async () => (await this.session.latest()) && (await this.settings.latest()),
  };

  protected override load(): void {
    void this.settings.enter();
  }

  /**
   * Columns that the tables share. Text takes both the user's SMS setting and a personal phone
   * number; with one of them missing, the column is left out for every section.
   */
  protected get channels(): Channel[] {
    const { show_user_sms, personalphone } = this.common.user_data ?? {};
    const offered = { Email: true, Text: isOn(show_user_sms) && !!personalphone, Push: !!this.settings.value?.is_show_push_column };
    return (['Email', 'Text', 'Push'] as const).filter((channel) => offered[channel]);
  }

  protected get generalRows(): ChannelRow[] {
    const { values } = this.general;
    // This row belongs to no form: its e-mail box is always ticked and locked, and it isn't sent.
    return [
      { title: 'User Settings', boxes: { Email: { checked: true, disabled: true } } },
      ...general.map(({ name, title }) => ({
        title,
        boxes: { Email: { checked: values[name], change: (on: boolean) => (values[name] = on) } },
      })),
    ];
  }

  /**
   * A way that an alert lacks gets false instead of a box. An App alert has no text function and
   * so shows Push at most; a Forms alert shows Email in any case, but Text only with
   * is_sms_toggle_shown. Ticking Email goes through byEmail, which also sets Push and unlocks or
   * locks the other two boxes.
   */
  protected rowsOf({ list, text }: Section): ChannelRow[] {
    return listsOf(this.settings.value)[list].map((item) => {
      const { values } = this.formFor(list, item);
      return {
        title: item.title,
        boxes: {
          Email: !!text && { checked: values.is_email_checked, change: (on) => Object.assign(values, byEmail(on)) },
          Text: !!text?.(item) && {
            checked: values.is_text_checked,
            disabled: !values.is_text_enable,
            change: (on) => (values.is_text_checked = on),
          },
          Push: !!item.is_push_toggle_shown && {
            checked: values.is_push_checked,
            disabled: !values.is_push_enable,
            change: (on) => (values.is_push_checked = on),
          },
        },
      };
    });
  }

  /**
   * Finds or creates the form of one alert. The item has to be one of the current record's, as its
   * place is found by identity.
   */
  private formFor(list: AlertList, item: AlertSettingItem): Form<AlertSettingItem> {
    const { title } = item;
    const namesakes = () => listsOf(this.settings.value)[list].filter((other) => other.title === title);
    const place = namesakes().indexOf(item);
    // The place among alerts of the same title keeps them apart: the second "Reminder" of the
    // marketing list gets "marketing_alert_setting_data 1 Reminder". Other titles coming or going
    // don't shift it.
    const key = `${list} ${place} ${title}`;
    // Looks the alert up again at each call, so it follows a record that was loaded anew. The
    // defaults come first: flags that the server left out, or an alert that is gone, read as off.
    const held = () => ({ ...byEmail(false), ...namesakes()[place], title });
    const form = this.alerts.get(key) ?? this.formOf<AlertSettingItem>(held, {}, [ways]);
    this.alerts.set(key, form);
    return form;
  }

  protected save_alert_settings(): void {
    const settings = this.settings.value!;
    // The server takes these flags as '1' and '0', not as booleans.
    const flags = Object.fromEntries(Object.entries(this.general.values).map(([name, on]) => [name, on ? '1' : '0']));
    const lists = Object.entries(listsOf(settings)) as [AlertList, AlertSettingItem[]][];
    // Goes through formFor for each item, so an alert whose row was never drawn is sent with the
    // values it holds. The copies keep the request apart from later edits.
    const alerts = Object.fromEntries(lists.map(([list, items]) => [list, items.map((item) => ({ ...this.formFor(list, item).values }))])) as AlertLists;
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
      // Both sources take over what was sent, the general flags in the session and the alerts in
      // the record that was current when saving began.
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
