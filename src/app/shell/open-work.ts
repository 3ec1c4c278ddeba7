import { inject, Injectable } from '@angular/core';
import { Router, type CanDeactivateFn } from '@angular/router';
import { Api } from '../core/api/api';
import { Common } from '../core/common/common';
import { leaving, Modals } from '../core/modals/modals';
import { Overlays } from '../core/overlays/overlays';

/** Keeps what is being written from being lost to whatever leads elsewhere. */
@Injectable({ providedIn: 'root' })
export class OpenWork {
  private readonly api = inject(Api);
  private readonly common = inject(Common);
  private readonly modals = inject(Modals);
  private readonly overlays = inject(Overlays);

  private answer: Promise<boolean> | null = null;

  constructor() {
    // The browser asks in its own words before it closes or reloads the app.
    addEventListener('beforeunload', (event) => this.isWriting && event.preventDefault());
  }

  /** Something is being written, on the page or in a modal over it. */
  get isOpen(): boolean {
    return this.modals.holdsWork || this.common.holdsWork();
  }

  /** The user is writing, also where it would still be there after another page. */
  get isWriting(): boolean {
    return this.isOpen || this.common.holdsWork(true);
  }

  /** Whether the user may be led elsewhere; asks when that would end somebody's work, and once for all who want to know. */
  async mayLeave({ yes = leaving.yes, isBusy = this.isOpen } = {}): Promise<boolean> {
    return !isBusy || (this.answer ??= this.ask(yes).finally(() => (this.answer = null)));
  }

  private async ask(yes?: string): Promise<boolean> {
    const session = this.api.session;
    if (!(await this.overlays.ask({ ...leaving, yes })) || session !== this.api.session) {
      return false;
    }
    this.modals.hide_open_model();
    return true;
  }
}

/** Asks for the browser's own buttons, links and typed addresses; who leads elsewhere within the app has asked already. */
export const mayLeavePage: CanDeactivateFn<unknown> = async () => {
  const router = inject(Router);
  const navigation = router.currentNavigation();
  if (navigation?.trigger === 'imperative' || navigation?.initialUrl.toString() === router.url || (await inject(OpenWork).mayLeave())) {
    return true;
  }
  // The browser has gone there already, and its list of pages with it: one that it knew stays in it, a new one goes.
  if (history.state) {
    history.pushState(null, '');
  } else {
    setTimeout(() => history.back());
  }
  return false;
};
