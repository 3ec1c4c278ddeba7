/*
 * Two toggles that depend on each other: biometrics need a remembered user, so turning them on
 * also turns remembering on, and the end of remembering ends them after a question. The state
 * lives in Common and is changed through SignInSettings, so the toggles follow it. Each change is
 * answered with a toast, which for biometrics turned on comes from the settings.
 */
import { Component, inject, type OnInit } from '@angular/core';
import type { ToggleCustomEvent } from '@ionic/angular';
import { Common } from '../../core/common/common';
import { Overlays } from '../../core/overlays/overlays';
import { Session } from '../../core/session/session';
import { SignInSettings } from '../../core/session/sign-in-settings';
import { parts } from '../../core/ui/parts';

/** What this device does for the next sign-in. Nothing of it reaches the server. */
@Component({
  selector: 'sign-in-switches',
  imports: [parts],
  template: `
    <ion-list inset>
      <ion-item>
        <ion-toggle [checked]="common.is_remember_me" (ionChange)="remember($event)">Remember Me</ion-toggle>
      </ion-item>
      @if (common.is_touch_or_finger_available) {
        <ion-item>
          <ion-toggle [checked]="common.is_touch_id" (ionChange)="useBiometrics($event.detail.checked)">{{ settings.biometrics }}</ion-toggle>
        </ion-item>
      }
    </ion-list>
  `,
})
export class SignInSwitches implements OnInit {
  protected readonly common = inject(Common);
  protected readonly settings = inject(SignInSettings);
  private readonly overlays = inject(Overlays);
  private readonly session = inject(Session);

  ngOnInit(): void {
    void this.settings.check_keychain_key_saved();
  }

  protected async remember({ target, detail }: ToggleCustomEvent): Promise<void> {
    if (detail.checked) {
      this.settings.remember(true);
      // Brings the name and photo that are remembered.
      void this.session.get_logged_in_user_data();
      this.tell('Remember me now enabled', 'success');
    } else if (this.common.is_touch_id && !(await this.mayEndBiometrics())) {
      // The toggle has flipped itself already, and is_remember_me never changed, so Angular sees
      // no new value to write. Without this line it would go on showing off.
      target.checked = true;
    } else {
      // With a keychain entry the stored user has to go as well; without one it is enough to
      // withdraw the choice.
      if (this.settings.is_keychain_data_saved) {
        void this.settings.remove_previous_saved_user_data();
      } else {
        this.settings.remember(false);
      }
      this.tell('Your login credentials will now be forgotten when you sign-out', 'error');
    }
  }

  protected useBiometrics(on: boolean): void {
    // Read before the settings are changed, since they turn remembering on too. Afterwards it
    // would be true in any case, and the name and photo would not be fetched for a user who wasn't
    // remembered before.
    const wasRemembered = this.common.is_remember_me;
    this.settings.useBiometrics(on);
    if (!on) {
      void this.settings.remove_keychain_key_saved();
      this.tell(`${this.settings.biometrics} now disabled`, 'error');
      return;
    }
    if (!wasRemembered) {
      void this.session.get_logged_in_user_data();
    }
    // Stores the running session's token and user for the next biometric sign-in. Both assertions
    // rely on somebody being signed in.
    void this.settings.keepAndTell({ token: this.common.main_scope_data.token!, user_data: this.common.user_data! });
  }

  private mayEndBiometrics(): Promise<boolean> {
    return this.overlays.ask({
      header: 'Are you sure?',
      message: `If you turn off Remember me, you won't be able to login in with ${this.settings.biometrics}.`,
      no: 'Cancel',
      yes: "Yes, I'm Sure",
    });
  }

  /**
   * The status 'error' goes with a switch that was turned off; it doesn't mean that something
   * failed.
   */
  private tell(message: string, status: 'success' | 'error'): void {
    this.overlays.show_toast_success_error_msg({ message, status });
  }
}
