/*
 * Lets the user type a phone number by keyboard or by keypad and starts the call. Both ways of
 * typing write to the same number in Common, and the Calls service decides whether it is complete
 * and a call may begin. Escape and Close both go through the same hang-up method, so a call being
 * set up is given up along with the dialer.
 */
import { afterNextRender, Component, ElementRef, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { Common } from '../../core/common/common';
import { Calls } from '../../core/live/calls';
import { typedPhone } from '../../core/text/formats';
import { MaskDirective } from '../../core/ui/mask.directive';
import { CallKeypad } from './call-keypad';
import { parts } from '../../core/ui/parts';

/** Where a number is typed and called. */
@Component({
  selector: 'call-dialer',
  host: { role: 'dialog', 'aria-label': 'Dialer', tabindex: '-1', '(keydown.escape)': 'calls.onHangupOutgoingCall()' },
  imports: [parts, CallKeypad, FormsModule, MaskDirective],
  styles: `
    form {
      display: grid;
      gap: 8px;
    }

    ion-input {
      font-size: 1.25rem;
      font-weight: 700;
      text-align: center;
    }

    div {
      display: grid;
      grid-template-columns: repeat(3, 1fr);
    }

    /* A phone on its side. */
    @media (max-height: 30em) {
      call-keypad { grid-template-columns: repeat(6, 1fr); }
    }
  `,
  template: `
    <form (ngSubmit)="calls.start_outgoing_call()">
      <ion-input
        class="field"
        name="number"
        type="tel"
        mask
        aria-label="Phone Number"
        autocomplete="off"
        [(ngModel)]="common.outgoing_call_number"
      />
      <call-keypad [keys]="dialpad" (pressed)="onDialpadClick($event)" />
      <div>
        <ion-button fill="clear" (click)="onDeleteClick()">Delete</ion-button>
        <ion-button type="submit" color="success" aria-label="Call" [disabled]="!calls.isNumberComplete || calls.isCalling">
          @if (calls.isCalling) {
            <ion-spinner />
          } @else {
            <i class="fas fa-phone" aria-hidden="true"></i>
          }
        </ion-button>
        <ion-button fill="clear" (click)="calls.onHangupOutgoingCall()">Close</ion-button>
      </div>
    </form>
  `,
})
export class CallDialer {
  protected readonly calls = inject(Calls);
  protected readonly common = inject(Common);
  /**
   * The empty strings keep the 0 in the middle of the last row of three.
   */
  protected readonly dialpad = ['1', '2', '3', '4', '5', '6', '7', '8', '9', '', '0', ''];

  constructor() {
    const dialer = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // On a phone its own keyboard would cover the dialer.
    const hasKeys = matchMedia('(pointer: fine)').matches;
    // The field exists only after rendering, and Ionic hands out its inner input asynchronously.
    // Without a fine pointer the focus goes to the dialer itself, which can take it because of its
    // tabindex of -1.
    afterNextRender(async () => (hasKeys ? await dialer.querySelector('ion-input')!.getInputElement() : dialer).focus());
  }

  protected onDialpadClick(key: string): void {
    // The whole number is passed through typedPhone again, not just the new key: '55' and a '5' go
    // in as '555'.
    this.common.outgoing_call_number = typedPhone(this.common.outgoing_call_number + key);
  }

  protected onDeleteClick(): void {
    // Deleting from an empty number is harmless, as slice() then gives an empty string again.
    this.common.outgoing_call_number = typedPhone(this.common.outgoing_call_number.slice(0, -1));
  }
}
