/*
 * Sends the position of the push switch to the server and brings the app in line with the reply.
 * The caller sets isPushEnabled first, and save reads it from there. A reply renews the session
 * and decides the switch, while no reply can turn it back. In both cases the stored copy follows
 * the one in Common, and the user is told only after a reply.
 */
import { inject, Injectable } from '@angular/core';
import { Api } from '../../core/api/api';
import { isOn, type Reply, type UserData } from '../../core/api/records';
import { ApplicationStorage } from '../../core/common/application-storage';
import { Common } from '../../core/common/common';
import { Device } from '../../core/device/device';
import { Live } from '../../core/live/live';
import { Overlays } from '../../core/overlays/overlays';
import { Session } from '../../core/session/session';

interface Saved extends Reply {
  user_data?: UserData;
  token?: string;
  push_value?: number | string;
}

/**
 * Both have the keys that the question takes, so tell can spread either of them into it.
 */
const enabled = {
  phone: {
    message:
      "Push alerts now enabled. To make sure you don't miss an alert, check your device's settings to ensure app notifications are turned on too.",
    yes: 'View Device Settings',
  },
  browser: {
    message:
      "Push alerts now enabled.To make sure you don't miss an alert, check your browser's settings to ensure notifications are turned on too.",
    yes: 'Learn How To Check Settings',
  },
};

/** Saves the user's push switch on the server. */
@Injectable({ providedIn: 'root' })
export class PushSetting {
  private readonly api = inject(Api);
  private readonly common = inject(Common);
  private readonly storage = inject(ApplicationStorage);
  private readonly device = inject(Device);
  private readonly overlays = inject(Overlays);
  private readonly live = inject(Live);
  private readonly session = inject(Session);

  /** Tells the user how it stands then, unless hidden. */
  async save(message: 'hide_alert' | ''): Promise<void> {
    // hide_loading holds for one save only: it is read and then reset, even if the missing token
    // ends the save right after.
    const scope = this.common.main_scope_data;
    const overlay = !scope.hide_loading;
    scope.hide_loading = false;
    const [token, pushToken] = await Promise.all([
      this.storage.get('TOKEN_KEY'),
      this.storage.get('PUSHWOOSH_TOKEN_KEY'),
    ]);
    // A browser's permission may change while nobody is signed in.
    if (!token) {
      return;
    }
    // Remembered before the request, since another user may have signed in by the time the reply
    // comes.
    const session = this.api.session;
    const push_data = { token, push_value: this.common.isPushEnabled ? '1' : '0' };
    const reply = await this.api.request<Saved>(
      'save_push_notification_value',
      { push_data },
      // Where only the answer is lost, the user's record tells how the switch stands.
      { overlay, changes: true, other: 'blocked', unplaced: true, unsure: () => void this.session.get_logged_in_user_data() },
    );
    if (!reply) {
      // With 'hide_alert' the switch stays as it is, and so it does when the session has changed,
      // as it then belongs to somebody else. Otherwise a failed change to true goes back to false.
      if (!message && session === this.api.session) {
        // What the user has switched is as before on the server.
        this.common.isPushEnabled = !this.common.isPushEnabled;
        this.storage.save('IS_PUSH_ENABLED_KEY', this.common.isPushEnabled);
      }
      return;
    }
    // A reply without user data is accepted as an empty record.
    this.session.accept(reply.user_data ?? {}, reply.token);
    // The server's word alone is not enough: '1' without a push token on this device still leaves
    // the switch off.
    this.common.isPushEnabled = isOn(reply.push_value) && !!pushToken;
    this.storage.save('IS_PUSH_ENABLED_KEY', this.common.isPushEnabled);
    if (!message) {
      await this.tell();
    }
  }

  /**
   * Goes by isPushEnabled as the reply has left it, so a user who wanted alerts but has no push
   * token reads that they are disabled.
   */
  private async tell(): Promise<void> {
    if (!this.common.isPushEnabled) {
      this.overlays.show_toast_success_error_msg({ message: 'Push alerts now disabled', status: 'error' });
    } else if (await this.overlays.ask({ ...enabled[this.device.isPhone ? 'phone' : 'browser'], no: 'Not Now' })) {
      // The connections are awaited only after a yes.
      (await this.live.connections()).push.openDeviceSetting();
    }
  }
}
