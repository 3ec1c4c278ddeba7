/*
 * Shows a paged list of appointments either under their days or one after another, and reports a
 * tapped one through its output. The first row alone decides on the layout, and each layout passes
 * over rows of the other shape, so a list must not mix them. Both draw only the rows in the list's
 * near part, with LongList on the element around them.
 */
import { booleanAttribute, Component, input, output } from '@angular/core';
import { isOn, listOf, type Flag, type Listed } from '../core/api/records';
import { LongList } from '../core/page/long-list';
import type { PagedList } from '../core/page/paged-list';
import { parts } from '../core/ui/parts';
import { ApptRow, type ApptListItem } from './appt-row';

interface ApptDay {
  id: string;
  appt_date_display: string;
  is_today: Flag;
  app_list: Listed<ApptListItem>;
}

/** Drafts may have no day yet, and come one after another. */
export type ApptListed = ApptDay | ApptListItem;

/** The rows of a list of appointments, under their days. */
@Component({
  selector: 'appt-rows',
  imports: [parts, ApptRow, LongList],
  template: `
    @if (isByDay) {
      <div [longList]="list()" [rowHeight]="heightOf">
        @for (day of list().near; track day.id) {
          @if ('app_list' in day) {
            <ion-item-group role="group" [attr.aria-label]="day.appt_date_display">
              <ion-item-divider sticky [class.today]="isOn(day.is_today)">
                <ion-label>{{ day.appt_date_display }}</ion-label>
              </ion-item-divider>
              <ion-list inset>
                @for (appt of day.app_list; track appt.id) {
                  <appt-row [appt]="appt" (click)="opened.emit(appt)" />
                }
              </ion-list>
            </ion-item-group>
          }
        }
      </div>
    } @else {
      <ion-list inset [longList]="list()">
        @for (draft of list().near; track draft.id) {
          @if (!('app_list' in draft)) {
            <appt-row [appt]="draft" [draft]="inFolder()" (click)="opened.emit(draft)" />
          }
        }
      </ion-list>
    }
  `,
})
export class ApptRows {
  readonly list = input.required<PagedList<ApptListed>>();
  /** Of a folder, where drafts tell no state. */
  readonly inFolder = input(false, { transform: booleanAttribute });
  readonly opened = output<ApptListItem>();
  protected readonly isOn = isOn;

  /**
   * Without rows, or before they are there, the empty object stands in and the answer is false:
   * the flat layout with nothing in it.
   */
  protected get isByDay(): boolean {
    return 'app_list' in (this.list().rows?.[0] ?? {});
  }

  /**
   * Handed to LongList without its object, so it must not use "this". A day counts 52 for itself
   * and 57 for each of its appointments: with three of them 52 + 57 * 3 = 223. A draft on its own
   * counts 57.
   */
  protected heightOf(row: ApptListed): number {
    return 'app_list' in row ? 52 + 57 * listOf(row.app_list).length : 57;
  }
}
