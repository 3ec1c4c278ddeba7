/*
 * Holds one WebSocket to `/live` and opens another a second after it was lost. Each connection's
 * callbacks compare their own socket with the `socket` field, so one that was replaced or closed
 * on purpose goes quiet. What is sent while nothing is open waits in `unsent` and follows the
 * hello of the next connection.
 */
import type { FromApp, ToApp } from '../../../../../sandbox/live/live-messages';

/** Speaks with the sandbox's live services, and connects again when the line was lost. */
export class SandboxSocket {
  private socket: WebSocket | undefined;
  /** Waits for the next connection. */
  private unsent: FromApp[] = [];
  private timer: ReturnType<typeof setTimeout> | undefined;

  constructor(
    private hello: FromApp,
    private readonly hear: (message: ToApp) => void,
    private readonly tell: (state: 'connecting' | 'denied') => void = () => undefined,
  ) {
    this.connect();
  }

  send(message: FromApp): void {
    if (this.socket?.readyState === WebSocket.OPEN) {
      this.socket.send(JSON.stringify(message));
    } else {
      this.unsent.push(message);
    }
  }

  renew(hello: FromApp): void {
    this.close();
    this.hello = hello;
    this.connect();
  }

  close(): void {
    clearTimeout(this.timer);
    const socket = this.socket;
    // Emptied before `close()`, so that `onclose` finds no match and neither tells nor reconnects.
    this.socket = undefined;
    socket?.close();
  }

  private connect(): void {
    const socket = new WebSocket(new URL('/live', location.href));
    this.socket = socket;
    socket.onopen = () => {
      if (this.socket === socket) {
        [this.hello, ...this.unsent.splice(0)].forEach((message) => this.send(message));
      }
    };
    socket.onmessage = ({ data }) => this.socket === socket && this.hear(JSON.parse(data));
    socket.onclose = ({ code }) => {
      if (this.socket === socket) {
        // After 4401 no timer is set; it takes `renew` with another hello to connect again.
        const denied = code === 4401;
        this.tell(denied ? 'denied' : 'connecting');
        this.timer = denied ? undefined : setTimeout(() => this.connect(), 1000);
      }
    };
  }
}
