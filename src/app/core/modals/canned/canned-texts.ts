import { inject, Injectable } from '@angular/core';
import { Api, type RequestOptions } from '../../api/api';
import { listOf, type Listed, type Reply } from '../../api/records';
import { Modals } from '../modals';

/** A text that the shop keeps for repeated use. */
export interface CannedText {
  id: string;
  title: string;
  content: string;
  /** E-mail templates have one. */
  subject?: string;
  /** "msg" marks a text message where kinds are mixed. */
  type?: string;
}

export interface CannedFile {
  /** A data URL. */
  data: string;
  /** "image", "vcf" or another. */
  file_type: string;
}

/** A text message as the server has written it. */
export interface CannedMessage {
  chat_message: string;
  /** The only picture, for those who send nothing else along. */
  image: string;
  canned_file_data_array: CannedFile[];
}

/** Notes, e-mail templates, or e-mails and text messages in one list. */
type CannedKind = '' | 'email' | 'email,msg';

interface CannedReply extends Reply {
  canned_message_data_list?: Listed<CannedText>;
}

/** The shop's canned texts. */
@Injectable({ providedIn: 'root' })
export class CannedTexts {
  private readonly api = inject(Api);
  private readonly modals = inject(Modals);

  /** null when the server could not be asked, or has refused. */
  async load(type: CannedKind, options: RequestOptions<CannedReply> = {}): Promise<CannedText[] | null> {
    const reply = await this.api.request<CannedReply>(
      'get_canned_note_data',
      { type },
      { overlay: false, ...options },
    );
    return reply && listOf(reply.canned_message_data_list);
  }

  /** What the server can write by itself, under the name of its list; null when it could not be asked. */
  async loadOptions(list: string, data: object): Promise<CannedText[] | null> {
    const reply = await this.api.request<Reply & { [list: string]: unknown }>(`get_${list}`, data, { overlay: false });
    return reply && listOf(reply[list] as Listed<{ type: string; name: string }>).map(({ type, name }) => ({ id: type, title: name, content: '' }));
  }

  chooseMessage(): Promise<CannedMessage | undefined> {
    return this.modals.open(() => import('./canned-text-message.modal'));
  }

  /** Lets the user choose a note; answers its text. */
  choose(): Promise<string | undefined> {
    return this.modals.open(() => import('./canned-note.modal'));
  }
}
