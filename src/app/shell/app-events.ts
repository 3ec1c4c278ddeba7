/*
 * Connects app-wide events to what has to happen to the session. Nothing is heard until
 * subscribe() has been called. A check for private pages that finds no token doesn't end the
 * session itself but publishes 'on_logout', so that every ending runs through logout() and its one
 * order of steps.
 */
import { inject, Injectable } from '@angular/core';
import { Common } from '../core/common/common';
import { Api } from '../core/api/api';
import { ApplicationStorage } from '../core/common/application-storage';
import { Events } from '../core/common/events';
import { deviceState } from '../core/common/state/session.state';
import { Live } from '../core/live/live';
import { Modals } from '../core/modals/modals';
import { Navigation } from '../core/navigation/navigation';
import { Overlays } from '../core/overlays/overlays';
import { CorporateNotice } from '../core/session/corporate-notice';
import { Session } from '../core/session/session';
import { TaskReturn } from './calls/task-return';

/** Serves the app-wide channels that guard and end a session. */
@Injectable({ providedIn: 'root' })
export class AppEvents {
  private readonly api = inject(Api);
  private readonly common = inject(Common);
  private readonly storage = inject(ApplicationStorage);
  private readonly events = inject(Events);
  private readonly session = inject(Session);
  private readonly live = inject(Live);
  private readonly modals = inject(Modals);
  private readonly nav = inject(Navigation);
  private readonly overlays = inject(Overlays);
  private readonly task = inject(TaskReturn);
  private readonly corporate = inject(CorporateNotice);

  subscribe(): void {
    this.session.followTabs();
    this.events.subscribe('on_logout', ({ message }) => this.logout(message));
    this.events.subscribe('CHECK_PRIVATE_PAGE_TOKENDATA', () => this.checkSignedIn());
    this.events.subscribe('check_already_login_on_guest', () => this.checkGuest());
    this.events.subscribe('clear_pass_reset_data', () => {
      // Copies the values into the existing object, so whoever holds a reference to it sees the
      // reset too.
      Object.assign(this.common.forget_pass_data, deviceState().forget_pass_data);
    });
    this.events.subscribe('FAB_Button::Close', () => (this.common.is_fab_buttons_open = false));
  }

  private logout(message?: string): void {
    // Read before the name is overwritten below, because the choice of message at the end still
    // needs the old value.
    const onLoginPage = this.common.current_page_name === 'LoginPage';
    // Whatever else ends a session says why.
    this.session.end({ signedOut: !message });
    this.live.stop();
    this.modals.hideAll();
    if (!onLoginPage) {
      // Set at once: whatever else ends the session meanwhile must not tell the user again.
      this.common.current_page_name = 'LoginPage';
      this.overlays.hideLoading();
      // The task to return to is forgotten only after the navigation to the login page has
      // settled.
      void this.nav.go('login').then(() => this.task.forgetSoon());
    }
    if (!message) {
      return;
    }
    // The flag counts for one logout, so it is cleared before the notice is shown. That notice
    // appears even on the login page, where the ordinary message is left out.
    if (this.common.is_corporate_location_logout) {
      this.common.is_corporate_location_logout = false;
      void this.corporate.show(message);
    } else if (!onLoginPage) {
      this.overlays.show_toast_success_error_msg({ message, status: 'error' });
    }
  }

  private async checkSignedIn(): Promise<void> {
    if (!(await this.storage.get('TOKEN_KEY'))) {
      this.events.publish('on_logout', { message: 'Please Login to access private Pages.' });
    }
  }

  /** Somebody who is signed in has no business on a guest page. */
  private async checkGuest(): Promise<void> {
    if (!(await this.session.read())) {
      return;
    }
    // A stored session alone isn't enough: without user data the guest page stays.
    if (await this.api.waitFor(() => this.session.get_logged_in_user_data())) {
      await this.nav.go('dashboard');
    }
  }
}
