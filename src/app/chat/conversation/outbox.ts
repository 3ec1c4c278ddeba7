import { signal } from '@angular/core';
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

interface Outgoing {
  id: string;
  message: Message;
  /** How it shows until the server's own entry is there. */
  entry: ChatEntry;
  /** What was in the history before; nothing if that was not known. */
  known?: Set<string | undefined>;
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
  private readonly messages = signal<Outgoing[]>([]);

  /** Something would be gone with the app. */
  get holdsWork(): boolean {
    return this.messages().some(({ taken, isBack }) => !taken && !isBack);
  }

  get entries(): ChatEntry[] {
    return this.messages().flatMap(({ isBack, entry }) => (isBack ? [] : entry));
  }

  add(id: string, message: Message, avatar_image: string, known?: Outgoing['known']): void {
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
    this.messages.update((all) => [...all.filter(({ isBack }) => !isBack), { id, message, entry, known }]);
  }

  has(id: string): boolean {
    return this.messages().some((one) => one.id === id);
  }

  /** The server has taken it; the conversation, or the next look at the history, brings its own entry. */
  taken(id: string): void {
    this.change(id, () => ({ taken: Date.now() }));
  }

  /** No answer has come: a look at the history may show what became of it. */
  doubt(id: string): void {
    this.change(id, ({ entry }) => ({ entry: { ...entry, is_unsure: true } }));
  }

  /** It did not get through, or nobody knows, and says so until the user takes it back. */
  refused(id: string): ChatEntry | undefined {
    this.change(id, ({ entry }) => ({ entry: { ...entry, is_sending: false, is_unsent: true, log_history_date_time: '' } }));
    return this.messages().find((one) => one.id === id)?.entry;
  }

  takeBack(id: string): Message | undefined {
    const found = this.messages().find((one) => one.id === id && !one.isBack);
    this.change(id, () => ({ isBack: true }));
    return found?.message;
  }

  /** The server's entry of a message has come. Answers what has waited for it. */
  confirm(id: string | undefined): Outgoing | undefined {
    return this.drop((one) => one.id === id)[0];
  }

  /**
   * A look at the history that began at such a time holds whatever the server had taken before. What had no answer may
   * be among what is new there. Answers those that the user had back.
   */
  settle(asked: number, history: ChatEntry[]): Message[] {
    const claimed = new Set<ChatEntry>();
    const arrival = ({ message, known }: Outgoing) => {
      const news = known ? history.slice(history.reduce((next, { unique_id }, index) => (known.has(unique_id) ? index + 1 : next), 0)) : [];
      const entry = news.find((entry) => !claimed.has(entry) && isSaid(entry, message));
      return entry && claimed.add(entry);
    };
    const gone = this.drop((one) => {
      const hasArrived = (one.taken || one.entry.is_unsure) && arrival(one);
      return one.taken ? one.taken <= asked : !!hasArrived;
    });
    return gone.flatMap(({ isBack, message }) => (isBack ? message : []));
  }

  private change(id: string, how: (outgoing: Outgoing) => Partial<Outgoing>): void {
    this.messages.update((all) => all.map((one) => (one.id === id ? { ...one, ...how(one) } : one)));
  }

  private drop(which: (outgoing: Outgoing) => boolean): Outgoing[] {
    const gone = this.messages().filter(which);
    if (gone.length) {
      this.messages.update((all) => all.filter((one) => !gone.includes(one)));
    }
    return gone;
  }
}

/** Whether an entry says what was sent. */
const isSaid = ({ is_staff_reply, note, sms_files_data }: ChatEntry, { chat_message }: Message): boolean =>
  !!is_staff_reply && !!(note || sms_files_data?.length) && plainText(note ?? '').trim() === chat_message.trim();
