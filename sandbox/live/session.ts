/*
 * Ties a user to four random tokens, one for each chat and call service; push has none, and the
 * shop is read through the user.
 */
import { randomUUID } from 'node:crypto';
import type { Shop, User } from '../shop/shop';
import type { Service } from './live-messages';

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
