/*
 * Follows the device's network reports: keeps is_internet_available up to date and shows one toast
 * from the loss of the connection until it is back or an event asks for its removal.
 */
import { inject, Injectable, NgZone } from '@angular/core';
import { Common } from '../core/common/common';
import { Events } from '../core/common/events';
import { lostConnection } from '../core/constant';
import { Device } from '../core/device/device';
import { Overlays } from '../core/overlays/overlays';

/** Tells the user while the device is offline. */
@Injectable({ providedIn: 'root' })
export class Connection {
  private readonly common = inject(Common);
  private readonly device = inject(Device);
  private readonly events = inject(Events);
  private readonly overlays = inject(Overlays);
  private readonly zone = inject(NgZone);
  private notice: Promise<HTMLIonToastElement> | null = null;

  follow(): void {
    this.events.subscribe('Fire:hide_offline_toast_msg', () => this.hide());
    this.device.onNetworkChange((online) => this.zone.run(() => (online ? this.back() : this.lost())));
  }

  back(): void {
    this.common.is_internet_available = true;
    this.hide();
  }

  private lost(): void {
    this.common.is_internet_available = false;
    // That page says it itself.
    if (this.common.current_page_name !== 'AppIssuePage') {
      // The promise is kept at once, so a second report of loss adds no second toast.
      this.notice ??= this.overlays.toast(lostConnection, 'error');
    }
  }

  private hide(): void {
    // Goes through the promise, as the toast may still be in the making when the connection
    // returns.
    void this.notice?.then((toast) => toast.dismiss());
    this.notice = null;
  }
}
