import { signal } from '@angular/core';
import { parseDay } from '../../core/text/days';
import { guid } from '../../core/text/guid';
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
  /** What was in the history before; nothing as long as that is not known. */
  known?: Set<string | undefined>;
  sent: number;
  /** When the server took it. */
  taken?: number;
  /** The user has it back to send it again. */
  isBack?: boolean;
}

/** Milliseconds. */
const day = 24 * 60 * 60 * 1000;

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

  /** Answers the id by which it is known from then on. */
  add(message: Message, avatar_image: string, known?: Outgoing['known']): string {
    const id = guid();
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
    this.messages.update((all) => [...all, { id, message, entry, known, sent: Date.now() }]);
    return id;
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

  /** The user has written what may have got through already. Answers the id of that. */
  repeat(message: Message): string | undefined {
    const { chat_message, media_files } = message;
    const before = this.messages().find(
      ({ entry, message }) =>
        entry.is_unsure && message.chat_message.trim() === chat_message.trim() && message.media_files.length === media_files.length,
    );
    this.change(before?.id ?? '', () => ({ isBack: true, message }));
    return before?.id;
  }

  /** It did not get through, or nobody knows, and says so until the user takes it back. */
  refused(id: string): ChatEntry | undefined {
    this.change(id, ({ entry }) => ({
      entry: { ...entry, is_sending: false, is_unsent: true, log_history_date_time: '' },
      isBack: false,
    }));
    return this.messages().find((one) => one.id === id)?.entry;
  }

  takeBack(id: string): Message | undefined {
    const found = this.messages().find((one) => one.id === id && !one.isBack);
    this.change(id, () => ({ isBack: true }));
    // What may have got through is still looked for.
    this.drop(({ isBack, entry }) => isBack && !entry.is_unsure);
    return found?.message;
  }

  /** The server's entry of a message has come, or isn't waited for any more. Answers what has waited for it. */
  confirm(id: string | undefined): Outgoing | undefined {
    return this.drop((one) => one.id === id)[0];
  }

  /**
   * A look at the history that began at such a time holds whatever the server had taken before, and what was sent later
   * is new to it. What had no answer may be among what is new. Answers those that the user had back.
   */
  settle(asked: number, history: ChatEntry[]): Message[] {
    const claimed = new Set<ChatEntry>();
    const arrival = (one: Outgoing) => {
      const entry = newsOf(one, history).find((entry) => !claimed.has(entry) && isSaid(entry, one.message));
      return entry && claimed.add(entry);
    };
    const gone = this.drop((one) => {
      const hasArrived = (one.taken || one.entry.is_unsure) && arrival(one);
      return one.taken ? one.taken <= asked : hasArrived;
    });
    const known = new Set(history.map(({ unique_id }) => unique_id));
    this.messages.update((all) => all.map((one) => (one.known || one.sent < asked ? one : { ...one, known })));
    return gone.flatMap(({ isBack, message }) => (isBack ? message : []));
  }

  private change(id: string, how: (outgoing: Outgoing) => Partial<Outgoing>): void {
    this.messages.update((all) => all.map((one) => (one.id === id ? { ...one, ...how(one) } : one)));
  }

  private drop(which: (outgoing: Outgoing) => unknown): Outgoing[] {
    const gone = this.messages().filter(which);
    if (gone.length) {
      this.messages.update((all) => all.filter((one) => !gone.includes(one)));
    }
    return gone;
  }
}

/** What has come to the history since something was sent. Who had not seen that before means what was said lately, by whichever clock. */
function newsOf({ known, sent }: Outgoing, history: ChatEntry[]): ChatEntry[] {
  return known
    ? history.slice(history.reduce((next, { unique_id }, index) => (known.has(unique_id) ? index + 1 : next), 0))
    : history.filter(({ date_time }) => sent - Number(parseDay(date_time)) < 2 * day);
}

/** Whether an entry says what was sent, and was not heard live: that would have told whose it is. */
const isSaid = ({ is_staff_reply, note, sms_files_data, random_id_for_msg }: ChatEntry, { chat_message }: Message): boolean =>
  !!is_staff_reply && !random_id_for_msg && !!(note || sms_files_data?.length) && plainText(note ?? '').trim() === chat_message.trim();
