/*
 * The page of one code that a person has, with its data and a paged history of what became of it.
 * Both requests are built from the same ids, and the code is the `voucher_id` of the query.
 * Entries of the history offer actions that open a profile or a coupon, or send a referral reward.
 * Undoing the assignment leads back to the list of codes.
 */
import { Component, inject } from '@angular/core';
import { isOn } from '../../../core/api/records';
import { Actions } from '../../../core/page/actions';
import { ListFrame } from '../../../core/page/list-frame';
import type { RowAction } from '../../../core/page/list-row';
import { LongList } from '../../../core/page/long-list';
import { RecordState } from '../../../core/page/record-state';
import { PersonFrame } from '../../../core/person/person-frame';
import { parts } from '../../../core/ui/parts';
import { CouponsPage } from '../../coupons/coupon-page';
import { referralReward } from '../../coupons/coupon-use';
import type { CodeEvent, GiftCode } from '../code';
import { CodeDeeds } from '../code-deeds';
import { CodeEventRow } from './code-event-row';

/** One code that a person has, and what has become of it. */
@Component({
  selector: 'app-cust-subs-voucher-code-detail',
  imports: [parts, CodeEventRow, ListFrame, LongList, PersonFrame, RecordState],
  templateUrl: './cust-subs-voucher-code-detail.page.html',
  styles: `
    img { float: right; width: 96px; border-radius: var(--radius-control); }
    .undo { margin-top: 8px; }
    .caption { margin: 20px 26px 0; }
  `,
})
export class CustSubsVoucherCodeDetailPage extends CouponsPage {
  protected override readonly section = 'tracking_id_page';
  private readonly actions = inject(Actions);
  private readonly deeds = inject(CodeDeeds);
  protected readonly isOn = isOn;

  /**
   * A function, so that ids and query are read when a request needs them. Without a `voucher_id`
   * in the query an empty one is sent.
   */
  private readonly wanted = () => ({ ...this.ids, voucher_id: this.query['voucher_id'] ?? '' });

  protected readonly code = this.record<GiftCode>({
    endpoint: 'get_voucher_code_data',
    ids: this.wanted,
    field: 'voucher_code_data',
    cache: () => this.common.cust_subs_tracking_id_main_list,
  });

  protected readonly history = this.pagedList<CodeEvent>({
    endpoint: 'get_voucher_code_history_list',
    body: this.wanted,
    rows: 'voucher_code_history_data',
    more: 'is_more_voucher_code_history',
    allRows: 'is_background_load',
    cache: () => this.common.cust_subs_tracking_id_main_list,
  });

  /** Who has used it, and what that was rewarded with. */
  protected readonly rowActions: RowAction<CodeEvent>[] = [
    {
      text: 'Activated by:',
      // When the flag says that this very customer used the code, a fixed text stands in place of
      // the name.
      about: ({ this_customer, code_activated_by_name }) => (isOn(this_customer) ? '- This Customer -' : code_activated_by_name),
      icon: 'fas fa-user',
      when: ({ activation_date }) => !!activation_date,
      does: (event) => this.openProfile(event.activated_by_customer_id, event.activated_by_subscriber_id),
    },
    {
      text: 'Reward Added',
      about: ({ reward_added_date }) => reward_added_date,
      icon: 'fas fa-tag',
      // This action and the next exclude each other: here the flag must be off and a date present,
      // there the flag on and the date missing. An entry with both, or with neither, offers
      // neither action.
      when: ({ need_to_send_referrals, reward_added_date }) => !isOn(need_to_send_referrals) && !!reward_added_date,
      does: ({ coupon_id }) => this.go_to_cust_subs_coupon_detail_page(coupon_id),
    },
    {
      text: 'Send Referral Reward',
      icon: 'fas fa-gift',
      color: 'success',
      when: ({ need_to_send_referrals, reward_added_date }) => isOn(need_to_send_referrals) && !reward_added_date,
      does: (event) => this.confirm_send_referral_reward_coupon_from_tracking_id_pages(event),
    },
  ];

  /**
   * The two start together, since the history needs nothing from the code's data, and the reload
   * ends when both have.
   */
  protected override async reload(): Promise<void> {
    await Promise.all([this.code.enter(), this.history.enter()]);
  }

  /**
   * Going back also happens when no answer came, provided the user is still on this page; the list
   * then tells whether the code is still assigned.
   */
  protected undo(code: GiftCode): void {
    this.deeds.confirm_undo_tracking_id_assignment(code, () => this.back());
  }

  /**
   * The shared settings of `referralReward` are spread first, so the fields written after them
   * win. `once` and `row` use `voucher_act_id` and not the id of the code, which keeps entries of
   * one code apart: 31 gives `reward for code 31`.
   */
  private confirm_send_referral_reward_coupon_from_tracking_id_pages({ voucher_id, voucher_act_id }: CodeEvent): void {
    void this.actions.do({
      ...referralReward,
      once: `reward for code ${voucher_act_id}`,
      endpoint: 'send_referral_reward_coupon_from_tracking_id_pages',
      row: voucher_act_id,
      data: { voucher_id, voucher_act_id },
      // The entries carry the flag and the date that decide which actions show, so the history is
      // what has to be loaded again.
      done: () => void this.history.reload(),
    });
  }

  /**
   * Passes on the mode held in `common`, so the list opens on the tab that was last in use.
   */
  protected override back(): void {
    void this.nav.go('cust-subs-tracking-id-list', { ...this.ids, tracking_activated_mode: this.common.tracking_activated_mode });
  }
}
