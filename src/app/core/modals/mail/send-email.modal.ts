import { Component, inject, Input, type OnInit } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { AttachmentTiles } from '../../attachments/attachment-tiles';
import { Attachments } from '../../attachments/attachments';
import { Common } from '../../common/common';
import { Actions } from '../../page/actions';
import { isEmail } from '../../text/email';
import { CannedList } from '../canned/canned-list';
import { CannedTexts, type CannedText } from '../canned/canned-texts';
import { ModalHead } from '../modal-head';
import { Modals } from '../modals';
import type { MailAbout, MailScript } from './mail';
import { parts } from '../../ui/parts';

/** Writes one e-mail. What was written lives here, so it is never offered to the next customer. */
@Component({
  selector: 'app-send-email-message',
  imports: [parts, AttachmentTiles, CannedList, FormsModule, ModalHead],
  providers: [Attachments],
  templateUrl: './send-email.modal.html',
})
export class SendEmailModal implements OnInit {
  @Input() email = '';
  @Input({ required: true }) about!: MailAbout;
  @Input() script?: MailScript;

  private readonly modals = inject(Modals);
  private readonly self = inject(IonModalToken);
  protected readonly attachments = inject(Attachments);
  private readonly actions = inject(Actions);
  private readonly canned = inject(CannedTexts);
  private readonly common = inject(Common);

  protected subject = '';
  protected content = '';
  protected templates: CannedText[] = [];
  protected template: CannedText | null = null;
  protected loading = true;

  async ngOnInit(): Promise<void> {
    if (this.script) {
      ({ subject: this.subject, content: this.content } = this.script);
    } else {
      this.templates = (await this.canned.load('email', { other: 'ignore' })) ?? [];
    }
    this.loading = false;
  }

  protected get ready(): boolean {
    return isEmail(this.email.trim()) && !!this.subject.trim() && !!this.content.trim();
  }

  protected use(template: CannedText): void {
    this.template = template;
    this.subject = template.subject ?? '';
    this.content = template.content;
  }

  protected send(): void {
    void this.actions.do({
      endpoint: this.script?.endpoint ?? 'send_email_message_new',
      data: {
        location_id: this.common.user_data?.location_id,
        ...this.about,
        log_type: 'send_email_message',
        email_message_subject: this.subject,
        email_message_content: this.content,
        email: this.email.trim(),
      },
      files: { part: 'file[]', files: this.attachments.chosen.map(({ file }) => file) },
      done: () => void this.modals.close(this.self, true),
    });
  }
}
