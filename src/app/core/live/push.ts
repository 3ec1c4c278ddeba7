import { inject, Injectable } from '@angular/core';
import { ApplicationStorage } from '../common/application-storage';
import { Common } from '../common/common';
import { Events } from '../common/events';
import { Device } from '../device/device';
import { Overlays } from '../overlays/overlays';
import { wait } from '../wait';
import { Adapters } from './adapters.token';
import { Badge } from './badge';
import type { BrowserPush, PhonePush } from './push-service';
import { forgetNotifications } from './push-traces';
import { pushTarget, type PushTarget } from './push-target';
import { report } from './report';

const notRegistered =
  'Sorry, failed to register app with our push notifications server.  Please try again later.  If this message continues,  delete the app and reinstall.  Don\'t worry no account data will be lost, simply sign back in to your account.';

/** These ask for the permission only within the user's own tap. */
const askAfterTap = ['safari', 'firefox'];

/** Registers the device for push, says where a notification leads, and carries out the user's push switch. */
@Injectable({ providedIn: 'root' })
export class Push {
  private readonly common = inject(Common);
  private readonly storage = inject(ApplicationStorage);
  private readonly events = inject(Events);
  private readonly device = inject(Device);
  private readonly overlays = inject(Overlays);
  private readonly badge = inject(Badge);
  private readonly adapters = inject(Adapters);
  private browser: Promise<BrowserPush | null> | null = null;
  /** The last one that browser push is set up for. */
  private signIn: object | null = null;
  /** What the server was last told of this browser's permission. */
  private told: boolean | null = null;

  private readonly heard = {
    opened: (payload: unknown) => void this.open(payload),
    arrived: () => {
      if (this.common.user_data) {
        this.events.publish('_refreshAfterPushComes');
      }
    },
  };

  /** Starts push on a phone, once for as long as the app runs. */
  async initPushwoosh(): Promise<void> {
    const phone = await this.phone();
    if (phone) {
      this.badge.use((count) => phone.setBadge(count));
      phone.start(this.heard);
      await this.registerPluginDevice(10_000);
    }
  }

  /** Gets and keeps the phone's push token. An answer after the time limit counts for nothing. */
  async registerPluginDevice(limit?: number): Promise<void> {
    const phone = await this.phone();
    const registered = phone?.register().catch(() => null);
    const token = await (limit ? Promise.race([registered, wait(limit)]) : registered);
    if (phone && token !== undefined) {
      this.storage.save('PUSHWOOSH_TOKEN_KEY', token);
      if (token) {
        phone.gatherQuietly();
      }
    }
  }

  /** Sets web push up; runs after every sign-in. */
  async registerBrowserNotification(): Promise<void> {
    if (this.device.isPhone) {
      return;
    }
    this.browser ??= this.adapters.openBrowserPush({
      ...this.heard,
      subscribed: (on) => void this.notePermission(on),
    });
    // The next sign-in tries again.
    this.browser.catch(() => (this.browser = null));
    const signIn = (this.signIn = {});
    try {
      const browser = await this.browser;
      if (!browser) {
        return;
      }
      this.storage.save('PUSHWOOSH_TOKEN_KEY', await browser.id());
      const permission = browser.permission();
      if (permission === 'denied' || (await browser.isSubscribed()) || signIn !== this.signIn) {
        return;
      }
      if (permission === 'default' && askAfterTap.includes(this.common.main_scope_data.browser_name)) {
        this.open_safari_push_prompt(browser);
      } else {
        await browser.subscribe();
      }
    } catch (error) {
      report('Web push is not available', error);
    }
  }

  /** Whether the phone's system lets notifications through; null in a browser. */
  async getRemoteNotificationStatus(): Promise<boolean | null> {
    return (await this.phone())?.isAllowed() ?? null;
  }

  /** Follows a change that the user made in the phone's settings; the server's answer is shown unless hidden. */
  async followPermission(message: 'hide_alert' | ''): Promise<void> {
    const [allowed, token] = await Promise.all([
      this.getRemoteNotificationStatus(),
      this.storage.get('PUSHWOOSH_TOKEN_KEY'),
    ]);
    if (allowed && !token) {
      await this.registerPluginDevice();
    } else if (allowed === false && this.common.user_data && this.common.isPushEnabled) {
      this.common.isPushEnabled = false;
      this.storage.save('IS_PUSH_ENABLED_KEY', false);
      this.events.publish('save_push_value', message);
    }
  }

