import { Component } from '@angular/core';
import { ReplyPreview } from '../replies/reply-preview';
import { ReplyPage } from '../replies/reply-page';
import { quoteReply } from '../replies/reply-kinds';

/** Shows a quote before it goes out. */
@Component({
  selector: 'app-quote-reply-preview',
  imports: [ReplyPreview],
  template: `<reply-preview [kind]="kind" [message]="message" (left)="edit()" (sent)="leave()" />`,
})
export class QuoteReplyPreviewPage extends ReplyPage {
  protected override readonly kind = quoteReply;

  /** The quote waits there to be taken up again. */
  protected override back(): void {
    void this.ways.go_to_inbox_message_detail_page(this.id);
  }
}
