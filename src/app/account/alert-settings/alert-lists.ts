import { listOf, type Listed, type Reply } from '../../core/api/records';
import { bond } from '../../core/common/merge';

/** One alert and the ways that it may come by. What else the server says of it goes back as it came. */
export interface AlertSettingItem {
  title: string;
  is_email_checked?: boolean;
  is_text_checked?: boolean;
  /** The box can be changed. */
  is_text_enable?: boolean;
  is_push_checked?: boolean;
  is_push_enable?: boolean;
  /** There is such a box. */
  is_push_toggle_shown?: boolean;
  is_sms_toggle_shown?: boolean;
}

/** In the order in which they are saved. */
const names = ['marketing', 'form', 'app', 'task_app', 'payment'] as const;
export type AlertList = `${(typeof names)[number]}_alert_setting_data`;
export type AlertLists = Record<AlertList, AlertSettingItem[]>;

export type AlertSettings = Reply & { [list in AlertList]?: Listed<AlertSettingItem> } & { is_show_push_column?: boolean };

const lists = names.map((name) => `${name}_alert_setting_data` as const);

export const listsOf = (settings: AlertSettings | null): AlertLists =>
  Object.fromEntries(lists.map((list) => [list, listOf(settings?.[list])])) as AlertLists;

export const joined = (settings: AlertLists): AlertSettingItem[] => lists.flatMap((list) => settings[list]);

/** An alert that no longer comes by e-mail comes by no other way; one that does is pushed too. */
export const byEmail = (on: boolean): Partial<AlertSettingItem> => ({
  is_email_checked: on,
  is_text_enable: on,
  is_push_enable: on,
  is_push_checked: on,
  ...(!on && { is_text_checked: false }),
});

/** So whoever turns its e-mail on or off decides on all of them. */
export const ways = bond<AlertSettingItem>(['is_email_checked'], ['is_text_checked', 'is_text_enable', 'is_push_checked', 'is_push_enable']);
