import { Component, input, output } from '@angular/core';
import { LoadFailed } from '../../page/load-failed';
import { parts } from '../../ui/parts';
import { ModalHead } from '../modal-head';
import { CannedList } from './canned-list';
import type { CannedText } from './canned-texts';

/** A modal in which one canned text is chosen, and what its opener asks for besides stands above them. */
@Component({
  selector: 'canned-frame',
  imports: [parts, CannedList, LoadFailed, ModalHead],
  styles: `:host { display: contents; }`,
  template: `
    <modal-head [title]="title()">
      <ion-button fill="solid" color="primary" [disabled]="!ready()" (click)="taken.emit()">
        <i slot="start" [class]="icon()" aria-hidden="true"></i>{{ action() }}
      </ion-button>
    </modal-head>
    <ion-content>
      <div class="narrow">
        <ng-content />
        @if (loading()) {
          <ion-spinner aria-label="Loading" />
        } @else if (texts(); as texts) {
          <canned-list [heading]="heading()" [texts]="texts" [chosen]="chosen()" (picked)="picked.emit($event)" />
        } @else {
          <load-failed (again)="again.emit()" />
        }
      </div>
    </ion-content>
  `,
})
export class CannedFrame {
  readonly title = input.required<string>();
  readonly heading = input.required<string>();
  readonly action = input.required<string>();
  readonly icon = input('far fa-plus-square');
  readonly ready = input.required<boolean>();
  readonly loading = input.required<boolean>();
  /** null when they could not be loaded. */
  readonly texts = input.required<CannedText[] | null>();
  readonly chosen = input.required<CannedText | null>();
  readonly picked = output<CannedText>();
  readonly taken = output();
  readonly again = output();
}
