/*
 * Draws one history entry as zero or more rows. What an entry means is left to the function passed
 * in, which turns it into lines; this component only lays them out. A line's sign picks its icon
 * and colour, its lock picks a badge or a note, and its target decides whether a tap does
 * anything.
 */
import { Component, computed, input, output } from '@angular/core';
import { ListRow, type RowAction } from '../../core/page/list-row';
import { parts } from '../../core/ui/parts';
import type { PointsLine } from './program';

/**
 * Keyed by the sign of a line. The name is read out in place of the icon, whose meaning would
 * otherwise lie in shape and colour alone.
 */
const signs = {
  plus: { icon: 'fas fa-plus-circle', color: 'success', name: 'Added' },
  minus: { icon: 'fas fa-minus-circle', color: 'danger', name: 'Taken off' },
  ahead: { icon: 'fas fa-chevron-circle-right', color: 'primary', name: 'Earned' },
  none: { icon: 'fas fa-ban', color: 'danger', name: 'Not earned' },
};

/** What became of somebody's points at one time; what nothing is known to say of takes no room. */
@Component({
  selector: 'points-row',
  imports: [parts, ListRow],
  styles: `
    :host { display: block; }
    /* However large text is, a day keeps its line beside it. */
    .amount { display: grid; grid-template-columns: 1.25em minmax(0, 1fr); align-items: center; gap: 0 4px; min-width: 6.25em; font-size: min(1rem, 20px); font-variant-numeric: tabular-nums; }
    .amount:has(b > i) { min-width: 3.75em; }
    b > i { margin-inline-start: 2px; font-size: 0.75em; }
    b, small { grid-column: 2; }
    small { color: var(--muted); font-size: 0.875em; }
  `,
  template: `
    @for (line of shown(); track $index) {
      @let sign = line.sign && signs[line.sign];
      <list-row [row]="entry()" [name]="line.title ?? ''" [actions]="actions()" [still]="!line.opens" (opened)="line.opens && opened.emit(line.opens)">
        <div slot="start" class="amount">
          @if (sign) {
            <ion-text [color]="sign.color"><i [class]="sign.icon" role="img" [attr.aria-label]="sign.name"></i></ion-text>
          }
          <b>{{ line.amount }}@if (icon()) {<i [class]="icon()" aria-hidden="true"></i>}</b>
          @if (line.share) {
            <small>{{ line.share }}</small>
          }
        </div>
        <ion-label class="whole">
          @if (line.title) {
            <h2>{{ line.title }}</h2>
          }
          @for (text of line.texts; track $index) {
            @if (text) {
              <p>{{ text }} @if ($first && line.unlocks) {<i class="fas fa-unlock" aria-hidden="true"></i>}</p>
            }
          }
        </ion-label>
        @if (line.locked === 'yet') {
          <ion-badge slot="end" color="danger">{{ line.balance }}</ion-badge>
        } @else {
          <ion-note slot="end">
            @if (line.locked) {
              <i class="fas fa-lock" role="img" aria-label="Locked"></i>
            }
            {{ line.balance }}
          </ion-note>
        }
      </list-row>
    }
  `,
})
export class PointsRow<Row extends object> {
  readonly entry = input.required<Row>();
  /**
   * Passed as a function, so the same row serves entries of different programs without knowing
   * their fields.
   */
  readonly lines = input.required<(entry: Row) => PointsLine[]>();
  readonly actions = input.required<RowAction<Row>[]>();
  /** Of a point. */
  readonly icon = input<string>();
  /**
   * Fires just for lines that have a target, and hands that target over unchanged for the page to
   * route.
   */
  readonly opened = output<NonNullable<PointsLine['opens']>>();
  /**
   * Worked out anew when the entry or the function changes. One entry may give two lines, as a
   * gift with a checkout does, and an empty array draws nothing.
   */
  protected readonly shown = computed(() => this.lines()(this.entry()));
  protected readonly signs = signs;
}
