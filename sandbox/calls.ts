import { randomUUID } from 'node:crypto';
import { setTimeout as wait } from 'node:timers/promises';
import type { ToApp } from './live-messages';
import { idsOf, nameOf, phonesOf } from './people';
import type { Session, World } from './world';

/** A call as the other end knows it. */
export interface PhoneCall {
  id: string;
  /** What the app said when it placed the call, or what it is told of a caller. */
  params: Record<string, string>;
  state: 'ringing' | 'taken' | 'ended';
  muted: boolean;
  /** The keys pressed so far. */
  keys: string;
}

/** Plays the telephone. Whom the app calls answers at once; who calls it rings until somebody takes the call. */
export class Telephone {
  readonly calls: PhoneCall[] = [];
  private readonly lines = new Map<string, (message: ToApp) => void>();

  constructor(private readonly world: World) {
    world.live.on('place_call', async ({ id, params }, { session }) => {
      // By session and not by connection, which may be lost and made anew during the call.
      const call = this.begin(id, params, (message) => world.live.send('outgoing_call', message, (other) => other === session()));
      await wait(300);
      if (call.state === 'ringing') {
        this.change(call, 'taken');
      }
    });
    world.live.on('call', ({ id, change }) => {
      const call = this.calls.find((call) => call.id === id);
      if (call && call.state !== 'ended') {
        Object.assign(call, change, { keys: call.keys + (change.keys ?? '') });
        if (change.state) {
          this.change(call, change.state);
        }
      }
    });
  }

  /**
   * Lets a person call his shop, found by part of his name; anything else is the number of a stranger.
   * It rings wherever somebody of that shop is signed in, also at the other shop that he works for.
   */
  ring(from = ''): PhoneCall {
    const [shop, person] =
      this.world.shops
        .flatMap((shop) => shop.people.map((person) => [shop, person] as const))
        .find(([, person]) => phonesOf(person).length && nameOf(person).includes(from)) ?? ([this.world.shops[0]] as const);
    const phone = person ? phonesOf(person)[0].phone : from;
    const staff = shop.users.map(({ profile }) => profile.masterstaff_username);
    const isCalled = ({ user }: Session) => staff.includes(user.profile.masterstaff_username);
    const call = this.begin(
      randomUUID(),
      {
        shop_name: shop.name,
        owner_id: shop.owner_id,
        location_id: shop.location_id,
        from_phone: phone,
        ...(person && { name: nameOf(person), ...idsOf(person) }),
      },
      (message) => this.world.live.send('incoming_call', message, isCalled),
    );
    const { id, params } = call;
    void this.world.live.deliver('incoming_call', { kind: 'ring', id, from: `+1${phone.replace(/\D/g, '')}`, params }, isCalled);
    return call;
  }

  /** The other end hangs up, or gives up. */
  hangUp(call: PhoneCall): void {
    this.change(call, 'ended');
  }

  private begin(id: string, params: PhoneCall['params'], line: (message: ToApp) => void): PhoneCall {
    const call: PhoneCall = { id, params, state: 'ringing', muted: false, keys: '' };
    this.calls.push(call);
    this.lines.set(id, line);
    return call;
  }

  private change(call: PhoneCall, state: 'taken' | 'ended'): void {
    call.state = state;
    this.lines.get(call.id)?.({ kind: 'call', id: call.id, state });
  }
}
