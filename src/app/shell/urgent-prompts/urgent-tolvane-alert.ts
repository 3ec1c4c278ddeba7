/*
 * Warns that the nightly customer data has stopped, and offers the instructions, the key they ask
 * for and an e-mail with both user type and shop id in its request. The texts about the software
 * come straight from the user's record. Following the instructions, copying the key or sending the
 * e-mail leaves the prompt open; it closes when the user skips it or when his report has been
 * saved.
 */
import { Component } from '@angular/core';
import { PromptFrame, UrgentPrompt } from './urgent-prompt';
import { parts } from '../../core/ui/parts';

/** The nightly customer data from the shop's own software no longer comes. */
@Component({
  selector: 'app-urgent-tolvane-alert',
  imports: [parts, PromptFrame],
  styleUrl: './urgent-prompt.scss',
  template: `
    @if (common.user_data; as user) {
      <prompt-frame [done]="done" (reported)="report('client_done_tolvane_actions')" (skipped)="close()">
        <h1><i class="fas fa-exclamation-triangle" aria-hidden="true"></i> Warning!</h1>
        <section>
          <h2>
            As of a {{ user.last_tolvane_sync_date_display }} we are NOT receiving your customer data on a nightly basis from
            {{ user.tolvane_software_name }}.
          </h2>
          <ion-text color="danger"><b>Immediate action required.</b></ion-text>
          <p>
            To make sure the customer data from your shop management system continues to flow to our platform follow these
            instructions.
          </p>
          <ion-button (click)="device.openLink((user.tolvane_support_url ?? '') + user.username)">
            Click here and complete instructions now
          </ion-button>
          <button class="plate" (click)="device.copy_content(user.tolvane_software_unique_key ?? '')">
            <i class="fas fa-lock" aria-hidden="true"></i>
            <p>use this unique key<strong>{{ user.tolvane_software_unique_key }}</strong></p>
          </button>
          <small>*You'll need to reference your unique key to complete these instructions.</small>
          <ion-button fill="outline" (click)="send('send_tolvane_instructions_email', { user_type: user.user_type })">
            Or email the instructions to yourself
          </ion-button>
        </section>
      </prompt-frame>
    }
  `,
})
export default class UrgentTolvaneAlert extends UrgentPrompt {
  /**
   * There is only one thing to report here, so the template ignores the type that the frame emits,
   * and the request carries the shop's id alone. The text is also the key by which the frame
   * tracks its links.
   */
  protected readonly done = [{ text: "Ok, I've completed the instructions", type: '' }];
}
