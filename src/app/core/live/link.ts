import { inject } from '@angular/core';
import type { SessionReply } from '../api/records';
import { report } from './report';
import { Upkeep } from './upkeep';

interface LiveClient {
  updateToken(token: string): unknown;
}

/** A connection to a live service. The services' clients give up in more ways than they tell of, so `Upkeep` looks after it. */
export abstract class Link<Client extends LiveClient = LiveClient> {
  private readonly upkeep = inject(Upkeep);
  /** The session's token that it takes. */
  abstract readonly token: Extract<keyof SessionReply, `twilio_${string}`>;
  /** How many milliseconds may lie between two new tokens while none is of use. */
  abstract readonly rest: number;

  client: Client | null = null;
  /** The client that is on its way. It may come too late. */
  private opening: object | null = null;
  private isExpiring = false;
  /** When it was given a token or told of a change. 0 as long as there was no token: the shop may not have the service. */
  since = 0;
  /** For how many milliseconds it has been down. */
  down = 0;

  /** It does what it is there for. */
  abstract get isUp(): boolean;
  /** It won't be up again by itself, after so many milliseconds without. */
  protected abstract isLost(waited: number): boolean;
  /** What the user has to know, once it has been down for long or before. */
  abstract complaint(isLong: boolean): string;
  /** Its client takes a new token. Else, it is replaced. */
  protected get canGoOn(): boolean {
    return this.isUp;
  }
  /** Runs now and then while it is down, and when it is up again. */
  catchUp(): void {}

  protected abstract create(token: string): Promise<Client>;
  protected abstract follow(client: Client): void;
  protected abstract end(client: Client): void;

  get needsToken(): boolean {
    const waited = Math.min(this.down, Date.now() - this.since);
    return !this.opening && (!this.client || this.isExpiring || (!this.isUp && this.isLost(waited)));
  }

  /** Keeps it up from now on, in place of what there was. */
  start(): Promise<void> {
    this.stop();
    return this.upkeep.start(this);
  }

  stop(): void {
    this.upkeep.stop(this);
    this.close();
    this.since = 0;
    this.down = 0;
  }

  async take(token: string): Promise<void> {
    this.since = Date.now();
    this.isExpiring = false;
    if (this.canGoOn) {
      await this.client!.updateToken(token);
      return;
    }
    this.close();
    const opening = (this.opening = {});
    const client = await this.create(token).catch((error) => report('There is no connection', error));
    const isWanted = opening === this.opening;
    if (isWanted) {
      this.opening = null;
    }
    if (client && isWanted) {
      this.client = client;
      this.follow(client);
    } else if (client) {
      this.end(client);
    }
  }

  protected expire(): void {
    this.isExpiring = true;
    this.changed();
  }

  /** Has it looked at without delay. */
  protected changed(): void {
    this.since = Date.now();
    this.upkeep.look();
  }

  private close(): void {
    const { client } = this;
    this.opening = null;
    this.client = null;
    if (client) {
      this.end(client);
    }
  }
}
