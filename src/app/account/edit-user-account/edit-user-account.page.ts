/*
 * Edits the user's own account: names, e-mail, phone with its SMS consent, user name and, if
 * wanted, a new password. The form starts from the signed-in user's data with both password fields
 * empty. Saving first asks about other devices when a password was typed, then sends everything in
 * one request. The reply carries a token, which goes to the session with the changed data and, for
 * users who are remembered with touch ID, into the stored sign-in settings as well.
 */
import { Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { isOn, type Reply } from '../../core/api/records';
import { Overlays } from '../../core/overlays/overlays';
import { Actions } from '../../core/page/actions';
import { EditFrame } from '../../core/page/edit-frame';
import { textsOf } from '../../core/page/form';
import { FormFault } from '../../core/page/form-fields';
import { SignedInPage } from '../../core/page/signed-in-page';
import { TextFields } from '../../core/page/text-fields';
import { SignInSettings } from '../../core/session/sign-in-settings';
import { isEmail } from '../../core/text/email';
import { isWholePhone } from '../../core/text/formats';
import { parts } from '../../core/ui/parts';

/** The user's own name, ways to be reached, user name and password. */
@Component({
  selector: 'app-edit-user-account',
  imports: [parts, EditFrame, FormFault, FormsModule, TextFields],
  template: `
    <edit-frame title="User Account" [form]="form" [over]="session" (left)="back()" (saved)="save_profile_data()">
      <text-fields [form]="form" [fields]="fields.who" />
      <form-fault [form]="form" [of]="['firstname', 'lastname', 'email']" />
      <text-fields [form]="form" [fields]="fields.phone">
        <ion-item>
          <ion-checkbox name="agree_sms_charges" justify="space-between" [(ngModel)]="form.values.agree_sms_charges">User agrees to SMS charges</ion-checkbox>
        </ion-item>
      </text-fields>
      <form-fault [form]="form" [of]="['personalphone', 'agree_sms_charges']" />
      <text-fields [form]="form" [fields]="fields.signIn" />
      <form-fault [form]="form" [of]="['username', 'new_password', 'verify_new_password']" />
    </edit-frame>
  `,
})
export class EditUserAccountPage extends SignedInPage {
  private readonly actions = inject(Actions);
  private readonly overlays = inject(Overlays);
  private readonly settings = inject(SignInSettings);

  protected override readonly tab = 'usermenu';

  /**
   * The groups follow the blocks of the template, each with its own fault line below. The SMS
   * checkbox isn't listed, as the template binds it by hand.
   */
  protected readonly fields = {
    who: [
      { name: 'firstname', label: 'First Name', kind: 'name', autocomplete: 'given-name' },
      { name: 'lastname', label: 'Last Name', kind: 'name', autocomplete: 'family-name' },
      { name: 'email', label: 'Email', kind: 'email', placeholder: 'Your Email', autocomplete: 'email' },
    ],
    phone: [{ name: 'personalphone', label: 'Phone', kind: 'phone', autocomplete: 'tel-national' }],
    signIn: [
      { name: 'username', label: 'Username', placeholder: 'Your Username', autocomplete: 'username' },
      { name: 'new_password', label: 'Password', kind: 'password', autocomplete: 'new-password' },
      { name: 'verify_new_password', label: 'Verify Password', kind: 'password', autocomplete: 'new-password' },
    ],
  } as const;

  /**
   * The stored SMS flag becomes a boolean for the checkbox; save_profile_data turns it back into
   * "1" or "0".
   */
  protected readonly form = this.formOf(
    () => ({
      ...textsOf(this.common.user_data, 'firstname', 'lastname', 'email', 'personalphone', 'username'),
      agree_sms_charges: isOn(this.common.user_data?.show_user_sms),
      new_password: '',
      verify_new_password: '',
    }),
    {
      firstname: ({ firstname }) => !firstname.trim() && 'Enter your first name.',
      lastname: ({ lastname }) => !lastname.trim() && 'Enter your last name.',
      email: ({ email }) => !isEmail(email.trim()) && 'Enter a valid email address.',
      // An empty phone passes here; whether it fits the SMS consent is decided by the next check.
      personalphone: ({ personalphone }) =>
        !!personalphone && !isWholePhone(personalphone) && 'Enter all ten digits of the phone number.',
      // Phone and consent go together: both or neither. Consent without a number gives true !==
      // false and the first message; a number without consent gives false !== true and the second.
      // When they agree, the result is false and nothing is shown.
      agree_sms_charges: ({ personalphone, agree_sms_charges }) =>
        agree_sms_charges !== !!personalphone &&
        (agree_sms_charges ? 'SMS need a phone number.' : 'A phone number can be saved once you agree to SMS charges.'),
      username: ({ username }) => !username.trim() && 'Enter your username.',
      // Left empty, the password isn't to be changed, so that passes. Otherwise five characters
      // are refused and six accepted.
      new_password: ({ new_password }) =>
        !!new_password && new_password.length < 6 && 'The password needs at least 6 characters.',
      // Also passes when both are empty, and catches a repetition typed without a password above
      // it.
      verify_new_password: ({ new_password, verify_new_password }) =>
        new_password !== verify_new_password && 'Both passwords have to be the same.',
    },
  );

  protected async save_profile_data(): Promise<void> {
    // Three outcomes: null when no password was typed and nothing was asked, "0" or "1" for an
    // answer, undefined when the question was left open.
    const auto_logout = this.form.values.new_password ? await this.askAboutOtherDevices() : null;
    // Compare with undefined exactly: null has to go on to the save. Returning here sends nothing
    // and leaves the form as typed.
    if (auto_logout === undefined) {
      return;
    }
    // What remains in more is the consent and the two passwords. They stay out of account, because
    // that object is later handed to the session and no password should land there.
    const { firstname, lastname, email, personalphone, username, ...more } = this.form.values;
    const account = {
      firstname: firstname.trim(),
      lastname: lastname.trim(),
      email,
      personalphone,
      username,
      show_user_sms: more.agree_sms_charges && personalphone ? '1' : '0',
    };
    await this.actions.do<Reply & { token: string }>({
      endpoint: 'save_profile_data',
      unplaced: true,
      overlay: 'Please wait...',
      data: {
        profile_data: {
          uid: this.common.user_data?.uid,
          owner_id: this.common.user_data?.owner_id,
          ...account,
          password: more.new_password,
          password2: more.verify_new_password,
          old_email: email,
          auto_logout,
          old_personalphone: personalphone,
        },
      },
      // The old token may be good for nothing now.
      saved: ({ token }) => {
        // Uses the values that were sent, not the form, and rebuilds the full name from its two
        // parts.
        this.session.accept({ ...account, name: `${account.firstname} ${account.lastname}` }, token);
        // Both settings are needed; otherwise no sign-in data is stored here.
        if (this.common.is_remember_me && this.common.is_touch_id) {
          void this.settings.keep({ token, user_data: this.common.user_data! });
        }
      },
      done: () => this.back(),
    });
  }

  /** "1" to ask for the new password there too; nothing when the user doesn't say. */
  private async askAboutOtherDevices(): Promise<'0' | '1' | undefined> {
    const answer = await this.overlays.decide({
      message: 'Ok, do you want to require entry of this new password when accessing your account on other signed in devices too?',
    });
    // The test for undefined comes first, since a plain truth test would turn no answer into "0"
    // and save anyway.
    return answer === undefined ? undefined : answer ? '1' : '0';
  }

  protected override back(): void {
    void this.nav.go('user-account');
  }
}
