/*
 * Lays out one step of the recovery, with a way back, the projected fields and a send button. It
 * does no work of its own: leaving and sending are reported to the parent, which navigates or
 * calls the server.
 */
import { Component, input, output } from '@angular/core';
import type { AnyChecks } from '../../core/page/form';
import { FormFields } from '../../core/page/form-fields';
import { parts } from '../../core/ui/parts';

/** One step of the recovery: its fields, and the button that sends them. */
@Component({
  selector: 'recovery-frame',
  imports: [parts, FormFields],
  styles: `
    :host { display: contents; }
    form { padding-top: 12px; }
    form > ion-button { margin: 12px; }
  `,
  template: `
    <ion-header>
      <ion-toolbar>
        <ion-buttons slot="start">
          <ion-button (click)="left.emit()"><i slot="start" class="fas fa-chevron-left" aria-hidden="true"></i>Signin</ion-button>
        </ion-buttons>
        <ion-title>{{ title() }}</ion-title>
      </ion-toolbar>
    </ion-header>
    <ion-content>
      <form class="narrow" [fields]="checks()" (finished)="checks().isReady && sent.emit()">
        <ng-content />
        <ion-button expand="block" [disabled]="!checks().isReady" (click)="sent.emit()">{{ send() }}</ion-button>
      </form>
    </ion-content>
  `,
})
export class RecoveryFrame {
  readonly title = input.required<string>();
  readonly send = input.required<string>();
  /**
   * Guards both ways of sending: until isReady holds, the button is disabled and a finished form
   * is ignored.
   */
  readonly checks = input.required<AnyChecks>();
  readonly left = output();
  readonly sent = output();
}
