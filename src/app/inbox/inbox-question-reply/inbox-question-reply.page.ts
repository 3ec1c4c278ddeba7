/*
 * Shows the customer's question above a text field and keeps the typed answer in the reply draft,
 * within a length limit. Each input event passes through write, which updates the draft and, when
 * the text is too long, the field too. The composer receives the page itself and works with it
 * from there.
 */
import { Component, inject } from '@angular/core';
import { Overlays } from '../../core/overlays/overlays';
import { shortened } from '../../core/text/formats';
import { parts } from '../../core/ui/parts';
import { ReadMore } from '../../core/ui/read-more';
import { ReplyComposer } from '../replies/reply-composer';
import { questionReply } from '../replies/reply-kinds';
import { ReplyPage } from '../replies/reply-page';

const longest = 500;

/** Answers a customer's question. */
@Component({
  selector: 'app-inbox-question-reply',
  imports: [parts, ReadMore, ReplyComposer],
  template: `
    <reply-composer [page]="this">
      <ion-card>
        <div class="lines">
          <h2>Question</h2>
          <p>
            <read-more
              [text]="message?.contact_inquiry_service"
              [maxLength]="scope.show_character_count"
              [showToggleButton]="true"
            />
          </p>
        </div>
      </ion-card>
      <ion-item-divider><ion-label class="caption">YOUR REPLY</ion-label></ion-item-divider>
      <ion-list inset>
        <ion-item>
          <ion-textarea
            aria-label="Your reply"
            placeholder="Enter Answer To Question"
            autocorrect="on"
            autocapitalize="sentences"
            [autoGrow]="true"
            [rows]="4"
            [value]="draft.question_reply"
            (ionInput)="write($any($event.target))"
          />
        </ion-item>
      </ion-list>
    </reply-composer>
  `,
})
export class InboxQuestionReplyPage extends ReplyPage {
  override readonly kind = questionReply;
  private readonly overlays = inject(Overlays);

  /**
   * Text of exactly 500 characters passes quietly; the 501st brings the error message.
   */
  protected write(field: HTMLIonTextareaElement): void {
    // An ion-textarea's value can be null or undefined, and the length check below needs a string.
    const text = field.value ?? '';
    this.draft.question_reply = shortened(text, longest);
    if (text.length > longest) {
      // The field is set directly because its binding writes only when the draft's value changes.
      // Typing past the limit can leave the draft as it was, and the surplus text would then stay
      // visible.
      field.value = this.draft.question_reply;
      this.overlays.show_toast_success_error_msg({
        message: 'Sorry, you have reached the character limit of a response.',
        status: 'error',
      });
    }
  }
}
