import { Component, input } from '@angular/core';
import { Modal } from '../modals/modal';
import { ModalHead } from '../modals/modal-head';
import { parts } from '../ui/parts';
import type { CustomerMessage, MessageTexts } from './customer-message';
import { MessageEditor } from './message-editor';

/** The message that is about to go out with something else. Closes with its texts, or with nothing. */
@Component({
  selector: 'app-message-preview',
  imports: [parts, MessageEditor, ModalHead],
  template: `
    <modal-head [title]="message().title" save="Send" icon="fas fa-paper-plane" [ready]="message().ready" (saved)="close(message().texts)" />
    <ion-content><message-editor [message]="message()" /></ion-content>
  `,
})
export default class MessagePreviewModal extends Modal<MessageTexts> {
  readonly message = input.required<CustomerMessage>();

  protected override holdsWork(): boolean {
    return this.message().isEdited;
  }
}
