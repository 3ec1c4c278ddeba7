/*
 * Fits the shared points page to rebates by naming the program, the way an entry becomes lines,
 * and one row action. The template belongs to the points folder, so whatever is special to rebates
 * has to come through these members.
 */
import { Component } from '@angular/core';
import type { RowAction } from '../../../core/page/list-row';
import { PointsPage, pointsParts } from '../../points/points-page';
import { isUndoable, rebate, rebateLines, type RebateEntry } from '../rebate';

/** The rebate dollars that a person has, and what became of earlier ones. */
@Component({
  selector: 'app-cust-subs-rebate',
  imports: [pointsParts],
  templateUrl: '../../points/points-page.html',
})
export class CustSubsRebatePage extends PointsPage<RebateEntry> {
  protected override programOf() {
    return rebate;
  }

  protected readonly lines = rebateLines;

  protected override readonly actions: RowAction<RebateEntry>[] = [
    {
      text: 'Undo Used',
      icon: 'fas fa-check',
      color: 'success',
      when: isUndoable,
      // `id` comes after the spread, so the entry's own id wins over one that `this.ids` might
      // hold.
      does: ({ id }) =>
        void this.change({
          ask: { message: 'Are you sure you want to undo used rebate balance?' },
          endpoint: 'undo_used_rebate_balance',
          row: id,
          data: { ...this.ids, id },
        }),
    },
  ];
}
