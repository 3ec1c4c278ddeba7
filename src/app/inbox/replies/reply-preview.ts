/*
 * Fetches the proposed text for the open reply, lets the user edit it and sends it with the data
 * of its kind. On start it builds the request from the draft and the message, then hands the text
 * to ReplyDrafts, which puts back earlier edits if the draft is unchanged. Sending goes through
 * ReplyDrafts too, which ends the draft once the reply is saved.
 */
import { Component, inject, input, type OnInit } from '@angular/core';
import { Common } from '../../core/common/common';
import { Events } from '../../core/common/events';
import type { CustomerMessage } from '../../core/messages/customer-message';
import { MessageEditor } from '../../core/messages/message-editor';
import { Messages } from '../../core/messages/messages';
import { EditFrame } from '../../core/page/edit-frame';
import type { InboxMessage } from '../inbox-message';
import { InboxWays } from '../inbox-ways';
import { ReplyDrafts } from './reply-drafts';
import type { ReplyPage } from './reply-page';

/** The answer as the customer will get it: to be changed, and to be sent. */
@Component({
  selector: 'reply-preview',
  imports: [EditFrame, MessageEditor],
  styles: `:host { display: contents; }`,
  template: `
    <edit-frame
      [title]="page().kind.title"
      [heading]="text?.title ?? ''"
      [save]="text ? 'Send' : ''"
      icon="fas fa-paper-plane"
      [lack]="(page().message && page().kind.lack(draft)) || text?.lack || ''"
      [tabs]="false"
      (left)="page().edit()"
      (saved)="send()"
    >
      @if (text) {
        <message-editor [message]="text" />
      }
    </edit-frame>
  `,
})
export class ReplyPreview implements OnInit {
  readonly page = input.required<ReplyPage>();

  private readonly common = inject(Common);
  protected readonly draft = this.common.message_inbox_reply_data;
  private readonly drafts = inject(ReplyDrafts);
  private readonly events = inject(Events);
  private readonly messages = inject(Messages);
  private readonly ways = inject(InboxWays);

  text?: CustomerMessage;

  ngOnInit(): void {
    const { message, kind: { template, answer } } = this.page();
    // Without a message the page leads elsewhere; `text` then stays unset and no Send button is
    // offered.
    if (message) {
      this.text = this.messages.write({
        contact_method: this.draft.contact_method,
        to: { email: message.email, phone: message.user_phone },
        template: { endpoint: template.endpoint, data: { ...this.about(message), ...template.data(this.draft) } },
        answer: answer?.(this.draft),
      });
      // This must come after `about`, which may fill the vehicle into the draft. The copy kept for
      // comparison then includes it, and a second visit with the same answer still finds its
      // edits.
      this.drafts.take(this.text);
    }
  }

  protected send(): void {
    const { message, kind } = this.page();
    const { endpoint, data } = kind.send;
    if (message) {
      // Later spreads win: the edited texts replace fields of the same name from `about`, and the
      // kind's own send data replaces both. Kinds without such data add nothing.
      void this.drafts.send(message, {
        endpoint,
        data: { ...this.about(message), ...this.text!.texts, ...data?.(this.draft) },
        saved: () => {
          this.ways.show(message.id, { is_show_reply_icon: true });
          this.events.publish('INBOX:refresh-detail-page');
        },
        done: () => this.page().leave(),
      });
    }
  }

  /**
   * Used for the template request and for sending, so both describe the same customer and reply.
   * The kind's fields come last and would override the common ones.
   */
  private about(message: InboxMessage): object {
    return {
      inbox_msg_id: message.id,
      name: message.message_sender_name,
      email: message.email,
      phone: message.user_phone,
      contact_method: this.draft.contact_method,
      ...this.page().kind.data(this.draft, message),
    };
  }
}
