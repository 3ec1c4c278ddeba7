import { inject, Injectable } from '@angular/core';
import { Api } from '../core/api/api';
import { Common } from '../core/common/common';
import { Modals } from '../core/modals/modals';
import { Overlays } from '../core/overlays/overlays';

/** Keeps what is being written from being lost to whatever leads elsewhere. */
@Injectable({ providedIn: 'root' })
export class OpenWork {
  private readonly api = inject(Api);
  private readonly common = inject(Common);
  private readonly modals = inject(Modals);
  private readonly overlays = inject(Overlays);

  /** Something is being written. */
  get isOpen(): boolean {
    return !!this.common.openModelArray.length || this.common.holdsWork();
  }

  /** Whether the user may be led elsewhere; asks when that would end somebody's work. */
  async mayLeave(yes = 'Yes, Leave This Page'): Promise<boolean> {
    if (!this.isOpen) {
      return true;
    }
    const session = this.api.session;
    const leave = await this.overlays.ask({
      message: 'Are you sure you want to leave this current page? *Unsaved changes will be lost',
      no: 'No, Stay On This Page',
      yes,
    });
    if (!leave || session !== this.api.session) {
      return false;
    }
    this.modals.hide_open_model();
    return true;
  }
}
