import { computed, inject, signal } from '@angular/core';
import { Api, reasonOf } from '../../core/api/api';
import { isOn, listOf, type Flag, type Listed, type Reply } from '../../core/api/records';
import { Common } from '../../core/common/common';
import { Events } from '../../core/common/events';
import { sameUser } from '../../core/common/same-user';
import { ChatClients } from '../../core/live/chat-clients';
import type { ChatMessage } from '../../core/live/chat-service';
import type { NoteItem } from '../../core/modals/notes/note-subject';
import { Overlays } from '../../core/overlays/overlays';
import { askAgain } from '../../core/page/once';
import { changeRows } from '../../core/page/paged-list';
import type { ThreadKind } from '../threads/thread-kinds';
import type { ChatEntry, MessageAttributes } from './entry';
import { KeptThread } from './kept-thread';
import { LiveLine } from './live-line';
import { readMessage } from './live-message';
import { confirmed } from './merging';
import type { Message } from './outbox';
import { ThreadHistory } from './thread-history';

/** Milliseconds to wait for the conversation to bring back what was sent, and between two looks at the history without one. */
const patience = { sent: 10_000, look: 20_000 };

/** What a live message says that changes the record. */
const changes = [
  'is_chat_closed',
  'is_chat_reopen',
  'is_customer_connected_case',
  'is_customer_disconnected_case',
  'is_guest_removed_case',
  'is_guest_removed_by_staff',
] as const;

const nameOf = ({ unique_id, date_time }: ChatEntry): string => `${unique_id} ${date_time}`;

/** What every conversation's record says. */
export interface ThreadRecord extends NoteItem {
  chat_id: string;
  /** Its conversation on the chat service; empty when it has none. */
  channel_id?: string;
  /** "1" is open. */
  status?: string;
  connected_customer_id?: string;
  connected_subscriber_id?: string;
  connected_customer_name?: string;
  connected_cust_subs_avtar?: string;
  /** The number to look for the customer by, or else `phone`. */
  chat_phone?: string;
  /** "stop": the customer wants no texts on this number. */
  cell_phone_status?: string;
}

export interface DetailsReply extends Reply {
  staff_list_data?: Listed<{ staff_identity: string; staff_name: string; photo?: string }>;
}

interface SendReply extends Reply {
  /** The sending has connected the thread to a customer. */
  is_chat_auto_connect?: Flag;
}

interface TypingMember {
  identity: string;
  typing_user_name: string;
  typing_user_photo: string;
}

/** What a frame does when something comes of its thread. */
export interface ThreadFrame {
  /** The server refused the thread, and has said why. */
  refused?: () => void;
  /** A reply about the thread came, or the last one of an earlier visit shows until then. */
  replied?: (reply: Reply, isKept?: boolean) => void;
  /** A live message came; also one that isn't shown. */
  heard?: (attributes: MessageAttributes) => void;
  /** Whom the thread is with, for a message of it that is read elsewhere. */
  whose?: () => string | undefined;
  /** A message that the user was given back had got through after all. */
  arrived?: (message: Message) => void;
  /** Another thread or page has taken its place. */
  left?: () => void;
}

/**
 * A conversation on screen: its record, its history and what is said live, and the messages sent from here. Each
 * thread has its own, so that a late answer reaches nobody else's. Make it in an injection context, `enter` it, and
 * `leave` it when another takes its place.
 */
export class OpenThread<Thread extends ThreadRecord = ThreadRecord> {
  private readonly api = inject(Api);
  private readonly common = inject(Common);
  private readonly events = inject(Events);
  private readonly overlays = inject(Overlays);

  readonly record = signal<Thread | null>(null);
  readonly history: ThreadHistory;
  readonly line: LiveLine;
  readonly kept: KeptThread;
  readonly typingMembers = signal<TypingMember[]>([]);
  isLeft = false;

  /** What was said, and below it what is still on its way. */
  readonly entries = computed(() => [...this.history.entries(), ...this.outbox.entries]);
  /** What is there to see while the history has not come. */
  readonly latest = computed(() => (this.history.failed() ? this.entries() : [...(this.history.meanwhile() ?? []), ...this.outbox.entries]));

  /** The latest change of the record that was known when that was asked for; nothing before there is a history. */
  private knownChange?: string;
  /** The look at the record that was begun last. */
  private look: Promise<boolean> = Promise.resolve(false);
  private looks = 0;
  /** The last message did not get through, and a toast may still say so. */
  private hasFailed = false;

