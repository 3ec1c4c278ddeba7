import { inject, Injectable, Injector } from '@angular/core';
import type { SessionReply } from '../api/records';
import type { Connections } from './connections';

/** Chat, calls and push as a whole: started with a session, stopped with it. Loaded after the first page. */
@Injectable({ providedIn: 'root' })
export class Live {
  private readonly injector = inject(Injector);
  private started = false;
  private loaded: Promise<Connections> | null = null;

  connections(): Promise<Connections> {
    this.loaded ??= import('./connections').then((file) => this.injector.get(file.Connections));
    // Without a connection the next call tries again.
    this.loaded.catch(() => (this.loaded = null));
    return this.loaded;
  }

  /** Has the connections do something, unless they can't be loaded. */
  tell(step: (connections: Connections) => void): void {
    this.connections().then(step, () => undefined);
  }

  /** Connects what a session needs; runs after the first page was opened. */
  start(): void {
    if (!this.started) {
      this.started = true;
      this.connections().then((connections) => connections.start(), () => (this.started = false));
    }
  }

  changeShop(): void {
    this.tell((connections) => connections.changeShop());
  }

  /** Who was refused goes on with the new tokens. */
  renewTokens(reply: SessionReply): void {
    this.loaded?.then(({ upkeep }) => upkeep.renewTokens(reply), () => undefined);
  }

  /** Also for a session that ended before it was connected: an earlier start may have left its notifications. */
  stop(): void {
    this.started = false;
    this.tell((connections) => connections.stop());
  }
}
