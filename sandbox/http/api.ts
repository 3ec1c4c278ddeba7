/*
 * Finds the areas in the endpoints folder and turns them into one request handler. Each request is
 * read, noted with the control, and then answered by its endpoint unless the control has a failure
 * or refusal planned. Endpoints for guests run without a session check, all others after it. A
 * Refusal thrown on the way becomes an ordinary reply, while other errors are thrown on.
 */
import type { RequestHandler } from 'express';
import { readdir } from 'node:fs/promises';
import { setTimeout as wait } from 'node:timers/promises';
import { Area, Refusal, type Upload } from './area';
import type { Control } from './control';
import { Data } from './data';
import { readRequest } from './read-request';
import type { Session } from '../live/session';
import type { World } from '../world';

export async function loadAreas(): Promise<Area[]> {
  const folder = new URL('../endpoints/', import.meta.url);
  // Subfolders such as shared/ drop out here, as their names lack the ending. Sorting makes the
  // order the same on every system, which readdir doesn't promise.
  const names = (await readdir(folder)).filter((name) => name.endsWith('.ts')).sort();
  const modules: object[] = await Promise.all(names.map((name) => import(new URL(name, folder).href)));
  return modules.flatMap((module) => Object.values(module)).filter((value) => value instanceof Area);
}

/** Answers the app's requests: each goes to the area that has its endpoint, unless a test planned otherwise. */
export function api(areas: Area[], world: World, control: Control): RequestHandler<{ endpoint: string }> {
  // Both maps are built once, so an endpoint name used twice among them stops the start and not
  // some later request.
  const guests = byEndpoint(areas.map((area) => area.guests));
  const handlers = byEndpoint(areas.map((area) => area.handlers));

  async function answer(endpoint: string, data: Data, block: Data, files: Upload[]): Promise<object | void> {
    // A function and not a result: a guest endpoint is refused for want of a session only if it
    // calls this.
    const signedIn = () => checkSession(block, world);
    const guest = guests.get(endpoint);
    if (guest) {
      return guest({ data, world, signedIn });
    }
    const handler = handlers.get(endpoint);
    if (!handler) {
      throw Object.assign(new Error(`The sandbox has no endpoint "${endpoint}".`), { status: 404 });
    }
    const session = signedIn();
    // A request that names no location passes; one that names another than the session's is
    // refused before the handler can change anything.
    if (data.has('location_id') && data.text('location_id') !== session.shop.location_id) {
      throw new Refusal('This belongs to another location.');
    }
    return handler({ data, world, session, files }, session.shop);
  }

  return async (request, response) => {
    const { endpoint } = request.params;
    const { post_data, auto_append_data, files } = await readRequest(request);
    // Noted before the plan is taken, so tests also see requests that then fail. Malformed ones
    // have thrown by now and are not noted.
    control.note({ endpoint, post_data, auto_append_data, files });

    const { fail, refuse, delay } = control.take(endpoint);
    const asked = () => answer(endpoint, new Data(post_data), new Data(auto_append_data), files).catch(refused);
    // A planned refusal comes first. With fail 500 or "drop" the endpoint doesn't run, so asked is
    // a function; with "lose" it runs and its changes stay.
    const reply = refuse ?? (fail && fail !== 'lose' ? { status: 'error' } : await asked());
    await (typeof delay === 'number' ? wait(delay) : delay);
    if (typeof fail === 'string') {
      // Browsers try once more by themselves when nothing of an answer has come.
      response.status(200).set('Content-Length', '99').write('{', () => request.socket.destroy());
    } else {
      // The reply is spread last so that its own status replaces "success": a Refusal goes out as
      // HTTP 200 with status "error". A handler that returns nothing leaves the bare success.
      response.status(fail ?? 200).json({ status: 'success', ...reply });
    }
  };
}

/** Token, user and location have to belong together. */
function checkSession(block: Data, world: World): Session {
  const session = world.session(block.text('token'));
  const user = session?.user;
  // For an unknown token the left side is undefined, which no text equals, so the right side is
  // read only when there is a user.
  const fits = user?.profile.uid === block.text('uid') && user.profile.location_id === block.text('location_id');
  if (!session || !user || session.ended || !fits) {
    throw new Refusal('Your session has ended. Please login again.', 'member_not_found', {
      username: user?.profile.username ?? '',
      type: user?.corporate ? 'coprorate_location' : '',
    });
  }
  world.devices.set(block.text('device_token'), session);
  return session;
}

function refused(error: unknown): object {
  if (error instanceof Refusal) {
    return { status: error.status, message: error.message, ...error.more };
  }
  throw error;
}

function byEndpoint<H>(areas: Record<string, H>[]): Map<string, H> {
  const handlers = new Map<string, H>();
  for (const [endpoint, handler] of areas.flatMap((area) => Object.entries(area))) {
    if (handlers.has(endpoint)) {
      throw new Error(`Two areas answer "${endpoint}".`);
    }
    handlers.set(endpoint, handler);
  }
  return handlers;
}
