/*
 * Puts the exit question to the user and closes the app once it is confirmed; with a falsy answer
 * nothing happens and the app stays open.
 */
import { inject, Injectable } from '@angular/core';
import { Device } from '../core/device/device';
import { Overlays } from '../core/overlays/overlays';

/** Asks before the hardware back button closes the app. */
@Injectable({ providedIn: 'root' })
export class Exit {
  private readonly overlays = inject(Overlays);
  private readonly device = inject(Device);

  async presentConfirm(): Promise<void> {
    if (await this.overlays.ask({ header: 'Confirm Exit', message: 'Do you want to Exit App?', no: 'Cancel' })) {
      this.device.exitApp();
    }
  }
}
