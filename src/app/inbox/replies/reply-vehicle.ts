/*
 * Shows the vehicle of the reply in one row and lets the user pick one on file or enter another.
 * The row shows the draft's vehicle first and falls back to the message's. Both choices lead to
 * the same page, told apart by the `type` in the query; the option itself is not set in the draft
 * here.
 */
import { Component, inject, input } from '@angular/core';
import { Common } from '../../core/common/common';
import type { InboxReply } from '../../core/common/state/drafts.state';
import { Navigation } from '../../core/navigation/navigation';
import { Overlays } from '../../core/overlays/overlays';
import { parts } from '../../core/ui/parts';
import { takeRequestedVehicle } from './reply-drafts';

/** The vehicle that an answer is about: the customer's own until another one is chosen. A row of a list. */
@Component({
  selector: 'reply-vehicle',
  imports: [parts],
  template: `
    <ion-item button (click)="choose()">
      <ion-label>Vehicle</ion-label>
      <b slot="end">{{ draft.ymm || common.single_inbox_message_data?.ymm }}</b>
    </ion-item>
  `,
})
export class ReplyVehicle {
  /** The message's. */
  readonly id = input.required<string>();
  protected readonly common = inject(Common);
  protected readonly draft = this.common.message_inbox_reply_data;
  private readonly nav = inject(Navigation);
  private readonly overlays = inject(Overlays);

  protected choose(): void {
    void this.overlays.choose([
      { text: 'Choose Vehicle', does: () => this.open('choose_vehicle') },
      {
        text: 'Enter Custom Vehicle',
        does: () => {
          // Fills only the empty ones among year, make and model, so what was entered earlier
          // stays. It has to run before the page opens, and needs a loaded message.
          takeRequestedVehicle(this.draft, this.common.single_inbox_message_data!);
          this.open('custom_vehicle');
        },
      },
    ]);
  }

  private open(type: InboxReply['vehicle_option']): void {
    void this.nav.go('choose-or-custom-vehicle-inbox', { type, inbox_msg_id: this.id() });
  }
}
