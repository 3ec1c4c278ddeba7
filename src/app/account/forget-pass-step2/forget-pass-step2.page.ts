/*
 * Checks the verification code from the e-mail before a new password may be chosen. Address and
 * code come from the recovery data or from the link in the address bar, and enter decides whether
 * the address may still be edited. An accepted code leads on to the password page, a refused one
 * is cleared for another try.
 */
import { Component } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { decoded, get_url_params } from '../../core/navigation/link';
import { Checks } from '../../core/page/form';
import { isEmail } from '../../core/text/email';
import { parts } from '../../core/ui/parts';
import { RecoveryFrame } from '../recovery/recovery-frame';
import { RecoveryPage } from '../recovery/recovery-page';

/** Takes the code that was sent by e-mail; a link in there may have filled it in. */
@Component({
  selector: 'app-forget-pass-step2',
  imports: [parts, FormsModule, RecoveryFrame],
  template: `
    <recovery-frame title="Forgot Password" send="Submit" [checks]="checks" (left)="back()" (sent)="forget_pass_step2()">
      <p class="hint">
        An e-mail has been sent to your e-mail address. The e-mail contains a verification token, please paste the token in the
        field below to prove that you are the owner of this account.
      </p>
      <ion-list inset>
        <ion-item>
          <ion-input name="email" type="email" label="Email" labelPlacement="stacked" placeholder="Email" autocapitalize="off" [readonly]="isKnown" [(ngModel)]="data.email" />
        </ion-item>
        <ion-item>
          <ion-input name="token" type="tel" label="Verification code" labelPlacement="stacked" placeholder="...enter verification code" autocomplete="one-time-code" [(ngModel)]="data.token" />
        </ion-item>
      </ion-list>
    </recovery-frame>
  `,
})
export class ForgetPassStep2Page extends RecoveryPage {
  /**
   * Works on the same data object that the inputs write to, so it sees what is typed; spaces alone
   * don't count as a code.
   */
  protected readonly checks = new Checks(this.data, { token: ({ token }) => !token.trim() && 'Enter the code.' });
  /** Whoever reloads the page, or follows a broken link, types the address again. */
  protected isKnown = false;

  protected override enter(): void {
    super.enter();
    // A link that is pasted into the open app comes straight here.
    const [email, token] = ['email', 'token'].map((key) => decoded(get_url_params(key, location.hash) ?? ''));
    // One of the two is enough to replace both: a link with just a code empties the address, which
    // then has to be typed. Without either, the data from the step before stays.
    if (email || token) {
      Object.assign(this.data, { email, token });
    }
    // Has to follow the assignment above, so that an address from the link counts. A valid one
    // makes the input read-only.
    this.isKnown = isEmail(this.data.email);
  }

  protected async forget_pass_step2(): Promise<void> {
    const accepted = await this.ask('forget_password_confirm', 'email', 'username', 'token');
    if (accepted) {
      // Clears passwords left from an earlier round before the next page binds its inputs to them.
      Object.assign(this.data, { password: '', password2: '' });
      void this.nav.go('forget-pass-step3');
    } else if (accepted === false) {
      // Just for a plain refusal; when the result is undefined, the code stays for sending again.
      this.data.token = '';
    }
  }
}
