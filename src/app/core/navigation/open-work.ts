import { inject, Injectable } from '@angular/core';
import { RedirectCommand, Router, type CanActivateFn } from '@angular/router';
import { Api } from '../api/api';
import { Common } from '../common/common';
import type { Leaving } from '../common/state/shell.state';
import { Device } from '../device/device';
import { leaving, leavingMeans, Modals } from '../modals/modals';
import { Overlays } from '../overlays/overlays';
import { isStep } from './targets';
import { Trail } from './trail';

/** Knows whether something is unsaved, and keeps it from being lost to whatever leads elsewhere. */
@Injectable({ providedIn: 'root' })
export class OpenWork {
  private readonly api = inject(Api);
  private readonly common = inject(Common);
  private readonly device = inject(Device);
  private readonly modals = inject(Modals);
  private readonly overlays = inject(Overlays);

  private answer: Promise<boolean> | null = null;

  constructor() {
    // The browser asks in its own words before it closes or reloads the app.
    addEventListener('beforeunload', (event) => !this.device.isOpeningProgram && this.wouldGo('app') && event.preventDefault());
  }

  /** Something unsaved would be gone there. A typed password is nothing to ask about. */
  wouldGo(to: Leaving): boolean {
    const { user_data, half_written } = this.common;
    const waits = () => this.api.isSending || [...half_written].some(({ holdsWork }) => holdsWork);
    return !!user_data && (this.holds(to) || (to === 'app' && waits()));
  }

  /** The user is writing, also where it would still be there after another page. */
  get isWriting(): boolean {
    return this.holds('page') || this.holds('app');
  }

  /** Whether the user may be led elsewhere; asks when that would end somebody's work, and once for all who want to know. */
  async mayLeave({ to = 'page', yes = leaving.yes, asks = this.wouldGo(to) }: { to?: Leaving; yes?: string; asks?: boolean } = {}): Promise<boolean> {
    return !asks || (this.answer ??= this.ask(yes, to).finally(() => (this.answer = null)));
  }

  /** Who is leaving already has agreed. */
  private holds(to: Leaving): boolean {
    return !this.common.leaving && (this.modals.holdsWork || this.common.holdsWork(to));
  }

  private async ask(yes: string | undefined, to: Leaving): Promise<boolean> {
    const session = this.api.session;
    const waits = to === 'page' && !this.modals.holdsWork && this.common.howToGoOn;
    if (!(await this.overlays.ask({ ...leaving, ...(waits && { message: leavingMeans(waits) }), yes })) || session !== this.api.session) {
      return false;
    }
    this.modals.hide_open_model();
    // Kept, it would be asked about again on the next page.
    this.common.dropWork();
    return true;
  }
}

/** Asks for the browser's own buttons, links and typed addresses; who leads elsewhere within the app has asked already. */
export const changePage: CanActivateFn = async ({ routeConfig }, next) => {
  const [common, router, trail, work] = [inject(Common), inject(Router), inject(Trail), inject(OpenWork)];
  const { trigger, initialUrl } = router.currentNavigation()!;
  if (trigger !== 'imperative' && initialUrl.toString() !== router.url) {
    if (trail.isForeign) {
      return new RedirectCommand(router.parseUrl(common.user_data ? '/dashboard' : '/login'), { replaceUrl: true });
    }
    const to = isStep(router.url) && isStep(next.url) ? 'step' : 'page';
    if (!(await work.mayLeave({ to }))) {
      await trail.stay();
      return false;
    }
  }
  await trail.bring(routeConfig!);
  return true;
};
