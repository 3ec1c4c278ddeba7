import { inject, Injectable } from '@angular/core';
import { Api } from '../api/api';
import type { Reply } from '../api/records';
import { CannedTexts } from '../modals/canned/canned-texts';
import { Modals } from '../modals/modals';
import { CustomerMessage, type MessageTexts, type Recipient } from './customer-message';

/** A message that goes out with something the user does. */
export interface MessagePlan {
  /** "email", "text" or "email_text" say which texts it needs; any other needs none. */
  contact_method: string;
  /** Whom it reaches, to be seen while writing. */
  to?: Recipient;
  /** Asks the server for the texts to begin with. */
  template: { endpoint: string; data: object };
  /** The e-mail begins with this, whatever the server has to say. */
  answer?: string;
  /** What it goes out with. As long as that is not done, a preview brings back what the user has written for it. */
  about?: object;
}

interface TemplateReply extends Reply {
  template_data?: { subject?: string; default_econtent?: string; text_alerts_content?: string };
}

/** Begins messages to customers with the server's text; the user makes of it what he likes. */
@Injectable({ providedIn: 'root' })
export class Messages {
  private readonly api = inject(Api);
  private readonly canned = inject(CannedTexts);
  private readonly modals = inject(Modals);
  private readonly written = new WeakMap<object, CustomerMessage>();

  /** Answers the texts to send along, or nothing when the user has left it: then nothing is to be done at all. */
  async preview({ about = {}, ...plan }: MessagePlan): Promise<MessageTexts | undefined> {
    const message = this.write({ ...plan, contact_method: plan.contact_method || 'email' });
    message.resume(this.written.get(about));
    const texts = await this.modals.open(() => import('./message-preview.modal'), { message });
    if (texts) {
      this.written.set(about, message);
    }
    return texts;
  }

  /** A message for a `message-editor`. */
  write({ contact_method, to, template, answer }: MessagePlan): CustomerMessage {
    const message = new CustomerMessage(contact_method, to, async () => {
      const reply = await this.api.request<TemplateReply>(template.endpoint, template.data, { overlay: false, other: 'ignore' });
      const { subject, default_econtent, text_alerts_content } = reply?.template_data ?? {};
      return (
        reply && {
          email_message_subject: subject ?? '',
          email_message_content: answer ?? default_econtent ?? '',
          sms_content: text_alerts_content ?? '',
        }
      );
    });
    void message.load();
    void this.canned.load('email,msg', { other: 'ignore' }).then((texts) => message.offer(texts ?? []));
    return message;
  }
}
