import { Directive } from '@angular/core';
import type { ListSource, PagedList } from './paged-list';
import type { SearchKey } from '../common/state/lists.state';
import type { SearchModes } from './search-frame';
import { SignedInPage } from './signed-in-page';

interface FoundRows<Row> extends Pick<ListSource<Row>, 'endpoint' | 'rows' | 'more' | 'belongs' | 'cache'> {
  isAway?: (row: Row) => boolean;
}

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

  /**
   * The list of what is found. Where things can be put away, only the second mode looks among those, and `isAway` tells
   * them from the others.
   */
  protected found({ isAway, ...source }: FoundRows<Row>): PagedList<Row> {
    return this.pagedList<Row>({
      belongs: isAway && ((row, { search_mode }) => !search_mode || isAway(row) === (search_mode === Object.keys(this.modes.choices)[1])),
      ...source,
      body: this.wanted,
      allRows: 'is_back_from_detail_page',
      key: () => 'search',
    });
  }

  protected override load(): void {
    if (this.scope[this.key]) {
      void this.list.enter();
    } else {
      this.list.clear();
    }
  }
}
