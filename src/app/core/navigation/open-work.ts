import { inject, Injectable } from '@angular/core';
import { RedirectCommand, Router, type CanActivateFn } from '@angular/router';
import { Api } from '../api/api';
import { Common } from '../common/common';
import type { Leaving } from '../common/state/shell.state';
import { lostConnection } from '../constant';
import { Device } from '../device/device';
import { leaving, leavingMeans, Modals } from '../modals/modals';
import { Overlays } from '../overlays/overlays';
import { distance, Trail } from './trail';

/** Knows whether something is unsaved, and keeps it from being lost to whatever leads elsewhere. */
@Injectable({ providedIn: 'root' })
export class OpenWork {
  private readonly api = inject(Api);
  private readonly common = inject(Common);
  private readonly device = inject(Device);
  private readonly modals = inject(Modals);
  private readonly overlays = inject(Overlays);
  private readonly trail = inject(Trail);

  private answer: Promise<boolean> | null = null;

  constructor() {
    // The browser asks in its own words before it closes or reloads the app, which also cuts off what is being sent.
    const mayEnd = () => this.device.isOpeningProgram || !(this.wouldGo('app') || this.common.deeds_under_way);
    addEventListener('beforeunload', (event) => mayEnd() || event.preventDefault());
  }

  /** Something unsaved would be gone there. A typed password is nothing to ask about. */
  wouldGo(to: Leaving): boolean {
    const { user_data, half_written } = this.common;
    const waits = () => [...half_written].some(({ holdsWork }) => holdsWork);
    return !!user_data && (this.holds(to) || (to === 'app' && waits()));
  }

  /** The user is writing, also where it would still be there after another page. */
  get isWriting(): boolean {
    return this.holds('page') || this.holds('app');
  }

  /** Whether the user may be led elsewhere; asks when that would end somebody's work, and once for all who want to know. */
  async mayLeave({ to = 'page', yes = leaving.yes, asks = this.wouldGo(to) }: { to?: Leaving; yes?: string; asks?: boolean } = {}): Promise<boolean> {
    await this.trail.rest();
    return !asks || (this.answer ??= this.ask(yes, to).finally(() => (this.answer = null)));
  }

  private holds(to: Leaving): boolean {
    if (this.trail.hasLeft(to)) {
      return false;
    }
    // While a save covers the screen, that is what was on top.
    const isSaved = !!this.common.deeds_under_way && this.overlays.isWaiting;
    const isPageSaved = isSaved && !this.common.openModelArray.length;
    return (!isSaved && this.modals.holdsWork) || (!isPageSaved && this.common.holdsWork(to));
  }

  private async ask(yes: string | undefined, to: Leaving): Promise<boolean> {
    const session = this.api.session;
    const waits = to === 'page' && !this.modals.holdsWork && this.common.howToGoOn;
    return (await this.overlays.ask({ ...leaving, ...(waits && { message: leavingMeans(waits) }), yes })) && session === this.api.session;
  }
}

/** Asks for the browser's own buttons, links and typed addresses; who leads elsewhere within the app has asked already. */
export const changePage: CanActivateFn = async ({ routeConfig }, next) => {
  const [common, overlays, router, trail, work] = [inject(Common), inject(Overlays), inject(Router), inject(Trail), inject(OpenWork)];
  const { trigger, initialUrl } = router.currentNavigation()!;
  const to = distance(router.url, next.url);
  if (trigger !== 'imperative' && initialUrl.toString() !== router.url) {
    if (trail.isForeign) {
      return new RedirectCommand(router.parseUrl(common.user_data ? '/dashboard' : '/login'), { replaceUrl: true });
    }
    if (work.wouldGo(to) && !(await work.mayLeave({ to }))) {
      await trail.stay();
      return false;
    }
  }
  const isHere = await trail.bring(routeConfig!, to);
  if (!isHere) {
    overlays.show_toast_success_error_msg({ message: lostConnection, status: 'error' });
  }
  return isHere;
};
