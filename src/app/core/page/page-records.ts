import { Injectable } from '@angular/core';

/** What a page shows as it was last seen until the fresh one is there. */
interface Seen {
  /** The fresh one did not come. */
  readonly stale: boolean;
  readonly loading: boolean;
}

export interface RefreshedList extends Seen {
  /** Asks anew, as deep as it is. */
  update(): Promise<unknown>;
}

export interface Refreshed extends Seen {
  /** null while there is nothing to show. */
  readonly value?: unknown;
  reload(): Promise<unknown>;
}

/** The records and lists of the page on screen. */
@Injectable({ providedIn: 'root' })
export class PageRecords {
  all: Refreshed[] = [];
  lists: RefreshedList[] = [];

  get stale(): Seen[] {
    return [...this.all, ...this.lists].filter(({ stale }) => stale);
  }

  /** Asks again for what did not come. */
  retry(): void {
    this.all.filter(({ stale }) => stale).forEach((record) => void record.reload());
    this.lists.filter(({ stale }) => stale).forEach((list) => void list.update());
  }

  /** Something may have been done of which no answer tells: shows what the server has by now. */
  lookAgain(): void {
    this.all.filter(({ value }) => value !== null).forEach((record) => void record.reload());
    this.lists.forEach((list) => void list.update());
  }
}
