import { inject } from '@angular/core';
import { Api } from '../../core/api/api';
import type { Reply } from '../../core/api/records';
import { Common } from '../../core/common/common';
import { Device } from '../../core/device/device';
import { isFetched } from '../../core/log-history/entry-recording';
import type { ModalLook } from '../../core/modals/modal';
import { Modals } from '../../core/modals/modals';
import { Notes } from '../../core/modals/notes/notes';
import type { NoteItem } from '../../core/modals/notes/note-subject';
import { Pictures } from '../../core/modals/pictures/pictures';
import { Navigation } from '../../core/navigation/navigation';
import { Overlays, type MenuEntry, type MessagePart } from '../../core/overlays/overlays';
import { Actions, type Deed } from '../../core/page/actions';
import { shortened } from '../../core/text/formats';
import { plainText } from '../../core/text/rich-text';
import { wait } from '../../core/wait';
import { isConnected, type ThreadKind } from '../threads/thread-kinds';
import { Composer } from './composer';
import type { ChatEntry } from './entry';
import { filesOf, hasOptions } from './entry-rules';
import { OpenThread, type ThreadFrame, type ThreadRecord } from './open-thread';

/** Milliseconds in which a second tap may follow. What comes into the field meanwhile would go out by it. */
const pause = 600;

/** What a new note takes over from its thread; a text's carries only some of it. */
const noteOf = ({ chat_id, status: chat_status, create_chat_case = false, ...thread }: ThreadRecord): NoteItem => {
  const { callme_request_id, appt_request_id, contact_request_id, vehicleowner_act_alert_id } = thread;
  const { schedule_id, manual_schedule_id, review_id, customer_id, subscriber_id, phone } = thread;
  return {
    ...{ chat_id, chat_status, create_chat_case, customer_id, subscriber_id, phone },
    ...{ callme_request_id, appt_request_id, contact_request_id, vehicleowner_act_alert_id },
    ...{ schedule_id, manual_schedule_id, review_id },
  };
};

const isStopped: MessagePart[] = [
  { text: 'This number is in a ' },
  { text: 'STOPPED', style: 'danger' },
  { text: ' status.\nAre you sure you want to text this phone number?' },
];

/**
 * What the staff do in a thread on screen: write, and act on what was said. Each kind of conversation has its own,
 * made in an injection context.
 */
export abstract class ThreadDesk<Thread extends ThreadRecord = ThreadRecord> {
  protected readonly actions = inject(Actions);
  private readonly api = inject(Api);
  protected readonly common = inject(Common);
  private readonly device = inject(Device);
  protected readonly modals = inject(Modals);
  private readonly nav = inject(Navigation);
  private readonly notes = inject(Notes);
  protected readonly overlays = inject(Overlays);
  private readonly pictures = inject(Pictures);

  readonly thread: OpenThread<Thread>;
  /** What is being written stays with its thread, however and wherever that is opened again. */
  readonly composer: Composer;
  /** How the player of recordings lies over the conversation, if not as elsewhere. */
  readonly player?: ModalLook;

  constructor(
    protected readonly kind: ThreadKind,
    chat_id: string,
    frame: ThreadFrame,
  ) {
    this.thread = new OpenThread(kind, chat_id, {
      ...frame,
      whose: () => this.title,
      arrived: (message) => {
        if (this.composer.holds(message)) {
          this.composer.take();
          this.overlays.show_toast_success_error_msg({ message: 'Your message got through all the same.', status: 'success' });
        }
      },
    });
    const { kept } = this.thread;
    this.composer = kept.composer ??= new Composer();
    kept.canWrite = () => this.canWrite;
  }

  /** Whom it is with. */
  abstract get title(): string | undefined;
  /** Somebody would read what is written here. */
  abstract get canWrite(): boolean;
  /** Why nobody would; empty as long as that isn't known. */
  abstract get obstacle(): string;
  /** Offers what can be done about the person in it. */
  abstract open_call_options_on_chat_detail_page(thread: Thread): void;

  /** Says who answered a call; only where calls are in the conversation. */
  open_ans_call_options?(entry: ChatEntry): void;

  /** What is about to end. */
  get warning(): string {
    return '';
  }

  /** What the messages are filed under, if not with the thread alone. */
  protected get filed(): object {
    return {};
  }

  leave(): void {
    this.thread.leave();
    this.composer.leave();
  }

  /** Asks first when the customer wants no texts on this number. */
  async check_and_send_chat_message(): Promise<void> {
    if (this.thread.record()?.cell_phone_status !== 'stop' || (await this.overlays.ask({ message: isStopped }))) {
      await this.send_chat_message();
    }
  }

  /** Sends what is written. If that doesn't get through it is back in its place, unless something else is written there. */
  async send_chat_message(): Promise<void> {
    if (this.composer.is_send_btn_disable || !(await this.thread.maySend(this.composer.message))) {
      return;
    }
    const [unsent] = await Promise.all([this.thread.send(this.composer.take(), this.filed), wait(pause)]);
    if (!this.composer.isEmpty || this.thread.isLeft) {
      return;
    }
    if (unsent && this.canWrite) {
      this.writeAgain(unsent);
    } else {
      this.composer.end();
    }
  }

