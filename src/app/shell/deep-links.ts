import { inject, Injectable, NgZone } from '@angular/core';
import { Common, share } from '../core/common/common';
import { Events } from '../core/common/events';
import { Device } from '../core/device/device';
import { _getRealPath, decoded, get_url_params } from '../core/navigation/link';
import { Navigation } from '../core/navigation/navigation';
import { OpenWork } from '../core/navigation/open-work';
import type { Query } from '../core/navigation/query';

/** Opens the page that a link from outside names, or that a reloaded tab showed. */
@Injectable({ providedIn: 'root' })
export class DeepLinks {
  private readonly common = inject(Common);
  private readonly events = inject(Events);
  private readonly device = inject(Device);
  private readonly nav = inject(Navigation);
  private readonly work = inject(OpenWork);
  private readonly zone = inject(NgZone);

  setupDeeplinks(): void {
    void this.device.onUrlOpen((url) => this.zone.run(() => this.parse_deeplink_url_data(url)));
  }

  /** A link that comes before the first page is there waits for it. */
  parse_deeplink_url_data(url: string): void {
    if (_getRealPath(url) !== 'trellisor') {
      return;
    }
    this.common.hash_data = url;
    this.common.hash_data_array = url.split('#/');
    if (this.common.current_page_name || this.common.isFirstPageComing) {
      void this.follow();
    }
  }

  /** The user may be in the middle of something that the link's page would end. */
  private async follow(): Promise<void> {
    if (await this.work.mayLeave()) {
      await this.redirect_based_on_deeplink();
    } else {
      share(this.common, { hash_data: '', hash_data_array: [] });
    }
  }

  async redirect_based_on_deeplink(): Promise<void> {
    const tail = this.common.hash_data_array[1] ?? '';
    const { pageOf } = await import('./link-words');
    const { to, keys } = pageOf(tail.split('?')[0]);

    const values: Query = {};
    for (const [key, own] of keys) {
      const value = get_url_params(key, tail);
      // A link template may have left its placeholder.
      if (value && value !== `:${key}`) {
        values[own] = value;
      }
    }
    if (to === 'create-appt-basic-detail') {
      this.events.publish('clear_schedule_data');
    }
    if (to === 'forget-pass-step2') {
      Object.assign(this.common.forget_pass_data, { email: '', token: '', ...values });
      void this.nav.go(to);
    } else {
      // On the way into the address they are encoded again.
      void this.nav.go(to, Object.fromEntries(Object.entries(values).map(([key, value]) => [key, decoded(value)])));
    }
  }
}
