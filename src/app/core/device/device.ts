import { inject, Injectable } from '@angular/core';
import { Common } from '../common/common';
import { Overlays } from '../overlays/overlays';
import { wait } from '../wait';
import { browserFacts } from './browser-facts';

// Modules, never their plugins: a plugin has any method asked for, "then" too, so a promise of one never ends.
const app = () => import('@capacitor/app');
const network = () => import('@capacitor/network');

/** What the device answers, or something else when it fails or takes too long. */
export const inTime = <T>(answer: Promise<T>, otherwise: T): Promise<T> =>
  Promise.race([answer.catch(() => otherwise), wait(3000).then(() => otherwise)]);

/** A phone's shell is there before the app; asking it directly spares browsers the package. */
function platform(): 'ios' | 'android' | 'browser' {
  const shell = (globalThis as { Capacitor?: { getPlatform(): string } }).Capacitor;
  const name = shell?.getPlatform();
  return name === 'ios' || name === 'android' ? name : 'browser';
}

/** Style rules as the server sends them; null when they are broken. */
export function stylesOf(encoded: string): string | null {
  try {
    return decodeURIComponent(encoded.replaceAll('+', ' '));
  } catch {
    return null;
  }
}

/** What the app needs of the phone or browser that it runs on. */
@Injectable({ providedIn: 'root' })
export class Device {
  private readonly common = inject(Common);
  private readonly overlays = inject(Overlays);

  readonly type = platform();
  readonly isPhone = this.type !== 'browser';
  /** Another program opens over the app. To a browser that looks as if the app were left. */
  isOpeningProgram = false;

  /** Writes what is known of the device into the shared state. A fact that doesn't come is done without. */
  async readFacts(): Promise<void> {
    this.common.main_scope_data.device_type = this.type;
    this.common.deviceInfo = browserFacts(navigator.userAgent);
    if (!this.isPhone) {
      this.common.main_scope_data.browser_name = this.common.deviceInfo.browser?.toLowerCase() ?? '';
      return;
    }
    const device = import('@capacitor/device');
    const facts = [
      app().then(async ({ App }) => {
        this.common.newappinfoData = await App.getInfo();
        this.common.app_version_number = this.common.newappinfoData.version ?? '';
      }),
      device.then(async ({ Device: plugin }) => {
        const { platform, model, osVersion, manufacturer } = await plugin.getInfo();
        this.common.new_device_info = { platform, model, version: osVersion, manufacturer };
      }),
      device.then(async ({ Device: plugin }) => {
        this.common.custom_uuid = (await plugin.getId()).identifier;
      }),
    ];
    await Promise.all(facts.map((fact) => inTime(fact, undefined)));
  }

  async get_network_type(): Promise<string> {
    const online = navigator.onLine ? 'unknown' : 'none';
    this.common.network_type = this.isPhone
      ? await inTime(network().then(async ({ Network }) => (await Network.getStatus()).connectionType), online)
      : online;
    return this.common.network_type;
  }

  async onNetworkChange(handler: (online: boolean) => void): Promise<void> {
    if (this.isPhone) {
      const { Network } = await network();
      await Network.addListener('networkStatusChange', ({ connected, connectionType }) => {
        this.common.network_type = connectionType;
        handler(connected && connectionType !== 'none');
      });
      return;
    }
    for (const event of ['online', 'offline']) {
      window.addEventListener(event, async () => handler((await this.get_network_type()) !== 'none'));
    }
  }

  /** Runs when the app comes back to the foreground; a browser's tab never counts as away. */
  async onResume(handler: () => void): Promise<void> {
    if (this.isPhone) {
      await (await app()).App.addListener('resume', handler);
    }
  }

  /** Links of the app's own scheme that the phone hands over. */
  async onUrlOpen(handler: (url: string) => void): Promise<void> {
    if (this.isPhone) {
      await (await app()).App.addListener('appUrlOpen', ({ url }) => handler(url));
    }
  }

