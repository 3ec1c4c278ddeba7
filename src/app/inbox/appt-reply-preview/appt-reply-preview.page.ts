import { Component } from '@angular/core';
import { ReplyPage } from '../replies/reply-page';
import { ReplyPreview } from '../replies/reply-preview';
import { appointmentReply } from '../replies/reply-kinds';

/** Shows the answer to an appointment request before it goes out. */
@Component({
  selector: 'app-appt-reply-preview',
  imports: [ReplyPreview],
  template: `<reply-preview [kind]="kind" [message]="message" (left)="edit()" (sent)="leave()" />`,
})
export class ApptReplyPreviewPage extends ReplyPage {
  protected override readonly kind = appointmentReply;

  protected override back(): void {
    this.edit();
  }
}
