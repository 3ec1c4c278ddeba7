import { inject, Injectable } from '@angular/core';
import { Common } from '../../core/common/common';
import { samePage } from '../../core/common/same-page';
import { Overlays, type MessagePart, type Question } from '../../core/overlays/overlays';
import { accept } from '../../core/page/accepted';
import { Actions } from '../../core/page/actions';
import { changeRows, type PagedList } from '../../core/page/paged-list';
import { wait } from '../../core/wait';
import { textToBase64Barcode } from './barcode';
import { isRewardDue, type Coupon } from './coupon';

interface Where {
  /** Takes the coupon out at once; it comes back when it was not marked after all. */
  list?: PagedList<Coupon>;
  done?: () => void;
}

const answers = { no: 'Cancel', yes: "Yes, I'm Sure" };

/** Goes to whoever has sent a friend. */
export const referralReward = {
  name: 'The referral reward',
  ask: {
    ...answers,
    message:
      'Are you sure you want to assign a referral reward coupon and send an email message to this assigned customer telling them about their new referral reward?',
  },
};

/** Uses up at the counter what a person has, or takes that back: wherever the coupon shows, it shows what has become of it. */
@Injectable({ providedIn: 'root' })
export class CouponUse {
  private readonly actions = inject(Actions);
  private readonly common = inject(Common);
  private readonly overlays = inject(Overlays);
  /** What each coupon was last meant to be: the answer to an earlier mark may come after that of a later one. */
  private readonly meant = new Map<string, Coupon['status'] | undefined>();

  /** Asks with the code that the till wants to see. */
  ask(promo_code: string | undefined, question: MessagePart[]): Promise<boolean> {
    return this.overlays.ask(this.withCode(promo_code, question));
  }

  mayUse({ promo_code, used_msg = '' }: Coupon): Promise<boolean> {
    return this.ask(promo_code, [{ text: used_msg, style: 'heading' }]);
  }

  async confirm_coupon_mark_as_used(coupon: Coupon, where: Where): Promise<void> {
    if (await this.mayUse(coupon)) {
      await this.coupon_mark_as_used(coupon, where);
    }
  }

  async confirm_coupon_mark_as_unused(coupon: Coupon, where: Where): Promise<void> {
    const { promo_code, unused_msg = '' } = coupon;
    const code: MessagePart[] = [
      { text: promo_code ?? '', style: 'heading', icon: 'fas fa-tag' },
      { text: 'PROMO CODE', style: 'caption' },
    ];
    if (await this.overlays.ask({ ...answers, message: [...(promo_code ? code : []), { text: unused_msg }] })) {
      await this.mark(coupon, { status: '0', used_date: '' }, where);
    }
  }

  coupon_mark_as_used(coupon: Coupon, where: Where): Promise<void> {
    const is_able_to_send_referrals = isRewardDue(coupon);
    // The reward goes out with it.
    const values = { status: '1', ...(is_able_to_send_referrals && { send_referrals: false }) };
    return this.mark(coupon, values, where, { is_able_to_send_referrals });
  }

  /** Gives whoever sent the coupon's owner his reward. */
  confirm_send_referral_reward_coupon_from_coupon_pages({ id }: Coupon, done: () => void): void {
    void this.actions.do({
      ...referralReward,
      once: `reward for coupon ${id}`,
      endpoint: 'send_referral_reward_coupon_from_coupon_pages',
      row: id,
      data: { single_coupon_id: id },
      // Only the server knows the reward; nobody sends a second one meanwhile.
      saved: () => this.show(id, { send_referrals: false }),
      done,
      unsure: this.ifHere(done),
    });
  }

  private async withCode(promo_code: string | undefined, question: MessagePart[]): Promise<Question> {
    // The till reads the code, too: nobody waits for its picture.
    const picture = promo_code && (await Promise.race([textToBase64Barcode(promo_code), wait(1000)]));
    const message: MessagePart[] = [
      { text: 'Present at the time of payment', style: 'caption' },
      ...(picture ? [{ text: '', picture }] : []),
      ...(promo_code ? [{ text: `${promo_code}\n` }] : []),
      ...question,
    ];
    return { ...answers, message };
  }

  private async mark({ id }: Coupon, values: Partial<Coupon>, { list, done }: Where, data?: object): Promise<void> {
    const change = (row: Coupon) => (row.id === id ? { ...row, ...values } : row);
    this.meant.set(id, values.status);
    const isMeant = () => this.meant.get(id) === values.status;
    const look = this.ifHere(() => done?.());
    const deed = this.actions.do({
      endpoint: values.status === '1' ? 'coupon_mark_as_used' : 'coupon_mark_as_unused',
      row: id,
      data: { single_coupon_id: id, ...data },
      overlay: !list,
      saved: () => {
        if (isMeant()) {
          changeRows(this.common.cust_subs_coupon_list_data, change);
          this.show(id, values);
        }
      },
      done,
      // A colleague may have been quicker.
      refused: look,
      unsure: look,
    });
    await list?.change(change, deed.then((isDone) => isDone && isMeant()));
  }

  /** When no answer came, only the server knows whether it was done: whoever still looks at the coupon sees how it stands. */
  private ifHere(look: () => void): () => void {
    const stillHere = samePage(this.common);
    return () => stillHere() && look();
  }

  private show(id: string, values: Partial<Coupon>): void {
    for (const coupon of Object.values(this.common.cust_subs_coupons_details_data)) {
      if (coupon.id === id) {
        accept(coupon, values);
      }
    }
  }
}
