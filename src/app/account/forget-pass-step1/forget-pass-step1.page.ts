import { Component } from '@angular/core';
import { EmailStep } from '../recovery/email-step';
import { RecoveryPage } from '../recovery/recovery-page';

/** Asks for a code by e-mail, with which a new password can be set. */
@Component({
  selector: 'app-forget-pass-step1',
  imports: [EmailStep],
  template: `<email-step title="Forgot Password" what="A verification token" (left)="back()" (sent)="forget_pass_step1()" />`,
})
export class ForgetPassStep1Page extends RecoveryPage {
  protected async forget_pass_step1(): Promise<void> {
    const accepted = await this.ask('forget_password_request', 'email');
    if (accepted) {
      void this.nav.go('forget-pass-step2');
    } else if (accepted === false) {
      this.data.token = '';
    }
  }
}
