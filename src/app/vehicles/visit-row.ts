/*
 * Draws one visit as a row of a list and reports when it is opened. Whether the visit is synced
 * decides its icon, its wording, where its amount comes from and whether declined work is counted.
 * The getters work all this out from the visit each time, so the row has no state to keep in step.
 * Without amount, status and declined work the heading is left out.
 */
import { Component, input, output } from '@angular/core';
import { ListRow, type RowAction } from '../core/page/list-row';
import { parts } from '../core/ui/parts';
import { isSynced, odometerOf, showsDollars, tagsOf, visitDate, type Visit } from './records';

/** A visit in a vehicle's history: when, for how much, and what it was about. */
@Component({
  selector: 'visit-row',
  imports: [parts, ListRow],
  styles: `:host { display: block; }`,
  template: `
    @let it = visit();
    <list-row [row]="it" [name]="date" [actions]="actions()" (opened)="opened.emit()">
      <i slot="start" [class]="isSynced(it) ? 'fas fa-cloud-download-alt' : 'far fa-plus-square'" aria-hidden="true"></i>
      <ion-label class="whole">
        @if (total || it.tolvane_ro_status || declined) {
          <h2>
            {{ total }}
            @if (it.tolvane_ro_status) {
              <ion-badge [class]="it.tolvane_ro_status_class">{{ it.tolvane_ro_status }}</ion-badge>
            }
            @if (declined) {
              <ion-badge color="danger"><i class="fas fa-thumbs-down" role="img" aria-label="Declined"></i> {{ declined }}</ion-badge>
            }
          </h2>
        }
        <p>Odometer: <b>{{ odometerOf(it) }}</b></p>
        @if (isSynced(it)) {
          <p>Invoice <b>#{{ it.RONumber }}</b> On File: <b>{{ it.serviced_by_text }}</b></p>
        } @else {
          <p>Manual Entry: <b>{{ it.serviced_by_text }}</b></p>
        }
        @if (tagsOf(it); as tags) {
          <p>Tag: {{ tags }}</p>
        }
      </ion-label>
      <ion-note slot="end">{{ date }}</ion-note>
    </list-row>
  `,
})
export class VisitRow {
  readonly visit = input.required<Visit>();
  readonly actions = input.required<RowAction<Visit>[]>();
  readonly opened = output();
  /**
   * A template reaches only members of its class, so the imported functions are made some.
   */
  protected readonly isSynced = isSynced;
  protected readonly odometerOf = odometerOf;
  protected readonly tagsOf = tagsOf;

  protected get date(): string {
    return visitDate(this.visit());
  }

  /**
   * A synced visit whose dollars aren't to be shown gives false here, and a missing price gives
   * undefined. Both become '', which the heading's condition takes as nothing to show.
   */
  protected get total(): string {
    const visit = this.visit();
    return (isSynced(visit) ? showsDollars(visit) && visit.fTransactionTotal : visit.price_total) || '';
  }

  /**
   * A count of '3' becomes 3. A missing one becomes NaN and then 0, which hides the badge.
   */
  protected get declined(): number {
    return isSynced(this.visit()) ? Number(this.visit().thumb_down_count) || 0 : 0;
  }
}
