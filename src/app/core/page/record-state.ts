import { Component, input, output } from '@angular/core';
import { parts } from '../ui/parts';
import { LoadFailed } from './load-failed';
import type { RecordLoader } from './record-loader';

/** Stands where a page's record will be while it is on its way, and when it did not come. */
@Component({
  selector: 'record-state',
  imports: [parts, LoadFailed],
  styles: `:host { display: contents; }`,
  template: `
    @if (of().covered) {
      <ion-list inset aria-busy="true" aria-label="Loading">
        @for (width of [60, 45, 70, 30]; track width) {
          <ion-item><ion-skeleton-text animated [style.width.%]="width" /></ion-item>
        }
      </ion-list>
    } @else if (of().failed) {
      <load-failed (again)="again.emit()" />
    }
  `,
})
export class RecordState<T> {
  readonly of = input.required<RecordLoader<T>>();
  readonly again = output();
}
