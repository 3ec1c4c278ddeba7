/*
 * Searches inbox messages by sender and offers trashing or restoring on each row found. SearchPage
 * supplies the search itself; this class names the endpoint, the fields of its answer and the two
 * modes. Opening a row keeps the place in the list first, and sorting a message updates the list
 * when it is done.
 */
import { Component, inject } from '@angular/core';
import type { RowAction } from '../../core/page/list-row';
import { LongList } from '../../core/page/long-list';
import { SearchFrame, type SearchModes } from '../../core/page/search-frame';
import { SearchPage } from '../../core/page/search-page';
import { parts } from '../../core/ui/parts';
import type { InboxListItem, sorted } from '../inbox-message';
import { InboxRow } from '../inbox-row';
import { InboxWays } from '../inbox-ways';

/** Finds messages by their sender, in the inbox or in its trash. */
@Component({
  selector: 'app-search-inbox',
  imports: [parts, InboxRow, LongList, SearchFrame],
  template: `
    <search-frame title="Search Inbox" [key]="key" empty="No Messages." [list]="list" [modes]="modes" (left)="back()">
      <ng-template>
        <ion-list inset [longList]="list">
          @for (message of list.near; track message.id) {
            <inbox-row found [message]="message" [actions]="rowActions" (opened)="open(message)" />
          }
        </ion-list>
      </ng-template>
    </search-frame>
  `,
})
export class SearchInboxPage extends SearchPage<InboxListItem> {
  protected override readonly tab = 'inbox';
  private readonly ways = inject(InboxWays);

  protected override readonly key = 'search_inbox_name';

  protected override readonly modes: SearchModes = {
    question: 'Choose action for search Inbox',
    choices: { inbox: 'Search Inbox', trash: 'Search Trash' },
    kept: 'inbox_search_mode',
  };

  protected override readonly list = this.found({
    endpoint: 'get_inbox_search_list',
    rows: 'search_inbox_list_data',
    more: 'is_more_inbox_list',
    // A function, so that the list is looked up when it is needed and not fixed when the page is
    // built.
    cache: () => this.common.inbox_folder_main_list,
    isAway: ({ trash }) => trash === '1',
  });

  protected readonly rowActions: RowAction<InboxListItem>[] = [
    {
      text: 'Trash',
      icon: 'far fa-trash-alt',
      color: 'danger',
      // The flag is the text '0' or '1', not a boolean, and '0' would be truthy. A row thus shows
      // Trash or Undo, not both.
      when: ({ trash }) => trash === '0',
      does: (message) => this.sort('trash_inbox_message', message),
    },
    {
      text: 'Undo\nTrash',
      icon: 'fas fa-undo',
      when: ({ trash }) => trash === '1',
      does: (message) => this.sort('undo_trash_inbox_message', message),
    },
  ];

  protected open({ id }: InboxListItem): void {
    // The place has to be noted before the navigation starts.
    this.list.keepPlace();
    void this.ways.go_to_inbox_message_detail_page(id, 'search_page');
  }

  protected override back(): void {
    // Any other value than 'inbox_list', an unset one included, leads back to the folders.
    void (this.scope.inbox_search_back_page === 'inbox_list' ? this.nav.go('inbox-list', {}, { title: 'Inbox' }) : this.nav.go('inbox-folder'));
  }

  /**
   * The type admits only endpoints that `sorted` has as keys, so a mistyped name fails to compile.
   */
  private sort(endpoint: keyof typeof sorted, message: InboxListItem): void {
    void this.ways.sort(endpoint, message, { done: () => void this.list.update() });
  }
}
