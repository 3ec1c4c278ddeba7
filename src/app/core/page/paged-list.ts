import type { Api } from '../api/api';
import { isOn, listOf, type Flag, type Listed, type Reply } from '../api/records';
import { equals } from '../common/equals';
import type { Cache } from '../common/state/lists.state';

type ListReply = Reply & Record<string, unknown>;
type Page = string | number;
/** A pull or scroll whose indicator turns until it is completed. */
type Wait = { target: { complete(): Promise<void> } };

export interface ListSource<Row> {
  endpoint: string;
  /** What to ask for; the page is added. */
  body: () => Record<string, unknown>;
  /** The reply's fields: the rows, or how to put them together, and whether there are more. A list without the latter comes whole. */
  rows: string | ((reply: ListReply) => Row[]);
  more?: string;
  /** The field that names the next page, if it isn't `next_page`. */
  next?: string;
  /** Tells rows apart, if it isn't by `id`. */
  id?: (row: Row) => unknown;
  /** The endpoint's flag for all rows up to a page, if it isn't `is_background_load`. */
  allRows?: 'is_back_from_detail_page';
  /** Where the list outlives its page, and under which key. */
  cache?: () => [Cache<unknown>, string];
  took?: (reply: ListReply) => void;
  /** Comes after the message that the list was refused with. */
  refused?: () => void;
}

/** What a row becomes; null takes it out of the list. */
type Change<Row> = (row: Row) => Row | null;

/** A list as its last visit left it. */
interface KeptList<Row> {
  /** What the rows answer. */
  asked: object;
  rows: Row[];
  page: Page;
  next: Page;
  more: boolean;
  top: number;
  heights: Map<unknown, number>;
}

/**
 * A list that comes page by page. On return it shows what it held at once, at the same place, and replaces
 * it with the server's fresh rows. A reply counts only until the next search, pull or leave.
 *
 * Its page calls `enter` and `leave`, with `keepPlace` before if the user is to find the place again, and
 * draws the `near` rows:
 *
 *     <ion-list [longList]="list">@for (row of list.near; track row.id) { ... }</ion-list>
 *     <ion-infinite-scroll [disabled]="!list.more || list.stuck" (ionInfinite)="list.loadMore($event)"> ...
 */
export class PagedList<Row extends object> {
  /** null until there is something to show: not the same as an empty list. */
  rows: Row[] | null = null;
  more = false;
  loading = false;
  /** The next page was asked for and did not come. */
  stuck = false;
  /** What the rows answer, or will. */
  asked: Record<string, unknown> | null = null;

  /** What `longList` keeps here: the rows it draws, how far they are scrolled, and the heights it goes by. */
  near: Row[] = [];
  top = 0;
  heights = new Map<unknown, number>();
  /** Where to scroll to as soon as there are rows. */
  returnTo = 0;

  private cache: [Cache<unknown>, string] = [{}, ''];
  private kept?: KeptList<Row>;
  /** The last page that came, and the one to ask for next. */
  private page: Page = '';
  private nextPage: Page = '';
  /** Raised when all that is under way has become pointless. */
  private round = 0;
  private underWay = Promise.resolve();

  /** The rows as the server has them, and what the user has changed without its word yet. */
  private sent: Row[] | null = null;
  /** Nobody sees it any more. */
  private isLeft = true;
  private readonly changes = new Set<Change<Row>>();
  /** Rows may have gone, so that some before the next page are missing: it comes with all before it. */
  private hasGap = false;

  constructor(
    private readonly api: Api,
    private readonly source: ListSource<Row>,
  ) {}

  /** Nothing came and nothing will: the user may ask again. */
  get failed(): boolean {
    return !this.rows && !this.loading && !!this.asked;
  }

  /** Shows the rows of the last visit and loads as many anew. */
  enter(): Promise<void> {
    this.begin();
    const [lists, key] = this.cache;
    const kept = lists[key] as KeptList<Row> | undefined;
    if (!kept || !equals(kept.asked, this.asked)) {
      return this.start('1');
    }
    const { rows: sent, page, next: nextPage, more, heights, top: returnTo } = kept;
    Object.assign(this, { kept, sent, page, nextPage, more, heights, returnTo, hasGap: true });
    kept.top = 0;
    this.show();
    return sent.length ? this.start(page, { background: true }) : this.start('1');
  }

  /** Starts over, for another search. */
  search(): Promise<void> {
    this.begin();
    return this.start(1);
  }

  /** Starts over for the same search; the rows stay until the fresh ones are there. */
  async reload(pull?: Wait): Promise<void> {
    this.leave();
    await this.start(1);
    await pull?.target.complete();
  }

