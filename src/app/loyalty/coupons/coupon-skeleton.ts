import { Component } from '@angular/core';
import { parts } from '../../core/ui/parts';

/** Stands where a coupon is about to show. */
@Component({
  selector: 'coupon-skeleton',
  imports: [parts],
  template: `
    <div class="narrow" aria-busy="true" aria-label="Loading">
      <ion-card><ion-skeleton-text animated [style.width.%]="50" /></ion-card>
      <ion-card>
        @for (width of [40, 80, 60, 45]; track width) {
          <ion-skeleton-text animated [style.width.%]="width" />
        }
      </ion-card>
    </div>
  `,
})
export class CouponSkeleton {}
