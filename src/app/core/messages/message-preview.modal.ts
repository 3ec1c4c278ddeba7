import { Component, inject, input } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { ModalHead } from '../modals/modal-head';
import { Modals } from '../modals/modals';
import { parts } from '../ui/parts';
import type { CustomerMessage } from './customer-message';
import { MessageEditor } from './message-editor';

/** The message that is about to go out with something else. Closes with its texts, or with nothing. */
@Component({
  selector: 'app-message-preview',
  imports: [parts, MessageEditor, ModalHead],
  template: `
    <modal-head [title]="message().title">
      <ion-button fill="solid" color="primary" [disabled]="!message().ready" (click)="modals.close(self, message().texts)">
        <i slot="start" class="fas fa-paper-plane" aria-hidden="true"></i>Send
      </ion-button>
    </modal-head>
    <ion-content><message-editor [message]="message()" /></ion-content>
  `,
})
export class MessagePreviewModal {
  readonly message = input.required<CustomerMessage>();
  protected readonly modals = inject(Modals);
  protected readonly self = inject(IonModalToken);
}
