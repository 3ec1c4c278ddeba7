import { inject, Injectable, Injector } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { filter, take } from 'rxjs';
import { Common } from '../common/common';
import { Live } from '../live/live';
import { Navigation } from '../navigation/navigation';
import { Session } from './session';
import { SignInSettings } from './sign-in-settings';

/** Picks a stored session up and opens the first page. */
@Injectable({ providedIn: 'root' })
export class Restore {
  private readonly common = inject(Common);
  private readonly session = inject(Session);
  private readonly settings = inject(SignInSettings);
  private readonly live = inject(Live);
  private readonly nav = inject(Navigation);
  private readonly injector = inject(Injector);
  private readonly router = inject(Router);

  async run(open: { home: () => void; signIn: () => void }): Promise<void> {
    // No page counts as shown until then, so that links and notifications wait for it.
    Object.assign(this.common, { current_page_name: '', current_page_params: {}, activeBarName: '' });
    await this.settings.read();
    if (!(await this.session.read())) {
      open.signIn();
      return;
    }
    const reply = await this.session.check_loggedInUser_and_fetchData();
    if (!reply) {
      void this.nav.go('app-issue', { page_type: 'technical_issue' });
    } else if (reply.status === 'success') {
      // Chat and call clients are heavy, and would hold up the first page.
      this.router.events
        .pipe(filter((event) => event instanceof NavigationEnd), take(1))
        .subscribe(() => this.common.user_data && this.live.start());
      const tapped = this.common.pushUrlRedirect;
      this.common.pushUrlRedirect = null;
      if (tapped) {
        const { PushOpener } = await import('../live/push-opener');
        void this.injector.get(PushOpener).open(tapped);
      } else {
        open.home();
      }
    } else {
      this.session.refused(reply);
    }
  }
}
