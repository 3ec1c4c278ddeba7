import { TestBed } from '@angular/core/testing';
import type { UserData } from '../api/records';
import { ApplicationStorage } from '../common/application-storage';
import { Common } from '../common/common';
import { Keychain } from '../device/keychain';
import { SignInSettings } from './sign-in-settings';

describe('SignInSettings', () => {
  // Not emptied between cases; each checks only keys that its own calls have just written.
  const stored: Record<string, unknown> = {};
  const keychain = {
    save_keychain_data: vi.fn(async () => '1'),
    remove_keychain_key_saved: vi.fn(async () => '1'),
    check_keychain_key_saved: vi.fn(async () => '1'),
  };
  const reply = { token: 't1', user_data: { uid: '7', owner_id: '1', location_id: '2', ext_id: '3' } as UserData };
  let common: Common;
  let settings: SignInSettings;

  beforeEach(() => {
    // The keychain mocks outlive a case, so calls left over from an earlier one would spoil the
    // counts below.
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [
        { provide: ApplicationStorage, useValue: { save: (key: string, value: unknown) => (stored[key] = value) } },
        { provide: Keychain, useValue: keychain },
      ],
    });
    common = TestBed.inject(Common);
    settings = TestBed.inject(SignInSettings);
  });

  // Each toggle may move the other: biometrics switched on from '0', '0' gives '1', '1', while
  // remembering switched off from '1', '1' gives '0', '0'.
  it.each([
    // remember me, biometrics, what is switched, remember me and biometrics after
    ['1', '1', () => settings.remember(false), '0', '0'],
    ['0', '0', () => settings.remember(true), '1', '0'],
    ['0', '0', () => settings.useBiometrics(true), '1', '1'],
    ['1', '1', () => settings.useBiometrics(false), '1', '0'],
  ])('from %s and %s, %s leads to %s and %s', (remember, touch, change, rememberAfter, touchAfter) => {
    common.is_remember_me = remember === '1';
    common.is_touch_id = touch === '1';
    change();
    expect(stored).toMatchObject({ is_remember_me_key: rememberAfter, is_touch_id_key: touchAfter });
    expect([common.is_remember_me, common.is_touch_id]).toEqual([rememberAfter === '1', touchAfter === '1']);
  });

  it('saves the keychain entry only for a remembered user who wants biometrics on a device that has them', async () => {
    // Each row lacks one of the three conditions, so keep takes its removing branch three times.
    for (const [is_remember_me, is_touch_id, is_touch_or_finger_available] of [
      [false, true, true],
      [true, false, true],
      [true, true, false],
    ]) {
      Object.assign(common, { is_remember_me, is_touch_id, is_touch_or_finger_available });
      expect(await settings.keep(reply)).toBe(false);
    }
    expect(keychain.save_keychain_data).not.toHaveBeenCalled();
    expect(keychain.remove_keychain_key_saved).toHaveBeenCalledTimes(3);

    // All three are set anew because keep has switched is_touch_id off after the last row, where
    // the device had no biometrics.
    Object.assign(common, { is_remember_me: true, is_touch_id: true, is_touch_or_finger_available: true });
    expect(await settings.keep(reply)).toBe(true);
    expect(keychain.save_keychain_data).toHaveBeenCalledWith({
      auth_token: 't1',
      user_id: '7',
      owner_id: '1',
      location_id: '2',
      ext_id: '3',
    });

    // Only '1' counts as saved; the flag was true from the call before and has to fall back.
    keychain.save_keychain_data.mockResolvedValueOnce('0');
    expect(await settings.keep(reply)).toBe(false);
    expect(settings.is_keychain_data_saved).toBe(false);
  });

  it('forgets the last user with everything that belongs to him', async () => {
    common.previous_user_data = { user_data: { username: 'denise' } };
    await settings.check_keychain_key_saved();
    expect(settings.is_keychain_data_saved).toBe(true);

    await settings.remove_previous_saved_user_data();
    expect(stored).toMatchObject({ previous_user_key: null, is_remember_me_key: '0', is_touch_id_key: '0' });
    // The keychain still answers '1' here, so false comes from the cleared toggle and last user.
    expect(await settings.check_keychain_key_saved()).toBe(false);
    expect(keychain.remove_keychain_key_saved).toHaveBeenCalled();
  });
});
