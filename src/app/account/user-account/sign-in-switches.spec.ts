/*
 * Drives the two switches by calling the component's methods, with keychain, overlays and session
 * faked. Common and SignInSettings are not replaced, so the tests read the resulting flags from
 * Common and the messages from the overlays fake.
 */
import { TestBed } from '@angular/core/testing';
import { Common } from '../../core/common/common';
import { Keychain } from '../../core/device/keychain';
import { Overlays } from '../../core/overlays/overlays';
import { Session } from '../../core/session/session';
import { SignInSwitches } from './sign-in-switches';

/** The template's view of the switches. */
interface View {
  remember(event: { target: { checked: boolean }; detail: { checked: boolean } }): Promise<void>;
  useBiometrics(on: boolean): void;
}

describe('SignInSwitches', () => {
  const overlays = { ask: vi.fn(), show_toast_success_error_msg: vi.fn() };
  const keychain = {
    save_keychain_data: vi.fn(async () => '1'),
    remove_keychain_key_saved: vi.fn(async () => '1'),
    check_keychain_key_saved: vi.fn(async () => '1'),
  };
  let common: Common;
  let switches: View;

  // Plays a toggle that already shows off when the handler is called, as a user's tap leaves it.
  // The result is what it shows in the end: true means that the component has put it back.
  const turnOff = async () => {
    const toggle = { checked: false };
    await switches.remember({ target: toggle, detail: { checked: false } });
    return toggle.checked;
  };
  const told = () => overlays.show_toast_success_error_msg.mock.calls.map(([{ message }]) => message);

  beforeEach(() => {
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [
        { provide: Keychain, useValue: keychain },
        { provide: Overlays, useValue: overlays },
        { provide: Session, useValue: { get_logged_in_user_data: vi.fn() } },
      ],
    });
    common = TestBed.inject(Common);
    Object.assign(common, { is_remember_me: true, is_touch_id: true, is_touch_or_finger_available: true, user_data: {} });
    switches = TestBed.runInInjectionContext(() => new SignInSwitches()) as unknown as View;
  });

  it('asks before the end of remembering ends biometrics too', async () => {
    // The first question is declined, so the toggle springs back and both flags stay. The second
    // is confirmed, and both go off.
    overlays.ask.mockResolvedValueOnce(false).mockResolvedValueOnce(true);
    expect(await turnOff()).toBe(true);
    expect(common).toMatchObject({ is_remember_me: true, is_touch_id: true });
    expect(await turnOff()).toBe(false);
    expect(common).toMatchObject({ is_remember_me: false, is_touch_id: false });
  });

  it('remembers who wants biometrics, and says so only once they are set up', async () => {
    Object.assign(common, { is_remember_me: false, is_touch_id: false });
    // Only the first save fails; the next one falls back to the fake's usual '1'.
    keychain.save_keychain_data.mockResolvedValueOnce('0');
    switches.useBiometrics(true);
    await Promise.resolve();
    // Both flags are on although the save gave '0', because they don't wait for the keychain. Only
    // the message depends on it.
    expect(common).toMatchObject({ is_remember_me: true, is_touch_id: true });
    expect(told()).toEqual([]);
    switches.useBiometrics(true);
    await vi.waitFor(() => expect(told()).toEqual(['Login with Touch ID Enabled']), 4000);
  });
});