  open_chat_detail_page_action_options(thread: Thread): void {
    const { word, endpoints } = this.kind;
    const isOpen = thread.status === '1';
    void this.overlays.choose([
      { text: 'Tag Staff', does: () => this.open_tag_staff_popup(thread) },
      { text: `Close ${word}`, when: isOpen, does: () => this.confirm_archive_chat(thread) },
      { text: `Re Open ${word}`, when: !isOpen, does: () => this.change(endpoints.reopen) },
      { text: 'Enter Internal Note', does: () => this.open_new_internal_note(thread) },
      { text: `Refresh ${word}`, does: () => this.thread.refresh({ covered: true }) },
    ]);
  }

  /** Opens the request or appointment that an entry stands for. */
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

  /** Whether its recording can be heard already. */
  isPlayable(entry: ChatEntry): boolean {
    return isFetched(entry);
  }

  open_imageViewer(url: string): void {
    void this.pictures.view(url);
  }

  /** Gives back what did not get through. What is being written waits in the thread meanwhile. */
  writeAgain(entry: ChatEntry): void {
    const message = this.canWrite && this.thread.takeBack(entry);
    if (message) {
      if (!this.composer.isEmpty) {
        this.thread.keep(this.composer.take());
      }
      this.composer.put(message);
    }
  }

  /** What else the server wants to know of a deleted message. */
  protected aboutMessage(): object {
    return {};
  }

  /** What can be done about the person on record with whom the thread is. */
  protected personDeeds(thread: Thread): Record<'view' | 'connect' | 'disconnect', MenuEntry> {
    const { word, endpoints, questions, canDisconnect } = this.kind;
    const { connected_customer_id, connected_subscriber_id, connected_customer_name: name } = thread;
    const ids = { customer_id: connected_customer_id ?? '', subscriber_id: connected_subscriber_id ?? '' };
    return {
      view: {
        text: `View ${name}'s Profile`,
        when: isConnected(thread),
        does: () => this.nav.go('cust-subs-profile', ids, { backHere: true }),
      },
      connect: {
        text: `Connect ${word} To Customer`,
        when: !isConnected(thread),
        does: () => this.open_connect_customer_chat_popup(thread),
      },
      disconnect: {
        text: `Disconnect ${word} From ${name}`,
        when: canDisconnect(thread),
        does: () => this.change(endpoints.disconnect, questions.disconnect),
      },
    };
  }

  protected confirm_archive_chat(thread: Thread): void {
    this.change(this.kind.endpoints.close, this.kind.questions.close(thread));
  }

  /** Does something in the thread, which then shows what came of it. */
  protected do(deed: Deed<Reply>): void {
    void this.actions.do({ ...deed, done: (reply) => this.thread.followUp(reply), unsure: () => this.thread.followUp() });
  }

  /** Does something to the thread as a whole. */
  private change(endpoint: string, message?: string): void {
    this.do({
      ask: message ? { message } : undefined,
      endpoint,
      data: { chat_id: this.thread.chat_id },
      refused: ({ status }) => status === 'already_disconnected' && void this.thread.refresh({ covered: true }),
    });
  }

  private async open_tag_staff_popup(thread: Thread): Promise<void> {
    await this.modals.open(() => import('../threads/tag-staff-to-chat-thread.modal'), { kind: this.kind, thread });
    this.thread.followUp();
  }

  private async open_new_internal_note(thread: Thread): Promise<void> {
    await this.notes.add(this.kind.service, noteOf(thread));
    this.thread.followUp();
  }

  private async open_connect_customer_chat_popup(thread: Thread): Promise<void> {
    const result = await this.modals.open(() => import('../threads/connect-chat-to-customer.modal'), { kind: this.kind, thread });
    if (result === 'already_connected') {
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
    const chat = { [`${this.kind.service}_id`]: this.thread.chat_id, chat_status: this.thread.record()?.status };
    await this.notes.edit(written(note), latest, chat);
    this.thread.followUp();
  }

  private save_log_history_action({ log_id, log_table_name }: ChatEntry, action_type: 'remove' | 'undo', kind?: string): void {
    this.do({
      ask: kind ? { message: `Are you sure you want to remove this ${kind}?` } : undefined,
      endpoint: this.kind.endpoints.log,
      unplaced: true,
      row: log_id,
      data: { log_id, log_table_name, internal_note: '', action_type, chat_id: this.thread.chat_id, is_note_remove_undo_case: true },
    });
  }

  private remove(entry: ChatEntry): void {
    const { sms_record_id: log_id, note } = entry;
    const picture = filesOf(entry).find(({ file_type }) => file_type === 'image')?.url;
    this.do({
      ask: {
        message: [
          { text: 'Are you sure you want to permanently delete this message?' },
          { text: note ? `\n${shortened(plainText(note), 160)}` : '', style: 'bold' },
          ...(picture ? [{ text: 'Picture', picture }] : []),
        ],
      },
      endpoint: this.kind.endpoints.remove,
      unplaced: true,
      row: log_id,
      data: { log_id, chat_id: this.thread.chat_id, ...this.aboutMessage() },
    });
  }
}
