import type { Flag } from '../../core/api/records';
import type { Explained } from '../../core/modals/how-it-works.modal';
import type { Question } from '../../core/overlays/overlays';
import type { PersonRecord, ProgramCard } from '../../core/person/records';

/** One line of the history: what came or went, why, and what there was then. */
export interface PointsLine {
  sign?: 'plus' | 'minus' | 'ahead' | 'none';
  /** As it is shown, and what part of the bill it was. */
  amount?: string;
  share?: string;
  title?: string;
  texts?: (string | undefined)[];
  /** What there was after it. */
  balance: string;
  /** Earned with a visit, after which it is unlocked; until then the balance doesn't hold it. */
  unlocks?: boolean;
  locked?: 'yet' | 'expired';
  opens?: { vehicle_filter?: string; ronumber?: string } | { customer_id?: string; subscriber_id?: string; coupon_id?: string };
}

/** How somebody stands, as it comes with the history. */
export interface Standing {
  balance?: string | number;
  /** The day of that balance. */
  since?: string;
  enrolled?: string;
  /** What is still missing for a reward. */
  ahead?: string;
}

/** How points are added and taken back by hand. */
export interface PointsChange {
  heading: string;
  label: string;
  add: string;
  remove: string;
  /** Where the sheet rests, as shares of the height. */
  stops: number[];
  /** How the field shows what is typed. */
  typed: (text: string) => string;
  /** The number that was typed or is held, in cents or stars. */
  read: (text?: string | number) => number;
  said: (amount: number) => string;
  sent: (amount: number) => string | number;
  held: (person: PersonRecord) => string | number | undefined;
  /** Comes before they are added: a question, or why it can't be done. */
  before?: (amount: number, person: PersonRecord) => Question | string | undefined;
}

/** What differs between the ways in which people save up for later visits. */
export interface PointsProgram {
  section: string;
  page: 'Rebate' | 'Rewards';
  name: 'Rebate' | 'Reward';
  balanceName: string;
  historyName: string;
  /** Of the points themselves, if they have one. */
  icon?: string;
  offerIcon: string;
  /** So many points, as they are shown. */
  amount: (balance: string | number) => string;

  list: { endpoint: string; rows: string; more: string };
  standing: (reply: Record<string, string | undefined>) => Standing;
  change: PointsChange;

  isEnrolled: (person: PersonRecord) => Flag;
  enroll: string;
  earns: 'rebate_earn_status' | 'cust_earn_status';
  earn: string;
  /** By which the server knows whose earning is turned on or off. */
  earner: 'customer_id' | 'subscriber_id';
  offer: (person: PersonRecord) => ProgramCard | undefined;
  explain: Explained;
  /** Only people on file can take part. */
  needsRecord: boolean;
  /** What the server refuses leads to the customer search. */
  leaves: boolean;
}
