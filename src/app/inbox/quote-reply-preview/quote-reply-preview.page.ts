/*
 * Binds the shared reply preview to the quote kind: the template hands over the page itself, and
 * the rest comes from ReplyPage.
 */
import { Component } from '@angular/core';
import { ReplyPage } from '../replies/reply-page';
import { ReplyPreview } from '../replies/reply-preview';
import { quoteReply } from '../replies/reply-kinds';

/** Shows a quote before it goes out. */
@Component({
  selector: 'app-quote-reply-preview',
  imports: [ReplyPreview],
  template: `<reply-preview [page]="this" />`,
})
export class QuoteReplyPreviewPage extends ReplyPage {
  override readonly kind = quoteReply;
}
