/*
 * Seeds no people: whatever the arguments, the list is empty.
 */
import type { Person } from '../model';
import type { Shop } from '../world';
import type { ShopSeed } from './shops';
export const seedPeople = (_shop: Shop, _seed: ShopSeed): Person[] => [];
