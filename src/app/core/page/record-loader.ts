import type { Api, RequestOptions } from '../api/api';
import type { Reply } from '../api/records';
import type { Cache } from '../common/state/lists.state';
import { beginLoad } from './accepted';

type RecordReply = Reply & Record<string, unknown>;

export interface RecordSource<T> extends Pick<RequestOptions<RecordReply>, 'on' | 'other' | 'refused' | 'unplaced'> {
  endpoint: string;
  /** Names the record, where the shop has more than one. */
  ids?: () => object;
  /** The reply's field that holds it, unless it is all of the reply. */
  field?: string;
  /** What it means when that is empty, such as no entries. Without this, nothing came. */
  none?: T;
  /** Left out for what must never be seen as it was. */
  cache?: () => Cache<unknown>;
  /** Each time it shows; from the cache it comes without a reply. */
  taken?: (record: T, reply?: RecordReply) => void;
}

/** Under which a record is cached. */
export const recordKey = (endpoint: string, ids: object): string => endpoint + JSON.stringify(ids);

/**
 * What a page shows of one record: as it was last seen at once, then fresh. A late reply fills its own cache only.
 * When the server has accepted a change, `accept` takes it over.
 */
export class RecordLoader<T> {
  value: T | null = null;
  /** There is nothing to show yet, or it is hidden until it is fresh. */
  covered = false;
  loading = false;
  /** It is shown as it was last seen, and the fresh one did not come. */
  stale = false;
  private asked = 0;
  private left = false;
  /** What is on screen no longer holds. */
  private isOver = false;

  constructor(
    private readonly api: Api,
    private readonly source: RecordSource<T>,
  ) {}

  /** Nothing came and nothing will: the user may ask again. */
  get failed(): boolean {
    return !this.value && !this.covered && this.asked > 0;
  }

  /** What may be seen. */
  get visible(): T | null {
    return this.covered ? null : this.value;
  }

  enter(): Promise<void> {
    this.left = this.isOver = this.stale = false;
    this.value = (this.cache[this.key] as T | undefined) ?? null;
    if (this.value) {
      this.source.taken?.(this.value);
    }
    return this.reload();
  }

  /**
   * Loads anew what has changed on the server in ways that only it knows. The record stays on screen meanwhile, but
   * nobody sees it as it was when the fresh one doesn't come.
   */
  renew(how?: { cover: boolean }): Promise<void> {
    delete this.cache[this.key];
    this.isOver = true;
    return this.reload(how);
  }

  async reload(how?: { cover: boolean }): Promise<void> {
    await this.load(how);
  }

  /** Asks for the record before something is saved over it, and says if it doesn't come. Answers whether it is here. */
  async latest(): Promise<boolean> {
    return !this.api.isWaiting && this.load({ cover: false, overlay: true });
  }

  private async load({ cover = !this.value, overlay = false } = {}): Promise<boolean> {
    if (this.left) {
      return false;
    }
    const asked = ++this.asked;
    const wanted = () => asked === this.asked;
    const { endpoint, ids, field, none, taken, on, other, unplaced } = this.source;
    // What is typed over it stays, whatever has become of it.
    const refused = overlay ? undefined : this.source.refused;
    const [key, cache] = [this.key, this.cache];
    this.covered = cover;
    this.loading = true;
    const load = beginLoad(this.source.cache ? cache : this, key);
    const reply = await this.api.request<RecordReply>(endpoint, unplaced ? ids?.() : this.ids, { overlay, lasting: !overlay, wanted, on, other, refused, unplaced });
    const record = reply && (((field ? reply[field] : reply) as T | undefined) || none);
    if (record) {
      load.take(record);
      if (load.isLatest()) {
        cache[key] = record;
      }
    }
    if (wanted()) {
      this.covered = this.loading = false;
      if (record || this.isOver) {
        this.value = record || null;
        this.isOver = false;
      }
      this.stale = !record && !!this.value;
      if (record) {
        taken?.(record, reply);
      }
    }
    return !!record && wanted();
  }

  /** Loads anew what was pulled down, whose indicator turns until then. */
  async pull({ target }: { target: { complete(): Promise<void> } }): Promise<void> {
    await this.reload();
    await target.complete();
  }

  /** The page goes: what is under way, or asked for by a modal that closes with it, has nobody to show it. */
  leave(): void {
    this.left = true;
    this.asked++;
  }

  private get cache(): Cache<unknown> {
    return this.source.cache?.() ?? {};
  }

  private get ids(): object {
    return this.source.ids?.() ?? {};
  }

  private get key(): string {
    return recordKey(this.source.endpoint, this.ids);
  }
}
