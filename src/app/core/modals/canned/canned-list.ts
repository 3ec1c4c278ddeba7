/*
 * Shows titles to pick from and, if asked, a button to go back to the default. It keeps no state:
 * clicks go out as events, and the check mark moves only when the parent passes in another chosen
 * text.
 */
import { Component, input, output } from '@angular/core';
import type { CannedText } from './canned-texts';
import { parts } from '../../ui/parts';

/** Canned texts by their title, one of them chosen. */
@Component({
  selector: 'canned-list',
  imports: [parts],
  styles: `
    .off {
      visibility: hidden;
    }
  `,
  template: `
    @if (texts().length || changed()) {
      <ion-item-divider>
        @if (texts().length) {
          <ion-label>{{ heading() }}</ion-label>
        }
        @if (changed()) {
          <ion-button slot="end" fill="clear" (click)="undone.emit()">
            <i slot="start" class="fas fa-undo" aria-hidden="true"></i>Reset to default
          </ion-button>
        }
      </ion-item-divider>
    }
    @if (texts().length) {
      <ion-list inset>
        @for (text of texts(); track text.id) {
          <ion-item button [detail]="false" (click)="picked.emit(text)">
            <i slot="start" class="fas fa-check" [class.off]="text !== chosen()" role="img" aria-label="Chosen"></i>
            <ion-label>{{ text.title }}</ion-label>
          </ion-item>
        }
      </ion-list>
    }
  `,
})
export class CannedList {
  readonly heading = input.required<string>();
  /**
   * When empty, the list and its heading are left out; the reset button can still show.
   */
  readonly texts = input.required<CannedText[]>();
  /**
   * Compared by identity, so it has to be one of the objects in `texts`; a copy with the same id
   * gets no check mark.
   */
  readonly chosen = input<CannedText | null>(null);
  readonly picked = output<CannedText>();
  /** There is a text of the user's own to go back from. */
  readonly changed = input(false);
  readonly undone = output();
}
