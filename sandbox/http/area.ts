import type { Session } from '../live/session';
import type { Counts, Shop } from '../shop/shop';
import type { World } from '../world';
import type { Data } from './data';

interface GuestRequest {
  data: Data;
  world: World;
  /** The session that came along; refuses the request when there is none. */
  signedIn(): Session;
}

export interface Request {
  data: Data;
  world: World;
  session: Session;
  files: Upload[];
}

export type Upload = Pick<File, 'name' | 'type' | 'size' | 'arrayBuffer'>;

/** The reply is a "success" unless it states a status of its own. */
type Answer = object | void;

export type Handler = (request: Request, shop: Shop) => Answer | Promise<Answer>;
type GuestHandler = (request: GuestRequest) => Answer | Promise<Answer>;

export class Area {
  constructor(
    readonly handlers: Record<string, Handler>,
    readonly guests: Record<string, GuestHandler>,
    readonly counts: Counts,
  ) {}
}

/**
 * Endpoints for signed-in users, by name. The server finds every area that a file in `endpoints/` exports, and hands each
 * request over with the shop it belongs to.
 *
 * A new area lies in two places: `shop/NAME/` says what a shop keeps of it and what that is at the start, by `perShop`,
 * and `endpoints/NAME.ts` answers for it. Nothing else has to know of it.
 */
export const area = (handlers: Record<string, Handler>, counts: Counts = {}) => new Area(handlers, {}, counts);

/** Endpoints that need no session. */
export const guestArea = (guests: Record<string, GuestHandler>) => new Area({}, guests, {});

/** Thrown by whatever a handler calls, it becomes the reply. */
export class Refusal extends Error {
  constructor(
    message: string,
    readonly status = 'error',
    readonly more: object = {},
  ) {
    super(message);
  }
}
