import { inject, Injectable } from '@angular/core';
import {
  GuardsCheckEnd,
  NavigationCancel,
  NavigationCancellationCode,
  NavigationEnd,
  NavigationError,
  NavigationSkipped,
  Router,
  type NavigationExtras,
} from '@angular/router';
import { Api } from '../api/api';
import { Common, handedOver, share, takeBack, type Shared } from '../common/common';
import { guid } from '../text/guid';
import { wait } from '../wait';
import type { Query } from './query';
import { revivePage, spendPage } from './spent-page';
import { isStep, toldBy } from './targets';

/** Kept with each entry of the browser's list of pages, also when the app is reloaded. */
interface Entry {
  at: number;
  /** The pages before it, the next one last. */
  behind: string[];
  /** The list of which session it is in. */
  of?: string;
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
    return before.slice(0, -1);
  }
  const known = isDone && pages[last] ? before.lastIndexOf(next) : -1;
  return known < 0 ? before : before.slice(0, known);
}

/** What comes with a page that is opened: what it is handed, over what it had if it is led back to. */
interface Opening {
  given: Partial<Shared>;
  had?: Partial<Shared>;
  isDone: boolean;
}

/** What the pages of the list had when they were left, by their place in it. Only a reload brings it out of memory. */
interface Kept {
  /** Of which session the list is. */
  of: string;
  pages: Record<number, { place: string; had: Partial<Shared> }>;
}

const storeName = 'pages';

function takeKept(): Kept {
  const none = { of: guid(), pages: {} };
  try {
    const kept = JSON.parse(sessionStorage.getItem(storeName)!) as Kept | null;
    sessionStorage.removeItem(storeName);
    return kept ?? none;
  } catch {
    return none;
  }
}

/**
 * Keeps the browser's list of pages such that its back button leads where the user would look for it, and each page
 * finds again what it had. The list begins anew with each session.
 */
@Injectable({ providedIn: 'root' })
export class Trail {
  private readonly api = inject(Api);
  private readonly common = inject(Common);
  private readonly router = inject(Router);
  private entry: Entry = entryOf(history.state) ?? { at: 0, behind: [] };
  /** The page on screen; nothing before the first. */
  private here = '';
  /** On its way back to an earlier entry. */
  private turning: Promise<unknown> | null = null;
  private kept = takeKept();
  private session = this.api.session;

  constructor() {
    this.router.events.subscribe((event) => {
      if (event instanceof GuardsCheckEnd) {
        this.common.isLeaving = event.shouldActivate;
      } else if ([NavigationEnd, NavigationCancel, NavigationError, NavigationSkipped].some((end) => event instanceof end)) {
        this.common.isLeaving = false;
        if (!(event instanceof NavigationCancel && event.code === NavigationCancellationCode.SupersededByNewNavigation)) {
          // The next page takes a moment to cover it.
          revivePage(event instanceof NavigationEnd ? 300 : 0);
        }
      }
      if (event instanceof NavigationEnd) {
        this.arrive();
      }
    });
    addEventListener('pagehide', () => this.store());
  }

  /** Opens a page in its place of the list. */
  async open(
    address: string,
    isDone: boolean,
    given: Partial<Shared>,
    show: (extras: NavigationExtras) => Promise<boolean>,
  ): Promise<boolean> {
    if (isDone || this.common.isDone) {
      spendPage();
    }
    while (this.turning) {
      await this.turning;
    }
    if (this.session !== this.api.session) {
      await this.beginAnew();
    }
    const pages = [...this.entry.behind, this.here];
    const isBack = isDone || !this.here;
    const place = placeOf(address);
    const before = pagesBefore(pages, place, isBack);
    const { position } = this;
    const at = Math.min(this.entry.at + 1 - (pages.length - before.length), position + 1);
    const known = this.kept.pages[at];
    const info: Opening = { given, isDone, had: isBack && known?.place === place ? known.had : undefined };
    const trail: Entry = { at, behind: before.slice(0, at).slice(-longest), of: this.kept.of };
    const open = () => show({ replaceUrl: at <= position, state: { trail }, info });
    return at < position ? this.turn(at - position, open) : open();
  }

  /** The page that arrives takes over what it was handed; what the one before had stays with its entry. */
  takeOver(name: string, query: Query): void {
    this.keep();
    const { common } = this;
    const opening = this.router.currentNavigation()?.extras.info as Opening | undefined;
    const known = this.kept.pages[entryOf(history.state)?.at ?? -1];
    const had = opening ? opening.had : known?.place === placeOf(location.hash.slice(1)) ? known.had : undefined;
    if (!opening) {
      takeBack(common, {});
    }
    share(common, toldBy(name, query));
    if (had) {
      takeBack(common, had);
    }
    share(common, opening?.given ?? {});
    if (opening?.isDone && !had && common.main_scope_data.go_back_url === `/${name}`) {
      // Its header would lead back to itself.
      common.main_scope_data.is_show_action_back = false;
    }
  }

  /** An entry that a session before this one has left in the browser. */
  get isForeign(): boolean {
    const of = entryOf(history.state)?.of;
    return !!of && of !== this.kept.of;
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
    const turned = (by ? move(by) : Promise.resolve()).then(then);
    this.turning = turned.catch(() => undefined).finally(() => (this.turning = null));
    return turned;
  }

  private arrive(): void {
    const known = entryOf(history.state);
    const { of } = this.kept;
    this.entry = known ?? { at: this.entry.at + 1, behind: [...this.entry.behind, this.here].filter(Boolean).slice(-longest), of };
    this.here = placeOf(this.router.url);
    if (!known) {
      history.replaceState({ ...history.state, trail: this.entry }, '');
    }
  }

  private keep(): void {
    if (this.here && this.session === this.api.session) {
      this.kept.pages[this.entry.at] = { place: this.here, had: handedOver(this.common) };
      delete this.kept.pages[this.entry.at - longest];
    }
  }

  private store(): void {
    this.keep();
    if (this.common.user_data) {
      try {
        sessionStorage.setItem(storeName, JSON.stringify(this.kept));
      } catch {
        // Where nothing can be stored, a reload begins anew.
      }
    }
  }

  /** Nobody gets back to the pages of the session before, or reads in the browser's list whom they were about. */
  private async beginAnew(): Promise<void> {
    this.session = this.api.session;
    this.kept = { of: guid(), pages: {} };
    await this.turn(-Math.max(this.position, 0), async () => {
      // A new entry takes those away that are ahead.
      history.pushState(null, '', '#/');
      await move(-1);
    });
    this.entry = { at: 0, behind: [], of: this.kept.of };
    this.here = '';
  }
}
