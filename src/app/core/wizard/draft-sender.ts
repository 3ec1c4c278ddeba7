import { inject, Injectable } from '@angular/core';
import type { Reply } from '../api/records';
import { Common } from '../common/common';
import { samePage } from '../common/same-page';
import { Overlays } from '../overlays/overlays';
import { Actions, type Deed } from '../page/actions';
import type { ContactDraft } from './contact-draft';

/** Saves a draft, which can be left meanwhile: once, and it is back when it was refused after that. */
@Injectable({ providedIn: 'root' })
export class DraftSender {
  private readonly actions = inject(Actions);
  private readonly common = inject(Common);
  private readonly overlays = inject(Overlays);

  /** Whether the last save has ended; else says that it is on its way. */
  maySend({ entry }: ContactDraft): boolean {
    if (entry.isSending) {
      this.overlays.show_toast_success_error_msg({ message: 'This is still being saved.', status: 'error' });
    }
    return !entry.isSending;
  }

  async send<R extends Reply>({ entry }: ContactDraft, deed: Deed<R> & { name: string }): Promise<void> {
    const stillHere = samePage(this.common);
    entry.isSending = true;
    // To load its page anew would end the draft.
    const isSaved = await this.actions.do<R>({ ...deed, once: entry, unsure: () => undefined });
    entry.isSending = false;
    entry.isBack = !isSaved && !stillHere();
  }
}
