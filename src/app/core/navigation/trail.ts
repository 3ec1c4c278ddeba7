import { inject, Injectable } from '@angular/core';
import {
  NavigationCancel,
  NavigationCancellationCode,
  NavigationEnd,
  NavigationError,
  Router,
  type NavigationExtras,
  type Route,
} from '@angular/router';
import { Api } from '../api/api';
import { Common, handedOver, share, takeBack, type Shared } from '../common/common';
import type { Leaving } from '../common/state/shell.state';
import { guid } from '../text/guid';
import { underWay } from '../ui/under-way';
import { wait } from '../wait';
import type { Query } from './query';
import { shutPage } from './shut-page';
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

/** Milliseconds until a page that doesn't come is given up. */
const patience = 20_000;

/** How far it is from one address of the app to another. */
export const distance = (from: string, to: string): Leaving => (isStep(from) && isStep(to) ? 'step' : 'page');

let arrived: (() => void) | null = null;
/** Where the browser is in the list. */
let reached = 0;

// A window calls whoever listens in their order: here, before the router comes, which would open what is there.
addEventListener('popstate', (event) => {
  // A link or a typed address has made a new entry.
  reached = entryOf(history.state)?.at ?? reached + 1;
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
export interface Opening {
  given?: Partial<Shared>;
  had?: Partial<Shared>;
  isDone: boolean;
  /** Ends what was with the page before. */
  left?: () => void;
}

/** What the pages of the list had when they were left, by their place in it. Only a reload brings it out of memory. */
interface Kept {
  /** Of which session the list is. */
  of: string;
  /** The user and his shop: a tab that was taken out of memory may wake up in another session. */
  whose?: string;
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
  /** The last move in the list, which takes a moment. */
  private moved: Promise<void> = Promise.resolve();
  /** The change of page that is on its way: which navigation it is, how far it leads, and whoever waits for its end. */
  private change = { id: 0, to: 'step' as Leaving, ended: (): void => undefined };
  private kept = takeKept();
  private session = this.api.session;

  constructor() {
    this.router.events.subscribe((event) => {
      const isReplaced = event instanceof NavigationCancel && event.code === NavigationCancellationCode.SupersededByNewNavigation;
      if (event instanceof NavigationEnd) {
        this.arrive();
        // It takes a moment to cover the page before.
        this.end(300);
      } else if (event instanceof NavigationError || (event instanceof NavigationCancel && !isReplaced)) {
        this.end(0);
      }
    });
    addEventListener('visibilitychange', () => this.store());
  }

  /** Opens a page in its place of the list. */
  async open(address: string, opening: Opening, show: (extras: NavigationExtras) => Promise<boolean>): Promise<boolean> {
    await this.moved;
    const { kept, whose } = this;
    if (this.session !== this.api.session || (whose && (kept.whose ??= whose) !== whose)) {
      await this.beginAnew();
    }
    const pages = [...this.entry.behind, this.here];
    const isBack = opening.isDone || !this.here;
    const place = placeOf(address);
    const before = pagesBefore(pages, place, isBack);
    const { position } = this;
    const at = Math.min(this.entry.at + 1 - (pages.length - before.length), position + 1);
    const known = this.kept.pages[at];
    const info: Opening = { ...opening, had: isBack && known?.place === place ? known.had : undefined };
    const trail: Entry = { at, behind: before.slice(0, at).slice(-longest), of: this.kept.of };
    return show({ replaceUrl: at <= position, state: { trail }, info });
  }

  /**
   * Brings the page that was decided on. Until it is there, nothing is done on the one before: it would be lost, or done
   * once more. Whatever else is chosen meanwhile takes over; if the page can't come, the one before is in use again.
   */
  async bring(page: Route, to: Leaving): Promise<boolean> {
    const { id, extras } = this.router.currentNavigation()!;
    const isWanted = () => this.router.currentNavigation()?.id === id;
    const isOther = !!this.here && page !== this.router.routerState.snapshot.root.firstChild?.routeConfig;
    if (isOther) {
      this.begin(id, to);
    }
    const load = async () => {
      await page.loadComponent?.();
      // The router hears a moment late of where the browser's own buttons lead.
      await wait(0);
      return true;
    };
    let isHere = false;
    try {
      isHere = await Promise.race([load(), ...(isOther ? [wait(patience).then(() => false)] : [])]);
    } finally {
      if (!isHere && isWanted()) {
        await this.stay();
      }
    }
    const { position } = this;
    const { at = position } = entryOf(extras.state as History['state']) ?? {};
    if (isHere && at < position && isWanted()) {
      await this.move(at - position);
    }
    return isHere || !isWanted();
  }

  /** Who has chosen a page that is on its way has agreed to lose what that ends. */
  hasLeft(to: Leaving): boolean {
    return !!this.common.leaving && (to === 'step' || (to === 'page' && this.change.to === to));
  }

  /** Gives the page up that is on its way: somebody wants to go elsewhere, and has to ask or to look something up first. */
  async rest(): Promise<void> {
    const navigation = this.router.currentNavigation();
    if (navigation && this.common.leaving && navigation.id === this.change.id) {
      await this.stay();
      navigation.abort();
    }
    this.end(0);
  }

  /** The page that arrives takes over what it was handed; what the one before had stays with its entry. */
  takeOver(name: string, query: Query): void {
    this.keep();
    const { common } = this;
    const opening = this.router.currentNavigation()?.extras.info as Opening | undefined;
    // Only now is given up what its user has agreed to lose. What a trouble takes him away from waits.
    if (name !== 'app-issue' && common.holdsWork(distance(common.current_page_url, `/${name}`))) {
      common.dropWork();
    }
    opening?.left?.();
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

  private get whose(): string {
    const { user_data } = this.common;
    return user_data ? `${user_data.uid} ${user_data.location_id}` : '';
  }

  /** Stays on the page on screen, although the browser has gone elsewhere already. */
  async stay(): Promise<void> {
    await this.moved;
    const by = this.entry.at - this.position;
    if (by) {
      await this.move(by);
    }
  }

  /** Where the browser is: ahead of the app as long as a page that its own buttons lead to is on its way. */
  private get position(): number {
    const { at } = this.entry;
    const isTyped = !!this.here && placeOf(location.hash.slice(1)) !== this.here;
    return entryOf(history.state)?.at ?? (isTyped ? reached : at);
  }

  private move(by: number): Promise<void> {
    return (this.moved = move(by));
  }

  private begin(id: number, to: Leaving): void {
    shutPage(true);
    Object.assign(this.change, { id, to });
    this.common.leaving ??= underWay(new Promise((ended) => (this.change.ended = ended)));
  }

  private end(after: number): void {
    if (this.common.leaving) {
      Object.assign(this.common, { leaving: null, activeBarName: this.common.current_page_tab });
      this.change.ended();
      setTimeout(() => this.common.leaving ?? shutPage(false), after);
    }
  }

  private arrive(): void {
    const known = entryOf(history.state);
    const { of } = this.kept;
    this.entry = known ?? { at: reached, behind: [...this.entry.behind, this.here].filter(Boolean).slice(0, reached).slice(-longest), of };
    reached = this.entry.at;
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

  /** A tab that is hidden may be taken out of memory without another word. */
  private store(): void {
    this.keep();
    try {
      if (document.hidden && this.common.user_data) {
        sessionStorage.setItem(storeName, JSON.stringify(this.kept));
      } else {
        sessionStorage.removeItem(storeName);
      }
    } catch {
      // Where nothing can be stored, a reload begins anew.
    }
  }

  /** Nobody gets back to the pages of the session before, or reads in the browser's list whom they were about. */
  private async beginAnew(): Promise<void> {
    const before = this.position + 1;
    this.session = this.api.session;
    this.kept = { of: guid(), pages: {} };
    this.entry = { at: 0, behind: [], of: this.kept.of };
    this.here = '';
    // A new entry takes those away that are ahead. Of those before it the browser may have dropped the first.
    history.pushState(null, '', '#/');
    await this.move(-Math.min(before, history.length - 1));
    history.pushState(null, '', '#/');
    await this.move(-1);
    history.replaceState({ trail: this.entry }, '', '#/');
  }
}
