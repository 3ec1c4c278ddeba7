/*
 * Lays out an invite sheet: a head with the Send button, the projected address field, and below it
 * the invites to choose from. It holds no state of its own; the parent passes in what to show and
 * hears of a pick, a send or another try through the outputs.
 */
import { Component, input, output } from '@angular/core';
import { CannedList } from '../../core/modals/canned/canned-list';
import type { CannedText } from '../../core/modals/canned/canned-texts';
import { ModalHead } from '../../core/modals/modal-head';
import { LoadFailed } from '../../core/page/load-failed';
import { parts } from '../../core/ui/parts';

/** The address of an invite, which its modal brings along, and below it what one can invite to. */
@Component({
  selector: 'invite-frame',
  imports: [parts, CannedList, LoadFailed, ModalHead],
  styles: `:host { display: contents; }`,
  template: `
    <modal-head [title]="title()">
      <ion-button fill="solid" color="primary" [disabled]="!ready()" (click)="sent.emit()">
        <i slot="start" class="fas fa-paper-plane" aria-hidden="true"></i>Send
      </ion-button>
    </modal-head>
    <ion-content>
      <div class="narrow">
        <ng-content />
        @if (loading()) {
          <ion-spinner aria-label="Loading" />
        } @else if (options(); as options) {
          <canned-list heading="Click Any Invite Action" [texts]="options" [chosen]="chosen()" (picked)="picked.emit($event)" />
        } @else {
          <load-failed (again)="again.emit()" />
        }
      </div>
    </ion-content>
  `,
})
export class InviteFrame {
  readonly title = input.required<string>();
  /**
   * Send stays disabled until the parent says that all is ready; the frame doesn't look at the
   * address or the choice itself.
   */
  readonly ready = input.required<boolean>();
  readonly loading = input.required<boolean>();
  /**
   * Looked at only once loading is false. Null then shows the failure with its retry, while an
   * empty array is truthy and gives a list without entries.
   */
  readonly options = input.required<CannedText[] | null>();
  readonly chosen = input.required<CannedText | null>();
  readonly picked = output<CannedText>();
  readonly sent = output();
  readonly again = output();
}
