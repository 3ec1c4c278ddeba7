import { DestroyRef, inject } from '@angular/core';
import { Common } from '../common/common';
import { samePage } from '../common/same-page';
import { Overlays } from '../overlays/overlays';

/** A record that somebody else may have changed since it was last seen. */
export interface Refreshable {
  /** Waits until it is as the server has it; answers whether it is. */
  fresh(): Promise<boolean>;
}

/** Saves what the user has changed of a record over the latest one, so that nothing goes back to what it was. */
export class SaveOver {
  isWaiting = false;
  private readonly common = inject(Common);
  private readonly overlays = inject(Overlays);
  private readonly view = inject(DestroyRef);

  async run(record: Refreshable, save: () => void): Promise<void> {
    const isOnPage = samePage(this.common);
    this.isWaiting = true;
    const isFresh = await record.fresh();
    this.isWaiting = false;
    // Who has left the page or closed the sheet has changed his mind.
    const isWanted = isOnPage() && !this.view.destroyed;
    if (isWanted && isFresh) {
      save();
    } else if (isWanted) {
      const message = 'Nothing was saved, as the latest record could not be loaded. Please try again.';
      this.overlays.show_toast_success_error_msg({ message, status: 'error' });
    }
  }
}
