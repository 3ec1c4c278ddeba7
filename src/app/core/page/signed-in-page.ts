import { Directive, inject } from '@angular/core';
import { Push } from '../live/push';
import { Session } from '../session/session';
import { Page } from './page';

/** A page of a signed-in user. Opens with the stored session and refreshes it meanwhile. */
@Directive()
export abstract class SignedInPage extends Page {
  protected readonly session = inject(Session);
  private readonly push = inject(Push);

  protected async enter(): Promise<void> {
    this.events.publish('CHECK_PRIVATE_PAGE_TOKENDATA');
    void this.push.getPushwooshTags();
    const query = this.query;
    if ((await this.session.read()) && query === this.query) {
      this.load();
      void this.session.get_logged_in_user_data();
    }
  }

  /** Loads what the page shows; runs again for every new query. */
  protected load(): void {}

  protected back(): void {
    void this.nav.go('member-home');
  }
}
