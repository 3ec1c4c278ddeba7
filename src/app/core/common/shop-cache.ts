import type { Common } from './common';
import type { Cache } from './state/lists.state';

/**
 * Things of one kind that outlive their screens, by id, until the shop is left. Whoever makes one gives it its type, of
 * which the shared state knows nothing:
 *
 *     const drafts = new ShopCache<Draft>();
 *     drafts.of(common)[id] ??= new Draft();
 */
export class ShopCache<T> {
  of({ kept }: Pick<Common, 'kept'>): Cache<T> {
    const things = (kept.get(this) as Cache<T> | undefined) ?? {};
    kept.set(this, things);
    return things;
  }
}
