/*
 * Puts the result of appStorePrompt on the screen and connects its buttons to the requests
 * inherited from UrgentPrompt. The link at the foot reports a problem solved and closes the prompt
 * once that is saved; an alert only has an e-mail sent, and skipping just closes. For a missing
 * invitation the alert button stands within the problem's own section, for the other problems
 * beside the Apple account.
 */
import { Component } from '@angular/core';
import { constant } from '../../core/constant';
import { appStorePrompt, problems, type Problem } from './app-store-problems';
import { PromptFrame, UrgentPrompt } from './urgent-prompt';
import { parts } from '../../core/ui/parts';

/** The shop's own app is missing from Apple's store, or doesn't work as it should. */
@Component({
  selector: 'app-urgent-app-updates',
  imports: [parts, PromptFrame],
  styleUrl: './urgent-prompt.scss',
  template: `
    @if (common.user_data; as user) {
      <prompt-frame [done]="prompt.done" (reported)="report('clientDoneAppleActions', { type: $event })" (skipped)="close()">
        @for (heading of prompt.headings; track heading) {
          <h1><i class="fas fa-exclamation-triangle" aria-hidden="true"></i> {{ heading }}</h1>
        }
        @for (problem of prompt.problems; track problem) {
          <section>
            <h2>{{ problems[problem].statement }}</h2>
            <ion-text color="danger"><b>Immediate action required.</b></ion-text>
            <p>{{ problems[problem].way_out }}</p>
            <button class="link" (click)="device.openLink(problem === 'quib5_version' ? user.enroll_help_step_url : help)">
              {{ problems[problem].link }}
            </button>
            @if (problem === 'quib5_version') {
              <div class="plate">
                <i class="fas fa-download" aria-hidden="true"></i>
                <p>use this download code<strong>{{ constant.enroll_download_code }}</strong></p>
              </div>
              @if (prompt.owner) {
                <ion-button (click)="device.openLink(user.enroll_apple_support_url)">Click here to enroll in Apple</ion-button>
              } @else {
                <ion-button fill="outline" (click)="alert(problem)">Send email of this alert to the admin user</ion-button>
              }
              <small>*The membership cost to enroll in the Apple Developer program is $99/year.</small>
            }
          </section>
        }
        @if (prompt.account) {
          <section>
            <div class="plate">
              <i class="fab fa-apple" aria-hidden="true"></i>
              <p>{{ user.apple_id_name }}<br />{{ user.apple_id }}</p>
            </div>
            @if (prompt.owner) {
              <ion-button (click)="device.openLink(user.apple_login_url)">Click here to login to Apple</ion-button>
            }
            @for (problem of prompt.alerts; track problem) {
              <ion-button fill="outline" (click)="alert(problem)">Send email of this alert to the admin user</ion-button>
            }
          </section>
        }
      </prompt-frame>
    }
  `,
})
export default class UrgentAppUpdates extends UrgentPrompt {
  protected readonly constant = constant;
  /**
   * A template reaches only members of its class, so the imported texts are repeated here as a
   * field.
   */
  protected readonly problems = problems;
  /**
   * The prompt must be opened only while a user is signed in, as the fields below read from him at
   * once. They are filled in the order written, so this one has to stay above them.
   */
  private readonly user = this.common.user_data!;
  /**
   * Worked out once: if the user's flags change while the prompt is open, it goes on showing what
   * it began with.
   */
  protected readonly prompt = appStorePrompt(this.user);
  /**
   * The name is appended with nothing in between, so the address has to end just where the name
   * belongs: "topic?shop=" and "ann" give "topic?shop=ann". The missing invitation doesn't use
   * this but has an address of its own.
   */
  protected readonly help = `${this.user.apple_alert_support_url ?? ''}${this.user.username}`;

  /**
   * The type is the problem's key, which tells the server which alert to write. The shop's id is
   * added by send.
   */
  protected alert(type: Problem): void {
    this.send('send_app_alert_to_owner', { type, user_type: this.user.user_type });
  }
}
