import express, { type ErrorRequestHandler, type RequestHandler } from 'express';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { fileURLToPath } from 'node:url';
import { api, loadAreas } from './http/api';
import { appFiles } from './http/app-files';
import { Telephone } from './live/calls';
import { ask, type Asking } from './live/asking';
import { review, type Reviewing } from './live/reviewing';
import { playChat, write, type Writing } from './live/chat';
import { Control, type Next, type Received } from './http/control';
import { serveFile } from './shop/files';
import type { PushData } from './live/live-messages';
import { World } from './world';

interface Push {
  /** Who gets it; without a name it goes to everybody. */
  username?: string;
  title?: string;
  message?: string;
  data?: PushData;
  /** The user taps it; else it only arrives. */
  tapped?: boolean;
}

export interface Sandbox {
  url: string;
  world: World;
  /** Plans what happens to the next request of an endpoint. */
  next(endpoint: string, next: Next): void;
  /** What an endpoint received so far, oldest first. */
  requests(endpoint: string): Received[];
  push(push: Push): void;
  /** Lets a customer write. */
  write(writing: Writing): void;
  /** Lets a request come into the inbox, with its notification. */
  ask(asking: Asking): void;
  /** Lets somebody review his visit, with its notification. */
  review(reviewing: Reviewing): void;
  /** Lets people call, and knows what became of every call. */
  telephone: Telephone;
  stop(): Promise<void>;
}

interface Start {
  port?: number;
  /** Where the built app is that it serves, too. */
  app?: string;
  /** Whether that can fetch ahead what it loads as it needs it. */
  ahead?: boolean;
}

/** Starts a server of its own, with fresh data. */
export async function startSandbox({ port = 0, app: folder, ahead = true }: Start = {}): Promise<Sandbox> {
  const areas = await loadAreas();
  const world = new World(Object.assign({}, ...areas.map((area) => area.counts)));
  const control = new Control();
  const push = ({ username, title = 'Trellisor', message = '', data = {}, tapped = false }: Push) =>
    void world.live.deliver('push', { kind: 'push', title, message, data, tapped }, ({ user }) =>
      username ? user.profile.username === username : true,
    );
  playChat(world);
  const telephone = new Telephone(world);

  const app = express();
  app.disable('x-powered-by');
  app.set('json replacer', tellEmptyLists);
  app.get('/api/v7.9/download_file.php', ({ query }, response) => response.redirect(String(query['url'])));
  app.all('/api/v7.9/:endpoint', api(areas, world, control));

  app.get('/sandbox/files/:name', serveFile);
  app.use('/sandbox/portraits', express.static(fileURLToPath(new URL('shop/people/portraits', import.meta.url))));
  app.use('/sandbox', express.json());
  const controls: Record<string, (body: never) => unknown> = {
    next: ({ endpoint, ...next }: Next & { endpoint: string }) => control.next(endpoint, next),
    push,
    write: (writing: Writing) => write(writing, world),
    ask: (asking: Asking) => push(ask(asking, world)),
    review: (reviewing: Reviewing) => push(review(reviewing, world)),
    call: ({ from }: { from?: string }) => telephone.ring(from),
  };
  for (const [name, does] of Object.entries(controls)) {
    app.post(`/sandbox/${name}`, (request, response) => {
      response.json(does(request.body as never) ?? {});
    });
  }

  if (folder) {
    app.get('/files.json', (_request, response, next) => (ahead ? next() : void response.type('json').send('[]')));
    app.use(appFiles(folder));
  }
  app.use(nothingHere, fault);

  const server = createServer(app);
  const sockets = world.live.attach(server, world);
  await new Promise<void>((resolve, reject) => server.once('error', reject).listen(port, resolve));
  return {
    url: `http://localhost:${(server.address() as AddressInfo).port}`,
    world,
    next: (endpoint, next) => control.next(endpoint, next),
    requests: (endpoint) => control.requests(endpoint),
    push,
    write: (writing) => write(writing, world),
    ask: (asking) => push(ask(asking, world)),
    review: (reviewing) => push(review(reviewing, world)),
    telephone,
    stop: async () => {
      sockets.clients.forEach((socket) => socket.terminate());
      server.closeAllConnections();
      await new Promise((resolve) => server.close(resolve));
    },
  };
}

/** The server tells an empty list in one of three ways, and the app has to understand each. */
function tellEmptyLists(field: string, value: unknown): unknown {
  return Array.isArray(value) && !value.length ? [null, '', undefined][field.length % 3] : value;
}

const nothingHere: RequestHandler = (request, response) => {
  response.status(404).json({ status: 'error', message: `Nothing here at ${request.path}.` });
};

const fault: ErrorRequestHandler = (error, _request, response, _next) => {
  const status = error.status ?? (error instanceof URIError ? 400 : 500);
  if (status === 500) {
    console.error(error);
  }
  const message = status === 500 ? 'The sandbox has a fault.' : error.message;
  response.status(status).json({ status: 'error', message });
};
