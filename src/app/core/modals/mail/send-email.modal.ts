/*
 * Takes an e-mail from its first words to its sending. ngOnInit starts from the script or from
 * blanks, then puts back what Letters kept under the letter's key; the user edits, perhaps over a
 * template; send hands everything to Letters with a done that closes the modal with true. The key
 * ties takeBack, isSending and send together, so all three must use the same one.
 */
import { Component, inject, input, type OnInit } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { AttachmentTiles } from '../../attachments/attachment-tiles';
import { Attachments, type Attachment } from '../../attachments/attachments';
import { Letters } from '../../messages/letters';
import { Form } from '../../page/form';
import { isEmail } from '../../text/email';
import { CannedList } from '../canned/canned-list';
import { CannedTexts, type CannedText } from '../canned/canned-texts';
import { Modal } from '../modal';
import { ModalHead } from '../modal-head';
import type { MailAbout, MailScript } from './mail';
import { parts } from '../../ui/parts';

/**
 * What send gives to Letters and ngOnInit takes back: both must agree on this shape.
 */
interface Written {
  texts: { to: string; subject: string; content: string };
  files: Attachment[];
}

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
  /** Under which it is sent. */
  readonly letter = input.required<{ key: string; name: string }>();

  /**
   * The component provides this itself, so the chosen files belong to this one modal.
   */
  protected readonly attachments = inject(Attachments);
  private readonly canned = inject(CannedTexts);
  private readonly letters = inject(Letters);

  /** What it begins with. */
  private begun = { to: '', subject: '', content: '' };
  private readonly form = new Form(() => this.begun);
  protected readonly mail = this.form.values;
  protected templates: CannedText[] = [];
  protected template: CannedText | null = null;
  protected loading = true;

  async ngOnInit(): Promise<void> {
    const { subject = '', content = '' } = this.script() ?? {};
    // The starting values come first, so that texts taken back lie over them.
    this.begun = { to: this.email(), subject, content };
    const { texts, files = [] }: Partial<Written> = this.letters.takeBack(this.letter().key);
    // With nothing kept, texts is undefined and this changes nothing.
    Object.assign(this.mail, texts);
    this.attachments.chosen.push(...files);
    if (!this.script()) {
      // When the server refuses, null becomes an empty list, and the e-mail can still be written
      // by hand.
      this.templates = (await this.canned.load('email', { other: 'ignore' })) ?? [];
    }
    this.loading = false;
  }

  protected get ready(): boolean {
    const { to, subject, content } = this.mail;
    // Blanks alone don't count: a subject of three spaces trims to an empty string and keeps this
    // false.
    return isEmail(to.trim()) && !!subject.trim() && !!content.trim();
  }

  protected override holdsWork(): boolean {
    // Chosen files count even while the texts are untouched. While Letters is sending the e-mail,
    // the modal may close without a question.
    return (this.form.isChanged || !!this.attachments.chosen.length) && !this.letters.isSending(this.letter().key);
  }

  /**
   * Overwrites whatever stood in subject and content; a template without a subject empties that
   * field. The recipient stays.
   */
  protected use(template: CannedText): void {
    this.template = template;
    this.mail.subject = template.subject ?? '';
    this.mail.content = template.content;
  }

  protected send(): void {
    const { to, subject, content } = this.mail;
    // A copy, so that files added or removed later don't change what was handed over for sending.
    const files = [...this.attachments.chosen];
    const { key, name } = this.letter();
    // The fields of about are spread first, so those named after them win over equal names. Spaces
    // around the address are cut, while subject and content go out as written.
    const deed = {
      name,
      endpoint: this.script()?.endpoint ?? 'send_email_message_new',
      data: {
        ...this.about(),
        log_type: 'send_email_message',
        email_message_subject: subject,
        email_message_content: content,
        email: to.trim(),
      },
      files: { part: 'file[]', files: files.map(({ file }) => file) },
      wanted: () => !this.isClosed,
      done: () => void this.close(true),
    };
    void this.letters.send(key, deed, { texts: { to, subject, content }, files } satisfies Written);
  }
}
