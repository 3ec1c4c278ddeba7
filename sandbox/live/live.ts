import type { Server } from 'node:http';
import { setTimeout as wait } from 'node:timers/promises';
import { WebSocketServer, type WebSocket } from 'ws';
import { recordOf } from '../http/data';
import type { FromApp, Service, ToApp } from './live-messages';
import type { Session } from './session';

/** Knows who is signed in: by device for push, and by token for everything else. */
interface Sessions {
  readonly devices: ReadonlyMap<string, Session>;
  serviceOf(token: string): Pick<Connection, 'session' | 'service'> | undefined;
}

interface Connection {
  /** Whose it is by now: a device stays when another user signs in. */
  session(): Session | undefined;
  service: Service;
  send(message: ToApp): void;
  cut(): void;
}

type Kind = FromApp['kind'];
type Handler<K extends Kind> = (message: Extract<FromApp, { kind: K }>, from: Connection) => void;

/** Carries the messages of the chat, voice and push services over one web socket. */
export class Live {
  private readonly connections = new Set<Connection>();
  private readonly handlers = new Map<string, (message: never, from: Connection) => void>();
  private outage: Service | null = null;

  attach(server: Server, sessions: Sessions): WebSocketServer {
    const sockets = new WebSocketServer({ server, path: '/live' });
    sockets.on('connection', (socket) => {
      let connection: Connection | undefined;
      socket.on('error', () => socket.terminate());
      socket.on('close', () => connection && this.connections.delete(connection));
      socket.on('message', (text) => {
        const message = parse(String(text));
        if (connection) {
          this.handlers.get(String(message['kind']))?.(message as never, connection);
          return;
        }
        connection = message['kind'] === 'connect' ? this.connect(socket, message, sessions) : undefined;
        if (!connection) {
          socket.close(4401, 'Connect with a valid token first.');
        }
      });
    });
    return sockets;
  }

  /** Says what a message from the app does. */
  on<K extends Kind>(kind: K, handler: Handler<K>): void {
    this.handlers.set(kind, handler);
  }

  /** Puts a service out of reach, or nothing any more. */
  fail(service: Service | null): void {
    this.outage = service;
    [...this.connections].filter((connection) => connection.service === service).forEach((connection) => connection.cut());
  }

  /** Sends to the connections of a service for which the test holds. Answers how many there are. */
  send(service: Service, message: ToApp, to: (session: Session) => boolean): number {
    const reached = [...this.connections].filter((connection) => {
      const session = connection.session();
      return connection.service === service && session && !session.ended && to(session);
    });
    reached.forEach((connection) => connection.send(message));
    return reached.length;
  }

  /** Sends as soon as there is somebody to hear it, for the app connects a moment after its first page. */
  async deliver(service: Service, message: ToApp, to: (session: Session) => boolean): Promise<void> {
    for (let tries = 0; tries < 100 && !this.send(service, message, to); tries++) {
      await wait(50, undefined, { ref: false });
    }
  }

  private connect(socket: WebSocket, hello: Record<string, unknown>, sessions: Sessions): Connection | undefined {
    const { device, token } = hello;
    const found = device
      ? { service: 'push' as const, session: () => sessions.devices.get(String(device)) }
      : sessions.serviceOf(String(token));
    if (!found) {
      return undefined;
    }
    if (found.service === this.outage) {
      socket.terminate();
      return undefined;
    }
    const connection = { ...found, send: (message: ToApp) => socket.send(JSON.stringify(message)), cut: () => socket.terminate() };
    this.connections.add(connection);
    connection.send({ kind: 'connected', service: found.service });
    return connection;
  }
}

function parse(text: string): Record<string, unknown> {
  try {
    return recordOf(JSON.parse(text));
  } catch {
    return {};
  }
}
