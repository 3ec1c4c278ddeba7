import { inject, Injectable } from '@angular/core';
import type { Reply } from '../api/records';
import { Common } from '../common/common';
import { samePage } from '../common/same-page';
import { Overlays } from '../overlays/overlays';
import { Actions, type Deed } from '../page/actions';
import type { ContactDraft } from './contact-draft';
import { person } from './contact-rules';

export interface DraftDeed<R extends Reply> extends Omit<Deed<R>, 'once'> {
  name: string;
  /** Names what is on file already: saved twice it is the same, but its customer would hear of it twice. */
  id?: string;
  /** One of the draft's pages is on screen. */
  isShown?: () => boolean;
  /** Ends the draft, which would be saved a second time. */
  forget?: (reply: R) => void;
}

/** Who isn't on record is known by his name alone. */
const isSameCustomer = (one: ContactDraft, other: ContactDraft): boolean =>
  person.isSame(one, other) && (!!other.cust_subs_data || one.b_name === other.b_name);

export const stillSaving = 'This is still being saved.';

/** Saves a draft, which can be left meanwhile: once, and it is back when it was refused after that. */
@Injectable({ providedIn: 'root' })
export class DraftSender {
  private readonly actions = inject(Actions);
  private readonly common = inject(Common);
  private readonly overlays = inject(Overlays);

  /** Whether the last save has ended; else says that it is on its way. */
  maySend({ entry }: ContactDraft): boolean {
    if (entry.isSending) {
      this.overlays.sayUnderWay(stillSaving);
    }
    return !entry.isSending;
  }

  async send<R extends Reply>(draft: ContactDraft, { id, isShown, saved, forget, look, over, ...deed }: DraftDeed<R>): Promise<void> {
    const { entry } = draft;
    const whom = { ...draft };
    const stillHere = samePage(this.common);
    entry.isSending = true;
    const isSaved = await this.actions.do<R & { whom?: ContactDraft }>({
      ...deed,
      once: id ? deed.tells && `${deed.name} ${id}` : entry,
      look:
        look &&
        (async (how) => {
          const seen = await look(how);
          return seen && { ...seen, whom };
        }),
      // What got through for one customer isn't made the next one's.
      over: (seen) => (seen.whom && isSameCustomer(seen.whom, whom) ? over?.(seen) : undefined),
      saved: (reply) => {
        saved?.(reply);
        if (!stillHere() && draft.entry === entry) {
          (isShown?.() ? deed.done : forget)?.(reply);
        }
      },
    });
    entry.isSending = false;
    entry.isBack = !isSaved && !stillHere();
  }
}
