/*
 * Draws one assigned code as a list row, for deals and memberships alike, with a sliding action to
 * take it back. `kind` chooses the details: a membership row names the membership and, once
 * activated, the date, while a deal row names the deal. The row changes nothing itself; tapping
 * and undoing go out as events for the parent to act on.
 */
import { booleanAttribute, Component, input, output } from '@angular/core';
import { isOn } from '../../core/api/records';
import { ListRow, type RowAction } from '../../core/page/list-row';
import { parts } from '../../core/ui/parts';
import type { CodeKind, TrackingCode } from './code';

/** A code that somebody has. Slides aside to take it back. */
@Component({
  selector: 'code-row',
  imports: [parts, ListRow],
  styles: `
    :host { display: block; }
    img { width: 56px; border-radius: var(--radius-control); }
  `,
  template: `
    @let c = code();
    <list-row [row]="c" [name]="c.id" [still]="still()" [actions]="actions" (opened)="opened.emit()">
      @if (c.voucher_code_image) {
        <img slot="start" [src]="c.voucher_code_image" alt="" />
      }
      <ion-label>
        <h2>Tracking ID: {{ c.id }}</h2>
        <p>Voucher Code: {{ c.code }}</p>
        @if (kind() === 'membership') {
          <p>{{ c.membership_title || 'No Membership Assigned' }}</p>
          @if (isOn(c.is_code_activated)) {
            <p>Activated on {{ c.last_activation_date }}</p>
          }
        } @else {
          <p>{{ c.deal_title || 'No Deal Assigned' }}</p>
        }
      </ion-label>
      @if (isOn(c.is_able_to_undo_assignment)) {
        <i slot="end" class="fas fa-chevron-right" aria-hidden="true"></i>
      }
    </list-row>
  `,
})
export class CodeRow {
  readonly code = input.required<TrackingCode>();
  readonly kind = input.required<CodeKind>();
  /**
   * The transform makes the bare attribute `still` count as true. The membership sheet sets it
   * that way and does not listen to `opened`.
   */
  readonly still = input(false, { transform: booleanAttribute });
  readonly opened = output();
  /**
   * Comes when the action is chosen, before the user has confirmed anything; CodeDeeds asks the
   * question.
   */
  readonly undone = output();
  protected readonly isOn = isOn;

  protected readonly actions: RowAction<TrackingCode>[] = [
    {
      text: 'Undo\nID Assignment',
      icon: 'fas fa-undo',
      color: 'danger',
      // The same flag shows the chevron in the template, so the hint and the action come and go
      // together.
      when: ({ is_able_to_undo_assignment }) => isOn(is_able_to_undo_assignment),
      does: () => this.undone.emit(),
    },
  ];
}
