import { ShopCache } from '../../core/common/shop-cache';
import type { Composer } from '../conversation/composer';

/** What is written to numbers that have no conversation yet, by `typedPhone`. It goes on in the conversation, once that is there. */
export const firstTexts = new ShopCache<Composer>();
