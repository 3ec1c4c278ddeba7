/*
 * Keeps the open web sockets of the app and sends messages to those that fit. A socket joins the
 * set once its first message names a token the world knows, and leaves it on closing. From then on
 * send picks connections by service, session and the caller's test.
 */
import type { Server } from 'node:http';
import { WebSocketServer, type WebSocket } from 'ws';
import type { FromApp, Service, ToApp } from './live-messages';
import type { Session, World } from './world';

export interface Connection {
  session: Session;
  service: Service;
  send(message: ToApp): void;
}

/** Plays the chat, voice and push services over one web socket. */
export class Live {
  private readonly connections = new Set<Connection>();

  attach(server: Server, world: World): WebSocketServer {
    const sockets = new WebSocketServer({ server, path: '/live' });
    sockets.on('connection', (socket) => {
      let connection: Connection | undefined;
      // An error event without a listener would be thrown and could end the process. Terminating
      // leads to the close event, which takes the connection out of the set.
      socket.on('error', () => socket.terminate());
      socket.on('close', () => connection && this.connections.delete(connection));
      socket.on('message', (text) => {
        const message = parse(String(text));
        // Once connected, further messages are parsed and then ignored.
        if (!connection) {
          connection = message?.kind === 'connect' ? this.connect(socket, message.token, world) : undefined;
          if (!connection) {
            // Codes from 4000 to 4999 are left to applications by the web socket standard.
            socket.close(4401, 'Connect with a valid token first.');
          }
        }
      });
    });
    return sockets;
  }

  /** Sends to the connections of a service for which the test holds. */
  send(service: Service, message: ToApp, to: (session: Session) => boolean): void {
    for (const connection of this.connections) {
      // A session can end while its socket stays open, so this is asked at every sending.
      if (connection.service === service && !connection.session.ended && to(connection.session)) {
        connection.send(message);
      }
    }
  }

  private connect(socket: WebSocket, token: string, world: World): Connection | undefined {
    const found = world.serviceOf(token);
    if (!found) {
      return undefined;
    }
    const connection = { ...found, send: (message: ToApp) => socket.send(JSON.stringify(message)) };
    this.connections.add(connection);
    connection.send({ kind: 'connected', service: found.service });
    return connection;
  }
}

function parse(text: string): FromApp | null {
  try {
    return JSON.parse(text);
  } catch {
    // The caller treats null like a message of the wrong kind and closes the socket.
    return null;
  }
}
