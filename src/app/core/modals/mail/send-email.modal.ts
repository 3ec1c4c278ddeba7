import { Component, inject, input, linkedSignal, type OnInit } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { AttachmentTiles } from '../../attachments/attachment-tiles';
import { Attachments } from '../../attachments/attachments';
import { Common } from '../../common/common';
import { Actions } from '../../page/actions';
import { isEmail } from '../../text/email';
import { CannedList } from '../canned/canned-list';
import { CannedTexts, type CannedText } from '../canned/canned-texts';
import { Modal } from '../modal';
import { ModalHead } from '../modal-head';
import type { MailAbout, MailScript } from './mail';
import { parts } from '../../ui/parts';

/** Writes one e-mail. What was written lives here, so it is never offered to the next customer. */
@Component({
  selector: 'app-send-email-message',
  imports: [parts, AttachmentTiles, CannedList, FormsModule, ModalHead],
  providers: [Attachments],
  templateUrl: './send-email.modal.html',
})
export default class SendEmailModal extends Modal<boolean> implements OnInit {
  readonly email = input.required<string>();
  readonly about = input.required<MailAbout>();
  readonly script = input<MailScript>();

  protected readonly attachments = inject(Attachments);
  private readonly actions = inject(Actions);
  private readonly canned = inject(CannedTexts);
  private readonly common = inject(Common);

  protected readonly to = linkedSignal(this.email);
  protected subject = '';
  protected content = '';
  protected templates: CannedText[] = [];
  protected template: CannedText | null = null;
  protected loading = true;

  async ngOnInit(): Promise<void> {
    const script = this.script();
    if (script) {
      ({ subject: this.subject, content: this.content } = script);
    } else {
      this.templates = (await this.canned.load('email', { other: 'ignore' })) ?? [];
    }
    this.loading = false;
  }

  protected get ready(): boolean {
    return isEmail(this.to().trim()) && !!this.subject.trim() && !!this.content.trim();
  }

  protected override holdsWork(): boolean {
    const { subject = '', content = '' } = this.script() ?? {};
    const isWritten = this.subject !== subject || this.content !== content;
    return isWritten || !!this.attachments.chosen.length || this.to() !== this.email();
  }

  protected use(template: CannedText): void {
    this.template = template;
    this.subject = template.subject ?? '';
    this.content = template.content;
  }

  protected send(): void {
    void this.actions.do({
      endpoint: this.script()?.endpoint ?? 'send_email_message_new',
      data: {
        ...this.about(),
        log_type: 'send_email_message',
        email_message_subject: this.subject,
        email_message_content: this.content,
        email: this.to().trim(),
      },
      files: { part: 'file[]', files: this.attachments.chosen.map(({ file }) => file) },
      done: () => void this.close(true),
    });
  }
}
