import { signal } from '@angular/core';
import type { Api } from '../../core/api/api';
import { isOn, type Flag, type Reply } from '../../core/api/records';
import type { ThreadKind } from '../threads/thread-kinds';
import type { ChatEntry } from './entry';
import type { KeptThread } from './kept-thread';
import { withFresh, withLive, withOlder } from './merging';

type Page = string | number;

interface HistoryReply extends Reply {
  /** Latest first. */
  thread_log_history_list?: ChatEntry[] | null | '';
  is_more_thread_log?: Flag;
  next_page?: Page;
}

/** The history of a thread as its last visit left it. */
export interface KeptHistory {
  entries: ChatEntry[];
  page: Page;
  next: Page;
  more: boolean;
}

export interface HistorySource {
  kind: ThreadKind;
  chat_id: string;
  /** What the last visit has left, for the next one to find. */
  kept: Pick<KeptThread, 'history'>;
  /** An answer is there, and if it reaches up to the latest entry, when that was asked for. */
  took: (reply: Reply, asked?: number) => void;
}

/** What was said in a thread, latest last: page by page from the server, and live in between. */
export class ThreadHistory {
  readonly entries = signal<ChatEntry[]>([]);
  /** Nothing is known yet. */
  readonly loading = signal(true);
  /** There are older entries. */
  readonly more = signal(false);
  /** Nothing came and nothing will: the user may ask again. */
  readonly failed = signal(false);
  /** The next older page was asked for and did not come. */
  readonly stuck = signal(false);
  /** There are entries, but the latest may be missing: the last look at them failed. */
  readonly stale = signal(false);
  /** What came live while the server was putting its answer together, which may not know it. */
  readonly meanwhile = signal<ChatEntry[] | null>(null);
  /** When the server was asked last. */
  asked = 0;

  /** More is there than what came live. */
  private isKnown = false;
  private page: Page = '1';
  private next: Page = '1';
  /** Raised when what is under way has become pointless. */
  private round = 0;
  private underWay: Promise<unknown> = Promise.resolve();

  constructor(
    private readonly api: Api,
    private readonly source: HistorySource,
  ) {
    const { history } = source.kept;
    if (history?.entries.length) {
      this.show(history);
      this.loading.set(false);
    }
  }

  /** The entries that are there, once it is known which are. */
  get known(): Set<string | undefined> | undefined {
    return this.isKnown ? new Set(this.entries().map(({ unique_id }) => unique_id)) : undefined;
  }

  /** Asks for as much as is shown, which stays until the answer is there. Answers whether it came. */
  update(): Promise<boolean> {
    return this.follow(() => (this.entries().length ? this.load(this.page, 'all') : this.load('1', 'page')));
  }

  /** Starts over with the latest page. */
  reload(): Promise<boolean> {
    this.leave();
    return this.follow(() => this.load('1', 'page'));
  }

  /** Adds the next older page. */
  loadOlder(): Promise<boolean> {
    return this.follow(async () => this.more() && this.load(this.next, 'older'));
  }

  hear(entry: ChatEntry): void {
    this.meanwhile.update((entries) => entries && [...entries, entry]);
    this.entries.update((entries) => withLive(entries, entry));
    if (!this.loading()) {
      this.keep();
    }
  }

  /** Waits for no answer any more. */
  leave(): void {
    this.round++;
    this.underWay = Promise.resolve();
    this.meanwhile.set(null);
  }

  /** Without the thread's record there is no history either. */
  giveUp(): void {
    this.loading.set(false);
    const isThere = this.isKnown && this.entries().length > 0;
    this.failed.set(!isThere);
    this.stale.set(isThere);
  }

  /** One after the other: an older page belongs before what is just coming. */
  private follow(load: () => Promise<boolean>): Promise<boolean> {
    const { round } = this;
    const loaded = this.underWay.then(() => round === this.round && load());
    this.underWay = loaded;
    return loaded;
  }

  private async load(page: Page, what: 'page' | 'all' | 'older'): Promise<boolean> {
    const { round, source } = this;
    const wanted = () => round === this.round;
    this.meanwhile.set([]);
    const asked = (this.asked = Date.now());
    this.failed.set(false);
    this.stuck.set(false);
    const reply = await this.api.request<HistoryReply>(
      source.kind.endpoints.history,
      { chat_id: source.chat_id, page, is_background_load: what === 'all' },
      { overlay: false, lasting: true, wanted },
    );
    if (!wanted()) {
      return false;
    }
    const meanwhile = this.meanwhile() ?? [];
    this.meanwhile.set(null);
    this.loading.set(false);
    if (!reply) {
      if (what === 'older') {
        this.stuck.set(true);
      } else {
        this.giveUp();
      }
      return false;
    }
    const latestFirst = reply.thread_log_history_list || [];
    const shown = this.entries();
    const entries =
      what === 'older' ? withOlder(shown, latestFirst) : meanwhile.reduce(withLive, withFresh(shown, latestFirst));
    this.show({ entries, page, next: reply.next_page ?? '', more: isOn(reply.is_more_thread_log) });
    this.keep();
    if (what === 'older') {
      source.took(reply);
    } else {
      this.stale.set(false);
      source.took(reply, asked);
    }
    return true;
  }

  private show({ entries, page, next, more }: KeptHistory): void {
    Object.assign(this, { page, next, isKnown: true });
    this.more.set(more);
    this.entries.set(entries);
  }

  private keep(): void {
    const { kept, kind: { most } } = this.source;
    const { page, next } = this;
    const entries = this.entries();
    // What was cut off comes with the next look at the history: an older page would leave a hole.
    const more = this.more() && entries.length <= most;
    kept.history = { entries: entries.slice(-most), page, next, more };
  }
}
