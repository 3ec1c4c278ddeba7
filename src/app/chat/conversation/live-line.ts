import type { Subscription } from 'rxjs';
import type { ChatConnection } from '../../core/live/chat-connection';
import type { ChatMessage, Conversation } from '../../core/live/chat-service';

interface Participant {
  identity: string | null;
}

interface Handlers {
  messageAdded: (message: ChatMessage) => void;
  typingStarted: (participant: Participant) => void;
  typingEnded: (participant: Participant) => void;
  /** The line is there after a time without: what was said meanwhile did not come over it. */
  attached: () => void;
  /** Runs now and then while the conversation can't be had. */
  waiting: () => void;
}

/** Milliseconds until the conversation is asked for again, and until the user hears that it can't be had. */
const patience = { again: 3500, told: 10_000 };

/** Follows one conversation of the chat service, and keeps trying while that can't be had. */
export class LiveLine {
  channel: Conversation | null = null;
  /** The last time, the conversation could not be had. */
  failed = false;
  /** The user may not open it: it isn't asked for again by itself. */
  is_chat_forbidden_case = false;

  /** What is said comes over the line. */
  isLive = false;
  /** For some time now it doesn't. */
  isLate = false;

  private channel_id = '';
  private waitsSince = 0;
  private timer: ReturnType<typeof setInterval> | undefined;
  private latest = 0;
  private readonly changes: Subscription;

  constructor(
    private readonly chat: ChatConnection,
    private readonly handlers: Handlers,
  ) {
    this.changes = chat.changes.subscribe(() => this.follow());
  }

  /** Attaches to the conversation, anew if that is so already. A thread without one has an empty id. */
  async get_channel_data(channel_id: string): Promise<void> {
    this.channel_id = channel_id;
    if (!channel_id) {
      return;
    }
    this.set_chat_timer();
    if (this.chat.isUp) {
      await this.fetch(channel_id);
    }
  }

  /** Shows the others that the user is typing. */
  type(): void {
    this.channel?.typing().catch(() => undefined);
  }

  leave(): void {
    this.latest++;
    this.changes.unsubscribe();
    this.clear_chat_timer();
    this.detach();
  }

  private follow(): void {
    if (this.chat.isUp && !this.channel_id) {
      // There is no conversation to attach to, or none is known.
      this.handlers.attached();
    } else if (this.chat.isUp) {
      if (!this.is_chat_forbidden_case) {
        void this.get_channel_data(this.channel_id);
      }
    } else if (this.isLive) {
      this.isLive = false;
      this.set_chat_timer();
    }
  }

  private async fetch(channel_id: string): Promise<void> {
    const asked = ++this.latest;
    let refusal = '';
    const channel = await this.chat.conversation(channel_id).catch((error: unknown) => {
      refusal = error instanceof Error ? error.message : String(error);
      return null;
    });
    if (asked !== this.latest) {
      return;
    }
    this.failed = !channel;
    this.is_chat_forbidden_case = refusal === 'Forbidden';
    if (channel || this.is_chat_forbidden_case) {
      this.clear_chat_timer();
      this.waitsSince = 0;
      this.isLate = false;
    }
    if (channel) {
      this.attach(channel);
    }
  }

  private attach(channel: Conversation): void {
    this.detach();
    const { messageAdded, typingStarted, typingEnded } = this.handlers;
    channel.on('messageAdded', messageAdded);
    channel.on('typingStarted', typingStarted);
    channel.on('typingEnded', typingEnded);
    this.channel = channel;
    if (!this.isLive) {
      this.isLive = true;
      this.handlers.attached();
    }
  }

  private detach(): void {
    const { messageAdded, typingStarted, typingEnded } = this.handlers;
    this.channel?.off('messageAdded', messageAdded);
    this.channel?.off('typingStarted', typingStarted);
    this.channel?.off('typingEnded', typingEnded);
    this.channel = null;
  }

  private set_chat_timer(): void {
    this.clear_chat_timer();
    this.waitsSince ||= Date.now();
    this.timer = setInterval(() => {
      this.isLate = Date.now() - this.waitsSince > patience.told;
      this.handlers.waiting();
      void this.get_channel_data(this.channel_id);
    }, patience.again);
  }

  private clear_chat_timer(): void {
    clearInterval(this.timer);
    this.timer = undefined;
  }
}
