/*
 * Card that shows a balance in the wording and format of the program it is given. The standing
 * supplies the number and its day, while enrollment is looked up on the person held in the shared
 * Common service. Without a balance the whole card is left out, including what a parent has
 * projected into it.
 */
import { Component, inject, input } from '@angular/core';
import { isOn } from '../../core/api/records';
import { Common } from '../../core/common/common';
import { parts } from '../../core/ui/parts';
import type { PointsProgram, Standing } from './program';

/** What somebody has saved up. Something to do with it can stand beside it. */
@Component({
  selector: 'points-balance',
  imports: [parts],
  styles: `
    b { display: block; font-size: 2rem; font-weight: 800; line-height: 1.15; font-variant-numeric: tabular-nums; }
  `,
  template: `
    @let it = standing();
    @if (it.balance) {
      <ion-card class="lines">
        <div class="spread">
          <p>
            @if (program().icon; as icon) {
              <i [class]="icon" aria-hidden="true"></i>
            }
            {{ program().balanceName }}: <b>{{ program().amount(it.balance) }}</b>
          </p>
          <ng-content />
        </div>
        @if (it.since && isEnrolled) {
          <p>This is your current star balance as of {{ it.since }}</p>
        }
      </ion-card>
    }
  `,
})
export class PointsBalance {
  readonly program = input.required<PointsProgram>();
  readonly standing = input.required<Standing>();
  private readonly common = inject(Common);

  /**
   * A getter, so it follows the shared person at each check of the view; while nobody is loaded it
   * is false.
   */
  protected get isEnrolled(): boolean {
    const { single_cust_subs_data: person } = this.common;
    return !!person && isOn(this.program().isEnrolled(person));
  }
}
