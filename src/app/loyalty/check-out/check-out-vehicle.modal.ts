/*
 * Shows what a person can use up at checkout, under tabs for membership, rebate and coupons. The
 * person's record comes from Common, while the coupons are loaded here for the ids in `whom`. The
 * modal doesn't navigate: it closes with the way the user chose, and whoever opened it goes there.
 * Marking coupons as used is left to CouponUse, which is handed the list along with the coupon.
 */
import { Component, inject, input, type OnDestroy, type OnInit } from '@angular/core';
import { Api } from '../../core/api/api';
import { isOn, type Choice } from '../../core/api/records';
import { Common } from '../../core/common/common';
import { Modal, sheet } from '../../core/modals/modal';
import { ModalHead } from '../../core/modals/modal-head';
import { Modals } from '../../core/modals/modals';
import type { RowAction } from '../../core/page/list-row';
import { ListTabs } from '../../core/page/list-tabs';
import { LoadFailed } from '../../core/page/load-failed';
import { PagedList } from '../../core/page/paged-list';
import { OpenPerson, type PersonIds } from '../../core/person/open-person';
import type { PersonRecord } from '../../core/person/records';
import { get_cust_subs_sub_page_title } from '../../core/person/title';
import { parts } from '../../core/ui/parts';
import { couponList, isUnused, type Coupon } from '../coupons/coupon';
import { CouponRow } from '../coupons/coupon-row';
import { CouponUse } from '../coupons/coupon-use';
import { MembershipDiscount } from './membership-discount';
import { RebateBalance } from './rebate-balance';

type OptionType = 'membership' | 'rebate' | 'coupons';

/** Where the user wants to go on from here. */
export type CheckOutWay = 'go_to_create_invoice' | 'go_to_rebate_page' | 'go_to_membership_page';

/** What a person can use up as his vehicle is handed back: a discount, rebate dollars and coupons. */
@Component({
  selector: 'app-check-out-vehicle',
  imports: [parts, CouponRow, ListTabs, LoadFailed, MembershipDiscount, ModalHead, RebateBalance],
  templateUrl: './check-out-vehicle.modal.html',
  styles: `
    .narrow > ion-button { display: block; width: fit-content; margin-inline: auto; }
    /* The name needs the room. */
    @media (max-width: 30em) {
      modal-head i { display: none; }
      modal-head ion-button { width: min-content; }
    }
  `,
})
export default class CheckOutVehicle extends Modal<{ type: CheckOutWay }> implements OnDestroy, OnInit {
  static override readonly look = sheet;

  readonly whom = input.required<PersonIds>();
  /**
   * When false, the coupons aren't searched as the modal opens.
   */
  readonly needtoLoadList = input.required<boolean>();

  private readonly common = inject(Common);
  private readonly sheets = inject(Modals);
  private readonly use = inject(CouponUse);
  protected readonly openPerson = inject(OpenPerson);

  protected readonly options: Choice<OptionType>[] = [
    { name: 'Membership', value: 'membership' },
    { name: 'Rebate', value: 'rebate' },
    { name: 'Coupons', value: 'coupons' },
  ];
  /**
   * The tab that is open at first.
   */
  protected option_type: OptionType = 'membership';

  /**
   * Built here because inject() works only while the component is being created. The inputs aren't
   * set yet at that time, so `whom` is read inside a function; reading a required input too early
   * throws.
   */
  protected readonly coupons = new PagedList<Coupon>(inject(Api), {
    ...couponList(this.common, () => ({ ...this.whom(), coupon_list_mode: 'unused', page_type: 'checkout' })),
    allRows: '',
  });
  /** What is typed of the rebate stays while the user looks at the coupons. */
  protected redeem_amount = '';

  protected readonly couponActions: RowAction<Coupon>[] = [
    {
      text: 'Mark As\nUsed',
      icon: 'fas fa-check',
      color: 'success',
      when: isUnused,
      // Asks CouponUse to confirm first, unlike the way through the coupon's own modal below.
      does: (coupon) => void this.use.confirm_coupon_mark_as_used(coupon, { list: this.coupons }),
    },
  ];

  /**
   * The earliest point at which the required inputs can be read.
   */
  ngOnInit(): void {
    if (this.needtoLoadList()) {
      void this.coupons.search();
    }
  }

  /**
   * Lets go of the list together with the modal.
   */
  ngOnDestroy(): void {
    this.coupons.leave();
  }

  /**
   * Any typed rebate amount counts as unfinished work, even "0", since only the empty text is
   * falsy here.
   */
  protected override holdsWork(): boolean {
    return !!this.redeem_amount;
  }

  /**
   * Read from Common at each use, so a record that is replaced there shows up here; null when
   * there is none.
   */
  protected get person(): PersonRecord | null {
    return this.common.single_cust_subs_data;
  }

  /**
   * "Ann" and "Lee" give "Ann L.", and "Ann" alone stays "Ann". With neither name the result is
   * empty and the general title for the person takes over.
   */
  protected get title(): string {
    const { subs_fname, subs_lname } = this.person ?? {};
    const initial = subs_lname ? `${subs_lname[0]}.` : '';
    // Who is only on file has no account with such names.
    return [subs_fname, initial].filter(Boolean).join(' ') || get_cust_subs_sub_page_title(this.person);
  }

  /**
   * Goes by the user's own data, not the customer's.
   */
  protected get mayRequestPayment(): boolean {
    return isOn(this.common.user_data?.is_payment_integration_done);
  }

  protected go_to_create_invoice_basic_detail(): Promise<void> {
    return this.lead('go_to_create_invoice');
  }

  /**
   * Each way on passes through here, so the user can still stay if mayLeave() says no. The type
   * given to close() is what the opener receives as its result.
   */
  protected async lead(type: CheckOutWay): Promise<void> {
    if (await this.mayLeave()) {
      await this.close({ type });
    }
  }

  /**
   * The coupon's modal only reports the wish to mark it; the marking is done here, where the list
   * is at hand. Any other result, or none, changes nothing.
   */
  protected async open_view_coupon_popup(coupon: Coupon): Promise<void> {
    const result = await this.sheets.open(() => import('../coupons/view-cust-subs-coupon.modal'), { ...this.whom(), coupon_id: coupon.id });
    if (result?.response_type === 'coupon_mark_used') {
      void this.use.coupon_mark_as_used(coupon, { list: this.coupons });
    }
  }
}
