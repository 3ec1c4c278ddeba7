import { Component, inject, input, output } from '@angular/core';
import type { Choice } from '../../core/api/records';
import { Common } from '../../core/common/common';
import type { ContactMethod } from '../../core/wizard/contact-draft';
import { EditFrame } from '../../core/page/edit-frame';
import { PreferredWay } from '../../core/person/preferred-way';
import { ChoiceRow } from '../../core/ui/choice-row';
import { parts } from '../../core/ui/parts';
import type { InboxMessage } from '../inbox-message';
import type { ReplyKind } from './reply-kinds';

/** Where an answer is put together: its content stands in here, and how it is sent comes last. */
@Component({
  selector: 'reply-composer',
  imports: [parts, ChoiceRow, EditFrame, PreferredWay],
  styles: `
    :host { display: contents; }
    choice-row { margin: 0 12px 8px; }
  `,
  template: `
    <edit-frame
      [title]="kind().title"
      back="Cancel"
      [save]="message() ? 'Next' : ''"
      [leadsOn]="true"
      [ready]="isReady"
      (left)="left.emit()"
      (saved)="next.emit()"
    >
      @if (message(); as message) {
        <ng-content />
        <ion-item-divider><ion-label class="caption">CHOOSE REPLY TYPE*</ion-label></ion-item-divider>
        <choice-row label="Reply type" [choices]="ways" [value]="draft.contact_method" [save]="choose" />
        @if (message.contact_method) {
          <p class="hint"><preferred-way reply [method]="message.contact_method" /></p>
        }
      }
    </edit-frame>
  `,
})
export class ReplyComposer {
  readonly kind = input.required<ReplyKind>();
  readonly message = input.required<InboxMessage | null>();
  readonly left = output();
  readonly next = output();

  protected readonly draft = inject(Common).message_inbox_reply_data;
  protected readonly ways: Choice<ContactMethod>[] = [
    { name: 'Email', value: 'email' },
    { name: 'Text', value: 'text' },
    { name: 'Both', value: 'email_text' },
  ];
  protected readonly choose = async (way: ContactMethod) => (this.draft.contact_method = way);

  /** Nobody is answered by phone from here. */
  protected get isReady(): boolean {
    const hasWay = this.ways.some(({ value }) => value === this.draft.contact_method);
    return hasWay && this.kind().isComplete(this.draft);
  }
}