  /** `settled` once the keyboard has stopped moving. */
  async onKeyboard(handler: (event: { shown: boolean; height: number; settled: boolean }) => void): Promise<void> {
    if (!this.isPhone) {
      // The kit tells a keyboard on a phone's browser by the room that is left.
      window.addEventListener('ionKeyboardDidShow', (event) =>
        handler({ shown: true, settled: true, height: (event as CustomEvent<{ keyboardHeight: number }>).detail.keyboardHeight }),
      );
      window.addEventListener('ionKeyboardDidHide', () => handler({ shown: false, settled: true, height: 0 }));
      return;
    }
    const { Keyboard } = await import('@capacitor/keyboard');
    const hear = (shown: boolean, settled: boolean) => (info?: { keyboardHeight: number }) =>
      handler({ shown, settled, height: info?.keyboardHeight ?? 0 });
    await Keyboard.addListener('keyboardWillShow', hear(true, false));
    await Keyboard.addListener('keyboardDidShow', hear(true, true));
    await Keyboard.addListener('keyboardWillHide', hear(false, false));
    await Keyboard.addListener('keyboardDidHide', hear(false, true));
    if (this.type === 'ios') {
      await Keyboard.setAccessoryBarVisible({ isVisible: true });
    }
  }

  followDarkMode(): void {
    const dark = matchMedia('(prefers-color-scheme: dark)');
    const show = () => document.body.classList.toggle('dark', dark.matches);
    dark.addEventListener('change', show);
    show();
  }

  async hide_splashscreen(): Promise<void> {
    if (this.isPhone) {
      const { SplashScreen } = await import('@capacitor/splash-screen');
      await SplashScreen.hide();
    }
  }

  /** Dark text, for white heads. */
  set_black_status_bar(): Promise<void> {
    return this.setStatusBar('Light');
  }

  /** Light text, for the black frame. */
  set_white_status_bar(): Promise<void> {
    return this.setStatusBar('Dark');
  }

  /** A browser's tab is its user's to close. */
  async exitApp(): Promise<void> {
    if (this.isPhone) {
      await (await app()).App.exitApp();
    }
  }

  /** The app's own page in the phone's settings. */
  async openAppSettings(): Promise<void> {
    const { AndroidSettings, IOSSettings, NativeSettings } = await import('capacitor-native-settings');
    await NativeSettings.open({ optionAndroid: AndroidSettings.ApplicationDetails, optionIOS: IOSSettings.App });
  }

  /** Opens an address outside the app. */
  openLink(address: string | undefined): void {
    this.open(address, '_system');
  }

  open_link_in_new_tab(address: string | undefined): void {
    this.open(address, '_blank');
  }

  async copy_content(text: string): Promise<void> {
    try {
      // A browser may be offline, and couldn't load the plugin.
      await (this.isPhone ? (await import('@capacitor/clipboard')).Clipboard.write({ string: text }) : navigator.clipboard.writeText(text));
      this.overlays.show_toast_success_error_msg({ message: 'Copied', status: 'success' });
    } catch {
      this.overlays.show_toast_success_error_msg({ message: 'Error while copy.', status: 'error' });
    }
  }

  /** Adds the server's own style rules. */
  applyCss(encoded: string): void {
    const rules = stylesOf(encoded);
    if (rules === null) {
      return;
    }
    document.getElementById('custom_style')?.remove();
    const style = document.createElement('style');
    style.id = 'custom_style';
    style.textContent = rules;
    document.head.append(style);
  }

  private async setStatusBar(style: 'Dark' | 'Light'): Promise<void> {
    if (this.isPhone) {
      const { SystemBars, SystemBarsStyle, SystemBarType } = await import('@capacitor/core');
      // Pages reach below the bar. Only Android's older web views end there, and the bar has the phone's own colour.
      const isApart = document.documentElement.style.getPropertyValue('--safe-area-inset-top') === '0px';
      await SystemBars.setStyle({ bar: SystemBarType.StatusBar, style: SystemBarsStyle[isApart ? 'Default' : style] });
    }
  }

  /** Addresses come from the server and from customers: a script among them would run inside the app. */
  private open(address: string | undefined, target: '_system' | '_blank'): void {
    const link = document.createElement('a');
    link.href = address ?? '';
    const onTheWeb = ['http:', 'https:'].includes(link.protocol);
    if (!address || !(onTheWeb || ['mailto:', 'tel:', 'sms:'].includes(link.protocol))) {
      return;
    }
    if (!onTheWeb) {
      this.isOpeningProgram = true;
      location.href = link.href;
      setTimeout(() => (this.isOpeningProgram = false));
    } else if (this.isPhone && target === '_system') {
      void import('@capacitor/app-launcher').then(({ AppLauncher }) => AppLauncher.openUrl({ url: link.href }));
    } else if (this.isPhone) {
      void import('@capacitor/browser').then(({ Browser }) => Browser.open({ url: link.href }));
    } else {
      window.open(link.href, target, 'noopener');
    }
  }
}
