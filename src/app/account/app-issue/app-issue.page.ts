/*
 * Shows one of three notices, for a technical issue, an unavailable app or a lost connection, with
 * a button to try again. The query names the notice, but a device without a network overrides it.
 * Trying again goes to the loading page once there is a network; leaving in any other way has the
 * session checked by Restore instead.
 */
import { Component, inject } from '@angular/core';
import type { ViewWillEnter, ViewWillLeave } from '@ionic/angular';
import { lostConnection } from '../../core/constant';
import { Device } from '../../core/device/device';
import { Overlays } from '../../core/overlays/overlays';
import { Exit } from '../exit';
import { Page } from '../../core/page/page';
import { Restore } from '../../core/session/restore';
import { parts } from '../../core/ui/parts';

/** Says why the app cannot work now, and tries again when asked. */
@Component({
  selector: 'app-app-issue',
  imports: [parts],
  styleUrl: '../notice.scss',
  template: `
    <ion-content>
      <div class="empty">
        <h1 tabindex="-1">
          <img class="logo" [class]="common.LOGO_CLASS_NAME" src="assets/imgs/logo.svg" alt="Trellisor" />
        </h1>
        <i class="fas fa-exclamation-triangle" aria-hidden="true"></i>
        <p role="status">
          @switch (page_type) {
            @case ('technical_issue') {
              SORRY, WE HAVE SOME TECHNICAL ISSUE...<br />Please try back later or contact us.
            }
            @case ('app_unavailable') {
              SORRY, THIS APP IS TEMPORARILY UNAVAILABLE...
            }
            @case ('offline') {
              We've lost your connection...<br />Please check your device internet connection and try again.
            }
          }
        </p>
        <ion-button aria-label="Try again" (click)="reload()"><i class="fas fa-sync-alt" aria-hidden="true"></i></ion-button>
      </div>
    </ion-content>
  `,
})
export class AppIssuePage extends Page implements ViewWillEnter, ViewWillLeave {
  private readonly device = inject(Device);
  private readonly overlays = inject(Overlays);
  private readonly exit = inject(Exit);
  private readonly restore = inject(Restore);

  protected page_type = '';
  /**
   * Tells ionViewWillLeave whether the button caused the leaving.
   */
  private isRetrying = false;

  protected override async enter(): Promise<void> {
    // Set before the wait below, so a notice is there while the network type is still being found
    // out.
    this.page_type = this.query['page_type'] || 'technical_issue';
    const network = await this.device.get_network_type();
    this.events.publish('Fire:hide_offline_toast_msg');
    if (network === 'none') {
      this.page_type = 'offline';
    }
  }

  /**
   * The class sits on the body, outside this component, so it has to be taken off again on
   * leaving.
   */
  ionViewWillEnter(): void {
    document.body.classList.add('app-issue-page');
  }

  ionViewWillLeave(): void {
    document.body.classList.remove('app-issue-page');
    // A retry is already on its way to the loading page, so the check is left to the other ways
    // out.
    if (!this.isRetrying) {
      void this.restore.check();
    }
  }

  protected async reload(): Promise<void> {
    // Still offline: the user stays here and gets a message, and isRetrying remains as it was.
    if ((await this.device.get_network_type()) === 'none') {
      this.overlays.show_toast_success_error_msg({ message: lostConnection, status: 'error' });
      return;
    }
    this.events.publish('Fire:hide_offline_toast_msg');
    // Has to precede the navigation, during which ionViewWillLeave reads it.
    this.isRetrying = true;
    await this.nav.go('loading');
  }

  protected override back(): void {
    void this.exit.presentConfirm();
  }
}
