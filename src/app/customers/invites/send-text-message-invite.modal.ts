/*
 * Collects a mobile number and one of the invites on offer, and sends them through InviteModal.
 * The frame also asks for a place here, and its answer goes along as drop_off_location_id.
 */
import { Component, computed, model } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { MaskDirective } from '../../core/ui/mask.directive';
import { CannedFrame } from '../../core/modals/canned/canned-frame';
import { parts } from '../../core/ui/parts';
import { InviteModal } from './invite-modal';

/** Invites somebody by text message. */
@Component({
  selector: 'app-send-text-message-invite',
  imports: [parts, FormsModule, CannedFrame, MaskDirective],
  template: `
    <canned-frame
      title="Send Text Invite"
      heading="Click Any Invite Action"
      action="Send"
      asksPlace
      icon="fas fa-paper-plane"
      [choice]="invites"
      [ready]="digits().length === 10"
      (taken)="send({ send_invite_phone: digits(), drop_off_location_id: $event })"
    >
      <ion-list inset>
        <ion-item>
          <ion-input type="tel" label="Mobile Number" labelPlacement="stacked" placeholder="xxx-xxx-xxxx" mask [(ngModel)]="send_invite_phone" />
        </ion-item>
      </ion-list>
    </canned-frame>
  `,
})
export default class SendTextMessageInviteModal extends InviteModal {
  readonly send_invite_phone = model.required<string>();
  protected readonly address = this.send_invite_phone;
  /**
   * The field holds the number with its separators, but the server gets digits alone:
   * '555-123-4567' becomes '5551234567'. Exactly ten of them make the invite ready to send.
   */
  protected readonly digits = computed(() => this.address().replace(/\D/g, ''));

  /**
   * Reading common here works because the base class has set it before this field; the device type
   * is taken once, as the sheet is created.
   */
  protected readonly kind = {
    options: 'send_text_message_invite_options',
    endpoint: 'send_text_message_invite',
    type: 'text_message_invite_option_type',
    taken: 'phone_already_added_by_subs',
    another: 'Try Another Phone Number',
    extra: { device_type: this.common.main_scope_data.device_type },
  };
}
