import { Component, input, output } from '@angular/core';
import type { Choice } from '../api/records';
import { parts } from '../ui/parts';

export interface ListTab extends Choice {
  /** How many wait there, as shown. It may come late, so its place is kept also for none. */
  count?: number | string;
}

/** Turns a list, or a page of folders, from one kind of row to another. Goes into a toolbar. */
@Component({
  selector: 'list-tabs',
  imports: [parts],
  styles: `
    :host { display: block; width: 100%; max-width: 35rem; padding-inline: 4px; }
    .none { visibility: hidden; }
    @media (max-width: 27em) {
      :host { padding-inline: 0; }
      ion-segment-button { --padding-start: 1px; --padding-end: 1px; font-size: 0.75rem; }
    }
  `,
  template: `
    <!-- Swiped, it would take taps before they are clicks. -->
    <ion-segment [swipeGesture]="false" [value]="value()" aria-label="Show" (ionChange)="turned.emit($any($event.detail.value))">
      @for (tab of tabs(); track tab.value) {
        <ion-segment-button [value]="tab.value">
          <ion-label>
            {{ tab.name }}
            @if (tab.count !== undefined) {
              <ion-badge class="count" [class.none]="!tab.count || tab.count === '0'">{{ tab.count }}</ion-badge>
            }
          </ion-label>
        </ion-segment-button>
      }
    </ion-segment>
  `,
})
export class ListTabs {
  readonly tabs = input.required<ListTab[]>();
  readonly value = input.required<string>();
  readonly turned = output<string>();
}
