import { randomUUID } from 'node:crypto';
import type { SessionReply, UnreadCounters, UserData } from '../src/app/core/api/records';
import { Refusal, type Area, type Counts } from './http/area';
import type { Data } from './http/data';
import { Live } from './live/live';
import type { Service } from './live/live-messages';
import type { Appointment, Person, PersonIds } from './shop/people/model';
import { seedAppointments } from './shop/appointments/seed';
import { seedFollowups } from './shop/people/seed-notes';
import { seedPeople } from './shop/people/seed';
import { shopSeeds, uncounted, type ShopSeed } from './shop/shops';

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

export class Session {
  ended = false;
  readonly services: Record<Exclude<Service, 'push'>, string> = {
    chat: randomUUID(),
    public_chat: randomUUID(),
    outgoing_call: randomUUID(),
    incoming_call: randomUUID(),
  };

  constructor(readonly user: User) {}

  get shop(): Shop {
    return this.user.shop;
  }
}

export class Shop {
  readonly users: User[];
  readonly people: Person[];
  readonly appointments: Appointment[];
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
    this.people = seedPeople(this);
    this.appointments = seedAppointments(this);
    seedFollowups(this);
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
    const counters: Record<string, number> = { ...uncounted };
    for (const [name, count] of Object.entries(this.counts)) {
      counters[name] = count(this);
    }
    // The messages of a conversation are in the total already.
    const { unread_chat_count: _, ...single } = counters;
    return { ...counters, total_unread_count: Object.values(single).reduce((sum, count) => sum + count, 0) };
  }
}

/** Everything one sandbox knows. Each start has a world of its own. */
export class World {
  readonly shops: Shop[];
  readonly live = new Live();
  /** A session's older tokens stay good, as requests overlap with the refresh that renews them. */
  private readonly sessions = new Map<string, Session>();
  /** Who used a device last, by its push token. */
  readonly devices = new Map<string, Session>();

  constructor(areas: Area[]) {
    const counts = Object.assign({}, ...areas.map((area) => area.counts)) as Counts;
    this.shops = shopSeeds.map((seed) => new Shop(seed, counts));
  }

  get users(): User[] {
    return this.shops.flatMap((shop) => shop.users);
  }

  session(token: string): Session | undefined {
    return this.sessions.get(token);
  }

  /** Token, user and location have to belong together. */
  check(block: Data): Session {
    const session = this.sessions.get(block.text('token'));
    const user = session?.user;
    const fits = user?.profile.uid === block.text('uid') && user.profile.location_id === block.text('location_id');
    if (!session || !user || session.ended || !fits) {
      throw new Refusal('Your session has ended. Please login again.', 'member_not_found', {
        username: user?.profile.username ?? '',
        type: user?.corporate ? 'coprorate_location' : '',
      });
    }
    this.devices.set(block.text('device_token'), session);
    return session;
  }

  serviceOf(token: string): { session: () => Session; service: Service } | undefined {
    for (const session of this.sessions.values()) {
      for (const [service, of] of Object.entries(session.services)) {
        if (of === token && !session.ended) {
          return { session: () => session, service: service as Service };
        }
      }
    }
    return undefined;
  }

  /** Starts a session, or renews the token of a running one. */
  enter(session: Session): SessionReply {
    const token = randomUUID();
    this.sessions.set(token, session);
    const { user, shop, services } = session;
    return {
      status: 'success',
      token,
      user_data: userData(user),
      push_value: user.push ? 1 : 0,
      ...shop.unread(),
      is_drop_off_locations_available: shop.locations.length > 0,
      drop_off_location_list: shop.locations,
      twilio_user_token: services.chat,
      twilio_public_token: services.public_chat,
      twilio_outgoing_call_token: services.outgoing_call,
      twilio_incoming_call_token: services.incoming_call,
    };
  }
}

export const userData = ({ shop, profile }: User): UserData => ({
  ...shop.settings,
  ...profile,
  name: `${profile.firstname} ${profile.lastname}`,
  today_timezone_timestamp: Math.floor(Date.now() / 1000),
});
