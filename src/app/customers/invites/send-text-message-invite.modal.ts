import { Component, model } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { phone } from '../../core/text/formats';
import { MaskDirective } from '../../core/ui/mask.directive';
import { parts } from '../../core/ui/parts';
import { InviteFrame } from './invite-frame';
import { InviteModal } from './invite-modal';

/** Invites somebody by text message. */
@Component({
  selector: 'app-send-text-message-invite',
  imports: [parts, FormsModule, InviteFrame, MaskDirective],
  template: `
    <invite-frame
      title="Send Text Invite"
      [ready]="ready"
      [loading]="loading"
      [options]="options"
      [chosen]="chosen"
      (picked)="chosen = $event"
      (sent)="drop_off_base_send_text_message_invite()"
      (again)="load()"
    >
      <ion-list inset>
        <ion-item>
          <ion-input type="tel" label="Mobile Number" labelPlacement="stacked" placeholder="xxx-xxx-xxxx" mask [(ngModel)]="send_invite_phone" />
        </ion-item>
      </ion-list>
    </invite-frame>
  `,
})
export default class SendTextMessageInviteModal extends InviteModal {
  readonly send_invite_phone = model.required<string>();
  /** Goes along with later invites of this modal too. */
  private drop_off_location_id = '';

  protected readonly kind = {
    options: 'send_text_message_invite_options',
    endpoint: 'send_text_message_invite',
    type: 'text_message_invite_option_type',
    taken: 'phone_already_added_by_subs',
    another: 'Try Another Phone Number',
    extra: { device_type: this.common.main_scope_data.device_type },
  };

  private get digits(): string {
    return this.send_invite_phone().replace(/\D/g, '');
  }

  protected get isAddressed(): boolean {
    return this.digits.length === 10;
  }

  protected reset(): void {
    this.send_invite_phone.set(phone(this.person?.subs_phone || this.person?.subs_profile_phone));
  }

  /** The shop's address is that of one of its places. */
  protected drop_off_base_send_text_message_invite(): void {
    const { is_drop_off_locations_available, drop_off_location_list: places } = this.common.main_scope_data;
    const { chosen } = this;
    if (chosen?.id !== 'shop_info_invite' || !is_drop_off_locations_available || !places.length) {
      this.send_text_message_invite();
      return;
    }
    // Who cancels the choice of a place has taken the invite back.
    this.chosen = null;
    const entries = places.map(({ drop_off_location_id, location_name_for_dropdown: text }) => ({
      text,
      does: () => {
        Object.assign(this, { chosen, drop_off_location_id });
        this.send_text_message_invite();
      },
    }));
    void this.overlays.choose(entries, 'Choose Drop off Location');
  }

  private send_text_message_invite(): void {
    this.send({ send_invite_phone: this.digits, drop_off_location_id: this.drop_off_location_id });
  }
}
