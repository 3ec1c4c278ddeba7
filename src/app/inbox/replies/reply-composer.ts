/*
 * Frames the writing of a reply of whichever kind the given page has, and lets the user pick
 * e-mail, text or both. It writes the choice straight into the shared reply draft, which the
 * preview reads later. Next stays blocked while `lack` has something to say; without an open
 * message neither content nor button appears.
 */
import { Component, inject, input } from '@angular/core';
import type { Choice } from '../../core/api/records';
import { Common } from '../../core/common/common';
import { Overlays } from '../../core/overlays/overlays';
import { newContactDraft, type ContactMethod } from '../../core/wizard/contact-draft';
import { noReach, unreached } from '../../core/wizard/contact-rules';
import { EditFrame } from '../../core/page/edit-frame';
import { PreferredWay } from '../../core/person/preferred-way';
import { ChoiceRow } from '../../core/ui/choice-row';
import { parts } from '../../core/ui/parts';
import type { ReplyPage } from './reply-page';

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
      [title]="page().kind.title"
      back="Cancel"
      [save]="page().message ? 'Next' : ''"
      [leadsOn]="true"
      [lack]="lack"
      (left)="page().leave()"
      (saved)="page().next()"
    >
      @if (page().message; as message) {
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
  readonly page = input.required<ReplyPage>();

  protected readonly draft = inject(Common).message_inbox_reply_data;
  protected readonly ways: Choice<ContactMethod>[] = [
    { name: 'Email', value: 'email' },
    { name: 'Text', value: 'text' },
    { name: 'Both', value: 'email_text' },
  ];
  private readonly overlays = inject(Overlays);

  protected readonly choose = async (way: ContactMethod): Promise<void> => {
    // A way that reaches nobody is not kept: the method becomes empty, so `lack` goes on asking
    // for a reply type after the toast is gone.
    const message = this.whyNot(way);
    this.draft.contact_method = message ? '' : way;
    this.overlays.show_toast_success_error_msg({ message, status: 'error' });
  };

  /** Nobody is answered by phone from here. */
  protected get lack(): string {
    // What the kind itself misses comes first. The method is judged again here because it may have
    // come with the message instead of through `choose`: one that is not among `ways`, or is
    // empty, counts as not chosen.
    const { contact_method } = this.draft;
    const hasWay = this.ways.some(({ value }) => value === contact_method);
    return this.page().kind.lack(this.draft) || (hasWay ? this.whyNot(contact_method) : 'Please choose a reply type.');
  }

  /** It would go to nobody. */
  private whyNot(way: ContactMethod): string {
    const { email, user_phone } = this.page().message ?? {};
    // Only the message's own address and number go into a blank contact, so the wizard's rules can
    // judge them without touching the reply draft.
    const reach = { ...newContactDraft(), b_email: email || '', b_cell_phone: user_phone || '' };
    const lacks = unreached(reach, way, { anything: true });
    return lacks ? noReach[lacks] : '';
  }
}
