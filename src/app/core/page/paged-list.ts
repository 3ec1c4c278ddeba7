import type { Api } from '../api/api';
import { isOn, listOf, type Flag, type Listed, type Reply } from '../api/records';
import { equals } from '../common/equals';
import type { Cache } from '../common/state/lists.state';
import { Accepted } from './accepted';
import { recordKey } from './record-loader';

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
  /** Puts the rows of all pages in order, where each page brings some of every kind. */
  order?: (rows: Row[]) => Row[];
  /** The field that names the next page, if it isn't `next_page`. */
  next?: string;
  /** Tells rows apart, if it isn't by `id`. */
  id?: (row: Row) => unknown;
  /** The endpoint's flag for all rows up to a page, where it knows but one such flag; "" where it knows none. */
  allRows?: 'is_back_from_detail_page' | 'is_background_load' | '';
  /** Where the list outlives its page. */
  cache?: () => Cache<unknown>;
  /** Under which key, if it isn't by what is asked for: of searches, of which there is no end, only the last one is kept. */
  key?: () => string;
  /**
   * Whether a row still belongs among those that were asked for, once it has changed. Lists of one cache that know it
   * share their changes: what is sorted out in one of them is gone from the others, too.
   */
  belongs?: (row: Row, asked: Record<string, unknown>) => boolean;
  took?: (reply: ListReply) => void;
  /** Comes after the message that the list was refused with. */
  refused?: () => void;
  /** A status that means that there can be no rows, and why. */
  none?: string;
}

/** What a row becomes; null takes it out of the list. */
type Change<Row> = (row: Row) => Row | null;

/** What is changed in the rows of a list, or of all that share it. */
class RowChanges<Row> {
  readonly accepted = new Accepted<Change<Row>>();
  /** Shown already, without the server's word. */
  readonly awaited = new Set<Change<Row>>();
  /** Tells the lists that there is something new. */
  version = 0;

  begin(change: Change<Row>): void {
    this.awaited.add(change);
    this.version++;
  }

  end(change: Change<Row>, isDone: boolean): void {
    this.awaited.delete(change);
    if (isDone) {
      this.accepted.add(change);
    }
    this.version++;
  }
}

const changesOf = new WeakMap<Cache<unknown>, Cache<RowChanges<never>>>();

/** The changes to one list of a cache, or, without a key, to all that share them. */
function changesIn<Row>(lists: Cache<unknown>, key = ''): RowChanges<Row> {
  const changes = changesOf.get(lists) ?? {};
  changesOf.set(lists, changes);
  return ((changes as Cache<unknown>)[key] ??= new RowChanges()) as RowChanges<Row>;
}

/** A list as its last visit left it. */
interface KeptList<Row> {
  /** What the rows answer. */
  asked: object;
  /** As the server has them, and what it has accepted since they were read. */
  rows: Row[];
  changes: () => Change<Row>[];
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
  more = false;
  loading = false;
  /** The next page was asked for and did not come. */
  stuck = false;
  /** There are rows, and the fresh ones did not come. */
  stale = false;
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

  /** The rows with all changes up to a version. */
  private shown: Row[] | null = null;
  private version = 0;
  private changes = new RowChanges<Row>();
  /** Nobody sees it any more. */
  private isLeft = true;
  /** Rows may have gone, so that some before the next page are missing: it comes with all before it. */
  private hasGap = false;

  constructor(
    private readonly api: Api,
    private readonly source: ListSource<Row>,
  ) {}

