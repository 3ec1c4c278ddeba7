/*
 * Requests the user name for the typed e-mail address. When the request is accepted, the page goes
 * back and publishes clear_pass_reset_data; otherwise it stays open with what was typed.
 */
import { Component } from '@angular/core';
import { EmailStep } from '../recovery/email-step';
import { RecoveryPage } from '../recovery/recovery-page';

/** Has the user name sent by e-mail. */
@Component({
  selector: 'app-forget-username',
  imports: [EmailStep],
  template: `<email-step title="Lost Username" what="Your username" (left)="back()" (sent)="get_lost_username()" />`,
})
export class ForgetUsernamePage extends RecoveryPage {
  protected async get_lost_username(): Promise<void> {
    if (await this.ask('get_lost_username', 'email')) {
      this.back();
      this.events.publish('clear_pass_reset_data');
    }
  }
}
