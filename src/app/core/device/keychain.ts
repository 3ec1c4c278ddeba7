import { inject, Injectable } from '@angular/core';
import { Common } from '../common/common';
import { Device, inTime } from './device';

/** What a biometric sign-in needs. */
export interface Credentials {
  auth_token: string;
  user_id: string;
  owner_id: string;
  location_id: string;
  ext_id: string;
}

/** Names the entry. Also its user name: with the real one, an iPhone would keep an entry for each user. */
const server = 'trellisor_keychain_key';
const plugin = () => import('@capgo/capacitor-native-biometric');

/** The one keychain entry of the biometric sign-in. It never fails: it answers that there is nothing. */
@Injectable({ providedIn: 'root' })
export class Keychain {
  private readonly common = inject(Common);
  private readonly device = inject(Device);

  async check_touch_or_finger_available(): Promise<boolean> {
    const answer = this.attempt(async () => {
      const { BiometryType, NativeBiometric } = await plugin();
      const { isAvailable, biometryType } = await NativeBiometric.isAvailable();
      const face = [BiometryType.FACE_ID, BiometryType.FACE_AUTHENTICATION].includes(biometryType);
      return isAvailable ? (face ? 'face' : 'touch') : '';
    }, '' as const);
    const found = await inTime(answer, '');
    this.common.biometryType = found;
    this.common.is_touch_or_finger_available = !!found;
    return !!found;
  }

  /** "1" once saved. */
  save_keychain_data(record: Credentials): Promise<'0' | '1'> {
    return this.attempt(async () => {
      const { AccessControl, NativeBiometric } = await plugin();
      // Nothing but the user's face or finger opens an iPhone's entry. An Android phone would ask for it at each saving, too.
      const accessControl = this.device.type === 'ios' ? AccessControl.BIOMETRY_CURRENT_SET : AccessControl.NONE;
      await NativeBiometric.setCredentials({ server, username: server, password: JSON.stringify(record), accessControl });
      return '1' as const;
    }, '0');
  }

  /** The saved text, after the user has proven to be there. */
  verify_keychain_data(prompt: string): Promise<string> {
    return this.attempt(async () => {
      const { NativeBiometric } = await plugin();
      const reason = prompt || 'Please confirm Touch ID';
      if (this.device.type === 'ios') {
        return (await NativeBiometric.getSecureCredentials({ server, reason })).password;
      }
      // Shows the title only.
      await NativeBiometric.verifyIdentity({ reason, title: reason });
      return (await NativeBiometric.getCredentials({ server })).password;
    }, '');
  }

  check_keychain_key_saved(): Promise<'1' | ''> {
    return this.attempt(async () => {
      const { NativeBiometric } = await plugin();
      return (await NativeBiometric.isCredentialsSaved({ server })).isSaved ? '1' : '';
    }, '');
  }

  remove_keychain_key_saved(): Promise<'0' | '1'> {
    return this.attempt(async () => {
      const { NativeBiometric } = await plugin();
      await NativeBiometric.deleteCredentials({ server });
      return '1' as const;
    }, '0');
  }

  private async attempt<T>(step: () => Promise<T>, otherwise: T): Promise<T> {
    return this.device.isPhone ? step().catch(() => otherwise) : otherwise;
  }
}
