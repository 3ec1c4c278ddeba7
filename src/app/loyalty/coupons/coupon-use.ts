import { inject, Injectable } from '@angular/core';
import { Common } from '../../core/common/common';
import { Overlays, type MessagePart } from '../../core/overlays/overlays';
import { Actions } from '../../core/page/actions';
import { textToBase64Barcode } from './barcode';
import type { Coupon } from './coupon';

/** Uses up at the counter what a person has: asks with the code that the till wants to see. */
@Injectable({ providedIn: 'root' })
export class CouponUse {
  private readonly actions = inject(Actions);
  private readonly common = inject(Common);
  private readonly overlays = inject(Overlays);

  confirm_coupon_mark_as_used({ promo_code, used_msg = '' }: Coupon): Promise<boolean> {
    return this.ask(promo_code, [{ text: used_msg, style: 'bold' }]);
  }

  async ask(promo_code: string | undefined, question: MessagePart[]): Promise<boolean> {
    const picture = promo_code && (await textToBase64Barcode(promo_code));
    const message = [
      { text: 'Present at the time of payment\n' },
      ...(picture ? [{ text: '', picture }] : []),
      ...(promo_code ? [{ text: `${promo_code}\n` }] : []),
      ...question,
    ];
    return this.overlays.ask({ message, no: 'Cancel', yes: "Yes, I'm Sure" });
  }

  coupon_mark_as_used({ id: single_coupon_id, send_referrals, reward_added_date }: Coupon): Promise<boolean> {
    return this.actions.do({
      endpoint: 'coupon_mark_as_used',
      row: single_coupon_id,
      data: {
        single_coupon_id,
        is_able_to_send_referrals: !!send_referrals && !reward_added_date,
      },
      overlay: false,
    });
  }
}
