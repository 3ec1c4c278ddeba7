import { inject, Injectable } from '@angular/core';
import { Letters } from '../../messages/letters';
import { Modals } from '../modals';
import type { WrittenOn } from '../written-on';

/** What an e-mail is about. */
export interface MailAbout extends WrittenOn {
  message_type: string;
  /** The customer as the e-mail addresses him. */
  member_first_name?: string;
  template_id?: string;
}

/** What an e-mail begins with when it was prepared. It goes where its task wants it, and needs no canned texts. */
export interface MailScript {
  subject: string;
  content: string;
  endpoint: string;
}

/** Lets the user write an e-mail to a customer. */
@Injectable({ providedIn: 'root' })
export class Mail {
  private readonly letters = inject(Letters);
  private readonly modals = inject(Modals);

  /** Answers whether it was sent: the history has an entry more then. */
  async write(email: string, about: MailAbout, script?: MailScript): Promise<boolean> {
    const letter = { key: JSON.stringify([email, about]), name: `Your e-mail to ${email}` };
    const mayWrite = this.letters.mayWrite(letter.key, letter.name);
    return mayWrite && !!(await this.modals.open(() => import('./send-email.modal'), { email, about, script, letter }));
  }
}
