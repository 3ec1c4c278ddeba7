import { inject, Injectable } from '@angular/core';
import { NavigationEnd, Router, type NavigationExtras } from '@angular/router';
import { wait } from '../wait';
import { isStep } from './targets';

/** Kept with each entry of the browser's list of pages, also when the app is reloaded. */
interface Entry {
  at: number;
  /** The pages before it, the next one last. */
  behind: string[];
}

const entryOf = (state: { trail?: Entry } | null): Entry | undefined => state?.trail;

/** As far as anybody goes back, and more than a piece of work has steps. */
const longest = 40;

let arrived: (() => void) | null = null;

// A window calls whoever listens in their order: here, before the router comes, which would open what is there.
addEventListener('popstate', (event) => {
  if (arrived) {
    event.stopImmediatePropagation();
    arrived();
  }
});

/** Moves in the browser's list without a word to the router. */
async function move(by: number): Promise<void> {
  const moved = new Promise<void>((done) => (arrived = done));
  history.go(by);
  await Promise.race([moved, wait(1000)]);
  arrived = null;
}

/** What a page shows anyway. */
const usual = ['', '0', 'all'];

/** A page as its address names it; when it was opened doesn't matter. */
export function placeOf(address: string): string {
  const [path, query] = address.split('?');
  const values = [...new URLSearchParams(query)].filter(([key, value]) => key !== 'tstamp' && !usual.includes(value));
  return `${path}?${new URLSearchParams(values.sort())}`;
}

/**
 * The pages before the next one, out of those up to the one on screen. Whatever is done with falls away: the page that
 * was left by its own way back or could show nothing, and all steps of a piece of work once that is left. Where this
 * comes upon the next page itself, the way leads back to it.
 */
export function pagesBefore(pages: string[], next: string, isDone: boolean): string[] {
  const last = pages.length - 1;
  const leadsBack = isStep(next) && isStep(pages[last]) && pages[last - 1] === next;
  const before = pages.slice(0, isDone || leadsBack || pages[last] === next ? last : undefined);
  // A reload has emptied what the steps behind it were about.
  const isLeft = !isStep(next) || !pages[last];
  while (isLeft && before.length && isStep(before.at(-1)!)) {
    before.pop();
  }
  if (before.length < pages.length && before.at(-1) === next) {
    before.pop();
  }
  return before;
}

/** Keeps the browser's list of pages such that its back button leads where the user would look for it. */
@Injectable({ providedIn: 'root' })
export class Trail {
  private readonly router = inject(Router);
  private entry: Entry = entryOf(history.state) ?? { at: 0, behind: [] };
  /** The page on screen; nothing before the first. */
  private here = '';
  /** On its way back to an earlier entry. */
  private turning: Promise<unknown> | null = null;

  constructor() {
    this.router.events.subscribe((event) => event instanceof NavigationEnd && this.arrive());
  }

  /** Opens a page in its place of the list. */
  async open(address: string, isDone: boolean, show: (extras: NavigationExtras) => Promise<boolean>): Promise<boolean> {
    while (this.turning) {
      await this.turning;
    }
    const pages = [...this.entry.behind, this.here];
    const before = pagesBefore(pages, placeOf(address), isDone || !this.here);
    const { position } = this;
    const at = Math.min(this.entry.at + 1 - (pages.length - before.length), position + 1);
    const trail: Entry = { at, behind: before.slice(0, at).slice(-longest) };
    const open = () => show({ replaceUrl: at <= position, state: { trail } });
    return at < position ? this.turn(at - position, open) : open();
  }

  /** Stays on the page on screen, although the browser has gone elsewhere already. */
  async stay(): Promise<void> {
    await this.turning;
    const by = this.entry.at - this.position;
    if (by) {
      await this.turn(by, async () => true);
    }
  }

  /** Where the browser is: ahead of the app as long as a page that its own buttons lead to is on its way. */
  private get position(): number {
    const { at } = this.entry;
    const isTyped = !!this.here && placeOf(location.hash.slice(1)) !== this.here;
    return entryOf(history.state)?.at ?? (isTyped ? at + 1 : at);
  }

  private async turn<T>(by: number, then: () => Promise<T>): Promise<T> {
    const turned = move(by).then(then);
    this.turning = turned.catch(() => undefined).finally(() => (this.turning = null));
    return turned;
  }

  private arrive(): void {
    const known = entryOf(history.state);
    this.entry = known ?? { at: this.entry.at + 1, behind: [...this.entry.behind, this.here].filter(Boolean).slice(-longest) };
    this.here = placeOf(this.router.url);
    if (!known) {
      history.replaceState({ ...history.state, trail: this.entry }, '');
    }
  }
}
