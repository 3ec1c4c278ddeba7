import { Component, inject, input, output } from '@angular/core';
import { parts } from '../ui/parts';
import { PageRecords } from './page-records';

/** Says what is missing where something is shown already, and asks for it again. */
@Component({
  selector: 'load-again',
  imports: [parts],
  template: `
    <ion-item button lines="none" [detail]="false" (click)="again.emit()">
      <i slot="start" class="fas fa-plug" aria-hidden="true"></i>
      <ion-label role="status">{{ what() }} could not be loaded.</ion-label>
      @if (loading()) {
        <ion-spinner slot="end" aria-label="Loading" />
      } @else {
        <b slot="end">Retry</b>
      }
    </ion-item>
  `,
})
export class LoadAgain {
  readonly what = input('Changes');
  readonly loading = input(false);
  readonly again = output();
}

/** Tells over the tabs, where it pushes nothing away, that the page may show what no longer holds. */
@Component({
  selector: 'stale-records',
  imports: [LoadAgain],
  template: `
    @if (records.stale.length) {
      <load-again class="narrow" style="display: block" [loading]="isLoading" (again)="records.retry()" />
    }
  `,
})
export class StaleRecords {
  protected readonly records = inject(PageRecords);

  protected get isLoading(): boolean {
    return this.records.stale.some(({ loading }) => loading);
  }
}
