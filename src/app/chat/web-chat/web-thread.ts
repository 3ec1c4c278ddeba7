import { inject, signal } from '@angular/core';
import { isOn } from '../../core/api/records';
import { ApplicationStorage } from '../../core/common/application-storage';
import { isRecorded } from '../../core/log-history/entry-recording';
import type { ModalLook } from '../../core/modals/modal';
import { Modals } from '../../core/modals/modals';
import type { NoteChat, NoteItem } from '../../core/modals/notes/note-subject';
import type { ChatEntry } from '../conversation/entry';
import type { ThreadFrame } from '../conversation/open-thread';
import { ThreadDesk } from '../conversation/thread-desk';
import { webThreads } from '../threads/thread-kinds';
import { GuestClock } from './guest-clock';
import { webChat, type WebChatRecord, type WebChatReply } from './web-chat';

const noteOf = ({ chat_id, status, create_chat_case = false, ...thread }: WebChatRecord): NoteItem => {
  const { callme_request_id, appt_request_id, contact_request_id, vehicleowner_act_alert_id } = thread;
  const { schedule_id, manual_schedule_id, review_id, customer_id, subscriber_id, phone } = thread;
  return {
    ...{ chat_id, chat_status: status, create_chat_case, customer_id, subscriber_id, phone },
    ...{ callme_request_id, appt_request_id, contact_request_id, vehicleowner_act_alert_id },
    ...{ schedule_id, manual_schedule_id, review_id },
  };
};

/** The chat with one visitor, who is answered while he waits. */
export class WebThread extends ThreadDesk<WebChatRecord> {
  private readonly modals = inject(Modals);
  private readonly storage = inject(ApplicationStorage);
  protected readonly kind = webThreads;
  protected readonly logEndpoint = 'save_public_chat_note_and_log_entry';
  protected readonly messageEndpoint = 'remove_public_chat_msg';

  /** The visitor has left or was removed: nobody would read an answer. */
  readonly is_guest_removed_case = signal(false);
  readonly clock = new GuestClock({
    isOn: () => this.thread.record()?.chat_type === 'web_chat' && !this.is_guest_removed_case(),
    ask: () => this.thread.history.update(),
    remove: () => this.remove_guest_user_from_public_chat(),
  });

  readonly player: ModalLook = { stops: [0.5] };
  /** What is written here will come back when the app has started anew. */
  private isStored = false;

  constructor(chat_id: string, frame?: ThreadFrame) {
    super(webChat, chat_id, {
      ...frame,
      replied: (reply, isKept) => this.take(reply, isKept),
      heard: ({ date_time, is_chat_thread, is_guest_removed_case, is_guest_removed_by_staff }) => {
        this.clock.hear(date_time, !!is_chat_thread);
        if (is_guest_removed_case || is_guest_removed_by_staff) {
          this.is_guest_removed_case.set(true);
        }
      },
      left: () => this.clock.end(),
    });
    void this.takeUnsent();
  }

  override get canWrite(): boolean {
    return !this.is_guest_removed_case();
  }

  get title(): string | undefined {
    return this.thread.record()?.chat_title;
  }

  override isPlayable(entry: ChatEntry): boolean {
    return isRecorded(entry);
  }

  /** Without its conversation the visitor's answer would not be seen. */
  override async send_chat_message(): Promise<void> {
    const { channel, is_chat_forbidden_case } = this.thread.line;
    if (channel || is_chat_forbidden_case) {
      if (this.isStored) {
        this.storage.save('unsent_chat_message', null);
      }
      await super.send_chat_message();
    } else {
      void this.overlays.choose([{ text: 'Failed to send - refresh to try again', does: () => this.restart_app() }]);
    }
  }

  open_chat_detail_page_action_options(thread: WebChatRecord): void {
    const isOpen = thread.status === '1';
    void this.overlays.choose([
      { text: 'Tag Staff', does: () => this.open_tag_staff_popup(thread) },
      { text: 'Close Chat', when: isOpen, does: () => this.confirm_archive_chat(thread) },
      { text: 'Re Open Chat', when: !isOpen, does: () => this.change(webThreads.endpoints.reopen) },
      { text: 'Enter Internal Note', does: () => this.addNote('public_chat', noteOf(thread)) },
      { text: 'Refresh Chat', does: () => this.thread.refresh({ covered: true }) },
    ]);
  }

  open_call_options_on_chat_detail_page(thread: WebChatRecord): void {
    const profile = this.profileOf(thread);
    const { endpoints, questions } = webThreads;
    void this.overlays.choose(
      [
        profile,
        this.connectionOf(thread),
        { text: 'Label this chat', does: () => this.open_LabelToChatPage(thread) },
        {
          text: `Disconnect Chat From ${thread.connected_customer_name}`,
          when: profile.when,
          does: () => this.change(endpoints.disconnect, questions.disconnect),
        },
      ],
      `Choose action for ${thread.chat_title}`,
    );
  }

  protected get noteChat(): NoteChat {
    return { public_chat_id: this.thread.chat_id, chat_status: this.thread.record()?.status };
  }

  private take(reply: WebChatReply, isKept = false): void {
    if (reply.public_single_chat_details) {
      this.is_guest_removed_case.set(isOn(reply.is_guest_removed_case));
    }
    if (!isKept) {
      this.clock.take(reply);
    }
  }

  private confirm_archive_chat(thread: WebChatRecord): void {
    const is_guest_user_removed = this.is_guest_removed_case() ? '1' : thread.is_guest_user_removed;
    this.change(webThreads.endpoints.close, webThreads.questions.close({ ...thread, is_guest_user_removed }));
  }

  private async open_LabelToChatPage({ chat_id, label }: WebChatRecord): Promise<void> {
    const saved = await this.modals.open(() => import('./label-to-chat.modal'), { chat_id, label, chat_type: 'public' });
    if (saved && !this.thread.isLeft) {
      void this.thread.loadRecord();
    }
  }

  private remove_guest_user_from_public_chat(): void {
    void this.actions.do({
      endpoint: 'remove_guest_user_from_public_chat',
      data: { chat_id: this.thread.chat_id },
      overlay: false,
      toast: false,
      done: () => this.is_guest_removed_case.set(true),
    });
  }

  /** Starts the app anew, which brings what is written here back. It stays also if the user then stays for something else. */
  private async restart_app(): Promise<void> {
    const { message } = this.composer;
    this.storage.save('unsent_chat_message', { chat_id: this.thread.chat_id, ...message });
    this.isStored = true;
    await this.storage.written();
    this.composer.prepare(message);
    location.reload();
  }

  private async takeUnsent(): Promise<void> {
    const unsent = await this.storage.get('unsent_chat_message');
    if (unsent?.chat_id === this.thread.chat_id) {
      this.storage.save('unsent_chat_message', null);
      if (this.composer.isEmpty) {
        this.composer.put(unsent);
      }
    }
  }
}
