import { inject, Injectable } from '@angular/core';
import { Api } from '../api/api';
import { isOn, listOf, type Reply, type SessionReply, type UserData } from '../api/records';
import { ApplicationStorage } from '../common/application-storage';
import { Common, forgetShopData } from '../common/common';
import { Events } from '../common/events';
import { samePage } from '../common/same-page';
import { Live } from '../live/live';
import { Counters } from './counters';

/** Takes sessions over from the server's replies, refreshes them and forgets them. */
@Injectable({ providedIn: 'root' })
export class Session {
  private readonly api = inject(Api);
  private readonly common = inject(Common);
  private readonly scope = this.common.main_scope_data;
  private readonly storage = inject(ApplicationStorage);
  private readonly events = inject(Events);
  private readonly counters = inject(Counters);
  private readonly live = inject(Live);
  /** Connects the tabs that share a session. */
  private readonly tabs = new BroadcastChannel('session');
  /** Raised when something of the user's record was changed. */
  private changes = 0;
  /** Counts the refreshes, and tells which came last: what was asked for before that is older. */
  private asked = 0;
  private came = 0;

  /** Reads the stored session into the shared state; false when nobody is signed in. */
  async read(): Promise<boolean> {
    const [token, user, push] = await Promise.all([
      this.storage.get('TOKEN_KEY'),
      this.storage.get('user_data'),
      this.storage.get('IS_PUSH_ENABLED_KEY'),
    ]);
    this.scope.token = token;
    this.common.isPushEnabled = !!push;
    this.common.user_data = user;
    return !!token && !!user;
  }

  /** Asks the server for a session. A success without one counts as no answer. */
  async ask(endpoint: string, post_data: object): Promise<SessionReply> {
    const reply = await this.api.post<SessionReply>(endpoint, { post_data });
    if (reply.status === 'success' && (!reply.token || !Object.keys(reply.user_data ?? {}).length)) {
      throw new Error(`${endpoint} answered without a session`);
    }
    return reply;
  }

  /** Begins the session of a sign-in or a change of shop. */
  async begin(reply: SessionReply): Promise<void> {
    this.api.session++;
    forgetShopData(this.common);
    this.storage.beginSession();
    await this.adopt(reply);
    await this.storage.written();
  }

  /** Refreshes the session. Answers the reply, or null when none came or the session has ended meanwhile. */
  async check_loggedInUser_and_fetchData(): Promise<SessionReply | null> {
    const { session } = this.api;
    const { changes } = this;
    const asked = ++this.asked;
    const reply = await this.ask('auto_login', { login_type: 'normal' }).catch(() => null);
    if (!reply || session !== this.api.session) {
      return null;
    }
    if (reply.status === 'success' && changes !== this.changes) {
      return this.check_loggedInUser_and_fetchData();
    }
    if (reply.status === 'success' && asked > this.came) {
      this.came = asked;
      await this.adopt(reply);
      this.promptUrgently();
      this.live.renewTokens(reply);
    }
    return reply;
  }

  /** The refresh of every signed-in page; an answer other than "success" ends the session. */
  async get_logged_in_user_data(): Promise<SessionReply | null> {
    const session = this.api.session;
    const reply = await this.check_loggedInUser_and_fetchData();
    if (reply && reply.status !== 'success') {
      this.refused(reply);
      return null;
    }
    // Calls ring with the stored tokens, too, when no answer came.
    if (session === this.api.session) {
      this.live.start();
    }
    return reply;
  }

  /** Asks for the user's own record before something is saved over it, and says if it doesn't come. Answers whether it is here. */
  async latest(): Promise<boolean> {
    return !this.api.isWaiting && !!(await this.api.waitFor(() => this.get_logged_in_user_data(), { wanted: samePage(this.common) }));
  }

  /** Something of the user's record was changed: a refresh that is under way would bring the old one back. */
  changed(): void {
    this.changes++;
  }

  /** The server has accepted a change of the user's own record, maybe with a new token: it holds at once, everywhere. */
  accept(values: Partial<UserData>, token?: string): void {
    this.changed();
    this.scope.token = token || this.scope.token;
    this.show({ ...this.common.user_data!, ...values });
    this.storage.saveSession({ TOKEN_KEY: this.scope.token, user_data: this.common.user_data });
  }

