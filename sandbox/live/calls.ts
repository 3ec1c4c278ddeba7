import { randomUUID } from 'node:crypto';
import { setTimeout as wait } from 'node:timers/promises';
import { recording } from '../shop/files';
import { idsOf, nameOf, phonesOf } from '../shop/people/people';
import type { Shop } from '../shop/shop';
import { threadWith } from '../shop/threads/threads';
import type { World } from '../world';
import type { ToApp } from './live-messages';
import { say } from './say';
import type { Session } from './session';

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
  private readonly callers = new Map<string, { shop: Shop; phone: string; began: number }>();

  constructor(private readonly world: World) {
    world.live.on('place_call', async ({ id, params }, { session }) => {
      // By session and not by connection, which may be lost and made anew during the call.
      const call = this.begin(id, params, (message) => world.live.send('outgoing_call', message, (other) => other === session()));
      await wait(300);
      if (call.state === 'ringing') {
        this.change(call, 'taken');
      }
    });
    world.live.on('call', ({ id, change: { state, keys = '', muted } }) => {
      const call = this.calls.find((call) => call.id === id);
      if (call && call.state !== 'ended') {
        call.keys += keys;
        call.muted = muted ?? call.muted;
        if (state) {
          this.change(call, state);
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
    this.callers.set(call.id, { shop, phone, began: Date.now() });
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
    if (state === 'ended') {
      this.record(call);
    }
    call.state = state;
    this.lines.get(call.id)?.({ kind: 'call', id: call.id, state });
  }

  /** A call that came in leaves its recording in the texts with the caller, or what he said to the answering machine. */
  private record(call: PhoneCall): void {
    const caller = this.callers.get(call.id);
    if (!caller || call.state === 'ended') {
      return;
    }
    const { shop, phone, began } = caller;
    const taken = call.state === 'taken';
    const seconds = Math.min(60, Math.max(3, Math.round((Date.now() - began) / 1000)));
    say(this.world, shop, threadWith(shop, phone), {
      fields: {
        ...{ is_customer_reply: true, is_call_tracking_record: true, is_call_ended: true, call_type: 'normal' },
        ...{ call_note_first_line: taken ? 'Incoming call' : 'Missed call', call_note_second_line: `Called from ${phone}` },
        ...{ call_no_ans_text: taken ? '' : 'No answer', recording_type: taken ? 'normal' : 'voicemail' },
        ...{ is_able_show_recording: true, call_is_media_downloaded: '1' },
        ...{ call_recording_url: recording(seconds), call_to_text: `${phone} to ${shop.name}` },
      },
    });
  }
}
