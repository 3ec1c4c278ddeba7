/*
 * Checks the login page's class without rendering its template: the page is built in an injection
 * context, with sign-in, keychain, corporate notice and overlays faked. A test sets what the
 * sign-in answers, calls login() and looks at the form and at the calls that the fakes received.
 * SignInSettings is not replaced, so calls to the keychain fake come through it.
 */
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import type { Reply } from '../../core/api/records';
import { Common } from '../../core/common/common';
import { Keychain } from '../../core/device/keychain';
import { Overlays } from '../../core/overlays/overlays';
import { CorporateNotice } from '../../core/session/corporate-notice';
import { LoginPage } from './login.page';
import { SignIn } from './sign-in';

/** The template's view of the page. */
interface View {
  loginform: { username: string; password: string };
  is_disable: boolean;
  login(): Promise<void>;
}

describe('LoginPage', () => {
  const signIn = { login: vi.fn<() => Promise<Reply | null>>() };
  const keychain = { remove_keychain_key_saved: vi.fn(async () => '1') };
  const corporate = { show: vi.fn<(message: string, tryAnother: () => void) => void>() };
  const overlays = { show_toast_success_error_msg: vi.fn(), unsay: vi.fn() };

  // The remembered user has to be set before the page is built, because LoginPage reads it once,
  // in its field initialisers. The typed values are laid over the form afterwards, as if the user
  // had overwritten what was filled in.
  const open = (typed: Partial<View['loginform']>, remembered?: string) => {
    const common = TestBed.inject(Common);
    common.previous_user_data = remembered ? { user_data: { username: remembered } } : null;
    const page = TestBed.runInInjectionContext(() => new LoginPage()) as unknown as View;
    Object.assign(page.loginform, typed);
    return page;
  };

  beforeEach(() => {
    // Clears the recorded calls only. An answer set with mockResolvedValue outlives its test, so
    // each test that calls login() sets its own.
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular(),
        { provide: ActivatedRoute, useValue: {} },
        { provide: SignIn, useValue: signIn },
        { provide: Keychain, useValue: keychain },
        { provide: CorporateNotice, useValue: corporate },
        { provide: Overlays, useValue: overlays },
      ],
    });
  });

  it.each([
    ['', 'secret', true],
    ['denise', '  ', true],
    [' ', 'secret', true],
    ['denise', ' secret', false],
  ])('with "%s" and "%s" the button is disabled: %s', (username, password, disabled) => {
    expect(open({ username, password }).is_disable).toBe(disabled);
  });

  it('offers the remembered user rather than the one whom the server signed out', () => {
    TestBed.inject(Common).loginform_username = 'marcus';
    // Nobody is remembered for this first page, so the name falls back to loginform_username. The
    // second page finds 'denise' and prefers her, though 'marcus' is still set.
    expect(open({}).loginform.username).toBe('marcus');
    expect(open({}, 'denise').loginform.username).toBe('denise');
  });

  it('after a refusal keeps the user name, and neither password nor keychain entry', async () => {
    const page = open({ username: 'denise', password: 'wrong' });
    signIn.login.mockResolvedValue({ status: 'error', message: 'Wrong password' });
    await page.login();
    expect(page.loginform).toEqual({ username: 'denise', password: '' });
    expect(keychain.remove_keychain_key_saved).toHaveBeenCalled();
    expect(overlays.show_toast_success_error_msg).toHaveBeenCalledWith({ message: 'Wrong password', status: 'error' });
  });

  it('without an answer keeps all that was typed', async () => {
    const page = open({ username: 'denise', password: 'secret' });
    // A null reply makes refused() return before it touches the form or the keychain.
    signIn.login.mockResolvedValue(null);
    await page.login();
    expect(page.loginform).toEqual({ username: 'denise', password: 'secret' });
    expect(keychain.remove_keychain_key_saved).not.toHaveBeenCalled();
  });

  it('keeps the keychain entry of a corporate user until another one is to be tried', async () => {
    signIn.login.mockResolvedValue({ status: 'error', type: 'coprorate_location', message: 'Use the dashboard' });
    const page = open({ username: 'denise', password: 'secret' });
    await page.login();
    // Nobody is remembered here, so the user name goes back to an empty previous_username and the
    // typed 'denise' is dropped.
    expect(page.loginform).toEqual({ username: '', password: '' });
    expect(keychain.remove_keychain_key_saved).not.toHaveBeenCalled();
    // The second argument of show() is the callback for trying another user. Calling it by hand
    // plays that choice.
    corporate.show.mock.lastCall![1]();
    expect(keychain.remove_keychain_key_saved).toHaveBeenCalled();
  });
});
