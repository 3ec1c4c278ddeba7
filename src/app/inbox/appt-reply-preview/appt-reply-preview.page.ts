import { Component } from '@angular/core';
import { ReplyPage } from '../replies/reply-page';
import { ReplyPreview } from '../replies/reply-preview';
import { appointmentReply } from '../replies/reply-kinds';

/** Shows the answer to an appointment request before it goes out. */
@Component({
  selector: 'app-appt-reply-preview',
  imports: [ReplyPreview],
  template: `<reply-preview [page]="this" />`,
})
export class ApptReplyPreviewPage extends ReplyPage {
  override readonly kind = appointmentReply;

  protected override back(): void {
    this.edit();
  }
}
