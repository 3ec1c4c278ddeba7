/*
 * Draws a fixed number of animated placeholder rows, each an avatar beside a bar, and tells screen
 * readers that something is loading. It takes no data; the parent shows it and takes it away.
 */
import { booleanAttribute, Component, input } from '@angular/core';
import { IonAvatar } from '@ionic/angular/ion-avatar';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';

/** Stands for the entries of a history while they are on their way, from both sides in turn. */
@Component({
  selector: 'history-skeleton',
  imports: [IonAvatar, IonSkeletonText],
  host: { 'aria-busy': 'true', 'aria-label': 'Loading', role: 'status' },
  styles: `
    :host {
      display: block;
    }
    div {
      display: flex;
      flex-direction: row-reverse;
      gap: 8px;
      padding: 7px 12px;
    }
    .customer {
      flex-direction: row;
    }
    ion-avatar {
      width: 32px;
      height: 32px;
    }
    ion-avatar ion-skeleton-text {
      --border-radius: 50%;
      width: 100%;
      height: 100%;
      margin: 0;
    }
    div > ion-skeleton-text {
      --border-radius: var(--radius);
      width: 60%;
      height: 64px;
      margin: 0;
    }
  `,
  template: `
    @for (row of rows; track row) {
      <div [class.customer]="!!(row % 2) !== customerFirst()">
        <ion-avatar><ion-skeleton-text animated /></ion-avatar>
        <ion-skeleton-text animated />
      </div>
    }
  `,
})
export class HistorySkeleton {
  /**
   * Swaps the sides. By default row 0 is laid out in reverse, avatar on the right, and row 1 gets
   * the "customer" class; when set, row 0 gets it. The bare attribute counts as true.
   */
  readonly customerFirst = input(false, { transform: booleanAttribute });
  /**
   * The numbers 0 to 9 serve both as track keys and, by being odd or even, to choose the side.
   */
  protected readonly rows = Array.from({ length: 10 }, (_, row) => row);
}
