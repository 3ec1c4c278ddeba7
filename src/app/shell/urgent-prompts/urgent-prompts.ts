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

  private isOpen = false;

  subscribe(): void {
    this.events.subscribe('open_apple_urgent_prompt', () =>
      this.show('is_urgent_apple_popup_shows', () => this.modals.open(() => import('./urgent-app-updates'))),
    );
    this.events.subscribe('open_tolvane_urgent_prompt', () =>
      this.show('is_tolvane_urgent_popup_shows', () => this.modals.open(() => import('./urgent-tolvane-alert'))),
    );
  }

  /** One at a time: the other one is offered again when the session is next looked at. */
  private async show(shown: 'is_urgent_apple_popup_shows' | 'is_tolvane_urgent_popup_shows', open: () => Promise<unknown>): Promise<void> {
    if (!this.isOpen) {
      this.isOpen = this.common[shown] = true;
      await open().finally(() => (this.isOpen = false));
    }
  }
}
