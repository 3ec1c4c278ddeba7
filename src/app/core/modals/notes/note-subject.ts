import type { Given } from '../../api/records';
import type { WrittenOn } from '../written-on';

/** What a new note is written on. */
export type NoteSource = 'appointment' | 'inbox' | 'task' | 'review' | 'invoice' | 'followup' | 'chat' | 'public_chat';

/** What a note takes over from its item; each kind of item has some of it. */
export interface NoteItem extends WrittenOn {
  vehicleowner_act_alert_id?: string;
  membership_enrolled_id?: string;
  phone?: string;
  chat_id?: string;
  /** The note opens a conversation that doesn't exist yet. */
  create_chat_case?: boolean;
  /** "0" is closed: a note may open the conversation again. */
  chat_status?: string;
  /** An inbox message's own kind. */
  message_type?: string;
  /** A task's own kind. */
  task_type?: string;
}

/** A note of a log history, as the server sends it. */
export interface WrittenNote {
  log_id: string;
  log_table_name: string;
  note?: string;
  is_note_reminder?: Given;
  reminder_date?: string;
  reminder_time?: string;
}

/** Looks a note up anew; answers nothing, and has said why, when it doesn't come. */
export type LatestNote = () => Promise<WrittenNote | undefined>;

/** The conversation that an edited note stands in. */
export interface NoteChat {
  chat_id?: string;
  public_chat_id?: string;
  chat_status?: string;
}

/** What the note modal works on. */
export interface NoteSubject {
  title: string;
  endpoint: string;
  /** Sent along as they are. */
  ids: object;
  chatIsClosed: boolean;
  /** Without ids as long as it is new. */
  note: WrittenNote;
  /** Of one that is changed. */
  latest?: LatestNote;
}

/** Under which a note is sent: one at a time on each record. */
export const noteKey = ({ endpoint, ids }: NoteSubject): string => endpoint + JSON.stringify(ids);

const messageTypes: Record<NoteSource, (item: NoteItem) => string | undefined> = {
  appointment: () => 'appt_notes',
  inbox: (item) => item.message_type,
  task: (item) => item.task_type,
  review: () => 'review_alert',
  invoice: () => 'invoice_notes',
  followup: () => 'customer_followup',
  chat: () => 'chat',
  public_chat: () => 'chat',
};

export function newNote(source: NoteSource, item: NoteItem): NoteSubject {
  const { chat_status, message_type, task_type, chat_id = '', create_chat_case = false, ...ids } = item;
  const { customer_id = '', subscriber_id = '', phone = '' } = item;
  const { invoice_id = '', membership_enrolled_id = '', vehicle_checkout_id = '' } = item;
  const endpoints: Partial<Record<NoteSource, string>> = {
    chat: 'save_chat_note_and_log_entry',
    public_chat: 'save_public_chat_note_and_log_entry',
  };
  return {
    title: source === 'followup' ? 'Add Followup Note' : 'Add Internal Note',
    endpoint: endpoints[source] ?? 'global_save_internal_note',
    ids: {
      ...ids,
      ...{ chat_id, create_chat_case, customer_id, subscriber_id, phone },
      ...{ invoice_id, membership_enrolled_id, vehicle_checkout_id },
      task_id: source === 'task' ? item.task_id : '',
      message_type: messageTypes[source]({ message_type, task_type }),
    },
    chatIsClosed: chat_status === '0',
    note: { log_id: '', log_table_name: '' },
  };
}

export function writtenNote(
  note: WrittenNote,
  latest: LatestNote,
  { chat_id, public_chat_id, chat_status }: NoteChat = {},
  title = 'Edit Internal Note',
): NoteSubject {
  const endpoint = chat_id
    ? 'save_chat_note_and_log_entry'
    : public_chat_id
      ? 'save_public_chat_note_and_log_entry'
      : 'global_update_internal_note';
  return {
    title,
    endpoint,
    ids: {
      log_id: note.log_id,
      log_table_name: note.log_table_name,
      chat_id: chat_id || public_chat_id || '',
      is_edit_note_chat_case: !!(chat_id || public_chat_id),
    },
    chatIsClosed: chat_status === '0',
    note,
    latest,
  };
}
