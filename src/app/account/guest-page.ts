import { Directive, inject } from '@angular/core';
import type { ViewWillEnter, ViewWillLeave } from '@ionic/angular';
import { Device } from '../core/device/device';
import { Page } from '../core/page/page';

/** A page for somebody who is not signed in yet; with a stored session it gives way to the dashboard. */
@Directive()
export abstract class GuestPage extends Page implements ViewWillEnter, ViewWillLeave {
  protected readonly device = inject(Device);

  protected enter(): void {
    this.events.publish('check_already_login_on_guest');
  }

  ionViewWillEnter(): void {
    document.body.classList.add('public-page');
    this.device.set_black_status_bar();
  }

  ionViewWillLeave(): void {
    document.body.classList.remove('public-page');
    this.device.set_white_status_bar();
  }
}
