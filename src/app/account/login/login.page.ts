/*
 * Collects the credentials, hands them to SignIn and deals with a refusal. Password and biometrics
 * both end in refused(), where null leaves the form as it is and a reply means that the server
 * declined. The remembered user is read once, when the page is built, and from then on shapes the
 * form, the biometrics prompt and the test for unsaved work. Entering the page can start the
 * biometric sign-in without a tap.
 */
import { Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import type { ViewDidEnter } from '@ionic/angular';
import { reasonOf } from '../../core/api/api';
import type { Reply } from '../../core/api/records';
import { constant } from '../../core/constant';
import { Live } from '../../core/live/live';
import { Overlays } from '../../core/overlays/overlays';
import { Exit } from '../exit';
import { GuestPage } from '../guest-page';
import { CorporateNotice } from '../../core/session/corporate-notice';
import { SignInSettings } from '../../core/session/sign-in-settings';
import { SignIn } from './sign-in';
import { parts } from '../../core/ui/parts';

/** Starts a session, with a password or with the device's biometrics. */
@Component({
  selector: 'app-login',
  imports: [parts, FormsModule],
  templateUrl: './login.page.html',
  styleUrl: './login.page.scss',
})
export class LoginPage extends GuestPage implements ViewDidEnter {
  protected readonly settings = inject(SignInSettings);
  protected readonly constant = constant;
  private readonly signIn = inject(SignIn);
  private readonly exit = inject(Exit);
  private readonly live = inject(Live);
  private readonly overlays = inject(Overlays);
  private readonly corporate = inject(CorporateNotice);

  /**
   * Undefined unless remembering is on and a user was kept. The fields below are computed from it
   * in order, so it must stay above them.
   */
  private readonly previous = this.common.is_remember_me ? this.common.previous_user_data?.user_data : undefined;
  /** The remembered user; only the password is asked for then. */
  protected previous_username = this.previous?.username ?? '';
  protected previous_user_img = this.previous?.profile_img ?? '';
  protected readonly loginform = {
    username: this.previous_username || this.common.loginform_username,
    password: '',
  };

  /** What was filled in for the user is no work of his. */
  protected override holdsWork(): boolean {
    const { username, password } = this.loginform;
    // Compares with the same fallback that filled the form: a prefilled 'denise' left alone is no
    // work, but 'denis' or any password is.
    return !!password || username !== (this.previous_username || this.common.loginform_username);
  }

  protected get is_disable(): boolean {
    return !this.loginform.username.trim() || !this.loginform.password.trim();
  }

  /**
   * The token is looked at only after the keychain has answered, so a session that came up in the
   * meantime still prevents the prompt.
   */
  async ionViewDidEnter(): Promise<void> {
    if (this.device.isPhone) {
      // The sign-in tells the server how the phone takes notifications.
      this.live.tell(({ push }) => void push.getPushwooshTags());
    }
    // With a stored session the page is about to give way to the dashboard.
    if ((await this.settings.check_keychain_key_saved()) && !this.scope.token) {
      await this.login_with_touch_id();
    }
  }

  protected async login(): Promise<void> {
    const { username, password } = this.loginform;
    if (!username || !password) {
      void this.overlays.alert({ header: 'Fail', subHeader: 'Please Enter Username and Password' }, [{ text: 'OK' }]);
      return;
    }
    this.overlays.unsay();
    this.refused(await this.signIn.login(username, password));
  }

  protected async login_with_touch_id(): Promise<void> {
    this.refused(await this.signIn.login_with_touch_id(this.previous_username));
  }

  /**
   * Switching off with a remembered user forgets him altogether, on the page and in the settings.
   * In the other cases just the choice itself is passed on.
   */
  protected on_change_remember_me_toggle(on: boolean): void {
    if (!on && this.previous_username) {
      this.remove_previous_saved_user_data();
    } else {
      this.settings.remember(on);
    }
  }

  /**
   * The page's own copies are cleared as well, since they were taken at construction and don't
   * follow the settings.
   */
  protected remove_previous_saved_user_data(): void {
    this.previous_username = '';
    this.previous_user_img = '';
    Object.assign(this.loginform, { username: '', password: '' });
    void this.settings.remove_previous_saved_user_data();
  }

  protected forgotPassword(): void {
    this.events.publish('clear_pass_reset_data');
    void this.nav.go('forget-pass-step1');
  }

  protected override back(): void {
    void this.exit.presentConfirm();
  }

  /**
   * Any reply that gets here is a refusal and costs the password. For a corporate user the
   * keychain entry stays until the notice's callback removes it. Any other refusal removes it at
   * once, so that biometrics don't offer the declined credentials again.
   */
  private refused(reply: Reply | null): void {
    if (!reply) {
      return;
    }
    this.loginform.password = '';
    if (reply.type === 'coprorate_location') {
      this.loginform.username = this.previous_username;
      void this.corporate.show(reply.message ?? '', () => void this.settings.remove_keychain_key_saved());
    } else {
      void this.settings.remove_keychain_key_saved();
      this.overlays.show_toast_success_error_msg({ message: reasonOf(reply), status: 'error' });
      // The button that had the focus is disabled now, and the overlay has taken it meanwhile.
      const again = () => void document.querySelector<HTMLIonInputElement>('app-login [name=password]')?.setFocus();
      document.addEventListener('ionLoadingDidDismiss', again, { once: true });
    }
  }
}
