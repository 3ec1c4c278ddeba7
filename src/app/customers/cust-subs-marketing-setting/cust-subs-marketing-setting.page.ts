/*
 * Shows one row of boxes for each kind of message and saves the ticks as the subscriber's
 * preferences. The settings table drives it all: the fields of the form, the rows on screen and
 * the coupling of text to e-mail are derived from it. Ticks live in the form's values until they
 * are saved. After a success they are taken over into the person, the form is reset and the page
 * loads again.
 */
import { Component, inject } from '@angular/core';
import { isOn } from '../../core/api/records';
import { bond } from '../../core/common/merge';
import { accept } from '../../core/page/accepted';
import { Actions } from '../../core/page/actions';
import { PersonEditFrame } from '../../core/person/person-edit-frame';
import { PersonPage } from '../../core/person/person-page';
import type { MarketingSettings } from '../../core/person/records';
import { ChannelTable, type Channel, type ChannelRow } from '../../core/ui/channel-table';

interface Setting {
  title: string;
  email: keyof MarketingSettings;
  /** Those that also come by text do so only together with the e-mail. */
  text?: keyof MarketingSettings;
  /**
   * Names the field that greys out the text box while it is on.
   */
  textLocked?: keyof MarketingSettings;
}

/**
 * Kept as a constant of its own because the code below tells it apart by identity, so a copy in
 * the list would no longer be recognized.
 */
const specials: Setting = {
  title: 'Specials',
  email: 'specials_email',
  text: 'specials_sms',
  textLocked: 'disable_specials_sms',
};

const settings: Setting[] = [
  specials,
  { title: 'Car Care Tips', email: 'car_care_tips' },
  { title: 'eNewsletter', email: 'enewsletter' },
  {
    title: 'Promotions & Reward Alerts',
    email: 'reward_alert',
    text: 'reward_alert_sms',
    textLocked: 'disable_reward_alert_sms',
  },
  { title: 'Service Alerts', email: 'service_alert', text: 'service_alert_sms', textLocked: 'disable_service_alert_sms' },
  {
    title: 'Appointment Reminders',
    email: 'appt_reminders_email',
    text: 'appt_reminders_sms',
    textLocked: 'disable_appt_reminders_sms',
  },
];

/**
 * The form holds real booleans for what the record keeps as flags: isOn() turns them on the way
 * in, and saving turns them back.
 */
type Preference = Record<keyof MarketingSettings, boolean>;

/**
 * The two rows without text yield undefined twice each, which the filter drops: four rows of three
 * fields and two of one make 14.
 */
const fields = settings.flatMap(({ email, text, textLocked }) => [email, text, textLocked]).filter((field) => !!field);
/**
 * Leaves three settings: those with text, less Specials, whose e-mail box can't be changed. The
 * type promises `textLocked` as well though only `text` is tested, so a new setting with text must
 * name both.
 */
const coupled = settings.filter((setting): setting is Required<Setting> => setting !== specials && !!setting.text);

/** Which messages of the shop a subscriber gets, and by which way. */
@Component({
  selector: 'app-cust-subs-marketing-setting',
  imports: [ChannelTable, PersonEditFrame],
  template: `
    <person-edit-frame heading="Marketing Settings" save="Update" (left)="back()" (saved)="save_cust_subs_marketing_setting()" (again)="reload()">
      <channel-table heading="Messages" [channels]="channels" [rows]="rows" />
    </person-edit-frame>
  `,
})
export class CustSubsMarketingSettingPage extends PersonPage {
  private readonly actions = inject(Actions);

  /**
   * Starting values are read from the person through a function, and a field the record lacks
   * counts as off. Each bond names an e-mail field and the two fields that changeEmail() writes
   * along with it.
   */
  private readonly form = this.formOf(
    () => Object.fromEntries(fields.map((field) => [field, isOn(this.person?.[field])])) as Preference,
    {},
    coupled.map(({ email, text, textLocked }) => bond<Preference>([email], [text, textLocked])),
  );
  private readonly preference = this.form.values;

  protected get channels(): Channel[] {
    // Also decides in changeEmail() whether text may be switched on at all.
    return isOn(this.person?.is_show_text_preference) ? ['Email', 'Text'] : ['Email'];
  }

  protected get rows(): ChannelRow[] {
    return settings.map((setting) => {
      const { title, email, text, textLocked } = setting;
      return {
        title,
        boxes: {
          Email: {
            checked: this.preference[email],
            disabled: setting === specials,
            // Goes through changeEmail(), because the text box has to follow.
            change: (on) => this.changeEmail(setting, on),
          },
          Text: !!text && {
            checked: this.preference[text],
            disabled: !!textLocked && this.preference[textLocked],
            // Text can be switched alone while its lock is off; neither the e-mail nor the lock
            // changes with it.
            change: (on) => (this.preference[text] = on),
          },
        },
      };
    });
  }

  /**
   * Text follows the e-mail, and the lock is its opposite. With the Text column shown, ticking the
   * e-mail ticks text and unlocks it, and unticking clears text and locks it. Without that column,
   * ticking the e-mail still leaves text off and locked, so nobody is signed up for texts by a box
   * they can't see.
   */
  private changeEmail({ email, text, textLocked }: Setting, on: boolean): void {
    this.preference[email] = on;
    if (text && textLocked) {
      const withText = on && this.channels.includes('Text');
      this.preference[text] = withText;
      this.preference[textLocked] = !withText;
    }
  }

  protected save_cust_subs_marketing_setting(): void {
    const person = this.person!;
    // A copy, so what is later taken over into the person is exactly what was sent, even if a box
    // is changed meanwhile.
    const preference = { ...this.preference };
    const flag = (on: boolean) => (on ? '1' : '0');
    // The endpoint takes ticks in two forms: a ticked `car_care_tips` goes out as "email" and an
    // unticked one as an empty string, while `specials` goes out as "1" or "0". Each field below
    // must keep its own form.
    const email = (on: boolean) => (on ? 'email' : '');
    void this.actions.do({
      endpoint: 'save_cust_subs_marketing_setting',
      data: {
        subscriber_id: person.subscriber_id,
        customer_id: person.customer_id,
        specials: flag(preference.specials_email),
        specials_sms: flag(preference.specials_sms),
        car_care_tips: email(preference.car_care_tips),
        enewsletter: email(preference.enewsletter),
        reward_alert: email(preference.reward_alert),
        service_alert: email(preference.service_alert),
        appt_reminders_email: flag(preference.appt_reminders_email),
        appt_reminders_sms: flag(preference.appt_reminders_sms),
        reward_alert_sms: flag(preference.reward_alert_sms),
        service_alert_sms: flag(preference.service_alert_sms),
      },
      // Takes over the locks too, which the request leaves out.
      saved: () => accept(person, preference),
      done: () => {
        this.form.reset();
        void this.reload();
      },
    });
  }
}