  /** Shows everywhere what was changed. */
  async refresh(): Promise<void> {
    this.changed();
    await this.get_logged_in_user_data();
  }

  refused(reply: Reply): void {
    if (reply.status === 'member_not_found') {
      this.api.endSession(reply);
    } else {
      this.events.publish('on_logout', { message: 'Sorry! Your account now blocked.' });
    }
  }

  /**
   * Has the tabs of one session end it together, and all tabs of a user who signs out: he may have signed in in each.
   * What only the server has ended, each asks about itself.
   */
  followTabs(): void {
    this.tabs.addEventListener('message', async ({ data: { ended, signedOut, name } }) => {
      const isHis = signedOut && !!name && name === this.common.user_data?.masterstaff_username;
      if (!isHis && ended !== (await this.storage.get('SESSION_KEY'))) {
        return;
      }
      if (!signedOut) {
        await this.get_logged_in_user_data();
      } else if (document.hidden) {
        // It would draw its next page only when it is looked at, and show this one until then.
        this.end();
        history.replaceState(null, '', location.pathname);
        location.reload();
      } else {
        this.events.publish('on_logout', { message: 'You have signed out in another window.' });
      }
    });
  }

  /** Forgets the session here; the server is told by the sign-out itself. */
  end({ signedOut = false } = {}): void {
    const name = this.common.user_data?.masterstaff_username;
    void this.storage.get('SESSION_KEY').then((ended) => ended && this.tabs.postMessage({ ended, signedOut, name }));
    this.api.session++;
    forgetShopData(this.common);
    this.storage.forgetSession({ signedOut });
  }

  private async adopt(reply: SessionReply): Promise<void> {
    const session = this.api.session;
    const pushToken = await this.storage.get('PUSHWOOSH_TOKEN_KEY');
    if (session !== this.api.session) {
      return;
    }
    const user = reply.user_data;
    this.show(user);
    this.common.isPushEnabled = isOn(reply.push_value) && !!pushToken;
    Object.assign(this.scope, {
      token: reply.token,
      is_drop_off_locations_available: !!reply.is_drop_off_locations_available,
      drop_off_location_list: listOf(reply.drop_off_location_list),
    });
    this.counters.take(reply);

    const today = new Date(Number(user.today_timezone_timestamp) * 1000);
    if (!Number.isNaN(today.getTime())) {
      const [year, month, day] = [today.getFullYear(), today.getMonth(), today.getDate()];
      this.common.today_timezone_date = new Date(year, month, day);
      this.common.yesterday_timezone_date = new Date(year, month, day - 1);
    }

    this.storage.saveSession({
      TOKEN_KEY: reply.token,
      IS_PUSH_ENABLED_KEY: this.common.isPushEnabled,
      user_data: user,
      twilio_user_token_key: reply.twilio_user_token,
      twilio_public_token_key: reply.twilio_public_token,
      twilio_outgoing_call_token_key: reply.twilio_outgoing_call_token,
      twilio_incoming_call_token_key: reply.twilio_incoming_call_token,
    });
  }

  /** Takes over who the user is; the sign-in page remembers him if he wants that. */
  private show(user: UserData): void {
    const { firstname, lastname, username, profile_img = '' } = user;
    this.common.user_data = user;
    Object.assign(this.scope, { firstname, lastname, profile_img });
    if (this.common.is_remember_me) {
      this.common.previous_user_data = { user_data: { username, profile_img } };
      this.storage.save('previous_user_key', this.common.previous_user_data);
    }
  }

  /** One prompt a refresh, each once a session. */
  private promptUrgently(): void {
    const { user_data: user, is_urgent_apple_popup_shows, is_tolvane_urgent_popup_shows } = this.common;
    if (!is_urgent_apple_popup_shows && isOn(user?.is_urgent_apple_popup_case)) {
      this.events.publish('open_apple_urgent_prompt');
    } else if (!is_tolvane_urgent_popup_shows && isOn(user?.is_urgent_tolvane_popup_case)) {
      this.events.publish('open_tolvane_urgent_prompt');
    }
  }
}
