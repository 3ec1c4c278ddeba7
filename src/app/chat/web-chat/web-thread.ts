import { inject, signal } from '@angular/core';
import { isOn, type Flag, type Reply } from '../../core/api/records';
import { ApplicationStorage } from '../../core/common/application-storage';
import type { ModalLook } from '../../core/modals/modal';
import type { ThreadRecord } from '../conversation/open-thread';
import { ThreadDesk } from '../conversation/thread-desk';
import { webThreads } from '../threads/thread-kinds';
import { GuestClock, type ChatTimes } from './guest-clock';

interface WebChatRecord extends ThreadRecord {
  chat_title?: string;
  /** Only visitors of the website are there for a time; the others read the answer whenever they like. */
  chat_type?: 'web_chat' | 'facebook_chat' | 'google_chat';
  /** "0" while the visitor is there. */
  is_guest_user_removed?: '0' | '1';
  label?: string;
}

interface WebChatReply extends Reply, ChatTimes {
  public_single_chat_details?: WebChatRecord;
  is_guest_removed_case?: Flag;
}

/** The chat with one visitor, who is answered while he waits. */
export class WebThread extends ThreadDesk<WebChatRecord> {
  private readonly storage = inject(ApplicationStorage);

  /** The visitor has left or was removed: nobody would read an answer. */
  readonly is_guest_removed_case = signal(false);
  readonly clock = new GuestClock({
    isOn: () => this.thread.record()?.chat_type === 'web_chat' && !this.is_guest_removed_case(),
    ask: () => this.thread.history.update(),
    remove: () => this.remove_guest_user_from_public_chat(),
  });

  override readonly player: ModalLook = { stops: [0.5] };
  /** What is written here will come back when the app has started anew. */
  private isStored = false;

  constructor(chat_id: string, refused: () => void) {
    super(webThreads, chat_id, {
      refused,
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

  get title(): string | undefined {
    return this.thread.record()?.chat_title;
  }

  get canWrite(): boolean {
    return !!this.thread.record() && !this.is_guest_removed_case();
  }

  get obstacle(): string {
    return this.is_guest_removed_case() ? 'Chat disabled due to Guest User removed.' : '';
  }

  override get warning(): string {
    return this.clock.chat_warning_msg();
  }

  override isPlayable(): boolean {
    return true;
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

  open_call_options_on_chat_detail_page(thread: WebChatRecord): void {
    const { view, connect, disconnect } = this.personDeeds(thread);
    const label = { text: 'Label this chat', does: () => this.open_LabelToChatPage(thread) };
    void this.overlays.choose([view, connect, label, disconnect], `Choose action for ${thread.chat_title}`);
  }

  /** That he has gone may be known here first. */
  protected override confirm_archive_chat(thread: WebChatRecord): void {
    super.confirm_archive_chat({ ...thread, ...(this.is_guest_removed_case() && { is_guest_user_removed: '1' }) });
  }

  private take(reply: WebChatReply, isKept = false): void {
    if (reply.public_single_chat_details) {
      this.is_guest_removed_case.set(isOn(reply.is_guest_removed_case));
    }
    if (!isKept) {
      this.clock.take(reply);
    }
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
    const message = this.composer.take();
    // The browser has nothing to ask about: it will come back.
    this.composer.prepare(message);
    this.storage.save('unsent_chat_message', { chat_id: this.thread.chat_id, ...message });
    this.isStored = true;
    await this.storage.written();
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
