import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { Common, handedOver, type Shared } from '../common/common';
import { Events } from '../common/events';
import { Device } from '../device/device';
import { Overlays } from '../overlays/overlays';
import type { BarItem } from './bar-items';
import { OpenWork } from './open-work';
import { pageName } from './page-name';
import type { Query } from './query';
import { isStep, lastAppts, noPerson, target, type HandOf, type TargetName, type ValuesOf } from './targets';
import { Trail, type Opening } from './trail';

export interface GoOptions<N extends TargetName = TargetName> {
  /** Asks first when something is unsaved. */
  guarded?: boolean;
  /** Empties the draft on the way, once the guard has let it go. */
  clearDraft?: boolean;
  /** The header of the new page leads back to this one. */
  backHere?: boolean;
  /** Heads the list that is opened. */
  title?: string;
  /** Fields that the page reads from the shared state, from when it arrives. Each that is left out starts anew. */
  hand?: HandOf<N>;
  /** Leads back to a page from a step of its work: what it was handed holds. */
  returns?: boolean;
  /** The user begins anew: no header leads back from there. */
  begins?: boolean;
  /** Leaves the time out of the address. */
  untimed?: boolean;
}

const known = (values: object) =>
  Object.fromEntries(Object.entries(values).filter(([, value]) => value !== null && value !== undefined && value !== ''));

/** Leads from screen to screen; every page opened replaces the one before. */
@Injectable({ providedIn: 'root' })
export class Navigation {
  private readonly common = inject(Common);
  private readonly scope = this.common.main_scope_data;
  private readonly events = inject(Events);
  private readonly overlays = inject(Overlays);
  private readonly device = inject(Device);
  private readonly router = inject(Router);
  private readonly controller = inject(NavController);
  private readonly trail = inject(Trail);
  private readonly work = inject(OpenWork);
  private isInstead = false;
  /** What the page is handed to which the guard holds the way. */
  private heldGiven: Partial<Shared> = {};

  /** What lies over the page and has one of its own, to which the header of the next page then leads back. */
  over: { page: Query; name: TargetName; query: Query } | null = null;

  /** Whether an unsaved appointment lets the user go at once; else it asks, and finishes the way itself. */
  letsGo: () => boolean = () => true;

  /** Leads elsewhere from a page that is done with: it was left by its own way back, or could show nothing. */
  instead<T>(lead: () => T): T {
    const before = this.isInstead;
    this.isInstead = true;
    try {
      return lead();
    } finally {
      this.isInstead = before;
    }
  }

  /** Opens a screen by name, with what it needs to know. */
  go<N extends TargetName>(name: N, values: ValuesOf<N> = {}, options: GoOptions<N> = {}): Promise<boolean> {
    const { query: defaults, title, person, detour, untimed = options.untimed } = target(name);
    const { guarded, clearDraft } = options;
    const query: Query = {};
    for (const [key, value] of Object.entries({ ...defaults, ...known(values) })) {
      if (value !== undefined) {
        query[key] = String(value);
      }
    }
    if (person) {
      // The customer's record holds the subscriber's, so one id is enough.
      query['customer_id'] ??= '';
      query['subscriber_id'] = query['customer_id'] ? '' : (query['subscriber_id'] ?? '');
      if (!query['customer_id'] && !query['subscriber_id'] && person !== 'unchecked') {
        this.say(person === 'told' && noPerson);
        return this.go('customers', {}, { guarded, clearDraft });
      }
    }
    const elsewhere = detour?.(query, this.common);
    if (elsewhere) {
      this.say(elsewhere.message);
      return this.go(elsewhere.to as TargetName, elsewhere.values, { guarded, clearDraft });
    }
    if (!untimed) {
      query['tstamp'] = String(Date.now());
    }
    const isDone = options.returns || this.isInstead;
    const given = { ...(title && options.title && { [title]: options.title }), ...options.hand, ...this.wayBackFrom(name, options) };
    if (guarded) {
      return this.leave(`/${name}`, query, { need_to_clear_data: !!clearDraft }, { isDone, given });
    }
    return this.open(`/${name}`, query, { isDone, given });
  }

  /** Leads back to the appointments, as last seen. */
  goToLastAppts(options?: GoOptions): Promise<boolean> {
    const { to, values } = lastAppts(this.common);
    return this.go(to as TargetName, values, options);
  }

  /** Opens a list that the bars lead to, from its beginning. */
  goToBarItem({ name, target: to, values, title, untimed, markedByPage }: BarItem): Promise<boolean> {
    if (!markedByPage && !this.work.wouldGo('page')) {
      this.common.activeBarName = name;
    }
    return this.go(to, values, { guarded: true, untimed, title, begins: true });
  }

