import { Component, inject } from '@angular/core';
import { Device } from '../../core/device/device';
import { Push } from '../../core/live/push';
import { PageFrame } from '../../core/page/page-frame';
import { SignedInPage } from '../../core/page/signed-in-page';
import { PhotoButton } from '../../core/photo/photo-button';
import { EmailText } from '../../core/ui/email-text';
import { parts } from '../../core/ui/parts';
import { OwnPhoto } from '../own-photo';
import { SignInSwitches } from './sign-in-switches';

const helpOn: Record<string, string | undefined> = { firefox: 'Firefox', chrome: 'Chrome', safari: 'Safari' };

/** Who the user is, and how this device signs in and notifies. */
@Component({
  selector: 'app-user-account',
  imports: [parts, EmailText, PageFrame, PhotoButton, SignInSwitches],
  templateUrl: './user-account.page.html',
  styles: `
    .me { display: flex; align-items: center; gap: 16px; overflow-wrap: anywhere; }
    .narrow > ion-button { display: block; margin: 0 12px; }
  `,
})
export class UserAccountPage extends SignedInPage {
  private readonly device = inject(Device);
  protected readonly notifications = inject(Push);
  protected readonly photo = inject(OwnPhoto);

  protected override readonly tab = 'usermenu';

  protected override load(): void {
    void this.notifications.followPermission('hide_alert');
  }

  /** Names the way to the device's own settings; some browsers have no page about theirs. */
  protected get settingsHelp(): string {
    const browser = helpOn[this.scope.browser_name];
    return this.device.isPhone
      ? 'Check Device Notification Settings'
      : browser
        ? `Need help turning on ${browser} notifications?`
        : '';
  }

  protected allowNotifications(on: boolean): void {
    // What a refresh on its way says of it is out of date.
    this.session.changed();
    this.common.isPushEnabled = on;
    void this.notifications.save_push_notification_value();
  }
}
