import { inject } from '@angular/core';
import type { Reply } from '../api/records';
import type { Deed } from './actions';
import { PageRecords } from './page-records';

/** For what would be there twice if it was done twice: asks before a second try when the first had no answer. Make it in an injection context. */
export class Once {
  private readonly onScreen = inject(PageRecords);
  private isUnsure = false;

  of<R extends Reply>(deed: Deed<R> & { name: string }): Deed<R> {
    const message = `${deed.name} had no answer, but it may have been done. Do you want to go on?`;
    const unsure = () => {
      this.isUnsure = true;
      // It may be there to see already.
      this.onScreen.lookAgain();
    };
    return { ...deed, ask: this.isUnsure ? { message } : deed.ask, unsure };
  }
}
