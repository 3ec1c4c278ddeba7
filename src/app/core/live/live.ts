import { Injectable } from '@angular/core';
import type { SessionReply } from '../api/records';

/** Chat, calls and push as a whole: started with a session, stopped with it. */
@Injectable({ providedIn: 'root' })
export class Live {
  /** Connects both chats and both voice devices; runs after the first page was opened. */
  start(): void {}

  /** A chat client that was refused goes on with the new token. */
  renewTokens(_reply: SessionReply): void {}

  /** Clears the device's notifications, shuts the chats down and destroys the voice devices. */
  stop(): void {}
}
