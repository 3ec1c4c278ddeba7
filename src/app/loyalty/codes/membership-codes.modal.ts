/*
 * A sheet with the codes that a person has through memberships, split into activated and not
 * activated. Unlike the page for deal codes, it keeps the mode in a field of its own and searches
 * again when a tab is turned, without navigating and without a cache in `common`. It makes its
 * paged list itself, so it also starts it on init and leaves it on destroy. Assigning and undoing
 * go through CodeDeeds, followed by a reload.
 */
import { Component, inject, input, type OnDestroy, type OnInit } from '@angular/core';
import { Api } from '../../core/api/api';
import { Modal, sheet } from '../../core/modals/modal';
import { ModalHead } from '../../core/modals/modal-head';
import { ListFrame } from '../../core/page/list-frame';
import { ListTabs } from '../../core/page/list-tabs';
import { LongList } from '../../core/page/long-list';
import { PagedList } from '../../core/page/paged-list';
import type { PersonIds } from '../../core/person/open-person';
import { parts } from '../../core/ui/parts';
import { modes, none, type TrackingCode } from './code';
import { CodeDeeds } from './code-deeds';
import { CodeRow } from './code-row';

/** The codes that somebody has through memberships. */
@Component({
  selector: 'app-cust-subs-membership-assigned-voucher-code',
  imports: [parts, CodeRow, ListFrame, ListTabs, LongList, ModalHead],
  styles: `list-tabs { margin: 12px auto 0; padding-inline: 12px; }`,
  template: `
    <modal-head title="Tracking ID">
      <ion-button fill="solid" color="light" (click)="get_membership_list_for_assign_voucher_code()">
        <i slot="start" class="fas fa-plus-circle" aria-hidden="true"></i>Assign ID
      </ion-button>
    </modal-head>
    <ion-content>
      <ion-refresher slot="fixed" (ionRefresh)="list.reload($event)">
        <ion-refresher-content pullingText="Refresh Tracking ID list" />
      </ion-refresher>
      <list-tabs [tabs]="modes" [value]="tracking_activated_mode" (turned)="change_tracking_activated_mode($event)" />
      <list-frame [list]="list" icon="fas fa-tags" [empty]="none(tracking_activated_mode)">
        <ng-template>
          <ion-list inset [longList]="list">
            @for (code of list.near; track code.id) {
              <code-row kind="membership" still [code]="code" (undone)="undo(code)" />
            }
          </ion-list>
        </ng-template>
      </list-frame>
    </ion-content>
  `,
})
export default class MembershipCodes extends Modal implements OnDestroy, OnInit {
  static override readonly look = sheet;

  readonly whom = input.required<PersonIds>();

  private readonly deeds = inject(CodeDeeds);
  protected readonly modes = modes;
  protected readonly none = none;
  /**
   * Starts on the activated codes, which have the value '1' in `modes`. The request, the tabs and
   * the text for an empty list all read it.
   */
  protected tracking_activated_mode = '1';

  /**
   * Can be built with the fields, unlike the list of the assigning sheet, because its endpoint
   * does not depend on an input.
   */
  protected readonly list = new PagedList<TrackingCode>(inject(Api), {
    endpoint: 'get_cust_subs_membership_tracking_id_list',
    // `whom` is a required input and cannot be read while the fields are set up. Inside this
    // function it is read only when a request is made.
    body: () => ({ ...this.whom(), tracking_activated_mode: this.tracking_activated_mode }),
    rows: 'tracking_id_list_data',
    more: 'is_more_tracking_id',
    allRows: '',
  });

  /**
   * The first search waits for init, when `whom` has its value.
   */
  ngOnInit(): void {
    void this.list.search();
  }

  ngOnDestroy(): void {
    this.list.leave();
  }

  protected change_tracking_activated_mode(mode: string): void {
    // Set before the search, because the request body reads the mode from this field; in the other
    // order the old tab could be fetched again.
    this.tracking_activated_mode = mode;
    void this.list.search();
  }

  /**
   * Hands over the person and the way to refresh. Choosing a membership and opening the next sheet
   * happen in CodeDeeds.
   */
  protected get_membership_list_for_assign_voucher_code(): void {
    void this.deeds.offer('membership', this.whom(), () => void this.list.reload());
  }

  /**
   * CodeDeeds drops the code from the list in `common`, which is not the one shown here, so it
   * takes the reload to make the row go away.
   */
  protected undo(code: TrackingCode): void {
    this.deeds.confirm_undo_tracking_id_assignment(code, () => void this.list.reload());
  }
}
