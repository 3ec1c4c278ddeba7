/*
 * Searches web chats on the server by the word kept in the scope, and shows them as rows with
 * actions. The search frame and load work on the same paged list. A row action sends its request
 * through do, which updates the list when it is done, and tagging does the same after its modal.
 * Opening a chat keeps the place in the list before going to the details.
 */
import { Component, inject } from '@angular/core';
import { Actions } from '../../core/page/actions';
import type { Question } from '../../core/overlays/overlays';
import { LongList } from '../../core/page/long-list';
import { SearchFrame } from '../../core/page/search-frame';
import { SignedInPage } from '../../core/page/signed-in-page';
import { parts } from '../../core/ui/parts';
import { threadActions } from '../threads/thread-actions';
import { nameOfThreads, webThreads, type ThreadListItem } from '../threads/thread-kinds';
import { ThreadRow } from '../threads/thread-row';
import { ThreadWays } from '../threads/thread-ways';

/** Finds web chats, open or closed, by who wrote. */
@Component({
  selector: 'app-public-search-chats',
  imports: [parts, LongList, SearchFrame, ThreadRow],
  template: `
    <search-frame
      title="Search Chats"
      key="public_search_chats_customer_name"
      empty="No Matches Found."
      [list]="list"
      (left)="back()"
    >
      <ng-template>
        <ion-list inset [longList]="list">
          @for (thread of list.near; track thread.chat_id) {
            <thread-row [thread]="thread" [actions]="rowActions" (opened)="open(thread)" />
          }
        </ion-list>
      </ng-template>
    </search-frame>
  `,
})
export class PublicSearchChatsPage extends SignedInPage {
  protected override readonly tab = 'live_chats';
  private readonly deeds = inject(Actions);
  private readonly ways = inject(ThreadWays);

  protected readonly list = this.pagedList<ThreadListItem>({
    endpoint: 'get_public_chat_search_list',
    // A function, so that the word is read when the body is built and not when the page is made.
    body: () => ({
      searchby: this.scope.public_search_chats_customer_name,
    }),
    rows: 'chat_list_data',
    more: 'is_more_chat_list',
    id: ({ chat_id }) => chat_id,
    allRows: 'is_back_from_detail_page',
    cache: () => this.common.chat_folder_main_list,
    // The text search keeps its rows in the same cache under "recipients", so this key must differ
    // from that one.
    key: () => 'public_search',
  });

  /**
   * Closing and disconnecting ask first; reopening passes no question and goes ahead at once.
   */
  protected readonly rowActions = threadActions(webThreads, {
    close: (thread) => this.do(webThreads.endpoints.close, thread, { message: webThreads.questions.close(thread) }),
    reopen: (thread) => this.do(webThreads.endpoints.reopen, thread),
    tag: (thread) => void this.open_tag_staff_popup(thread),
    disconnect: (thread) => this.do(webThreads.endpoints.disconnect, thread, { message: webThreads.questions.disconnect }),
  });

  /**
   * An empty word empties the list and asks the server for nothing.
   */
  protected override load(): void {
    if (this.scope.public_search_chats_customer_name) {
      void this.list.enter();
    } else {
      this.list.clear();
    }
  }

  protected open({ chat_id }: ThreadListItem): void {
    this.list.keepPlace();
    // The hand tells the details page that it was opened from the search.
    void this.nav.go('public-chat-details', { chat_id }, { hand: { public_chat_back_list_page: 'search_chat_page' } });
  }

  protected override back(): void {
    this.ways.back(webThreads);
  }

  private async open_tag_staff_popup(thread: ThreadListItem): Promise<void> {
    // The list is updated only if the modal closes with a result; one that is dismissed without
    // any changes nothing here.
    if (await this.modals.open(() => import('../threads/tag-staff-to-chat-thread.modal'), { kind: webThreads, thread })) {
      void this.list.update();
    }
  }

  /**
   * The chat_id serves both as the row the action belongs to and as the only data sent.
   */
  private do(endpoint: string, thread: ThreadListItem, ask?: Question): void {
    const { chat_id } = thread;
    void this.deeds.do({
      name: nameOfThreads(webThreads, thread),
      ask,
      endpoint,
      row: chat_id,
      data: { chat_id },
      done: () => void this.list.update(),
    });
  }
}
