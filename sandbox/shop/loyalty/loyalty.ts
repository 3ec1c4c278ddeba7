import { perShop } from '../per-shop';

/** Who takes part in what the shop does for its regulars. */
export const members = perShop((shop) => shop.people.filter(({ customer, subscriber }) => customer && subscriber).slice(0, 12));
