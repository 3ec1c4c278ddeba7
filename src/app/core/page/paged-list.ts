import type { InfiniteScrollCustomEvent, RefresherCustomEvent } from '@ionic/angular';
import type { Api } from '../api/api';
import type { Reply } from '../api/records';
import type { Cache } from '../common/state/lists.state';

/** A list as its last visit left it. */
export interface CachedList<Row> {
  rows: Row[];
  page: string | number;
  more: boolean;
  /** Scroll offset to return to. */
  top: number;
}

export interface ListSource<Row> {
  endpoint: string;
  /** What to ask for; the page is added. */
  body: () => object;
  /** The reply's fields: the rows, and whether there are more. */
  rows: string;
  more: string;
  cache?: () => { lists: Cache<unknown>; key: string };
  /** Scrolls the page's content. */
  scrollTo?: (top: number) => void;
  took?: (reply: Reply & Record<string, unknown>, rows: Row[]) => void;
}

/**
 * A list that comes page by page. On return it shows what it held at once, at the same place, and
 * replaces it with the server's fresh rows. Only the reply to the latest request counts.
 */
export class PagedList<Row extends { id?: string | number }> {
  /** null until there is something to show: not the same as an empty list. */
  rows: Row[] | null = null;
  more = false;
  loading = false;

  private nextPage: string | number = '1';
  private latest = 0;
  private asked = false;

  constructor(
    private readonly api: Api,
    private readonly source: ListSource<Row>,
  ) {}

  /** Nothing came and nothing will: the user may ask again. */
  get failed(): boolean {
    return !this.rows && !this.loading && this.asked;
  }

  /** Shows the cached rows and loads them anew. */
  enter(): Promise<void> {
    const cached = this.cached;
    this.rows = cached?.rows ?? null;
    this.more = cached?.more ?? false;
    if (cached?.rows.length) {
      if (cached.top) {
        this.source.scrollTo?.(cached.top);
        cached.top = 0;
      }
      return this.load(cached.page, { background: true });
    }
    return this.load('1');
  }

  /** Starts over for other filters. */
  search(): Promise<void> {
    this.rows = null;
    this.more = false;
    return this.load(1);
  }

  /** The rows stay until the fresh ones are there. */
  async reload(pull?: RefresherCustomEvent | Event): Promise<void> {
    await this.load(1);
    await (pull as RefresherCustomEvent | undefined)?.target?.complete();
  }

  async next(scroll: InfiniteScrollCustomEvent | Event): Promise<void> {
    await this.load(this.nextPage, { append: true });
    await (scroll as InfiniteScrollCustomEvent).target.complete();
  }

  /** Empties the list without asking for another. */
  clear(): void {
    this.leave();
    this.asked = false;
    this.rows = null;
    this.more = false;
  }

  /** Leaves the list; a reply under way is not waited for. */
  leave(): void {
    this.latest++;
    this.loading = false;
  }

  keepPlace(top: number): void {
    if (this.cached) {
      this.cached.top = top;
    }
  }

  private get cached(): CachedList<Row> | undefined {
    const cache = this.source.cache?.();
    return cache?.lists[cache.key] as CachedList<Row> | undefined;
  }

  private async load(page: string | number, { append = false, background = false } = {}): Promise<void> {
    const asked = ++this.latest;
    const wanted = () => asked === this.latest;
    const cache = this.source.cache?.();
    this.loading = this.asked = true;
    const reply = await this.api.request<Reply & Record<string, unknown>>(
      this.source.endpoint,
      { ...this.source.body(), page, is_back_from_detail_page: false, is_background_load: background },
      { overlay: false, wanted },
    );
    if (!wanted()) {
      return;
    }
    this.loading = false;
    if (!reply) {
      return;
    }
    const fresh = (reply[this.source.rows] ?? []) as Row[];
    const shown = append ? (this.rows ?? []) : [];
    const known = new Set(shown.map((row) => row.id));
    this.rows = [...shown, ...fresh.filter((row) => row.id === undefined || !known.has(row.id))];
    this.more = !!reply[this.source.more];
    this.nextPage = reply['next_page'] as string | number;
    if (cache) {
      cache.lists[cache.key] = { rows: this.rows, page, more: this.more, top: 0 } satisfies CachedList<Row>;
    }
    this.source.took?.(reply, this.rows);
  }
}
