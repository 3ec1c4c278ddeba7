/*
 * Searches for customers and connects the chosen one to a conversation, for texts and web chats
 * alike. It begins with the number of the thread, if there is one, and searches for it at once.
 * The kind supplies the endpoint and the wording. The modal closes with a result that tells its
 * opener whether the connection was made here or existed already.
 */
import { Component, inject, input, type OnDestroy, type OnInit } from '@angular/core';
import { Api } from '../../core/api/api';
import { searchScope } from '../../core/common/state/lists.state';
import { Modal, sheet } from '../../core/modals/modal';
import { ModalHead } from '../../core/modals/modal-head';
import { Actions } from '../../core/page/actions';
import { PagedList } from '../../core/page/paged-list';
import { SearchBar } from '../../core/page/search-bar';
import { FoundPeople, peopleSearch } from '../../core/person/found-people';
import type { FoundPerson } from '../../core/person/person-row';
import { parts } from '../../core/ui/parts';
import { webThreads, type ThreadKind, type ThreadListItem } from './thread-kinds';

/** Finds the person on record with whom a conversation is. Closes when it is known, also if somebody else was quicker. */
@Component({
  selector: 'app-connect-chat-to-customer',
  imports: [parts, FoundPeople, ModalHead, SearchBar],
  template: `
    <modal-head [title]="'Connect Customer To ' + kind().word" />
    <ion-toolbar>
      <search-bar
        key="search_by_chat_connect_customer"
        [own]="words"
        [searched]="!!list.asked"
        (started)="list.search()"
        (cleared)="list.clear()"
      />
    </ion-toolbar>
    <ion-content><found-people [list]="list" (chosen)="connect_customer_to_chat($event)" /></ion-content>
  `,
})
export default class ConnectChatToCustomer extends Modal<'refresh_chat_list' | 'already_connected'> implements OnInit, OnDestroy {
  static override readonly look = sheet;

  readonly kind = input.required<ThreadKind>();
  readonly thread = input.required<ThreadListItem>();

  private readonly actions = inject(Actions);

  /**
   * A search scope of its own, shared by the search bar and the list: the bar writes the word, and
   * the list reads it through the function below when it searches.
   */
  protected readonly words = searchScope('search_by_chat_connect_customer');
  protected readonly list = new PagedList(
    inject(Api),
    peopleSearch(() => this.words.search_by_chat_connect_customer),
  );

  ngOnInit(): void {
    const { chat_phone, phone } = this.thread();
    // The number meant for looking up the customer goes first, then the thread's own. An empty
    // chat_phone with phone 614-555-0142 searches for the latter; with neither, the list waits for
    // a word to be typed.
    const word = chat_phone || phone || '';
    // Changes the object in place, since the search bar and the list hold on to this very one.
    Object.assign(this.words, { search_by_chat_connect_customer_type: 'phone', search_by_chat_connect_customer: word });
    if (word) {
      void this.list.search();
    }
  }

  ngOnDestroy(): void {
    this.list.leave();
  }

  protected connect_customer_to_chat({ name, customer_id, subscriber_id }: FoundPerson): void {
    const { endpoints, word } = this.kind();
    const { chat_id } = this.thread();
    // Web chats are sent under public_chat_id and texts under chat_id; the ids of the person are
    // the same for both.
    const ids = { customer_id, subscriber_id };
    void this.actions.do({
      ask: { header: name, message: `Are you sure you want to connect this ${word.toLowerCase()} to this customer?` },
      endpoint: endpoints.connect,
      data: this.kind() === webThreads ? { ...ids, public_chat_id: chat_id } : { chat_id, ...ids },
      done: () => void this.close('refresh_chat_list'),
      // Somebody else has connected it meanwhile, so there is nothing left to choose, and the
      // status itself becomes the result. With any other refusal this handler leaves the modal
      // open.
      refused: ({ status }) => status === 'already_connected' && void this.close(status),
    });
  }
}
