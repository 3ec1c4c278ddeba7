import type { WritableSignal } from '@angular/core';
import { markupOf, plainText } from '../../core/text/rich-text';
import type { ChatEntry } from './entry';

/** A file on its way, as the server takes it. */
export interface MediaFile {
  /** A data URL. */
  data: string;
  /** "image", or the kind that a canned file has. */
  file_type: string;
}

/** What one sends at once. */
export interface Message {
  chat_message: string;
  media_files: MediaFile[];
}

export interface Outgoing {
  id: string;
  message: Message;
  /** How it shows until the server's own entry is there. */
  entry: ChatEntry;
  /** When the server took it. */
  taken?: number;
  /** The user has it back to send it again. */
  isBack?: boolean;
}

/**
 * What was sent from here and isn't in the history yet, or did not get through. It stays with its thread when the
 * user goes elsewhere, like everything else that is kept of it.
 */
export class Outbox {
  constructor(
    private readonly messages: WritableSignal<Outgoing[]>,
    /** A message that the user has back had got through after all: the answer was lost, and not the message. */
    private readonly arrived: (message: Message) => void,
  ) {}

  get entries(): ChatEntry[] {
    return this.messages().flatMap(({ isBack, entry }) => (isBack ? [] : entry));
  }

  add(id: string, message: Message, avatar_image: string): void {
    const entry: ChatEntry = {
      note: markupOf(message.chat_message),
      is_staff_reply: true,
      sms_files_data: message.media_files.map(({ data: url, file_type }) => ({ url, file_type })),
      avatar_image,
      random_id_for_msg: id,
      is_sending: true,
      log_history_date_time: message.media_files.length ? 'Uploading...' : 'Sending...',
      is_outgoing_sms: true,
    };
    this.messages.update((all) => [...all.filter(({ isBack }) => !isBack), { id, message, entry }]);
  }

  has(id: string): boolean {
    return this.messages().some((one) => one.id === id);
  }

  /** The server has taken it; the conversation, or the next look at the history, brings its own entry. */
  taken(id: string): void {
    this.change(id, () => ({ taken: Date.now() }));
  }

  /** It did not get through, and says so until the user takes it back. */
  refused(id: string): ChatEntry | undefined {
    this.change(id, ({ entry }) => ({ entry: { ...entry, is_sending: false, is_unsent: true, log_history_date_time: '' } }));
    return this.messages().find((one) => one.id === id)?.entry;
  }

  takeBack(id: string): Message | undefined {
    this.change(id, () => ({ isBack: true }));
    return this.messages().find((one) => one.id === id)?.message;
  }

  /** The server's entry of a message has come. Answers how the message has shown so far. */
  confirm(id: string | undefined): ChatEntry | undefined {
    const found = this.messages().find((one) => one.id === id);
    this.drop(({ id: other }) => other === id);
    return found?.entry;
  }

  /**
   * A look at the history that began at such a time holds whatever the server had taken before. Of the others it may
   * be among what is new there.
   */
  settle(asked: number, news: ChatEntry[]): void {
    const said = new Set(news.flatMap(({ is_staff_reply, note }) => (is_staff_reply && note ? plainText(note).trim() : [])));
    this.drop(({ taken, entry, message }) =>
      taken ? taken <= asked : !!entry.is_unsent && said.has(message.chat_message.trim()),
    );
  }

  private change(id: string, how: (outgoing: Outgoing) => Partial<Outgoing>): void {
    this.messages.update((all) => all.map((one) => (one.id === id ? { ...one, ...how(one) } : one)));
  }

  private drop(which: (outgoing: Outgoing) => boolean): void {
    const gone = this.messages().filter(which);
    if (gone.length) {
      this.messages.update((all) => all.filter((one) => !gone.includes(one)));
      gone.forEach(({ isBack, message }) => isBack && this.arrived(message));
    }
  }
}