  constructor(
    readonly kind: ThreadKind,
    readonly chat_id: string,
    private readonly frame: ThreadFrame = {},
  ) {
    const kept = (this.kept = kind.kept.of(this.common)[chat_id] ??= new KeptThread());
    this.common.half_written.add(kept);
    this.history = new ThreadHistory(this.api, {
      kind,
      chat_id,
      kept,
      took: (reply, asked) => {
        if (asked) {
          this.outbox.settle(asked, this.history.entries()).forEach((message) => this.frame.arrived?.(message));
        }
        this.frame.replied?.(reply);
        if (asked && this.isOutdated) {
          void this.loadRecord();
        }
      },
    });
    this.line = new LiveLine(kind.chat(inject(ChatClients)), {
      messageAdded: (message) => this.processChatmessage(message),
      typingStarted: ({ identity }) => this.addTypingMember(identity ?? ''),
      typingEnded: ({ identity }) => this.removeTypingMember(identity ?? ''),
      attached: () => this.catchUp(),
      waiting: () => {
        const { asked, loading, meanwhile } = this.history;
        const isDue = !this.entries().length || Date.now() - asked > patience.look;
        if (this.record() && isDue && !loading() && !meanwhile()) {
          void this.history.update();
        }
      },
    });
  }

  /** Shows what is kept of the thread, and loads it anew. */
  async enter(): Promise<void> {
    const { details } = this.kept;
    if (details) {
      this.take(details, true);
    }
    await this.refresh();
  }

  leave(): void {
    this.isLeft = true;
    this.history.leave();
    this.line.leave();
    this.frame.left?.();
  }

  /** Loads the record anew, and follows its conversation. Answers whether it came. */
  loadRecord(): Promise<boolean> {
    return (this.look = this.lookAtRecord(++this.looks));
  }

  private async lookAtRecord(look: number): Promise<boolean> {
    this.knownChange = this.history.known && this.latestChange;
    const wanted = () => !this.isLeft && look === this.looks;
    const answer = await this.api.request<DetailsReply>(this.kind.endpoints.details, { chat_id: this.chat_id }, {
      overlay: false,
      lasting: true,
      wanted,
      refused: this.frame.refused,
    });
    if (look !== this.looks) {
      // What is known by now may be newer than this answer.
      return this.look;
    }
    // A success may come without its record.
    const reply = answer && this.recordOf(answer) ? answer : null;
    if (reply) {
      this.kept.details = reply;
    }
    if (this.isLeft) {
      return false;
    }
    if (reply) {
      this.take(reply);
    } else {
      this.history.giveUp();
    }
    return !!reply;
  }

  /** Loads everything anew. What is shown stays, or waits behind placeholders if it is `covered`. */
  async refresh({ covered = false } = {}): Promise<void> {
    if (covered) {
      this.history.loading.set(true);
    }
    if (await this.loadRecord()) {
      await (covered ? this.history.reload() : this.history.update());
    }
  }

  /** After something was done to the thread: what came of it is told live, or else asked for. */
  followUp(reply?: Reply): void {
    if (reply) {
      this.frame.replied?.(reply);
    }
    if (!this.isTold && !this.isLeft) {
      void this.refresh();
    }
  }

  /** Sends a message, which shows at once. Answers what was refused, and waits in its place. */
  async send(message: Message, filed: object = {}): Promise<ChatEntry | undefined> {
    const random_id_for_msg = this.outbox.add(message, this.avatar, this.history.known);
    const { session } = this.api;
    const isHis = sameUser(this.common);
    const { location_id } = this.common.user_data ?? {};
    const { chat_message, media_files } = message;
    const files = media_files.length ? { media_files } : {};
    const post_data = { location_id, chat_message, chat_id: this.chat_id, ...files, ...filed, random_id_for_msg };
    // What never leaves the device can't get through.
    const isGone = navigator.onLine;
    const reply = await this.api.post<SendReply>(this.kind.endpoints.send, { post_data }, { changes: true }).catch(() => null);
    if (session !== this.api.session) {
      if (reply?.status !== 'success' && isHis()) {
        this.tellWhy(reply);
      }
      return undefined;
    }
    if (reply?.status !== 'success') {
      const isUnsure = !reply && isGone;
      if (isUnsure) {
        await this.lookFor(random_id_for_msg);
      }
      // Without it only the answer was lost: the message is there.
      const unsent = this.outbox.refused(random_id_for_msg);
      if (unsent) {
        this.tellWhy(reply);
        this.hasFailed = true;
      }
      return isUnsure ? undefined : unsent;
    }
    this.outbox.taken(random_id_for_msg);
    if (this.hasFailed) {
      // What was said of the last one no longer holds.
      this.overlays.unsay();
      this.hasFailed = false;
    }
    if (!this.isLeft) {
      this.frame.replied?.(reply);
      if (!this.isTold || isOn(reply.is_chat_auto_connect)) {
        void this.refresh();
      } else {
        setTimeout(() => this.outbox.has(random_id_for_msg) && this.catchUp(), patience.sent);
      }
    }
    return undefined;
  }

  /** Keeps a message that isn't to go yet, where the user finds it again. */
  keep(message: Message): void {
    this.outbox.refused(this.outbox.repeat(message) ?? this.outbox.add(message, this.avatar));
  }

  /** Something was sent before there was this thread, and may have got through. */
  async expect(message: Message): Promise<void> {
    const id = this.outbox.add(message, this.avatar, new Set());
    await this.lookFor(id);
    this.outbox.refused(id);
  }