  /** null until there is something to show: not the same as an empty list. Another list each time that something changes. */
  get rows(): Row[] | null {
    if (this.kept && this.version !== this.changes.version) {
      this.show(this.kept);
    }
    return this.shown;
  }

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
    const { rows, page, next: nextPage, more, heights, top: returnTo } = kept;
    Object.assign(this, { kept, page, nextPage, more, heights, returnTo, hasGap: true });
    kept.top = 0;
    this.show(kept);
    return rows.length ? this.start(page, { background: true }) : this.start('1');
  }

  /** Starts over, for another search. */
  search(): Promise<void> {
    this.begin();
    return this.start(1);
  }

  /** Starts over for the same search; the rows stay until the fresh ones are there. Before the first search, its page may not know whose. */
  async reload(pull?: Wait): Promise<void> {
    if (this.asked) {
      this.leave();
      await this.start(1);
    }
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

  /** Asks again for what did not come. */
  retry(): Promise<void> {
    return this.stuck ? this.loadMore() : this.update();
  }

  /**
   * Shows changed rows at once. When the deed is not done after all, or nobody knows, they are what the server says. When
   * the last one has gone, those behind it come.
   */
  async change(change: Change<Row>, deed: Promise<boolean>): Promise<void> {
    const { changes } = this;
    changes.begin(change);
    const isDone = await deed;
    changes.end(change, isDone);
    if (changes !== this.changes || this.isLeft) {
      return;
    }
    if (!isDone) {
      void this.update();
    } else if (this.rows?.length === 0) {
      await this.reload();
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
    this.stuck = this.stale = false;
    this.loading = false;
  }

  /** Comes back to this place next time; 0 takes that back. */
  keepPlace(top = this.top): void {
    if (this.kept) {
      this.kept.top = top;
    }
  }

  private begin(): void {
    this.leave();
    this.asked = this.source.body();
    const { endpoint, cache, key, belongs } = this.source;
    this.cache = [cache?.() ?? {}, key?.() ?? recordKey(endpoint, this.asked)];
    this.changes = changesIn(this.cache[0], belongs ? '' : this.cache[1]);
    this.shown = null;
    this.kept = undefined;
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
    const { endpoint, more, allRows = 'is_background_load', refused, none } = this.source;
    const paging = {
      ...(this.source.allRows === undefined && { is_back_from_detail_page: !!this.returnTo && !this.rows?.length }),
      ...(allRows && { [allRows]: background }),
    };
    const changes = this.changes.accepted.since();
    const ask = async (page: Page): Promise<ListReply | null> => {
      let empty: ListReply | null = null;
      const on = none ? { [none]: (reply: ListReply) => (empty = reply) } : undefined;
      const answer = await this.api.request<ListReply>(
        endpoint,
        { ...this.asked, ...(more && { page, ...paging }) },
        { overlay: false, lasting: true, wanted, refused, on },
      );
      return answer ?? empty;
    };
    const came: Row[] = [];
    let at = background && more && !allRows ? '1' : page;
    let reply = await ask(at);
    // Where the endpoint knows no flag for all rows up to a page, they come one page after the other.
    while (reply && wanted() && String(at) !== String(page) && this.hasMore(reply)) {
      came.push(...this.rowsOf(reply));
      at = this.nextOf(reply);
      reply = await ask(at);
    }
    if (!wanted()) {
      return;
    }
    this.loading = false;
    this.stuck = append && !reply;
    if (background || !append) {
      this.stale = !reply && !!this.rows;
    }
    if (reply) {
      came.push(...this.rowsOf(reply));
      this.take(reply, came, at, append && !background, changes);
    }
  }

  private rowsOf(reply: ListReply): Row[] {
    const { rows } = this.source;
    return typeof rows === 'string' ? listOf(reply[rows] as Listed<Row>) : rows(reply);
  }

  private hasMore(reply: ListReply): boolean {
    return !!this.source.more && isOn(reply[this.source.more] as Flag);
  }

  private nextOf(reply: ListReply): Page {
    return reply[this.source.next ?? 'next_page'] as Page;
  }

  private take(reply: ListReply, came: Row[], page: Page, append: boolean, changes: () => Change<Row>[]): void {
    const { source, asked, heights } = this;
    const fresh = this.changed(came, changes());
    const there = append && this.rows ? this.kept!.rows : [];
    const known = new Set(there.map((row) => this.idOf(row)));
    const rows = [...there, ...fresh.filter((row) => !known.has(this.idOf(row)))];
    const more = this.hasMore(reply);
    const next = this.nextOf(reply);
    const [lists, key] = this.cache;
    lists[key] = this.kept = {
      asked: asked!,
      rows: source.order?.(rows) ?? rows,
      changes: this.changes.accepted.since(),
      page,
      next,
      more,
      heights,
      top: this.kept?.top ?? 0,
    };
    Object.assign(this, { page, more, nextPage: next, hasGap: (append && this.hasGap) || fresh.length < came.length });
    this.show(this.kept);
    source.took?.(reply);
  }

  private show(kept: KeptList<Row>): void {
    const { changes } = this;
    const rows = this.changed(kept.rows, kept.changes());
    this.shown = this.changed(rows, [...changes.awaited]);
    this.hasGap ||= this.shown.length < kept.rows.length;
    this.version = changes.version;
    Object.assign(kept, { rows, changes: changes.accepted.since() });
  }

  private changed(rows: Row[], changes: Change<Row>[]): Row[] {
    const stays = (row: Row) => this.source.belongs?.(row, this.asked!) ?? true;
    return rows.flatMap((row) => {
      const now = changes.reduce<Row | null>((now, change) => now && change(now), row);
      return now && (now === row || stays(now)) ? [now] : [];
    });
  }
}

/**
 * Changes rows that the server has changed already, for whoever did it on a page of its own: in one list, or without a
 * key in all that share their changes.
 */
export function changeRows<Row>(lists: Cache<unknown>, change: Change<Row>, key?: string): void {
  changesIn<Row>(lists, key).end(change, true);
}

/** The ids of rows that something is done to, as the server takes them: one, or a list of several. */
export const idsOf = (rows: { id: string } | { id: string }[]): string | string[] => (Array.isArray(rows) ? rows.map(({ id }) => id) : rows.id);

/** Gives the rows with these ids new values. */
export const changeOf =
  <Row extends { id: string }>(ids: string | string[], values: Partial<Row>): Change<Row> =>
  (row) =>
    [ids].flat().includes(row.id) ? { ...row, ...values } : row;
