import { Injectable } from '@angular/core';

/** A record on a page, which may be older than what the server has. */
export interface Refreshed {
  /** It is shown as it was last seen, and the fresh one did not come. */
  readonly stale: boolean;
  readonly loading: boolean;
  /** null while there is nothing to show. */
  readonly value?: unknown;
  reload(): Promise<unknown>;
}

/** The records and lists of the page on screen. */
@Injectable({ providedIn: 'root' })
export class PageRecords {
  all: Refreshed[] = [];
  lists: { update(): Promise<unknown> }[] = [];

  /** Something may have been done of which no answer tells: shows what the server has by now. */
  lookAgain(): void {
    this.all.filter(({ value }) => value !== null).forEach((record) => void record.reload());
    this.lists.forEach((list) => void list.update());
  }
}
