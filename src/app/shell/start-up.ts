/*
 * Runs the app's start in a fixed order and repeats a small part of it on each return to the
 * foreground. It first notes the address the app was opened with, then sets up listeners, waits
 * for what the device can tell, and at last lets Restore decide between the signed-in and the
 * signed-out way. The address travels through the shared Common state, where the deep links find
 * it and from where it is removed once a user is there.
 */
import { inject, Injectable, Injector, NgZone } from '@angular/core';
import { Common } from '../core/common/common';
import { Events } from '../core/common/events';
import { Device } from '../core/device/device';
import { Keychain } from '../core/device/keychain';
import { Live } from '../core/live/live';
import { Navigation } from '../core/navigation/navigation';
import { Restore } from '../core/session/restore';
import { AppEvents } from './app-events';
import { Connection } from './connection';
import { DeepLinks } from './deep-links';
import { DraftGuard } from './draft-guard/draft-guard';
import { startAnewSoon } from './start-anew';
import { stopSecondTaps } from './second-taps';
import { UrgentPrompts } from './urgent-prompts/urgent-prompts';

/** Brings the app from nothing to its first page, and back to work when it returns to the foreground. */
@Injectable({ providedIn: 'root' })
export class StartUp {
  private readonly common = inject(Common);
  private readonly events = inject(Events);
  private readonly device = inject(Device);
  private readonly keychain = inject(Keychain);
  private readonly nav = inject(Navigation);
  private readonly restore = inject(Restore);
  private readonly appEvents = inject(AppEvents);
  private readonly connection = inject(Connection);
  private readonly deepLinks = inject(DeepLinks);
  private readonly draftGuard = inject(DraftGuard);
  private readonly urgentPrompts = inject(UrgentPrompts);
  private readonly live = inject(Live);
  private readonly injector = inject(Injector);
  private readonly zone = inject(NgZone);

  /**
   * The start is handed over as a function, so it is Restore that calls it and deals with how it
   * ends.
   */
  run(): Promise<void> {
    return this.restore.attempt(() => this.start());
  }

  private async start(): Promise<void> {
    // Whoever reloads a page that says what went wrong wants the app.
    const hash = /^#\/(app-issue|loading)\b/.test(location.hash) ? '' : location.hash;
    this.common.hash_data = hash;
    // "#/customers" gives ["", "customers"], and no hash gives an empty list. The choice of the
    // first page further down rests on that length.
    this.common.hash_data_array = hash ? hash.split('#/') : [];

    // Its click listener and its observer of the whole document would otherwise set off Angular's
    // change detection at each tap and each change of the page.
    this.zone.runOutsideAngular(stopSecondTaps);
    this.device.followDarkMode();
    this.deepLinks.setupDeeplinks();
    this.device.set_white_status_bar();
    this.followKeyboard();
    // These subscriptions stand before the first await, so that events published while the session
    // is being restored already find their listeners.
    this.appEvents.subscribe();
    this.draftGuard.subscribe();
    this.urgentPrompts.subscribe();
    this.events.subscribe('save_push_value', async (message) => {
      // What can't be loaded for want of a connection could not be saved, either.
      const file = await import('./live/push-setting').catch(() => null);
      // If the file did not load, this awaits null and the message is dropped without an error.
      await (file && this.injector.get(file.PushSetting).save(message));
    });
    this.common.pushCallback = async (target) => {
      const { PushTaps } = await import('./live/push-taps');
      await this.injector.get(PushTaps).pushCallback(target);
    };
    this.device.onResume(() => this.resume());

    // The three don't depend on each other and run side by side, but all must be done before the
    // lines below ask for the kind of device and the network.
    await Promise.all([
      this.device.readFacts(),
      this.device.get_network_type(),
      this.keychain.check_touch_or_finger_available(),
    ]);
    this.device.hide_splashscreen();
    this.connection.follow();
    if (this.device.isPhone) {
      this.live.tell(({ push }) => void push.initPushwoosh());
    } else {
      // For the server's own style rules.
      document.body.classList.add('app-browser', `platform-${this.common.main_scope_data.browser_name}`);
    }

    // Without a network the session is not restored at all; the start ends on the page that says
    // so.
    if (this.common.network_type === 'none') {
      await this.nav.go('app-issue', { page_type: 'offline' });
      return;
    }
    // Gives back a function, so the list is looked at when Restore calls it and not now. A link in
    // the address goes before the given page, and if following it fails, the app is soon loaded
    // anew.
    const linkOr = (page: 'dashboard' | 'login') => () =>
      void (this.common.hash_data_array.length ? this.deepLinks.redirect_based_on_deeplink().catch(() => startAnewSoon()) : this.nav.go(page));
    await this.restore.run({ home: linkOr('dashboard'), signIn: linkOr('login') });
    // The link has served its purpose once a user is signed in. Without a user it is kept in
    // Common.
    if (this.common.user_data) {
      this.common.hash_data = '';
      this.common.hash_data_array = [];
    }
  }

  /** The server may have closed the app, or changed its settings, while it was away. */
  private async resume(): Promise<void> {
    if ((await this.device.get_network_type()) === 'none') {
      return;
    }
    this.connection.back();
    // While this is set, the return counts for the connection only: neither the push permission
    // nor the session is looked at.
    if (this.common.image_capture_success) {
      return;
    }
    this.live.tell(({ push }) => void push.followPermission(''));
    await this.restore.check();
  }

  private followKeyboard(): void {
    // A settled keyboard is announced to the chat page by an event. Before that, on iOS only, the
    // app's lower margin follows it: a height of 300 gives 300px while it is shown and 0px when it
    // goes.
    this.device.onKeyboard(({ shown, height, settled }) => {
      document.body.classList.toggle('keyboard-open', shown);
      this.common.main_scope_data.is_keyboard_show = shown;
      if (settled) {
        this.events.publish('CHAT:resize-chat-detail-page', {
          type: shown ? 'onKeyboardShow' : 'keyboardClose',
          keyboardHeight: height,
        });
      } else if (this.device.type === 'ios') {
        document.querySelector<HTMLElement>('ion-app')!.style.marginBottom = `${shown ? height : 0}px`;
      }
    });
  }
}
