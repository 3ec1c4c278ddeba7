import { Component } from '@angular/core';
import { ReplyPage } from '../replies/reply-page';
import { ReplyPreview } from '../replies/reply-preview';
import { questionReply } from '../replies/reply-kinds';

/** Shows the answer to a question before it goes out. */
@Component({
  selector: 'app-question-reply-preview',
  imports: [ReplyPreview],
  template: `<reply-preview [page]="this" />`,
})
export class QuestionReplyPreviewPage extends ReplyPage {
  override readonly kind = questionReply;
}
