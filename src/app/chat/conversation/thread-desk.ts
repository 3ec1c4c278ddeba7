import { inject } from '@angular/core';
import { Api } from '../../core/api/api';
import { Common } from '../../core/common/common';
import { Device } from '../../core/device/device';
import { isFetched } from '../../core/log-history/entry-recording';
import { Notes } from '../../core/modals/notes/notes';
import type { NoteChat, NoteItem, NoteSource } from '../../core/modals/notes/note-subject';
import { Pictures } from '../../core/modals/pictures/pictures';
import { Navigation } from '../../core/navigation/navigation';
import { Overlays, type MenuEntry } from '../../core/overlays/overlays';
import { Actions } from '../../core/page/actions';
import { shortened } from '../../core/text/formats';
import { plainText } from '../../core/text/rich-text';
import { isConnected, type ThreadKind } from '../threads/thread-kinds';
import { ThreadModals } from '../threads/thread-modals';
import type { EntryDeeds } from './chat-entry';
import { Composer } from './composer';
import type { ChatEntry } from './entry';
import { filesOf, hasOptions } from './entry-rules';
import { keptOf } from './kept-thread';
import type { Message } from './outbox';
import { OpenThread, type ChatKind, type ThreadFrame, type ThreadRecord } from './open-thread';

/**
 * What the staff do in a thread on screen: write, and act on what was said. Each kind of conversation has its own,
 * made in an injection context.
 */
export abstract class ThreadDesk<Thread extends ThreadRecord = ThreadRecord> implements EntryDeeds {
  protected readonly actions = inject(Actions);
  private readonly api = inject(Api);
  protected readonly common = inject(Common);
  protected readonly device = inject(Device);
  protected readonly nav = inject(Navigation);
  protected readonly notes = inject(Notes);
  protected readonly overlays = inject(Overlays);
  private readonly pictures = inject(Pictures);
  private readonly threadModals = inject(ThreadModals);

  protected abstract readonly kind: ThreadKind;
  /** The endpoint that takes notes and logged calls out, and back in. */
  protected abstract readonly logEndpoint: string;
  /** The endpoint that deletes a message for good. */
  protected abstract readonly messageEndpoint: string;
  readonly thread: OpenThread<Thread>;
  /** What is being written stays with its thread, however and wherever that is opened again. */
  readonly composer: Composer;
  /** What was being written had to make room for a script. */
  private aside?: ChatEntry;

  constructor(kind: ChatKind, chat_id: string, frame: ThreadFrame = {}) {
    const kept = keptOf(kind.kept, this.common, chat_id);
    kept.canWrite = () => this.canWrite;
    const composer = (this.composer = kept.composer ??= new Composer());
    this.thread = new OpenThread(kind, chat_id, {
      ...frame,
      whose: () => this.title,
      arrived: (message) => {
        if (composer.holds(message)) {
          composer.take();
          this.overlays.show_toast_success_error_msg({ message: 'Your message got through all the same.', status: 'success' });
        }
      },
    });
  }

  /** Names the thread for a note of it that is changed. */
  protected abstract get noteChat(): NoteChat;
  /** Whom it is with. */
  abstract get title(): string | undefined;
  /** Offers what can be done with the thread. */
  abstract open_chat_detail_page_action_options(thread: Thread): void;
  /** Offers what can be done about the person in it. */
  abstract open_call_options_on_chat_detail_page(thread: Thread): void;

  /** What the messages are filed under, if not with the thread alone. */
  protected get filed(): object {
    return {};
  }

  /** Somebody would read what is written here. */
  get canWrite(): boolean {
    return true;
  }

  leave(): void {
    this.thread.leave();
    this.composer.leave();
    this.bringBack();
  }

  /** Sends what is written. If that doesn't get through it is back in its place, unless something else is written there. */
  async send_chat_message(): Promise<void> {
    if (this.composer.is_send_btn_disable || !(await this.thread.maySend(this.composer.message))) {
      return;
    }
    const sent = this.thread.send(this.composer.take(), this.filed);
    this.bringBack();
    const unsent = await sent;
    if (unsent && this.composer.isEmpty && this.canWrite && !this.thread.isLeft) {
      this.writeAgain(unsent);
    }
  }

  go_to_detail_page_based_on_chat_record({ inbox_msg_id, manual_schedule_id, tolvane_schedule_id }: ChatEntry): void {
    if (inbox_msg_id) {
      void this.nav.go('inbox-message-detail', { inbox_msg_id }, { backHere: true });
    } else if (manual_schedule_id || tolvane_schedule_id) {
      void this.nav.go('single-appt-details', { manual_schedule_id, schedule_id: tolvane_schedule_id }, { backHere: true });
    } else {
      const message = 'Sorry, this event has been Closed and no longer accessible.';
      this.overlays.show_toast_success_error_msg({ message, status: 'error' });
    }
  }

