import { LiveAnnouncer } from '@angular/cdk/a11y';
import { Component, computed, ElementRef, inject, input, NgZone, signal, ViewEncapsulation } from '@angular/core';
import type { AfterViewChecked, DoCheck, OnDestroy, OnInit } from '@angular/core';
import { HistorySkeleton } from '../../core/log-history/history-skeleton';
import { LoadFailed } from '../../core/page/load-failed';
import { plainText } from '../../core/text/rich-text';
import { parts } from '../../core/ui/parts';
import { PersonFace } from '../../core/ui/person-face';
import { ChatEntryRow } from './chat-entry';
import type { ChatEntry } from './entry';
import { isSaid } from './entry-rules';
import { keyOf } from './merging';
import type { OpenThread } from './open-thread';
import type { ThreadDesk } from './thread-desk';

/** Pixels of an entry that has not been drawn yet. */
const usualHeight = 92;
/** Who is so near the end is there. */
const slack = 40;

interface Drawn {
  entries: ChatEntry[];
  above: number;
  below: number;
}

/**
 * The history of a thread, in an `ion-content` of its own. It begins at the latest entry and stays there, and what is
 * being read stays where it is whatever comes above or below. Only entries near the screen are drawn, so that
 * thousands scroll like ten.
 */
@Component({
  selector: 'message-list',
  imports: [parts, ChatEntryRow, HistorySkeleton, LoadFailed, PersonFace],
  encapsulation: ViewEncapsulation.None,
  styleUrl: './message-list.scss',
  template: `
    @let history = thread().history;
    @if (history.loading() || history.failed()) {
      @if (history.loading()) {
        <history-skeleton class="talk" customerFirst />
      } @else {
        <load-failed (again)="thread().refresh({ covered: true })" />
      }
      <div class="talk">
        @for (entry of thread().latest(); track keyOf(entry)) {
          <chat-entry [entry]="entry" [desk]="desk()" />
        }
      </div>
    } @else {
      @if (history.stuck()) {
        <load-failed (again)="seek(true)" />
      } @else if (history.more()) {
        <p class="older" role="status"><ion-spinner aria-hidden="true" />Updating {{ thread().kind.word }}...</p>
      }
      @let drawn = near();
      <div class="talk" role="list" [style.padding-top.px]="drawn.above" [style.padding-bottom.px]="drawn.below">
        @for (entry of drawn.entries; track keyOf(entry)) {
          <chat-entry [entry]="entry" [desk]="desk()" />
        }
      </div>
    }
    <div class="talk typing" role="status">
      @if (thread().line.isLate) {
        <p><i class="fas fa-plug" aria-hidden="true"></i>The chat can't be reached. New messages come with a delay.</p>
      }
      @for (member of thread().typingMembers(); track member.identity) {
        <p>
          <person-face [picture]="member.typing_user_photo" />
          {{ member.typing_user_name }} is typing
        </p>
      }
    </div>
    @if (history.stale() && !history.loading()) {
      <ion-button class="news" color="light" fill="solid" [disabled]="isRetrying()" (click)="retry()">
        <i slot="start" class="fas fa-plug" aria-hidden="true"></i>Messages may be missing. Retry
      </ion-button>
    } @else if (news()) {
      <ion-button class="news" color="light" fill="solid" (click)="toBottom()">
        New message<i slot="end" class="fas fa-chevron-down" aria-hidden="true"></i>
      </ion-button>
    }
  `,
})
export class MessageList implements OnInit, DoCheck, AfterViewChecked, OnDestroy {
  readonly desk = input.required<ThreadDesk>();
  protected readonly thread = computed(() => this.desk().thread);

  protected readonly keyOf = keyOf;
  /** Something was said below what is being read. */
  protected readonly news = signal(false);
  protected readonly isRetrying = signal(false);

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly announcer = inject(LiveAnnouncer);
  private readonly zone = inject(NgZone);
  private readonly sizes = new ResizeObserver(() => this.measure());
  private readonly heights = new Map<unknown, number>();
  private scroller?: HTMLElement;
  /** How far the screen is from the end, and its height: as exact as it takes to choose what to draw. */
  private readonly place = signal({ offset: 0, screen: 900 });
  private shown?: OpenThread;
  private entries: ChatEntry[] = [];
  private drawn: Drawn = { entries: [], above: 0, below: 0 };
  /** Puts the screen where it belongs, once other entries are drawn. */
  private settle?: () => void;
  private isSeeking = false;

  /** What is near the screen, and the room that the others take. */
  protected readonly near = computed((): Drawn => {
    const entries = this.thread().entries();
    const { offset, screen } = this.place();
    let [above, below, passed, start, end] = [0, 0, 0, entries.length, entries.length];
    for (let index = entries.length - 1; index >= 0; index--) {
      const height = this.heightOf(entries[index]);
      if (passed + height < offset - 1.5 * screen) {
        below += height;
        start = end = index;
      } else if (passed < offset + 2.5 * screen) {
        start = index;
      } else {
        above += height;
      }
      passed += height;
    }
    return { entries: entries.slice(start, end), above, below };
  });

  async ngOnInit(): Promise<void> {
    const scroller = await this.host.closest('ion-content')!.getScrollElement();
    if (this.host.isConnected) {
      this.scroller = scroller;
      this.zone.runOutsideAngular(() => scroller.addEventListener('scroll', this.scrolled, { passive: true }));
      this.scrolled();
    }
  }

