/*
 * Shows a waiting notice while the stored session is tried again. Entering the page starts the
 * attempt and gives it two ways out, one to member-home and one to the login page. Back opens the
 * question about leaving the app instead of interrupting the attempt.
 */
import { Component, inject } from '@angular/core';
import { share } from '../../core/common/common';
import { Exit } from '../exit';
import { Page } from '../../core/page/page';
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
  private readonly restore = inject(Restore);
  private readonly exit = inject(Exit);

  protected override readonly tab = 'loading';

  protected override enter(): Promise<void> {
    // Both forms of the hash are emptied before the navigation starts, so member-home doesn't find
    // the old link still waiting.
    const home = () => {
      // The link that the app was started with is out of date by now.
      share(this.common, { hash_data: '', hash_data_array: [] });
      void this.nav.go('member-home');
    };
    const signIn = () => void this.nav.go('login');
    return this.restore.attempt(() => this.restore.run({ home, signIn }, { styles: false }));
  }

  protected override back(): void {
    void this.exit.presentConfirm();
  }
}
