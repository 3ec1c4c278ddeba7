import type { CannedText } from '../modals/canned/canned-texts';

/** What every request takes that sends a message along. The server uses those that the contact method names. */
export interface MessageTexts {
  email_message_subject: string;
  email_message_content: string;
  sms_content: string;
}

export interface Recipient {
  email?: string;
  phone?: string;
}

export type MessageWay = 'email' | 'text';

const ways: MessageWay[] = ['email', 'text'];
const fields: Record<MessageWay, (keyof MessageTexts)[]> = {
  email: ['email_message_subject', 'email_message_content'],
  text: ['sms_content'],
};

export const noTexts: Readonly<MessageTexts> = { email_message_subject: '', email_message_content: '', sms_content: '' };

/** A message to a customer while it is being written: an e-mail, a text message, or both. */
export class CustomerMessage {
  readonly texts = { ...noTexts };
  /** The way whose text is on screen. */
  shown: MessageWay;
  /** The shop's own texts, and which of them was taken. */
  readonly canned: Record<MessageWay, CannedText[]> = { email: [], text: [] };
  readonly taken: Record<MessageWay, CannedText | null> = { email: null, text: null };
  loading = false;
  /** There is no text to begin with; the user can ask again or write his own. */
  failed = false;
  /** What the message began with. */
  private template = { ...noTexts };
  /** What was written before for the same. */
  private earlier?: CustomerMessage;

  constructor(
    readonly contact_method: string,
    readonly to: Recipient = {},
    private readonly begin: () => Promise<MessageTexts | null>,
  ) {
    this.shown = contact_method === 'text' ? 'text' : 'email';
  }

  get both(): boolean {
    return this.contact_method === 'email_text';
  }

  get title(): string {
    return this.both ? 'Send Email & Text' : this.contact_method === 'text' ? 'Send Text' : 'Send Email';
  }

  /** Nothing is missing, on screen or behind it. */
  get ready(): boolean {
    const needed = ways.filter((way) => this.both || way === this.contact_method);
    return needed.flatMap((way) => fields[way]).every((field) => !!this.texts[field].trim());
  }

  /** The same for the user; empty when it can go. */
  get lack(): string {
    return this.ready ? '' : `Please complete the ${this.both ? 'email and the text' : 'message'}.`;
  }

  /** What is on screen is no longer what the message began with. */
  get changed(): boolean {
    const { texts, template, shown } = this;
    const differs =
      shown === 'email'
        ? texts.email_message_content !== template.email_message_content
        : texts.sms_content.trim() !== template.sms_content.trim();
    return differs || !!this.taken[shown];
  }

  /** What the user has made of it, on screen or behind it. */
  get own(): Partial<MessageTexts> {
    const all = ways.flatMap((way) => fields[way]);
    const changed = all.filter((field) => this.texts[field] !== this.template[field]);
    return Object.fromEntries(changed.map((field) => [field, this.texts[field]]));
  }

  get isEdited(): boolean {
    return Object.keys(this.own).length > 0;
  }

  /** Begins with what was written before for the same. */
  resume(earlier?: CustomerMessage): void {
    this.earlier = earlier;
    Object.assign(this.texts, earlier?.own);
  }

  async load(): Promise<void> {
    this.loading = true;
    const template = await this.begin();
    this.loading = false;
    this.failed = !template;
    if (template) {
      // It may come late: what has been written or chosen meanwhile stays.
      for (const field of ways.filter((way) => !this.taken[way]).flatMap((way) => fields[way])) {
        this.texts[field] = (this.isOutdated(field, template) ? '' : this.texts[field]) || template[field];
      }
      this.template = template;
    }
  }

  /** It was made of a text that told another sum, time or name than now. */
  private isOutdated(field: keyof MessageTexts, template: MessageTexts): boolean {
    const before = this.earlier?.template[field];
    return !!before && before !== template[field] && this.texts[field] === this.earlier?.texts[field];
  }

  offer(texts: CannedText[]): void {
    for (const text of texts) {
      this.canned[text.type === 'msg' ? 'text' : 'email'].push(text);
    }
  }

  take(text: CannedText): void {
    this.taken[this.shown] = text;
    if (this.shown === 'text') {
      this.texts.sms_content = text.content;
    } else {
      this.texts.email_message_subject = text.subject ?? '';
      this.texts.email_message_content = text.content;
    }
  }

  reset(): void {
    this.taken[this.shown] = null;
    for (const field of fields[this.shown]) {
      this.texts[field] = this.template[field];
    }
  }
}
