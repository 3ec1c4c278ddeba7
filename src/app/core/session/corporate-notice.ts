import { inject, Injectable } from '@angular/core';
import { constant } from '../constant';
import { Device } from '../device/device';
import { Overlays } from '../overlays/overlays';

/** Users of a corporate location work in the dashboard of the web site, not here. */
@Injectable({ providedIn: 'root' })
export class CorporateNotice {
  private readonly overlays = inject(Overlays);
  private readonly device = inject(Device);

  async show(message: string, tryAnother?: () => void): Promise<void> {
    const alert = await this.overlays.alert({ message }, [
      { text: 'Login To Dashboard', handler: () => this.device.openLink(`${constant.ZENTOVAR_URL}/login`) },
      { text: 'Try Another User', role: 'another' },
    ]);
    // An open alert keeps the focus to itself.
    if ((await alert.onDidDismiss()).role === 'another') {
      tryAnother?.();
      await document.querySelector<HTMLIonInputElement>('#login_username')?.setFocus();
    }
  }
}
