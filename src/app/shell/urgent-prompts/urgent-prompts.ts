import { inject, Injectable } from '@angular/core';
import { Common } from '../../core/common/common';
import { Events } from '../../core/common/events';
import { Modals, type ModalKind } from '../../core/modals/modals';

/** Only the prompt's own links close it; the pages below leave it alone. */
const lasting: ModalKind = { kind: 'sheet', firm: true, unlisted: true };

/** Tells of problems that the shop has to solve outside the app, each once a session. */
@Injectable({ providedIn: 'root' })
export class UrgentPrompts {
  private readonly common = inject(Common);
  private readonly events = inject(Events);
  private readonly modals = inject(Modals);

  subscribe(): void {
    this.events.subscribe('open_apple_urgent_prompt', () => {
      this.common.is_urgent_apple_popup_shows = true;
      void this.modals.open(() => import('./urgent-app-updates').then((m) => m.UrgentAppUpdates), {}, lasting);
    });
    this.events.subscribe('open_tolvane_urgent_prompt', () => {
      this.common.is_tolvane_urgent_popup_shows = true;
      void this.modals.open(() => import('./urgent-tolvane-alert').then((m) => m.UrgentTolvaneAlert), {}, lasting);
    });
  }
}
