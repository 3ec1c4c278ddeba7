/*
 * Turns a user name and password, or a keychain entry, into a running session. The three public
 * methods all go through ask(), which lets one request run at a time, adds the device's data and
 * sends it. They differ in the payload and in what becomes of the remembered user. On acceptance
 * begin() replaces any earlier session and opens the first page.
 */
import { inject, Injectable } from '@angular/core';
import { Api } from '../../core/api/api';
import type { DeviceBlock, Reply, SessionReply } from '../../core/api/records';
import { ApplicationStorage } from '../../core/common/application-storage';
import { Events } from '../../core/common/events';
import { Keychain, type Credentials } from '../../core/device/keychain';
import { Live } from '../../core/live/live';
import { Navigation } from '../../core/navigation/navigation';
import { Overlays } from '../../core/overlays/overlays';
import { Session } from '../../core/session/session';
import { SignInSettings } from '../../core/session/sign-in-settings';

/** Signs in and opens the first page. A refusal is handed back, and what it means is up to the caller. */
@Injectable({ providedIn: 'root' })
export class SignIn {
  private readonly api = inject(Api);
  private readonly storage = inject(ApplicationStorage);
  private readonly events = inject(Events);
  private readonly keychain = inject(Keychain);
  private readonly live = inject(Live);
  private readonly nav = inject(Navigation);
  private readonly overlays = inject(Overlays);
  private readonly session = inject(Session);
  private readonly settings = inject(SignInSettings);
  /**
   * Set from the start of a request until the first page is open or the attempt has failed. The
   * service is a single instance, so the flag holds for all three ways of signing in.
   */
  private underWay = false;

  login(username: string, password: string): Promise<Reply | null> {
    return this.ask(
      'login',
      (device) => ({ login_data: { username, password, ...device } }),
      (reply) => {
        // Not awaited, so storing the user doesn't hold up the start of the session.
        void this.settings.keepAndTell(reply);
        return this.begin(reply);
      },
    );
  }

  /**
   * Gives null when the prompt yields nothing, and also when the entry can't be used. In the
   * second case the entry is removed too, so the next visit doesn't run into it again.
   */
  async login_with_touch_id(username: string): Promise<Reply | null> {
    const answer = await this.keychain.verify_keychain_data(`Sign in as ${username}`);
    if (!answer) {
      return null;
    }
    const entry = readCredentials(answer);
    if (!entry) {
      this.overlays.show_alert('Sorry! No Valid Data Found');
      await this.settings.remove_keychain_key_saved();
      return null;
    }
    // The keychain entry and the request use different names: user_id is sent as uid, and
    // auth_token as token.
    const { user_id: uid, auth_token: token, owner_id, location_id, ext_id } = entry;
    return this.ask(
      'auto_login',
      (device) => ({
        login_type: 'touch_id',
        touch_id_login_data: { uid, owner_id, token, location_id, ext_id, ...device },
      }),
      (reply) => {
        void this.settings.keep(reply);
        return this.begin(reply);
      },
    );
  }

  /** With a password that was just reset. Nobody is remembered then: it may be another's device. */
  loginAfterReset(username: string, password: string): Promise<Reply | null> {
    return this.ask(
      'login',
      (device) => ({ login_data: { username, password, ...device } }),
      async (reply) => {
        // Awaited, unlike the storing in login(), so the former user is forgotten before the new
        // session begins.
        await this.settings.remove_previous_saved_user_data();
        await this.begin(reply, 'member-home');
        this.events.publish('clear_pass_reset_data');
      },
    );
  }

  /**
   * The payload comes as a function because the device block is complete only once the storage has
   * given the push token. A reply without success goes back unchanged, which is null when no
   * answer came. Null is also returned after acceptance and for a call made while another is under
   * way.
   */
  private async ask(
    endpoint: string,
    data: (device: DeviceBlock) => object,
    accepted: (reply: SessionReply) => Promise<void>,
  ): Promise<Reply | null> {
    if (this.underWay) {
      return null;
    }
    this.underWay = true;
    try {
      const device = this.api.addDeviceIdOsType({}, await this.storage.get('PUSHWOOSH_TOKEN_KEY'));
      const reply = await this.api.waitFor(() => this.session.ask(endpoint, data(device)));
      if (reply?.status !== 'success') {
        return reply;
      }
      await accepted(reply);
      return null;
    } finally {
      // Runs after an exception as well; otherwise one failed request would block signing in until
      // the app is reloaded.
      this.underWay = false;
    }
  }

  private async begin(reply: SessionReply, page: 'dashboard' | 'member-home' = 'dashboard'): Promise<void> {
    // An earlier session may have ended unseen, in another tab.
    this.live.stop();
    // The session has to stand before the navigation, since the page that opens is meant for a
    // signed-in user.
    await this.session.begin(reply);
    await this.nav.go(page);
  }
}

/**
 * Null for text that isn't JSON, for a JSON null, and for an entry without auth_token or user_id.
 * The other ids are not checked and may be undefined.
 */
function readCredentials(text: string): Credentials | null {
  try {
    const entry: Credentials | null = JSON.parse(text);
    return entry?.auth_token && entry.user_id ? entry : null;
  } catch {
    return null;
  }
}
