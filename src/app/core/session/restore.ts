import { inject, Injectable, Injector } from '@angular/core';
import { Common, share } from '../common/common';
import { samePage } from '../common/same-page';
import { Navigation } from '../navigation/navigation';
import { OpenWork } from '../navigation/open-work';
import { wait } from '../wait';
import { AppData } from './app-data';
import { Session } from './session';
import { SignInSettings } from './sign-in-settings';

interface FirstPages {
  home: () => void;
  signIn: () => void;
}

/** Finds out whether the app may run, picks a stored session up and opens the first page. */
@Injectable({ providedIn: 'root' })
export class Restore {
  private readonly appData = inject(AppData);
  private readonly common = inject(Common);
  private readonly session = inject(Session);
  private readonly settings = inject(SignInSettings);
  private readonly nav = inject(Navigation);
  private readonly work = inject(OpenWork);
  private readonly injector = inject(Injector);

  /** Runs a start. Whatever goes wrong in it ends on a page that says so and offers another try. */
  async attempt(start: () => Promise<void>): Promise<void> {
    try {
      await start();
    } catch (error) {
      console.error(error);
      await this.nav.go('app-issue', { page_type: 'technical_issue' });
    }
  }

  async run(open: FirstPages, { styles = true } = {}): Promise<void> {
    const stillHere = samePage(this.common);
    const state = await this.appData.fetch({ styles });
    if (!stillHere()) {
      return;
    }
    if (state === 'ok') {
      await this.pickUp(open);
    } else {
      await this.nav.go('app-issue', { page_type: state });
    }
  }

  /** Looks again whether the app may run, once it is used after a time away or after all. */
  async check(): Promise<void> {
    const state = await this.fetchPatiently();
    // No answer is no reason to take the user away from what he is writing, nor is a connection that is lost again.
    const mayStay = state === 'technical_issue' && (this.work.isWriting || !this.common.is_internet_available);
    if (state !== 'ok' && !mayStay) {
      await this.nav.go('app-issue', { page_type: state });
    }
  }

  /** The network takes a moment to wake up, too: one lost request must not take away the page that a notification has opened. */
  private async fetchPatiently(): ReturnType<AppData['fetch']> {
    for (const pause of [100, 2000, 8000]) {
      await wait(pause);
      const state = await this.appData.fetch();
      if (state !== 'technical_issue') {
        return state;
      }
    }
    return 'technical_issue';
  }

  private async pickUp(open: FirstPages): Promise<void> {
    // No page counts as shown until then, so that links and notifications wait for it.
    share(this.common, { current_page_name: '', current_page_params: {}, activeBarName: '', isFirstPageComing: false });
    await this.settings.read();
    if (!(await this.session.read())) {
      open.signIn();
      return;
    }
    const reply = await this.session.check_loggedInUser_and_fetchData();
    if (reply && reply.status !== 'success') {
      this.session.refused(reply);
    } else if (this.common.current_page_name) {
      // The user has gone on without waiting.
    } else if (!reply) {
      void this.nav.go('app-issue', { page_type: 'technical_issue' });
    } else {
      this.common.isFirstPageComing = true;
      const tapped = this.common.pushUrlRedirect;
      this.common.pushUrlRedirect = null;
      if (tapped) {
        const { PushOpener } = await import('../live/push-opener');
        void this.injector.get(PushOpener).open(tapped);
      } else {
        open.home();
      }
    }
  }
}
