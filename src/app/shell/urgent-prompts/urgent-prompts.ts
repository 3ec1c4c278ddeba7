import { inject, Injectable } from '@angular/core';
import { Common } from '../../core/common/common';
import { Events } from '../../core/common/events';
import { Modals } from '../../core/modals/modals';

/** Tells of problems that the shop has to solve outside the app, each once a session. */
@Injectable({ providedIn: 'root' })
export class UrgentPrompts {
  private readonly common = inject(Common);
  private readonly events = inject(Events);
  private readonly modals = inject(Modals);

  subscribe(): void {
    this.events.subscribe('open_apple_urgent_prompt', () => {
      this.common.is_urgent_apple_popup_shows = true;
      void this.modals.open(() => import('./urgent-app-updates'));
    });
    this.events.subscribe('open_tolvane_urgent_prompt', () => {
      this.common.is_tolvane_urgent_popup_shows = true;
      void this.modals.open(() => import('./urgent-tolvane-alert'));
    });
  }
}
