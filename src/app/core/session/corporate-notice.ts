import { inject, Injectable } from '@angular/core';
import { constant } from '../constant';
import { Device } from '../device/device';
import { Overlays } from '../overlays/overlays';

/** Users of a corporate location work in the dashboard of the web site, not here. */
@Injectable({ providedIn: 'root' })
export class CorporateNotice {
  private readonly overlays = inject(Overlays);
  private readonly device = inject(Device);

  show(message: string, tryAnother: () => void = () => undefined): void {
    void this.overlays.alert({ message }, [
      { text: 'Login To Dashboard', handler: () => this.device.openLink(`${constant.ZENTOVAR_URL}/login`) },
      {
        text: 'Try Another User',
        handler: () => {
          tryAnother();
          document.querySelector<HTMLIonInputElement>('#login_username')?.setFocus();
        },
      },
    ]);
  }
}
