import { inject, Injectable } from '@angular/core';
import { ApplicationStorage } from '../../core/common/application-storage';
import { Common } from '../../core/common/common';
import { Events } from '../../core/common/events';
import { PushOpener } from '../../core/live/push-opener';
import { OpenWork } from '../../core/navigation/open-work';
import { isStep } from '../../core/navigation/targets';
import { Trail } from '../../core/navigation/trail';
import type { PushTarget } from '../../core/live/push-target';

/** Opens the page of a tapped notification, and asks first when that would end somebody's work. */
@Injectable({ providedIn: 'root' })
export class PushTaps {
  private readonly common = inject(Common);
  private readonly storage = inject(ApplicationStorage);
  private readonly events = inject(Events);
  private readonly opener = inject(PushOpener);
  private readonly trail = inject(Trail);
  private readonly work = inject(OpenWork);
  /** The notification that the open question is about: the one tapped last. */
  private asked: PushTarget | null = null;

  async pushCallback(target: PushTarget): Promise<void> {
    if (!(await this.storage.get('TOKEN_KEY'))) {
      return;
    }
    this.events.publish('FAB_Button::Close');
    const alreadyAsking = this.asked;
    this.asked = target;
    if (alreadyAsking) {
      return;
    }
    // A notification may be tapped without looking: it never closes anything unasked, nor ends a piece of work.
    const isBusy = this.work.wouldGo('page') || !!this.common.openModelArray.length || isStep(this.common.current_page_url);
    const asks = isBusy && !this.trail.hasLeft('page');
    const leave = await this.work.mayLeave({ yes: 'Yes, Navigate to Message', asks });
    const chosen = this.asked;
    this.asked = null;
    if (leave) {
      await this.opener.open(chosen);
    }
  }
}
