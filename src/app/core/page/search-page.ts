import { Directive } from '@angular/core';
import type { PagedList } from './paged-list';
import type { SearchKey } from '../common/state/lists.state';
import type { SearchModes } from './search-frame';
import { SignedInPage } from './signed-in-page';

/** A page around a `search-frame`. On return, and when a word was brought along, it searches at once where it did last. */
@Directive()
export abstract class SearchPage<Row extends object> extends SignedInPage {
  protected abstract readonly key: SearchKey;
  protected abstract readonly modes: SearchModes;
  protected abstract readonly list: PagedList<Row>;

  /** What such lists are asked for. */
  protected readonly wanted = () => ({
    searchby: this.scope[this.key],
    search_type: this.scope[`${this.key}_type`],
    search_mode: this.scope[this.modes.kept] || undefined,
  });

  protected override load(): void {
    if (this.scope[this.key]) {
      void this.list.enter();
    } else {
      this.list.clear();
    }
  }
}
