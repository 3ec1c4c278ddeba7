import { Component, inject } from '@angular/core';
import { samePage } from '../../core/common/same-page';
import { Exit } from '../../core/page/exit';
import { Page } from '../../core/page/page';
import { AppData } from '../../core/session/app-data';
import { Restore } from '../../core/session/restore';
import { parts } from '../../core/ui/parts';

/** Starts the app once more, after it could not work. */
@Component({
  selector: 'app-loading',
  imports: [parts],
  styleUrl: '../notice.scss',
  template: `
    <ion-content>
      <div class="empty" role="status">
        <img class="logo" [class]="common.LOGO_CLASS_NAME" src="assets/imgs/logo.svg" alt="Trellisor" />
        <i class="fas fa-cog fa-spin" aria-hidden="true"></i>
        <p>Thanks for waiting while we load your personal settings</p>
      </div>
    </ion-content>
  `,
})
export class LoadingPage extends Page {
  private readonly appData = inject(AppData);
  private readonly restore = inject(Restore);
  private readonly exit = inject(Exit);

  protected override readonly tab = 'loading';

  protected override async enter(): Promise<void> {
    const stillHere = samePage(this.common);
    const state = await this.appData.fetch({ styles: false });
    if (!stillHere()) {
      return;
    }
    if (state !== 'ok') {
      await this.nav.go('app-issue', { page_type: state });
      return;
    }
    await this.restore.run({
      home: () => {
        // The link that the app was started with is out of date by now.
        Object.assign(this.common, { hash_data: '', hash_data_array: [] });
        void this.nav.go('member-home');
      },
      signIn: () => void this.nav.go('login'),
    });
  }

  protected override back(): void {
    void this.exit.presentConfirm();
  }
}