  show_log_options(entry: ChatEntry): void {
    if (!hasOptions(entry)) {
      return;
    }
    const { is_internal_note, is_called, is_emailed, is_chat_thread, is_allowed_copy, note } = entry;
    const kind = is_called ? 'logged call' : is_emailed ? 'logged email' : is_internal_note ? 'internal note' : '';
    void this.overlays.choose(
      entry.is_deleted
        ? [{ text: 'Undo', does: () => this.save_log_history_action(entry, 'undo') }]
        : [
            { text: 'Remove', when: !!kind, does: () => this.save_log_history_action(entry, 'remove', kind) },
            { text: 'Edit', when: !!is_internal_note, does: () => this.edit(entry) },
            {
              text: 'Copy',
              when: !!note && !!(is_internal_note || is_chat_thread || is_allowed_copy),
              does: () => this.device.copy_content(plainText(note)),
            },
            { text: 'Remove', when: !!is_chat_thread, does: () => this.remove(entry) },
          ],
    );
  }

  isPlayable(entry: ChatEntry): boolean {
    return isFetched(entry);
  }

  open_imageViewer(url: string): void {
    void this.pictures.view(url);
  }

  writeAgain(entry: ChatEntry): void {
    const message = this.canWrite && this.thread.takeBack(entry);
    if (message) {
      this.keepWritten();
      this.composer.put(message);
    }
  }

  /** Begins the next message for the user. */
  protected prepare(message: Message): void {
    this.aside = this.keepWritten();
    this.composer.prepare(message);
  }

  /** What else the server wants to know of a deleted message. */
  protected aboutMessage(): object {
    return {};
  }

  /** The profile of the person whom the thread is connected to. */
  protected profileOf({ connected_customer_id, connected_subscriber_id, connected_customer_name }: Thread): MenuEntry {
    const ids = { customer_id: connected_customer_id ?? '', subscriber_id: connected_subscriber_id ?? '' };
    return {
      text: `View ${connected_customer_name}'s Profile`,
      when: !!(ids.customer_id || ids.subscriber_id),
      does: () => this.nav.go('cust-subs-profile', ids, { backHere: true }),
    };
  }

  protected async open_tag_staff_popup(thread: Thread): Promise<void> {
    await this.threadModals.open_tag_staff_popup(this.kind, thread);
    this.thread.followUp();
  }

  protected connectionOf(thread: Thread): MenuEntry {
    return {
      text: `Connect ${this.kind.word} To Customer`,
      when: !isConnected(thread),
      does: () => this.open_connect_customer_chat_popup(thread),
    };
  }

  protected async addNote(source: NoteSource, item: NoteItem): Promise<void> {
    await this.notes.add(source, item);
    this.thread.followUp();
  }

  /** Does something to the thread as a whole. */
  protected change(endpoint: string, question?: string): void {
    void this.actions.do({
      ask: question ? { message: question } : undefined,
      endpoint,
      data: { chat_id: this.thread.chat_id },
      done: (reply) => this.thread.followUp(reply),
      unsure: () => this.thread.followUp(),
      refused: ({ status }) => status === 'already_disconnected' && void this.thread.refresh({ covered: true }),
    });
  }

  /** What is being written waits in the thread while something else takes its place. */
  private keepWritten(): ChatEntry | undefined {
    return this.composer.isEmpty ? undefined : this.thread.keep(this.composer.take());
  }

  private bringBack(): void {
    const { aside } = this;
    this.aside = undefined;
    if (aside && this.composer.isEmpty) {
      this.writeAgain(aside);
    }
  }

  private async open_connect_customer_chat_popup(thread: Thread): Promise<void> {
    if ((await this.threadModals.open_connect_customer_chat_popup(this.kind, thread)) === 'already_connected') {
      void this.thread.refresh({ covered: true });
    } else {
      this.thread.followUp();
    }
  }

  private async edit(note: ChatEntry): Promise<void> {
    const written = ({ log_id = '', log_table_name = '', ...entry }: ChatEntry) => ({ log_id, log_table_name, ...entry });
    const latest = async () => {
      const isHere = !this.api.isWaiting && (await this.api.waitFor(() => this.thread.history.update()));
      return isHere ? written(this.thread.entries().find(({ log_id }) => log_id === note.log_id) ?? note) : undefined;
    };
    await this.notes.edit(written(note), latest, this.noteChat);
    this.thread.followUp();
  }

  private save_log_history_action({ log_id, log_table_name }: ChatEntry, action_type: 'remove' | 'undo', kind?: string): void {
    void this.actions.do({
      ask: kind ? { message: `Are you sure you want to remove this ${kind}?` } : undefined,
      endpoint: this.logEndpoint,
      unplaced: true,
      row: log_id,
      data: { log_id, log_table_name, internal_note: '', action_type, chat_id: this.thread.chat_id, is_note_remove_undo_case: true },
      done: (reply) => this.thread.followUp(reply),
      unsure: () => this.thread.followUp(),
    });
  }

  private remove(entry: ChatEntry): void {
    const { sms_record_id: log_id, note } = entry;
    const picture = filesOf(entry).find(({ file_type }) => file_type === 'image')?.url;
    void this.actions.do({
      ask: {
        message: [
          { text: 'Are you sure you want to permanently delete this message?' },
          { text: note ? `\n${shortened(plainText(note), 160)}` : '', style: 'bold' },
          ...(picture ? [{ text: 'Picture', picture }] : []),
        ],
      },
      endpoint: this.messageEndpoint,
      unplaced: true,
      row: log_id,
      data: { log_id, chat_id: this.thread.chat_id, ...this.aboutMessage() },
      done: (reply) => this.thread.followUp(reply),
      unsure: () => this.thread.followUp(),
    });
  }
}
