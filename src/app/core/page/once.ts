import type { Reply } from '../api/records';
import type { Deed } from './actions';

/** For what would be there twice if it was done twice: asks before a second try when the first had no answer. */
export class Once {
  private isUnsure = false;

  of<R extends Reply>(deed: Deed<R> & { name: string }): Deed<R> {
    const message = `${deed.name} had no answer, but it may have been done. Do you want to go on?`;
    return { ...deed, ask: this.isUnsure ? { message } : deed.ask, unsure: () => (this.isUnsure = true) };
  }
}
