import { inject, Injectable } from '@angular/core';
import type { SessionReply } from '../api/records';
import { ApplicationStorage } from '../common/application-storage';
import { Common, share } from '../common/common';
import { Keychain } from '../device/keychain';
import { Overlays } from '../overlays/overlays';

/** What the device keeps for the next sign-in: the last user's name and photo, and a keychain entry for biometrics. */
@Injectable({ providedIn: 'root' })
export class SignInSettings {
  private readonly common = inject(Common);
  private readonly storage = inject(ApplicationStorage);
  private readonly keychain = inject(Keychain);
  private readonly overlays = inject(Overlays);

  /** The remembered user has a keychain entry. */
  is_keychain_data_saved = false;

  get biometrics(): string {
    return this.common.biometryType === 'face' ? 'Face ID' : 'Touch ID';
  }

  /** Reads the sign-in form's toggles, which are on until somebody says otherwise, and the last user. */
  async read(): Promise<void> {
    const [remember, touch, user] = await Promise.all([
      this.storage.get('is_remember_me_key'),
      this.storage.get('is_touch_id_key'),
      this.storage.get('previous_user_key'),
    ]);
    this.common.is_remember_me = remember !== '0';
    this.common.is_touch_id = touch ? touch === '1' : this.common.is_remember_me;
    this.common.previous_user_data = user;
  }

  async check_keychain_key_saved(): Promise<boolean> {
    const saved = await this.keychain.check_keychain_key_saved();
    this.is_keychain_data_saved = !!saved && this.common.is_remember_me && !!this.common.previous_user_data;
    return this.is_keychain_data_saved;
  }

  // Biometrics sign in a remembered user, so each switch may take the other one along.

  remember(on: boolean): void {
    this.save(on, on && this.common.is_touch_id);
  }

  useBiometrics(on: boolean): void {
    this.save(on || this.common.is_remember_me, on);
  }

  /** After a sign-in: saves the keychain entry for the next one, or sees that there is none. Answers whether it is saved. */
  async keep({ token, user_data }: Pick<SessionReply, 'token' | 'user_data'>): Promise<boolean> {
    const { is_remember_me, is_touch_id, is_touch_or_finger_available } = this.common;
    const wanted = is_remember_me && is_touch_id && is_touch_or_finger_available;
    this.save(is_remember_me, wanted);
    if (!wanted) {
      await this.remove_keychain_key_saved();
      return false;
    }
    const { uid, owner_id, location_id, ext_id } = user_data;
    const answer = await this.keychain.save_keychain_data({ auth_token: token, user_id: uid, owner_id, location_id, ext_id });
    this.is_keychain_data_saved = answer === '1';
    return this.is_keychain_data_saved;
  }

  async keepAndTell(reply: Pick<SessionReply, 'token' | 'user_data'>): Promise<void> {
    if (await this.keep(reply)) {
      const message = `Login with ${this.biometrics} Enabled`;
      this.overlays.show_toast_success_error_msg({ message, status: 'success' });
    }
  }

  async remove_keychain_key_saved(): Promise<void> {
    await this.keychain.remove_keychain_key_saved();
    this.is_keychain_data_saved = false;
  }

  /** Forgets the last user, and with that the biometric sign-in. */
  async remove_previous_saved_user_data(): Promise<void> {
    this.common.previous_user_data = null;
    this.storage.save('previous_user_key', null);
    this.save(false, false);
    await this.remove_keychain_key_saved();
  }

  private save(is_remember_me: boolean, is_touch_id: boolean): void {
    share(this.common, { is_remember_me, is_touch_id });
    this.storage.save('is_remember_me_key', is_remember_me ? '1' : '0');
    this.storage.save('is_touch_id_key', is_touch_id ? '1' : '0');
  }
}
