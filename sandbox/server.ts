import express, { type ErrorRequestHandler, type Request as HttpRequest, type Response } from 'express';
import { readdir } from 'node:fs/promises';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { Readable } from 'node:stream';
import { text } from 'node:stream/consumers';
import { setTimeout as wait } from 'node:timers/promises';
import { appFiles } from './app-files';
import { Area, Refusal, type Upload } from './area';
import { Control, type Next, type Received } from './control';
import { Data } from './data';
import type { PushData } from './live-messages';
import { World } from './world';

export interface Push {
  /** Who gets it; without a name it goes to everybody. */
  username?: string;
  title?: string;
  message: string;
  data?: PushData;
}

export interface Sandbox {
  url: string;
  world: World;
  /** Plans what happens to the next request of an endpoint. */
  next(endpoint: string, next: Next): void;
  /** What was received so far, oldest first. */
  requests(endpoint?: string): Received[];
  push(push: Push): void;
  stop(): Promise<void>;
}

class Malformed extends Error {
  readonly status = 400;
}

/** Starts a server of its own, with fresh data. It serves the built app, too, when told where that is. */
export async function startSandbox({ port = 0, app: folder }: { port?: number; app?: string } = {}): Promise<Sandbox> {
  const areas = await loadAreas();
  const guests = byEndpoint(areas.map((area) => area.guests));
  const handlers = byEndpoint(areas.map((area) => area.handlers));
  const world = new World(areas);
  const control = new Control();
  const push = ({ username, title = 'Trellisor', message, data = {} }: Push) =>
    world.live.send('push', { kind: 'push', title, message, data }, ({ user }) =>
      username ? user.profile.username === username : true,
    );

  const app = express();
  app.disable('x-powered-by');
  app.all('/api/v7.9/:endpoint', async (request, response) => {
    const { endpoint } = request.params;
    const { fields, files } = request.method === 'GET' ? { fields: { post_data: request.query }, files: [] } : await read(request);
    const { post_data = {}, auto_append_data = {} } = fields;
    control.note({ endpoint, post_data, auto_append_data, files: files.map((file) => file.name) } as Received);

    const { fail, refuse, delay } = control.take(endpoint);
    const reply = fail || refuse || (await answer(endpoint, Data.from(post_data), Data.from(auto_append_data), files));
    await wait(delay ?? 0);
    if (fail === 'drop') {
      request.socket.destroy();
    } else if (fail) {
      response.status(fail).json({ status: 'error', message: 'The next request was to fail.' });
    } else {
      response.json(reply);
    }
  });

  async function answer(endpoint: string, data: Data, block: Data, files: Upload[]): Promise<object> {
    const guest = guests.get(endpoint);
    const handler = handlers.get(endpoint);
    if (!guest && !handler) {
      throw Object.assign(new Error(`The sandbox has no endpoint "${endpoint}".`), { status: 404 });
    }
    try {
      const signedIn = () => world.check(block);
      if (guest) {
        return { status: 'success', ...(await guest({ data, world, signedIn })) };
      }
      const session = signedIn();
      if (data.has('location_id') && data.text('location_id') !== session.shop.location_id) {
        throw new Refusal('This belongs to another location.');
      }
      return { status: 'success', ...(await handler!({ data, world, session, files }, session.shop)) };
    } catch (refusal) {
      if (refusal instanceof Refusal) {
        return { status: refusal.status, message: refusal.message, ...refusal.more };
      }
      throw refusal;
    }
  }

  app.use('/sandbox', express.json());
  app.post('/sandbox/next', ({ body: { endpoint, ...next } }, response) => {
    control.next(endpoint, next);
    response.json({});
  });
  app.post('/sandbox/push', (request, response) => {
    push(request.body);
    response.json({});
  });
  app.get('/sandbox/requests', (request, response) => {
    response.json(control.requests(request.query['endpoint'] as string | undefined));
  });
  if (folder) {
    app.use(appFiles(folder));
  }
  app.use((request: HttpRequest, response: Response) => {
    response.status(404).json({ status: 'error', message: `Nothing here at ${request.path}.` });
  });
  app.use(((error, _request, response, _next) => {
    const status = error.status ?? 500;
    if (status === 500) {
      console.error(error);
    }
    response.status(status).json({ status: 'error', message: status === 500 ? 'The sandbox has a fault.' : error.message });
  }) satisfies ErrorRequestHandler);

  const server = createServer(app);
  const sockets = world.live.attach(server, world);
  await new Promise<void>((resolve, reject) => server.once('error', reject).listen(port, resolve));
  return {
    url: `http://localhost:${(server.address() as AddressInfo).port}`,
    world,
    next: (endpoint, next) => control.next(endpoint, next),
    requests: (endpoint) => control.requests(endpoint),
    push,
    stop: async () => {
      sockets.clients.forEach((socket) => socket.terminate());
      server.closeAllConnections();
      await new Promise((resolve) => server.close(resolve));
    },
  };
}

async function loadAreas(): Promise<Area[]> {
  const folder = new URL('./areas/', import.meta.url);
  const names = (await readdir(folder)).filter((name) => name.endsWith('.ts')).sort();
  const modules: object[] = await Promise.all(names.map((name) => import(new URL(name, folder).href)));
  return modules.flatMap((module) => Object.values(module)).filter((value) => value instanceof Area);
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

/** Reads the envelope: JSON, or a form whose records are JSON texts beside the files. */
async function read(request: HttpRequest): Promise<{ fields: Record<string, unknown>; files: Upload[] }> {
  const type = request.headers['content-type'] ?? '';
  if (!type.startsWith('multipart/form-data')) {
    return { fields: record(await text(request)), files: [] };
  }
  const body = Readable.toWeb(request) as ReadableStream;
  const form = await new Request('http://form', { method: 'POST', headers: { 'content-type': type }, body, duplex: 'half' } as RequestInit)
    .formData()
    .catch(() => {
      throw new Malformed('The form cannot be read.');
    });
  return {
    fields: Object.fromEntries(
      ['post_data', 'auto_append_data'].map((name) => [name, record(String(form.get(name) ?? ''))]),
    ),
    files: [...form.values()].filter((part) => typeof part !== 'string'),
  };
}

function record(json: string): Record<string, unknown> {
  let value: unknown;
  try {
    value = JSON.parse(json || '{}');
  } catch {
    throw new Malformed('The request is not proper JSON.');
  }
  if (typeof value !== 'object' || !value || Array.isArray(value)) {
    throw new Malformed('The request has to be a record.');
  }
  return value as Record<string, unknown>;
}