  /** Opens an address of the app as the only page. */
  open(url: string, query: Query = {}, { isDone = this.isInstead, ...opening }: Partial<Opening> = {}): Promise<boolean> {
    const address = this.router.serializeUrl(this.router.createUrlTree([url], { queryParams: query }));
    // A page hears of a new query only, and tapping its tab again must reload it.
    const queryParams = address === this.router.url ? { ...query, tstamp: String(Date.now()) } : query;
    // The browser's back button would never get past what only leads on, nor should it show a trouble that is over.
    const passing = ['', 'LoadingPage', 'AppIssuePage', ...(isStep(url) ? [] : ['LoginPage'])];
    return this.trail.open(address, { ...opening, isDone: isDone || passing.includes(this.common.current_page_name) }, (place) =>
      this.controller.navigateRoot(url, { queryParams, animated: false, animationDirection: 'forward', ...place }),
    );
  }

  /** Whether what is written over this page can be given up; else the guard asks, and shows the page anew after it. */
  mayGiveUp(): boolean {
    this.hold(this.common.current_page_url, this.common.current_page_params, handedOver(this.common));
    return this.letsGo();
  }

  /** Opens the user's own site outside the app, past the guard. */
  leaveFor(address: string): void {
    Object.assign(this.scope, {
      is_draft_action_external_url: true,
      draft_action_next_page_external_url: address,
    });
    if (this.letsGo()) {
      this.device.openLink(address);
      this.events.publish('reset_any_draft_data_with_action_urls', { need_to_clear_data: false });
    }
  }

  /** Where the header of the next page leads back to; it keeps the way that is there if this says nothing. */
  private wayBackFrom(name: TargetName, { backHere, begins }: GoOptions): Partial<Shared> {
    const { current_page_url, current_page_params, current_page_name } = this.common;
    // Out of a piece of work the way leads to where that was begun.
    const isBegun = this.scope.is_show_action_back && isStep(`/${name}`) && !isStep(current_page_url);
    if (begins || !current_page_name || !(backHere || isBegun)) {
      return begins ? { is_show_action_back: false } : {};
    }
    const over = this.over?.page === current_page_params ? this.over : null;
    return {
      go_back_url: over ? `/${over.name}` : current_page_url,
      go_back_params: over?.query ?? current_page_params,
      go_back_state_name: over ? pageName(over.name) : current_page_name,
      is_show_action_back: true,
    };
  }

  /** Goes back to the remembered page; what was being written there is done with. The header's "Back" asks about that first. */
  go_back_action_url({ asks = false } = {}): Promise<boolean> {
    this.events.publish('FAB_Button::Close');
    const reset = { need_to_clear_data: true, need_to_clear_top_back_action_data: true };
    return this.leave(this.scope.go_back_url, this.scope.go_back_params, reset, { isDone: true, asks });
  }

  /** Navigates if nothing is unsaved, or may be lost. A draft that can be kept holds the way, and the guard finishes it. */
  private async leave(
    url: string,
    query: Query,
    reset: { need_to_clear_data?: boolean; need_to_clear_top_back_action_data?: boolean },
    { isDone, asks = !isDone, given }: { isDone: boolean; asks?: boolean; given?: Partial<Shared> },
  ): Promise<boolean> {
    this.hold(url, query, given);
    // "Back" and "Cancel" do as they say, and who is on his way elsewhere has agreed already.
    if (!this.trail.hasLeft('page')) {
      await this.trail.rest();
      if (!this.letsGo() || (asks && !(await this.work.mayLeave()))) {
        return false;
      }
    }
    return this.open(url, query, { isDone, given, left: () => this.events.publish('reset_any_draft_data_with_action_urls', reset) });
  }

  /** Goes the way that the guard holds. */
  goOn(left: () => void): Promise<boolean> {
    return this.open(this.scope.draft_action_next_page_url, this.scope.draft_action_next_page_params, { given: this.heldGiven, left });
  }

  /** Tells the guard where the way leads. */
  private hold(url: string, query: Query, given: Partial<Shared> = {}): void {
    this.heldGiven = given;
    Object.assign(this.scope, {
      draft_action_next_page_url: url,
      draft_action_next_page_params: query,
      draft_action_next_page_state_name: pageName(url),
      is_draft_action_external_url: false,
    });
  }

  private say(message: string | false | undefined): void {
    if (message) {
      this.overlays.show_toast_success_error_msg({ message, status: 'error' });
    }
  }
}
