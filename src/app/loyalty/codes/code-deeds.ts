/*
 * Holds the two acts on tracking codes that the deal list, the membership sheet and the page of a
 * single code share. Offering fetches the pools of one kind, lets the user choose a pool or a
 * typed id, and opens the assigning sheet. Undoing asks first, then sends the request and takes
 * the code out of the cached list. Refreshing the view is left to the caller, who passes `done`
 * for it.
 */
import { inject, Injectable } from '@angular/core';
import { Api } from '../../core/api/api';
import { listOf, type Listed, type Reply } from '../../core/api/records';
import { Common } from '../../core/common/common';
import { samePage } from '../../core/common/same-page';
import { Modals } from '../../core/modals/modals';
import { Overlays } from '../../core/overlays/overlays';
import { Actions } from '../../core/page/actions';
import { changeRows } from '../../core/page/paged-list';
import type { PersonIds } from '../../core/person/open-person';
import type { CodeKind, TrackingCode } from './code';

interface Pools extends Reply {
  deal_list?: Listed<{ id: string; title: string }>;
  membership_list?: Listed<{ membership_id: string; membership_title: string }>;
}

/**
 * Brings both kinds to one shape. A membership with `membership_id` '5' and `membership_title`
 * 'Gold' becomes { id: '5', title: 'Gold' }, which is how deals come already.
 */
const poolsOf = ({ deal_list, membership_list }: Pools) => [
  ...listOf(deal_list),
  ...listOf(membership_list).map(({ membership_id: id, membership_title: title }) => ({ id, title })),
];

const lists: Record<CodeKind, string> = { deal: 'get_live_deal_list', membership: 'get_membership_list_for_assign_voucher_code' };

/** Gives somebody codes, and takes them back. */
@Injectable({ providedIn: 'root' })
export class CodeDeeds {
  private readonly actions = inject(Actions);
  private readonly api = inject(Api);
  private readonly common = inject(Common);
  private readonly modals = inject(Modals);
  private readonly overlays = inject(Overlays);

  /** Lets the user choose which codes to give somebody; `done` comes once they are his. */
  async offer(kind: CodeKind, whom: PersonIds, done: () => void): Promise<void> {
    const reply = await this.api.request<Pools>(lists[kind]);
    if (reply) {
      // Calling `assign` only binds the pool; the function it returns opens the sheet once the
      // entry is chosen. Called without arguments it leaves the pool id empty, and the sheet then
      // asks for a typed id.
      const assign = (pool_id = '', title = '') => async () => {
        // `done` runs when the sheet closes with a result. It is also handed in as `unsure`, so
        // the caller's list is loaded again when no answer came.
        if (await this.modals.open(() => import('./assign-tracking-id.modal'), { kind, whom, pool_id, title, unsure: done })) {
          done();
        }
      };
      void this.overlays.choose([
        { text: 'Assign Custom Tracking ID', does: assign() },
        ...poolsOf(reply).map(({ id, title }) => ({ text: title, does: assign(id, title) })),
      ]);
    }
  }

  /**
   * Needs nothing but the id, so a row of a list and the record of the single page both fit.
   */
  confirm_undo_tracking_id_assignment({ id: tracking_id }: Pick<TrackingCode, 'id'>, done: () => void): void {
    const stillHere = samePage(this.common);
    void this.actions.do({
      endpoint: 'undo_tracking_id_assignment',
      ask: {
        message: 'Are you sure you want to clear the assigned customer from this voucher code?',
        no: 'Cancel',
        yes: "Yes, I'm Sure",
      },
      row: tracking_id,
      data: { tracking_id },
      // Returning null removes the row, and other rows are returned as they are.
      saved: () =>
        changeRows<TrackingCode>(this.common.cust_subs_tracking_id_main_list, (code) => (code.id === tracking_id ? null : code)),
      done,
      // The list tells whether it is still his.
      unsure: () => stillHere() && done(),
    });
  }
}
