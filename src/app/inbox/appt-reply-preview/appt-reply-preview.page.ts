import { Component } from '@angular/core';
import { ReplyPreview } from '../replies/reply-preview';
import { ReplyPreviewPage } from '../replies/reply-preview-page';
import { appointmentReply } from '../replies/reply-kinds';

/** Shows the answer to an appointment request before it goes out. */
@Component({
  selector: 'app-appt-reply-preview',
  imports: [ReplyPreview],
  template: `<reply-preview [kind]="kind" [message]="message" (left)="edit()" (sent)="leave()" />`,
})
export class ApptReplyPreviewPage extends ReplyPreviewPage {
  protected override readonly kind = appointmentReply;

  protected override back(): void {
    this.edit();
  }
}