  /** Brings what is shown up to date, as deep as it is, when the server has news. */
  update(): Promise<void> {
    return this.follow(async () => this.rows && this.load(this.page, { background: true }));
  }

  async loadMore(scroll?: Wait): Promise<void> {
    // A scroll that began before the last page failed to come is no wish to try again.
    const wish = () => this.more && !(scroll && this.stuck);
    await this.follow(async () => wish() && this.load(this.nextPage, { append: true, background: this.hasGap }));
    await scroll?.target.complete();
  }

  /** Shows changed rows at once, and as they were when the deed is not done after all. When the last one has gone, those behind it come. */
  async change(change: Change<Row>, deed: Promise<boolean>): Promise<void> {
    this.changes.add(change);
    this.show();
    const isDone = await deed;
    // Rows that are just coming may have been read before.
    await (isDone && this.underWay);
    if (this.changes.delete(change)) {
      this.sent = isDone ? changed(this.sent!, change) : this.sent;
      this.show();
      if (isDone && !this.rows!.length && !this.isLeft) {
        await this.reload();
      }
    }
  }

  /** A row without an id is known by itself. */
  idOf(row: Row): unknown {
    return this.source.id?.(row) ?? (row as { id?: unknown }).id ?? row;
  }

  /** Empties the list without asking for another. */
  clear(): void {
    this.begin();
    this.asked = null;
  }

  /** Waits for no reply any more. */
  leave(): void {
    this.round++;
    this.isLeft = true;
    this.stuck = false;
    this.loading = false;
  }

  /** Comes back to this place next time. */
  keepPlace(): void {
    if (this.kept) {
      this.kept.top = this.top;
    }
  }

  private begin(): void {
    this.leave();
    this.asked = this.source.body();
    this.cache = this.source.cache?.() ?? [{}, ''];
    this.rows = null;
    this.sent = null;
    this.kept = undefined;
    this.changes.clear();
    this.near = [];
    this.more = false;
    this.returnTo = 0;
    this.heights = new Map();
  }

  private start(page: Page, how?: { background: boolean }): Promise<void> {
    this.isLeft = false;
    return (this.underWay = this.load(page, how));
  }

  /** Waits for the rows that are just coming, as others go behind them or replace them. */
  private follow(load: () => Promise<unknown>): Promise<void> {
    const { round } = this;
    return (this.underWay = this.underWay.then(async () => {
      if (round === this.round) {
        await load();
      }
    }));
  }

  private async load(page: Page, { append = false, background = false } = {}): Promise<void> {
    const { round } = this;
    const wanted = () => round === this.round;
    this.loading = true;
    this.stuck = false;
    const paging = {
      page,
      is_back_from_detail_page: !!this.returnTo && !this.rows?.length,
      [this.source.allRows ?? 'is_background_load']: background,
    };
    const reply = await this.api.request<ListReply>(
      this.source.endpoint,
      { ...this.asked, ...(this.source.more && paging) },
      { overlay: false, wanted, refused: this.source.refused },
    );
    if (!wanted()) {
      return;
    }
    this.loading = false;
    this.stuck = append && !reply;
    if (reply) {
      this.take(reply, page, append && !background);
    }
  }

  private take(reply: ListReply, page: Page, append: boolean): void {
    const { source, asked, heights } = this;
    const there = (append && this.sent) || [];
    const known = new Set(there.map((row) => this.idOf(row)));
    const fresh = typeof source.rows === 'string' ? listOf(reply[source.rows] as Listed<Row>) : source.rows(reply);
    const rows = [...there, ...fresh.filter((row) => !known.has(this.idOf(row)))];
    const more = !!source.more && isOn(reply[source.more] as Flag);
    const next = reply[source.next ?? 'next_page'] as Page;
    const [lists, key] = this.cache;
    lists[key] = this.kept = { asked: asked!, rows, page, next, more, heights, top: this.kept?.top ?? 0 };
    Object.assign(this, { sent: rows, page, more, nextPage: next, hasGap: append && this.hasGap });
    this.show();
    source.took?.(reply);
  }

  /** A list of its own each time, so that the rows are drawn anew. */
  private show(): void {
    const { sent } = this;
    if (sent) {
      this.rows = [...this.changes].reduce(changed, [...sent]);
      this.hasGap ||= this.rows.length < sent.length;
      this.kept!.rows = this.rows;
    }
  }
}

function changed<Row>(rows: Row[], change: Change<Row>): Row[] {
  return rows.map(change).filter((row) => row !== null);
}

/** Changes the rows that a list left behind, for the page of one of them. */
export function changeKept<Row>(lists: Cache<unknown>, key: string, change: Change<Row>): void {
  const kept = lists[key] as KeptList<Row> | undefined;
  if (kept) {
    kept.rows = changed(kept.rows, change);
  }
}
