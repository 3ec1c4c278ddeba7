/*
 * Builds all shops with their contents when it is constructed, and keeps the sessions that are
 * entered. enter hands out a new token for a session, session finds it again by that token, and
 * serviceOf finds it by one of the tokens for its live services. Nothing here takes a token out of
 * the map.
 */
import { randomUUID } from 'node:crypto';
import type { SessionReply, UserData } from '../src/app/core/api/records';
import { Live } from './live/live';
import type { Service } from './live/live-messages';
import type { Session } from './live/session';
import { seedAppointments } from './shop/appointments/seed';
import { seedPeople } from './shop/people/seed';
import { seedNotes } from './shop/people/seed-notes';
import { shopSeeds } from './shop/seed';
import { Shop, type Counts, type User } from './shop/shop';

/** Everything one sandbox knows. Each start has a world of its own. */
export class World {
  readonly shops: Shop[];
  readonly live = new Live();
  /** A session's older tokens stay good, as requests overlap with the refresh that renews them. */
  private readonly sessions = new Map<string, Session>();
  /** Who used a device last, by its push token. */
  readonly devices = new Map<string, Session>();

  constructor(counts: Counts) {
    // Each seeding step gets the shop as the one before left it: the people are in place when the
    // appointments are seeded, and both are when the notes are.
    this.shops = shopSeeds.map((seed) => {
      const shop = new Shop(seed, counts);
      shop.people.push(...seedPeople(shop));
      shop.appointments.push(...seedAppointments(shop));
      seedNotes(shop);
      return shop;
    });
  }

  get users(): User[] {
    return this.shops.flatMap((shop) => shop.users);
  }

  session(token: string): Session | undefined {
    return this.sessions.get(token);
  }

  /**
   * Searches by value, as the map is keyed by the tokens from enter and not by those of the
   * services. One session can be in it under several tokens; the first match is returned. An ended
   * session is passed over.
   */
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

/**
 * The profile overrides settings of the same name, and `name` overrides both. The timestamp is in
 * whole seconds, not milliseconds.
 */
export const userData = ({ shop, profile }: User): UserData => ({
  ...shop.settings,
  ...profile,
  name: `${profile.firstname} ${profile.lastname}`,
  today_timezone_timestamp: Math.floor(Date.now() / 1000),
});
