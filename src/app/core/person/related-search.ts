/*
 * Offers a menu of searches for one word and hands that word to the page that is picked. The table
 * pairs each menu text with a target and a key; the method turns the rows into actions, and
 * navigation starts only when one of them runs.
 */
import { inject, Injectable } from '@angular/core';
import type { SearchKey, SearchType } from '../common/state/lists.state';
import { Navigation } from '../navigation/navigation';
import type { TargetName } from '../navigation/targets';
import { Overlays } from '../overlays/overlays';

/**
 * The menu keeps this order. A key has to be the one its target page reads the word from.
 */
const searches: { text: string; key: SearchKey; target: TargetName }[] = [
  { text: 'Search Related Chats', key: 'public_search_chats_customer_name', target: 'public-search-chats' },
  { text: 'Search Related Tasks', key: 'search_task_name', target: 'search-task' },
  { text: 'Search Related Customers', key: 'customer_search_keyword', target: 'customers' },
  { text: 'Search Related Reviews', key: 'search_review_name', target: 'search-review' },
  { text: 'Search Related Messages', key: 'search_chats_customer_name', target: 'search-chats' },
  { text: 'Search Related Inbox Items', key: 'search_inbox_name', target: 'search-inbox' },
  { text: 'Search Related Appointments', key: 'search_schedule_name', target: 'search-schedule-list' },
  { text: 'Search Related Invoices', key: 'search_invoice_name', target: 'search-invoice-list' },
];

/** Looks for a name, an address or a number everywhere else. */
@Injectable({ providedIn: 'root' })
export class RelatedSearch {
  private readonly nav = inject(Navigation);
  private readonly overlays = inject(Overlays);

  open_search_related_items(word: string, type: SearchType): void {
    // An empty word opens no menu.
    if (!word) {
      return;
    }
    // The header of each search leads back here.
    const actions = searches.map(({ text, key, target }) => ({
      text,
      // Two entries are handed over: for 'search_task_name', the word under that key and the type
      // under 'search_task_name_type'.
      does: () => void this.nav.go(target, {}, { backHere: true, untimed: true, hand: { [key]: word, [`${key}_type`]: type } }),
    }));
    void this.overlays.choose(actions, `Choose action for ${word}`);
  }
}
