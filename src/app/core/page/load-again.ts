import { Component, inject, Injectable, input, output } from '@angular/core';
import { parts } from '../ui/parts';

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

/** A record on a page, which may be older than what the server has. */
export interface Refreshed {
  /** It is shown as it was last seen, and the fresh one did not come. */
  readonly stale: boolean;
  readonly loading: boolean;
  reload(): Promise<unknown>;
}

/** The records of the page on screen. */
@Injectable({ providedIn: 'root' })
export class PageRecords {
  all: Refreshed[] = [];
}

/** Tells over the tabs, where it pushes nothing away, that the page may show what no longer holds. */
@Component({
  selector: 'stale-records',
  imports: [LoadAgain],
  template: `
    @if (stale.length) {
      <load-again class="narrow" style="display: block" [loading]="isLoading" (again)="reload()" />
    }
  `,
})
export class StaleRecords {
  private readonly records = inject(PageRecords);

  protected get stale(): Refreshed[] {
    return this.records.all.filter(({ stale }) => stale);
  }

  protected get isLoading(): boolean {
    return this.stale.some(({ loading }) => loading);
  }

  protected reload(): void {
    this.stale.forEach((record) => void record.reload());
  }
}
