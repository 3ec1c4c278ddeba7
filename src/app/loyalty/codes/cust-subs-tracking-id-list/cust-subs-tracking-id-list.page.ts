/*
 * The page of a person's deal codes, split by tabs into activated and not activated. The chosen
 * tab is read from `common.tracking_activated_mode`, and turning a tab navigates with the new mode
 * instead of setting it here. Opening a row leads to the page of that code. Assigning and undoing
 * go through CodeDeeds, and the list is loaded again afterwards.
 */
import { Component, inject } from '@angular/core';
import { ListFrame } from '../../../core/page/list-frame';
import { ListTabs } from '../../../core/page/list-tabs';
import { LongList } from '../../../core/page/long-list';
import { PersonFrame } from '../../../core/person/person-frame';
import { PersonPage } from '../../../core/person/person-page';
import { parts } from '../../../core/ui/parts';
import { modes, none, type TrackingCode } from '../code';
import { CodeDeeds } from '../code-deeds';
import { CodeRow } from '../code-row';

/** The codes of deals that a person has, used ones and others. */
@Component({
  selector: 'app-cust-subs-tracking-id-list',
  imports: [parts, CodeRow, ListFrame, ListTabs, LongList, PersonFrame],
  template: `
    <person-frame heading="Tracking ID" back="" pullText="Refresh Tracking ID list" (pulled)="list.reload($event)">
      <ion-buttons slot="end">
        <ion-button fill="solid" color="light" (click)="get_live_deal_list()">
          <i slot="start" class="fas fa-plus-circle" aria-hidden="true"></i>Assign ID
        </ion-button>
      </ion-buttons>
      <ion-toolbar><list-tabs [tabs]="modes" [value]="common.tracking_activated_mode" (turned)="turn($event)" /></ion-toolbar>

      <list-frame [list]="list" icon="fas fa-tags" [empty]="none(common.tracking_activated_mode)">
        <ng-template>
          <ion-list inset [longList]="list">
            @for (code of list.near; track code.id) {
              <code-row kind="deal" [code]="code" (opened)="open(code)" (undone)="undo(code)" />
            }
          </ion-list>
        </ng-template>
      </list-frame>
    </person-frame>
  `,
})
export class CustSubsTrackingIdListPage extends PersonPage {
  protected override readonly section = 'tracking_id_page';
  private readonly deeds = inject(CodeDeeds);
  protected readonly modes = modes;
  protected readonly none = none;

  protected readonly list = this.pagedList<TrackingCode>({
    endpoint: 'get_cust_subs_tracking_id_list',
    // A function, so that a request takes the person and the tab of its own moment and not those
    // from when the page was built.
    body: () => ({ ...this.ids, tracking_activated_mode: this.common.tracking_activated_mode }),
    rows: 'tracking_id_list_data',
    more: 'is_more_tracking_id',
    allRows: 'is_background_load',
    // The same list from which CodeDeeds drops a code that was taken back.
    cache: () => this.common.cust_subs_tracking_id_main_list,
    // Whatever was taken back is gone from each of them.
    belongs: () => true,
  });

  /**
   * Entering the page goes through `enter`; pulling down and finished acts call `list.reload`
   * instead.
   */
  protected override reload(): Promise<void> {
    return this.list.enter();
  }

  /**
   * The ids go along so that the page stays with the same person when the tab changes.
   */
  protected turn(tracking_activated_mode: string): void {
    void this.nav.go('cust-subs-tracking-id-list', { ...this.ids, tracking_activated_mode });
  }

  /**
   * The place is kept before leaving, while the list is still on show. The tracking id travels as
   * `voucher_id`, the name under which the page of the code looks for it in its query.
   */
  protected open({ id: voucher_id }: TrackingCode): void {
    this.list.keepPlace();
    void this.nav.go('cust-subs-voucher-code-detail', { ...this.ids, voucher_id });
  }

  protected undo(code: TrackingCode): void {
    this.deeds.confirm_undo_tracking_id_assignment(code, () => void this.list.reload());
  }

  /**
   * Opens the choice of what to assign; the deals themselves are fetched in CodeDeeds. The list is
   * loaded again after an assignment, and also when no answer came.
   */
  protected get_live_deal_list(): void {
    void this.deeds.offer('deal', this.ids, () => void this.list.reload());
  }
}
