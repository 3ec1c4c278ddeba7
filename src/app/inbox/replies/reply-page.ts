import { Directive, inject } from '@angular/core';
import type { Leaving } from '../../core/common/state/shell.state';
import { Letters } from '../../core/messages/letters';
import { SignedInPage } from '../../core/page/signed-in-page';
import type { InboxMessage } from '../inbox-message';
import { InboxWays } from '../inbox-ways';
import { ReplyDrafts, replyKey } from './reply-drafts';
import type { ReplyKind } from './reply-kinds';

/** A page on which a message is answered. It leads there without the message, and while an answer is on its way. */
@Directive()
export abstract class ReplyPage extends SignedInPage {
  protected override readonly tab = 'inbox';
  protected readonly draft = this.common.message_inbox_reply_data;
  protected readonly drafts = inject(ReplyDrafts);
  protected readonly ways = inject(InboxWays);
  private readonly letters = inject(Letters);
  protected override readonly howToGoOn = 'Your answer waits at its message';
  abstract readonly kind: ReplyKind;

  protected get id(): string {
    return this.query['inbox_msg_id'] ?? '';
  }

  get message(): InboxMessage | null {
    const message = this.common.single_inbox_message_data;
    return this.common.inbox_open_reply && message?.id === this.id ? message : null;
  }

  protected override load(): void {
    if (!this.id) {
      this.ways.go_to_inbox_list_page();
    } else if (!this.message || this.letters.isSending(replyKey(this.id))) {
      void this.ways.go_to_inbox_message_detail_page(this.id);
    }
  }

  /** A half written answer waits for whoever has to look at something else. */
  protected override holdsWork(to: Leaving): boolean {
    return to === 'app' && !!this.message && this.drafts.isBegun;
  }

  /** The answer waits there to be taken up again. */
  protected override back(): void {
    void this.ways.go_to_inbox_message_detail_page(this.id);
  }

  /** The answer was sent, or is given up. */
  leave(): void {
    this.drafts.end();
    void this.ways.go_to_inbox_message_detail_page(this.id);
  }

  next(): void {
    void this.nav.go(this.kind.preview, { inbox_msg_id: this.id });
  }

  edit(): void {
    void this.nav.go(this.kind.composer, { inbox_msg_id: this.id });
  }
}
