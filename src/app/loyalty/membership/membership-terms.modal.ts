/*
 * Modal that loads a single membership by its id and spreads it over tabs. The opener passes the
 * person, the membership and the tab to begin with. The record is requested once the inputs are
 * set, and the chosen tab lives in a signal of its own. A coupon opens in a further modal, which
 * gets the same person's ids.
 */
import { Component, inject, input, linkedSignal, type OnInit } from '@angular/core';
import { isOn, listOf, type Listed } from '../../core/api/records';
import { Modal, sheet } from '../../core/modals/modal';
import { ModalHead } from '../../core/modals/modal-head';
import { Modals } from '../../core/modals/modals';
import { ListTabs } from '../../core/page/list-tabs';
import { ownRecord } from '../../core/page/own-record';
import { RecordState } from '../../core/page/record-state';
import type { PersonIds } from '../../core/person/open-person';
import type { MembershipOffer } from '../../core/person/records';
import { parts } from '../../core/ui/parts';

export type ProgramTab = 'perks' | 'coupons' | 'terms' | 'how_it_works';

/**
 * The offer's own fields plus what the tabs list; all the additions are optional, so a reply may
 * lack them.
 */
interface Program extends MembershipOffer {
  membership_perks_data?: Listed<{ status?: string; icon?: string; title?: string; desc?: string }>;
  assigned_coupon_list_data?: Listed<{
    coupon_id: string;
    coupon_image_src?: string;
    coupon_qty?: string;
    coupon_title?: string;
    coupon_count?: number | string;
  }>;
  terms_list?: Listed<string>;
  additional_terms?: string;
}

const tabs: { name: string; value: ProgramTab }[] = [
  { name: 'Perks', value: 'perks' },
  { name: 'Coupons', value: 'coupons' },
  { name: 'Terms', value: 'terms' },
  { name: 'How it works', value: 'how_it_works' },
];

/** What a membership brings, and under which terms. */
@Component({
  selector: 'app-membership-terms',
  imports: [parts, ListTabs, ModalHead, RecordState],
  templateUrl: './membership-terms.modal.html',
  styles: `
    list-tabs { margin: 12px auto 0; padding-inline: 12px; }
    img { width: 96px; border-radius: var(--radius-control); }
    ol { margin: 8px 0 0; padding-inline-start: 1.5em; }
  `,
})
export default class MembershipTerms extends Modal implements OnInit {
  static override readonly look = sheet;
  readonly whom = input.required<PersonIds>();
  readonly membership_id = input.required<string>();
  readonly type = input.required<ProgramTab>();

  private readonly sheets = inject(Modals);
  protected readonly isOn = isOn;
  protected readonly listOf = listOf;
  protected readonly steps = [
    'Tap to enroll.',
    'Complete purchase (or apply promo code)',
    "You've earned instant VIP status",
    'Present member barcode at time of payment',
    'Enjoy the perks of membership',
  ];
  /**
   * Starts at the tab the opener asked for and can then be set by hand; a new value of the input
   * would override that choice.
   */
  protected readonly shown = linkedSignal(() => this.type());

  protected readonly program = ownRecord<Program>({
    endpoint: 'get_single_membership_data',
    // Read lazily, since a required input throws when it is read before Angular has set it.
    ids: () => ({ membership_id: this.membership_id() }),
    field: 'single_membership_data',
    unplaced: true,
  });

  /**
   * The earliest hook at which the required inputs can be read; in a constructor the id would not
   * be there yet.
   */
  ngOnInit(): void {
    void this.program.enter();
  }

  protected readonly all = tabs;
  /**
   * Keeps the order of the full list: perks, terms, how it works.
   */
  protected readonly withoutCoupons = tabs.filter(({ value }) => value !== 'coupons');

  protected open_view_coupon_popup(coupon_id: string): void {
    // The person's ids are spread first, so the coupon id and case type set here win over keys of
    // the same name. The const assertion keeps the case type a literal instead of widening it to
    // string.
    const inputs = { ...this.whom(), coupon_id, case_type: 'preview_membership' as const };
    void this.sheets.open(() => import('../coupons/view-cust-subs-coupon.modal'), inputs);
  }
}
