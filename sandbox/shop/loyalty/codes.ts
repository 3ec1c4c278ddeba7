/*
 * Makes the sample codes of a shop: 25 unowned ones for each of two pools, then those that its
 * members hold. A code's state lies in activated and history, which are set together from the same
 * rule, so that a used code has both a date and an entry of its use.
 */
import { happened } from '../days';
import type { Person } from '../people/model';
import { emailsOf, nameOf } from '../people/people';
import { perShop } from '../per-shop';
import { members } from './loyalty';

/** What codes are made for. */
export interface Pool {
  kind: 'deal' | 'membership';
  id: string;
  title: string;
}

interface Happening {
  at: Date;
  /** Who has used it first. */
  by?: Person;
  friend?: { name: string; email: string; phone: string };
  reward?: { due: boolean; added?: Date; coupon?: string };
}

export interface Code {
  id: string;
  code: string;
  /** Nothing for one that was typed in. */
  pool?: Pool;
  /** For codes that were typed in: which of the two kinds they are. */
  kind: Pool['kind'];
  owner?: Person;
  activated?: Date;
  history: Happening[];
}

/**
 * The seeding below picks the first and the third by position, so their order matters.
 */
export const pools: Pool[] = [
  { kind: 'deal', id: '71', title: 'Winter Tire Changeover $59.95' },
  { kind: 'deal', id: '72', title: 'Free Alignment Check with Any Brake Service Over $250, Weekdays Only' },
  { kind: 'membership', id: '81', title: 'Gold Membership' },
  { kind: 'membership', id: '82', title: 'Silver Membership' },
];

/** Every code of the shop, whoever has it. */
export const codes = perShop((shop): Code[] => {
  const free = (pool: Pool, first: number, letters: string): Code[] =>
    Array.from({ length: 25 }, (_, n) => {
      // For the first pool this gives the ids 88001 to 88025 and the codes WT-101 to WT-125,
      // without owner or use.
      return { id: String(first + n), code: `${letters}-${n + 101}`, pool, kind: pool.kind, history: [] };
    });
  const [deal, , membership] = pools;
  // The first member gets 46 codes, the others 4 each. A hundred ids are set aside per member,
  // which keeps them apart.
  const taken = members(shop).flatMap((owner, m) =>
    Array.from({ length: m ? 4 : 46 }, (_, n): Code => {
      // In turn: deal, membership, typed in, membership, deal, typed in. A typed-in code has no
      // pool, so its kind comes from whether n is odd.
      const pool = n % 3 === 2 ? undefined : n % 2 ? membership : deal;
      const isUsed = n % 4 < 2;
      const by = n % 8 ? shop.people[(m * 5 + n) % shop.people.length] : owner;
      const friend = { name: nameOf(by), email: Object.values(emailsOf(by))[0] ?? '', phone: '614-555-0177' };
      // The use, if there is one, comes first and the friends follow on earlier days, so the
      // history runs from the latest back. Code 0 has 24 friends, the others one.
      return {
        id: String(70_000 + m * 100 + n),
        code: `TX-${m * 100 + n}`,
        pool,
        kind: pool?.kind ?? (n % 2 ? 'membership' : 'deal'),
        owner,
        activated: isUsed ? happened(-n, 3) : undefined,
        history: [
          ...(isUsed ? [{ at: happened(-n, 3), by, reward: { due: n % 4 === 0 } }] : []),
          ...Array.from({ length: n ? 1 : 24 }, (_, day) => ({ at: happened(-n - day - 1, 3), friend })),
        ],
      };
    }),
  );
  return [...free(deal, 88_001, 'WT'), ...free(membership, 99_001, 'GM'), ...taken];
});
