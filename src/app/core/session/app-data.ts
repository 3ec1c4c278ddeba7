/*
 * Loads the app's settings, puts them into the shared Common and compares the status for this kind
 * of device. A good answer is also stored; when the request fails, the stored copy is taken
 * instead and the result is technical_issue, whatever that copy says about the status.
 */
import { inject, Injectable } from '@angular/core';
import { Api } from '../api/api';
import type { BasicInfo } from '../api/records';
import { ApplicationStorage } from '../common/application-storage';
import { Common } from '../common/common';
import { Device } from '../device/device';

/** Fetches the settings that the server holds for the app, and says whether the app may run here. */
@Injectable({ providedIn: 'root' })
export class AppData {
  private readonly api = inject(Api);
  private readonly common = inject(Common);
  private readonly storage = inject(ApplicationStorage);
  private readonly device = inject(Device);

  async fetch({ styles = true } = {}): Promise<'ok' | 'app_unavailable' | 'technical_issue'> {
    try {
      const info = await this.api.getAPIData();
      this.storage.save('MAIN_API_KEY', info);
      this.take(info, styles);
    } catch {
      // Who goes on all the same finds the settings as they were.
      this.take(await this.storage.get('MAIN_API_KEY'), styles);
      return 'technical_issue';
    }
    const { android_app_status, iphone_app_status } = this.common.basic_info;
    // A browser needs both apps to be connected, a phone only its own: with Android connected and
    // iPhone not, an Android phone gets ok and a browser app_unavailable.
    const needed = {
      android: [android_app_status],
      ios: [iphone_app_status],
      browser: [android_app_status, iphone_app_status],
    }[this.device.type];
    return needed.every((status) => status === 'connected') ? 'ok' : 'app_unavailable';
  }

  private take(info: BasicInfo | null | undefined, styles: boolean): void {
    // With nothing stored either, the settings in Common stay untouched.
    if (info) {
      this.common.basic_info = info;
      if (info.read_more_character_limit) {
        this.common.main_scope_data.show_character_count = String(info.read_more_character_limit);
      }
      if (styles && info.css_info) {
        this.device.applyCss(info.css_info);
      }
    }
  }
}
