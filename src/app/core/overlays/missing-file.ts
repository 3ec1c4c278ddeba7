import { inject, Injectable } from '@angular/core';
import { lostConnection } from '../constant';
import { Overlays } from './overlays';

/** For files of the app that did not come: the connection is lost, or a new release has taken them away. */
@Injectable({ providedIn: 'root' })
export class MissingFile {
  private readonly overlays = inject(Overlays);

  /** Tells the user; starts the app anew, at an address of his choice, where only that helps. */
  async explain(hash = location.hash, { ask = true } = {}): Promise<void> {
    const isServerThere = await fetch('./', { method: 'HEAD', cache: 'no-store' }).then(({ ok }) => ok, () => false);
    if (!isServerThere) {
      this.overlays.show_toast_success_error_msg({ message: lostConnection, status: 'error' });
    } else if (!ask || (await this.overlays.ask(newVersion))) {
      location.hash = hash;
      location.reload();
    }
  }
}

const newVersion = {
  message: 'There is a new version of this app. It has to start anew for that.',
  no: 'Not Now',
  yes: 'Start Anew',
};
