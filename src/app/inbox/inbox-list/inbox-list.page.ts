/*
 * Lists the messages of the chosen folder page by page and lets the user open, mark, trash or
 * restore them. The folder comes from shared state, through the filters and trash_status. Single
 * rows, bulk selections and the opening of a message all end in one method, which changes the rows
 * by a table of known outcomes and sends the matching request. Emptying the inbox goes its own
 * way, because it names a folder and not messages.
 */
import { Component, inject } from '@angular/core';
import type { RequestOptions } from '../../core/api/api';
import type { Reply } from '../../core/api/records';
import type { MenuEntry } from '../../core/overlays/overlays';
import { Actions } from '../../core/page/actions';
import type { RowAction } from '../../core/page/list-row';
import { LongList } from '../../core/page/long-list';
import { Selection, type BulkDeed } from '../../core/page/selection';
import { changeOf, idsOf } from '../../core/page/paged-list';
import { SignedInPage } from '../../core/page/signed-in-page';
import { SortingFrame } from '../../core/page/sorting-frame';
import { parts } from '../../core/ui/parts';
import { sorted, type InboxListItem } from '../inbox-message';
import { InboxRow } from '../inbox-row';
import { InboxWays } from '../inbox-ways';

/**
 * Both flags are text. A message without markunread counts as unread, and one without trash as not
 * trashed.
 */
const isRead = ({ markunread }: InboxListItem) => markunread === '0';
const isTrash = ({ trash }: InboxListItem) => trash === '1';

/** The messages of one folder, or the trash: to open, and to sort out one by one or many at once. */
@Component({
  selector: 'app-inbox-list',
  imports: [parts, InboxRow, LongList, SortingFrame],
  templateUrl: './inbox-list.page.html',
})
export class InboxListPage extends SignedInPage {
  protected override readonly tab = 'inbox';
  private readonly deeds = inject(Actions);
  private readonly ways = inject(InboxWays);

  protected override readonly hears = { UpdateInboxFolderData: () => void this.list.update() };

  protected readonly list = this.pagedList<InboxListItem>({
    endpoint: 'get_inbox_list',
    // Read at each request, so the list follows the filters as they are then.
    body: () => this.ways.filters,
    rows: 'inbox_message_list_data',
    more: 'is_more_inbox',
    cache: () => this.common.inbox_folder_main_list,
    // Compares a row with the filter it is listed under: a message whose trash has become '1' no
    // longer belongs where trash_status is '0'.
    belongs: ({ trash }, { trash_status }) => trash === trash_status,
    // A reply without a name keeps the one already there, so the title doesn't fall back to Inbox.
    took: ({ inbox_message_list_page_name: name }) =>
      (this.common.inbox_message_list_page_name = String(name || this.common.inbox_message_list_page_name)),
  });

  /**
   * The rows are looked up when needed, and are an empty list as long as none have been loaded.
   */
  protected readonly selection = new Selection(this.list, () => this.list.rows ?? []);

  /**
   * Each of these is judged by the message itself, unlike the bulk deeds, which go by the folder
   * on screen.
   */
  protected readonly rowActions: RowAction<InboxListItem>[] = [
    {
      text: 'Mark As\nUnread',
      icon: 'far fa-envelope',
      when: (message) => isRead(message) && !isTrash(message),
      does: (message) => void this.sort('mark_as_unread_inbox_message', message),
    },
    {
      text: 'Trash',
      icon: 'far fa-trash-alt',
      color: 'danger',
      when: (message) => !isTrash(message),
      does: (message) => void this.sort('trash_inbox_message', message),
    },
    { text: 'Undo Trash', icon: 'fas fa-undo', when: isTrash, does: (message) => void this.sort('undo_trash_inbox_message', message) },
  ];

  protected readonly bulkDeeds: BulkDeed<InboxListItem>[] = [
    {
      text: 'Mark Unread',
      icon: 'far fa-envelope',
      // One read message among those selected is enough here, while Mark Read needs all of them
      // unread. So the two are never offered together: with one read and two unread, Mark Unread
      // appears.
      when: (messages) => !this.isTrash && messages.some(isRead),
      does: (messages) => void this.sort('mark_as_unread_inbox_message', messages),
    },
    {
      text: 'Mark Read',
      icon: 'far fa-envelope-open',
      when: (messages) => !this.isTrash && !messages.some(isRead),
      does: (messages) => void this.sort('mark_as_read_inbox_message', messages),
    },
    {
      text: 'Trash',
      icon: 'far fa-trash-alt',
      when: () => !this.isTrash,
      does: (messages) => void this.sort('trash_inbox_message', messages),
    },
    {
      text: 'Undo Trash',
      icon: 'fas fa-undo',
      when: () => this.isTrash,
      does: (messages) => void this.sort('undo_trash_inbox_message', messages),
    },
  ];

  protected readonly emptying: MenuEntry = { text: 'Empty Inbox', when: () => !this.isTrash, does: () => this.confirm_trash_all_inbox_list() };
  protected readonly actions: MenuEntry[] = [{ text: 'Search Inbox', does: () => this.search() }];

  protected get title(): string {
    return this.common.inbox_message_list_page_name || 'Inbox';
  }

  /**
   * Taken from shared state, which the message detail page sets too when it loads.
   */
  protected get isTrash(): boolean {
    return this.common.trash_status === '1';
  }

  protected override load(): void {
    void this.list.enter();
  }

  protected async open(message: InboxListItem): Promise<void> {
    // Done before the navigation, while the list is still on screen.
    this.list.keepPlace();
    await this.ways.go_to_inbox_message_detail_page(message.id, 'inbox_list');
    // Nobody waits for this, nor misses it.
    await this.sort('mark_as_read_inbox_message', message, { other: 'ignore' });
  }

  private confirm_trash_all_inbox_list(): void {
    void this.deeds.do({
      ask: { message: 'Are you sure you want to empty all inbox records?', no: 'Cancel', yes: 'Confirm' },
      endpoint: 'trash_all_inbox_list',
      name: 'Emptying the inbox',
      data: { template_id: this.common.template_id },
      // The list is fetched anew, since the request says nothing of which messages it moved.
      done: () => void this.list.search(),
    });
  }

  protected override back(): void {
    void this.nav.go('inbox-folder');
  }

  /** Shows at once what becomes of one message or many, and tells the server. */
  private async sort(endpoint: keyof typeof sorted, messages: InboxListItem | InboxListItem[], how?: RequestOptions<Reply>): Promise<void> {
    // The endpoint is also the key to the outcome in the sorted table, so one without an entry
    // there doesn't compile. The caller's options are spread last and win over the defaults:
    // opening a message yields overlay and toast off, with other set to 'ignore'.
    await this.list.change(changeOf<InboxListItem>(idsOf(messages), sorted[endpoint]), this.ways.sort(endpoint, messages, { overlay: false, toast: false, ...how }));
  }

  private search(): void {
    void this.nav.go('search-inbox', {}, { untimed: true, hand: { inbox_search_back_page: 'inbox_list' } });
  }
}