  /** Reads the settings that the device block of every request carries. */
  async getPushwooshTags(): Promise<void> {
    try {
      const tags = await (await this.phone())?.tags();
      if (tags) {
        this.common.time_sensitive_notifications = Number(tags['Time Sensitive Notifications']) === 1;
        this.common.scheduled_summary = Number(tags['Scheduled Summary']) === 1;
      }
    } catch (error) {
      report('The push tags could not be read', error);
    }
  }

  /** Carries out the user's push switch, which stands in `isPushEnabled`. */
  async save_push_notification_value(): Promise<void> {
    const phone = await this.phone();
    if (phone) {
      if (!(await phone.isAllowed())) {
        const open = await this.overlays.ask({
          message:
            'To enable push notifications for this app you must first allow notifications in your device settings. Then reopen this app and try again.',
          no: 'Cancel',
          yes: 'Update Device Settings',
        });
        this.switchOff();
        if (open) {
          this.openDeviceSetting();
        }
        return;
      }
      if (!(await this.storage.get('PUSHWOOSH_TOKEN_KEY')) && !(await this.registerNow())) {
        this.overlays.show_toast_success_error_msg({ message: notRegistered, status: 'error' });
        this.switchOff();
        return;
      }
      this.storage.save('IS_PUSH_ENABLED_KEY', this.common.isPushEnabled);
    }
    this.events.publish('save_push_value', '');
  }

  /** Opens the phone's settings, or a help page on those of the browser. */
  openDeviceSetting(): void {
    const { firefox_settings_url, chrome_settings_url, safari_settings_url } = this.common.basic_info;
    const help: Record<string, string | undefined> = {
      firefox: firefox_settings_url,
      chrome: chrome_settings_url,
      safari: safari_settings_url,
    };
    if (this.device.isPhone) {
      void this.device.openAppSettings();
    } else {
      this.device.openLink(help[this.common.main_scope_data.browser_name]);
    }
  }

  /** Where a notification leads; nowhere when nobody is signed in. */
  async parse_push_redirect_url(payload: unknown): Promise<PushTarget | null> {
    return (await this.storage.get('TOKEN_KEY')) ? pushTarget(payload) : null;
  }

  /** Nothing of a session stays on the screen or in the browser, or waits to be opened in the next. */
  async stop(): Promise<void> {
    this.told = null;
    this.signIn = null;
    this.common.pushUrlRedirect = null;
    await this.clearNotification();
  }

  async clearNotification(): Promise<void> {
    this.badge.SetBadge(0);
    if (this.device.isPhone) {
      (await this.phone())?.clear();
    } else {
      await forgetNotifications().catch((error) => report('Notifications may be left', error));
    }
  }

  private phone(): Promise<PhonePush | null> {
    return this.device.isPhone ? this.adapters.phonePush() : Promise.resolve(null);
  }

  private async open(payload: unknown): Promise<void> {
    const target = await this.parse_push_redirect_url(payload);
    if (target && this.common.pushCallback && (this.common.current_page_name || this.common.isFirstPageComing)) {
      this.common.pushCallback(target);
    } else if (target) {
      this.common.pushUrlRedirect = target;
    }
  }

  private async registerNow(): Promise<boolean> {
    this.overlays.showLoading();
    // Goes on beyond the limit: its token is of use the next time.
    await Promise.race([this.registerPluginDevice(), wait(30_000)]);
    this.overlays.hideLoading();
    return !!(await this.storage.get('PUSHWOOSH_TOKEN_KEY'));
  }

  private switchOff(): void {
    this.common.isPushEnabled = false;
    this.events.publish('save_push_value', 'hide_alert');
  }

  private open_safari_push_prompt(browser: BrowserPush): void {
    void this.overlays.alert({ message: 'Allow Notification to never miss your alerts' }, [
      { text: 'Cancel', role: 'cancel' },
      { text: 'Sure', handler: () => void browser.subscribe().catch((error) => report('Web push is not available', error)) },
    ]);
  }

  private async notePermission(on: boolean): Promise<void> {
    if (on) {
      this.storage.save('PUSHWOOSH_TOKEN_KEY', await (await this.browser)!.id());
    }
    if (this.common.user_data && this.told !== on) {
      this.told = on;
      this.common.main_scope_data.hide_loading = true;
      this.common.isPushEnabled = on;
      this.events.publish('save_push_value', 'hide_alert');
    }
  }
}