  /** Whether a message may go out. One that may have got through is looked for first, and sent again only if the user wants that. */
  async maySend(message: Message): Promise<boolean> {
    const id = this.outbox.repeat(message);
    const isOpen = () => !!id && this.outbox.has(id) && !this.isLeft;
    const question = async () => {
      await this.api.waitFor(() => this.history.update(), { wanted: () => false });
      return isOpen() ? askAgain('Your message') : null;
    };
    return !id || ((await this.overlays.ask(question())) && isOpen() && !!this.outbox.confirm(id));
  }

  /** Gives back what did not get through. */
  takeBack({ random_id_for_msg }: ChatEntry): Message | undefined {
    return random_id_for_msg ? this.outbox.takeBack(random_id_for_msg) : undefined;
  }

  private tellWhy(reply: SendReply | null): void {
    const why = reasonOf(reply ?? { status: '' }, true);
    const whose = this.isLeft && this.frame.whose?.();
    this.overlays.show_toast_success_error_msg({ message: whose ? `Your message to ${whose}: ${why}` : why, status: 'error' });
  }

  private get avatar(): string {
    return this.common.main_scope_data.profile_img;
  }

  /** What is on its way from here, or did not get through. */
  private get outbox() {
    return this.kept.outbox;
  }

  /** The latest entry that tells of a change of the record. */
  private get latestChange(): string {
    const entry = this.history
      .entries()
      .filter((one) => changes.some((change) => one[change]))
      .at(-1);
    return entry ? nameOf(entry) : '';
  }

  /** The history knows of a change that the record, which was asked for before, may not have. */
  private get isOutdated(): boolean {
    const { knownChange, latestChange } = this;
    const last = this.history.entries().at(-1);
    return knownChange === undefined ? !!last && latestChange === nameOf(last) : latestChange !== knownChange;
  }

  /** There was no answer to a message: the history may say what became of it. */
  private lookFor(id: string): Promise<unknown> {
    this.outbox.doubt(id);
    return this.history.update();
  }

  /** Whether all that happens to the thread comes over its line. */
  private get isTold(): boolean {
    const { channel, failed, isLive } = this.line;
    return isLive && !failed && (this.kind.hearsGuests || channel?.status === 'joined');
  }

  private recordOf(reply: DetailsReply): Thread | undefined {
    return (reply as DetailsReply & Record<string, unknown>)[this.kind.record] as Thread | undefined;
  }

  private take(reply: DetailsReply, isKept = false): void {
    const record = this.recordOf(reply)!;
    this.record.set(record);
    this.markRead();
    this.frame.replied?.(reply, isKept);
    void this.line.get_channel_data(record.channel_id ?? '');
  }

  private markRead(): void {
    const { kind, common, chat_id } = this;
    changeRows<{ chat_id: string }>(
      common.chat_folder_main_list,
      (row) => (row.chat_id === chat_id ? { ...row, chat_unread_msg_count: '0', is_selected: false } : row),
      kind.listKey(common),
    );
  }

  /** What was said while nobody listened is in the history only. */
  private catchUp(): void {
    if (this.isLeft) {
      return;
    }
    if (this.history.stale() || this.history.failed()) {
      void this.refresh();
    } else if (this.history.asked && Date.now() - this.history.asked > 50) {
      void this.history.update();
    }
  }

  private processChatmessage({ attributes }: ChatMessage): void {
    const said = attributes as MessageAttributes | null | undefined;
    const entry = said && readMessage(said, this.common.user_data?.uid ?? '');
    if (said) {
      this.frame.heard?.(said);
    }
    if (!entry) {
      return;
    }
    if (entry.sms_record_id || entry.log_id) {
      this.hear(entry, said);
    }
    if (changes.some((change) => said[change])) {
      void this.loadRecord();
    }
  }

  private hear(entry: ChatEntry, said: MessageAttributes): void {
    this.removeTypingMember(said.sender_identity ?? '');
    const sent = this.outbox.confirm(said.random_id_for_msg);
    if (sent?.isBack) {
      this.frame.arrived?.(sent.message);
    }
    this.history.hear(sent ? confirmed(sent.entry, entry) : entry);
    if (this.history.stale()) {
      this.catchUp();
    }
    this.events.publish('get_staff_all_unread_count_and_read_latest_msg', this.kind.read(entry));
  }

  private addTypingMember(identity: string): void {
    const member = listOf(this.kept.details?.staff_list_data).find(({ staff_identity }) => staff_identity === identity);
    const { connected_customer_name, connected_cust_subs_avtar = '' } = this.record() ?? {};
    const typing_user_name = member?.staff_name ?? (connected_customer_name || this.kind.stranger);
    const typing_user_photo = member ? (member.photo ?? '') : connected_cust_subs_avtar;
    this.removeTypingMember(identity);
    this.typingMembers.update((all) => [...all, { identity, typing_user_name, typing_user_photo }]);
  }

  private removeTypingMember(identity: string): void {
    this.typingMembers.update((all) => all.filter((member) => member.identity !== identity));
  }
}
