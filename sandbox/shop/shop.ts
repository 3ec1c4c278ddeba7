import type { UnreadCounters, UserData } from '../../src/app/core/api/records';
import type { Appointment } from './appointments/model';
import type { Person, PersonIds } from './people/model';
import type { ShopSeed } from './seed';

type Ids = 'uid' | 'owner_id' | 'location_id' | 'ext_id';

/** A user at one shop. Who works at two has a record in each, tied by `masterstaff_username`. */
export interface User {
  shop: Shop;
  password: string;
  push: boolean;
  /** Corporate users are refused: they work with the website only. */
  corporate?: boolean;
  /** The user's own part of the user record. */
  profile: Partial<UserData> & Pick<UserData, Ids | 'username' | 'firstname' | 'lastname' | 'user_type'>;
}

/** How an area counts what is unread in a shop. */
export type Counts = { [counter in Exclude<keyof UnreadCounters, 'total_unread_count'>]?: (shop: Shop) => number };

/** Knows who works there and whom it looks after. What else it keeps lies with its area, by `perShop`. */
export class Shop {
  readonly users: User[];
  readonly people: Person[] = [];
  readonly appointments: Appointment[] = [];
  /** The shop's part of every user record: settings that its users share. */
  readonly settings: Partial<UserData>;
  readonly name: string;
  readonly owner_id: string;
  readonly location_id: string;
  readonly locations: ShopSeed['locations'];
  private lastId: number;

  constructor(
    seed: ShopSeed,
    private readonly counts: Counts,
  ) {
    ({ name: this.name, owner_id: this.owner_id, location_id: this.location_id, locations: this.locations } = seed);
    this.lastId = Number(seed.location_id) * 1000;
    this.settings = seed.settings();
    this.users = seed.users.map(({ password, corporate, ...profile }) => {
      const ids = { uid: this.newId(), owner_id: this.owner_id, location_id: this.location_id, ext_id: this.newId() };
      return { shop: this, password, corporate, push: true, profile: { ...profile, ...ids } };
    });
  }

  newId(): string {
    return String(++this.lastId);
  }

  /** The person of a customer record or, without one, of a subscriber. */
  findPerson({ customer_id, subscriber_id }: PersonIds): Person | undefined {
    return customer_id
      ? this.people.find(({ customer }) => customer?.id === customer_id)
      : this.people.find(({ subscriber }) => subscriber_id && subscriber?.id === subscriber_id);
  }

  unread(): UnreadCounters {
    const counters: Record<string, number> = {};
    for (const [name, count] of Object.entries(this.counts)) {
      counters[name] = count(this);
    }
    // The messages of a conversation are in the total already.
    const { unread_chat_count: _, ...single } = counters;
    return { ...counters, total_unread_count: Object.values(single).reduce((sum, count) => sum + count, 0) };
  }
}