  ngDoCheck(): void {
    const entries = this.thread().entries();
    if (this.shown !== this.thread()) {
      this.shown = this.thread();
      this.heights.clear();
      this.isSeeking = false;
      this.settle = () => this.toBottom();
    } else if (entries !== this.entries) {
      this.settle = this.placeAfter(entries);
    }
    this.entries = entries;
  }

  ngAfterViewChecked(): void {
    const drawn = this.near();
    if (drawn === this.drawn) {
      return;
    }
    this.drawn = drawn;
    if (this.settle) {
      this.learn();
      this.settle();
      this.settle = undefined;
    } else {
      this.measure();
    }
    this.sizes.disconnect();
    this.rows.forEach((row) => this.sizes.observe(row));
  }

  ngOnDestroy(): void {
    this.scroller?.removeEventListener('scroll', this.scrolled);
    this.sizes.disconnect();
  }

  /** Shows the latest entry. */
  toBottom(): void {
    this.news.set(false);
    this.scroller?.scrollTo({ top: 0 });
  }

  /** Looks again for what may be missing at the end. */
  protected async retry(): Promise<void> {
    this.isRetrying.set(true);
    await this.thread().refresh();
    this.isRetrying.set(false);
  }

  /** Loads older entries when they will soon be wanted. */
  protected async seek(again = false): Promise<void> {
    const { history } = this.thread();
    const { scrollTop = 0, scrollHeight = 0, clientHeight = 0 } = this.scroller ?? {};
    const isWanted = again || (!history.stuck() && scrollHeight + scrollTop < 3 * clientHeight);
    if (!isWanted || !clientHeight || this.isSeeking || !history.more() || history.loading()) {
      return;
    }
    this.isSeeking = true;
    await this.zone.run(() => history.loadOlder());
    this.isSeeking = false;
    // A page may hold less than the screen does.
    requestAnimationFrame(() => void this.seek());
  }

  private get rows(): HTMLElement[] {
    return Array.from(this.host.querySelectorAll<HTMLElement>(':scope > [role=list] > *'));
  }

  private heightOf(entry: ChatEntry): number {
    return this.heights.get(keyOf(entry)) ?? usualHeight;
  }

  private readonly scrolled = () => {
    const { scrollTop, clientHeight: screen } = this.scroller!;
    const { offset, screen: before } = this.place();
    // A page that is hidden has lost its place.
    if (!screen) {
      return;
    }
    if (Math.abs(offset + scrollTop) > screen / 2 || screen !== before) {
      this.place.set({ offset: -scrollTop, screen });
    }
    if (this.news() && -scrollTop < slack) {
      this.news.set(false);
    }
    void this.seek();
  };

  /** What is read stays in its place. Who is at the end, or has just said something himself, sees what comes there. */
  private placeAfter(entries: ChatEntry[]): (() => void) | undefined {
    const { scroller } = this;
    const known = new Set(this.entries.map(keyOf));
    const added = entries.filter((entry) => !known.has(keyOf(entry)));
    const latest = added.at(-1);
    const isLater = !!latest && entries.indexOf(latest) > entries.findIndex((entry) => known.has(keyOf(entry)));
    if (known.size && isLater && latest.is_customer_reply) {
      void this.announcer.announce(`New message: ${plainText(latest.note ?? '')}`);
    }
    if (!scroller || !known.size || (isLater && latest.is_sending)) {
      return () => this.toBottom();
    }
    const offset = -scroller.scrollTop;
    const stays = isLater && latest.need_to_scroll_bottom === false;
    if (!stays && offset < (isLater ? scroller.clientHeight / 2 : slack)) {
      return isLater ? () => this.toBottom() : undefined;
    }
    this.news.update((news) => news || (isLater && added.some(isSaid)));
    return this.hold(scroller, entries);
  }

  /** Keeps the first entry on screen where it is. */
  private hold(scroller: HTMLElement, entries: ChatEntry[]): (() => void) | undefined {
    const edge = scroller.getBoundingClientRect().top;
    const index = this.rows.findIndex((row) => row.getBoundingClientRect().top >= edge);
    const [row, entry] = [this.rows[index], this.drawn.entries[index]];
    if (!row || !entry) {
      return undefined;
    }
    const { top } = row.getBoundingClientRect();
    const below = (all: ChatEntry[]) => {
      const place = all.findIndex((one) => keyOf(one) === keyOf(entry));
      return place < 0 ? 0 : all.slice(place + 1).reduce((sum, one) => sum + this.heightOf(one), 0);
    };
    this.place.update(({ screen }) => ({ screen, offset: below(entries) - below(this.entries) - scroller.scrollTop }));
    return () => {
      if (row.isConnected) {
        scroller.scrollTop += row.getBoundingClientRect().top - top;
      }
    };
  }

  /** Learns the true heights. Answers how much the entries below the screen have grown by them. */
  private learn(): number {
    const end = this.scroller?.getBoundingClientRect().bottom ?? 0;
    let grown = 0;
    this.rows.forEach((row, index) => {
      const { top, height } = row.getBoundingClientRect();
      const entry = this.drawn.entries[index];
      const more = height - this.heightOf(entry);
      if (height && Math.abs(more) > 0.5) {
        this.heights.set(keyOf(entry), height);
        grown += top >= end ? more : 0;
      }
    });
    return grown;
  }

  private measure(): void {
    const grown = this.learn();
    if (grown && this.scroller) {
      this.scroller.scrollTop -= grown;
    }
    void this.seek();
  }
}
