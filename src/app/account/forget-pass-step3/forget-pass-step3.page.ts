/*
 * Sends the new password with the verified code and then signs in with it. These are two steps
 * that can fail separately, so the page remembers how far it got: isSet skips the request once the
 * password is stored, and isUnsure tries signing in first after a request without an answer.
 * Submitting again therefore resumes at the right step instead of spending the code twice.
 */
import { Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { reasonOf } from '../../core/api/api';
import { Overlays } from '../../core/overlays/overlays';
import { Checks } from '../../core/page/form';
import { FormFault } from '../../core/page/form-fields';
import { CorporateNotice } from '../../core/session/corporate-notice';
import { parts } from '../../core/ui/parts';
import { SignIn } from '../login/sign-in';
import { RecoveryFrame } from '../recovery/recovery-frame';
import { RecoveryPage } from '../recovery/recovery-page';

/** Sets a new password, and signs in with it. */
@Component({
  selector: 'app-forget-pass-step3',
  imports: [parts, FormFault, FormsModule, RecoveryFrame],
  template: `
    <recovery-frame title="Create Password" send="Submit" [checks]="checks" (left)="back()" (sent)="forget_pass_step3()">
      <ion-list inset>
        <ion-item>
          <ion-input name="email" type="email" label="Email" labelPlacement="stacked" autocomplete="username" readonly [value]="data.email" />
        </ion-item>
        <ion-item>
          <ion-input name="password" type="password" label="New Password" labelPlacement="stacked" placeholder="New Password" autocomplete="new-password" [(ngModel)]="data.password" />
        </ion-item>
      </ion-list>
      <p class="hint">Confirm your new password</p>
      <ion-list inset>
        <ion-item>
          <ion-input name="password2" type="password" label="Confirm New Password" labelPlacement="stacked" placeholder="Confirm New Password" autocomplete="new-password" [(ngModel)]="data.password2" />
        </ion-item>
      </ion-list>
      <form-fault [form]="checks" [of]="['password', 'password2']" />
    </recovery-frame>
  `,
})
export class ForgetPassStep3Page extends RecoveryPage {
  private readonly corporate = inject(CorporateNotice);
  private readonly notices = inject(Overlays);
  private readonly signIn = inject(SignIn);
  /** The server has the new password; its code is used up. */
  private isSet = false;
  /** No answer came when it was sent: only who is let in with it knows. */
  private isUnsure = false;

  protected readonly checks = new Checks(this.data, {
    // Six spaces are long enough but still refused, as nothing is left after trimming.
    password: ({ password }) => (!password.trim() || password.length < 6) && 'The password needs at least 6 characters.',
    password2: ({ password, password2 }) =>
      (password.trim() !== password2.trim() || password2.length < 6) && 'Both passwords have to be the same.',
  });

  protected async forget_pass_step3(): Promise<void> {
    const { email, password } = this.data;
    // If the unanswered request did get through, the new password already works: signing in gives
    // no refusal and there is nothing more to do. With a refusal, the request below is sent again.
    if (this.isUnsure && !(await this.signIn.loginAfterReset(email, password))) {
      return;
    }
    // Once isSet is true the request is skipped, so a further submit just repeats the sign-in.
    const accepted = this.isSet || (await this.ask('forget_password_complete', 'token', 'username', 'email', 'password', 'password2'));
    if (accepted) {
      // Set before signing in, so that a refusal there doesn't lead to a second request with the
      // used code.
      this.isSet = true;
      await this.auto_login_after_password_reset();
    } else if (accepted === false) {
      // After a refusal both fields start empty; without an answer they are kept, because the next
      // try signs in with them.
      Object.assign(this.data, { password: '', password2: '' });
    }
    // Decided anew by each request: undefined sets it, while acceptance or refusal settles the
    // matter and clears it.
    this.isUnsure = accepted === undefined;
  }

  private async auto_login_after_password_reset(): Promise<void> {
    const refusal = await this.signIn.loginAfterReset(this.data.email, this.data.password);
    // The type is matched exactly as spelled here, so correcting the spelling on this side alone
    // would break the match. In this case the page is left before the notice opens; other refusals
    // show a toast and the user can submit again.
    if (refusal?.type === 'coprorate_location') {
      this.back();
      void this.corporate.show(refusal.message ?? '');
    } else if (refusal) {
      this.notices.show_toast_success_error_msg({ message: reasonOf(refusal), status: 'error' });
    }
  }

  /**
   * Publishes the event that concerns the recovery data before leaving, whether the user goes back
   * or a refused sign-in sends them.
   */
  protected override back(): void {
    this.events.publish('clear_pass_reset_data');
    super.back();
  }
}
