import type { Shop } from './shop';

/** Data that one area keeps for each shop, seeded when it is first asked for. */
export function perShop<T>(seed: (shop: Shop) => T): (shop: Shop) => T {
  const kept = new WeakMap<Shop, T>();
  return (shop) => {
    if (!kept.has(shop)) {
      kept.set(shop, seed(shop));
    }
    return kept.get(shop)!;
  };
}
