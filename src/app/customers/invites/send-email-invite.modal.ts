/*
 * Collects an e-mail address and one of the invites on offer, and shows on which apps the person
 * can already be reached. The address arrives from the opener and is edited in place; once the
 * frame reports a choice, it goes to send in InviteModal, which makes the request and deals with
 * the answers. This class adds only the field, the names the server uses and the list of apps.
 */
import { Component, computed, model } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { isOn } from '../../core/api/records';
import { appsOf } from '../../core/person/apps-on';
import { isDormant } from '../../core/person/records';
import { isEmail } from '../../core/text/email';
import { CannedFrame } from '../../core/modals/canned/canned-frame';
import { parts } from '../../core/ui/parts';
import { InviteModal } from './invite-modal';

/** Invites somebody by e-mail, and tells whether he has the shop's app already. */
@Component({
  selector: 'app-send-email-invite',
  imports: [parts, FormsModule, CannedFrame],
  template: `
    <canned-frame
      title="Send Email Invite"
      heading="Click Any Invite Action"
      action="Send"
      icon="fas fa-paper-plane"
      [choice]="invites"
      [ready]="isEmail(address())"
      (taken)="send({ invite_send_email: address() })"
    >
      <ion-list inset>
        <ion-item>
          <ion-input type="email" label="Email" labelPlacement="stacked" placeholder="Customer Email" autocapitalize="off" [(ngModel)]="invite_send_email" />
        </ion-item>
      </ion-list>
      @if (apps().length) {
        <ion-list inset>
          @for (app of apps(); track app.name) {
            <ion-item>
              <i slot="start" [class]="app.icon" role="img" [attr.aria-label]="app.name"></i>
              <ion-label>
                Installed
                @if (app.on > 0) {
                  <p><ion-text color="success">Push ON ({{ app.on }} device)</ion-text></p>
                }
                @if (app.off > 0) {
                  <p><ion-text color="danger">Push OFF ({{ app.off }} device)</ion-text></p>
                }
              </ion-label>
            </ion-item>
          }
        </ion-list>
      }
    </canned-frame>
  `,
})
export default class SendEmailInviteModal extends InviteModal {
  readonly invite_send_email = model.required<string>();
  /**
   * The same signal under the name that InviteModal knows, not a copy. When the user chooses to
   * try another address, the base class sets it back to the first one, and the field follows.
   */
  protected readonly address = this.invite_send_email;
  protected readonly isEmail = isEmail;

  /**
   * Set only after the fields of InviteModal, which therefore reads it inside functions and not
   * while it is being built. The value of taken has to match the reply's status letter for letter,
   * as it becomes the key of the handler.
   */
  protected readonly kind = {
    options: 'send_email_invite_options',
    endpoint: 'send_email_invite',
    type: 'send_email_invite_option_type',
    taken: 'email_already_added_by_subs',
    another: 'Try Another Email',
  };

  protected readonly apps = computed(() => {
    const person = this.person();
    // Installed apps count only for an account that is on and not dormant. Otherwise the filter
    // lets none through, and the template leaves out the whole list.
    const hasAccount = isOn(person.mobileapp_status) && !isDormant(person);
    return appsOf(person).filter(({ installed }) => hasAccount && installed);
  });
}
