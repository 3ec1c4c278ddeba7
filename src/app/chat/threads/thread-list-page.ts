/*
 * Runs a page that lists one folder of conversations, with a subclass supplying the kind through
 * kindOf. load() copies the folder's type and status from the query into the shared state, and the
 * list's request and cache key are worked out from there. Closing and reopening take rows out at
 * once through moveAway, while tagging, connecting and disconnecting update the list afterwards.
 * News of the kind updates it too.
 */
import { Directive, inject, type DoCheck } from '@angular/core';
import { Overlays, type MenuEntry } from '../../core/overlays/overlays';
import { Actions } from '../../core/page/actions';
import { LongList } from '../../core/page/long-list';
import type { PagedList } from '../../core/page/paged-list';
import { Selection, type BulkDeed } from '../../core/page/selection';
import { SignedInPage } from '../../core/page/signed-in-page';
import { SortingFrame } from '../../core/page/sorting-frame';
import { parts } from '../../core/ui/parts';
import { threadActions } from './thread-actions';
import { nameOfThreads, type ThreadKind, type ThreadListItem } from './thread-kinds';
import { ThreadRow } from './thread-row';
import { ThreadWays } from './thread-ways';

/** What the template of such a page holds. */
export const threadListParts = [parts, LongList, SortingFrame, ThreadRow] as const;

/** They may not fill a tall screen. */
const fewRows = 25;

/** Those that can be ticked may be on pages that have not come yet. */
class LateSelection extends Selection<ThreadListItem> {
  constructor(
    list: PagedList<ThreadListItem>,
    rows: () => ThreadListItem[],
    private readonly mayCome: () => boolean,
  ) {
    super(list, rows);
  }

  /**
   * Also true while none of the loaded rows can be ticked, as long as further pages may bring
   * some.
   */
  override get isPossible(): boolean {
    return super.isPossible || this.mayCome();
  }

  /**
   * isPossible can be true with nothing to tick yet, so the base class's own test comes first:
   * without a row to tick, not all are selected.
   */
  override get isAllSelected(): boolean {
    return super.isPossible && super.isAllSelected;
  }
}

/** The conversations of one folder: to open, and to sort out one by one or many at once. */
@Directive()
export abstract class ThreadListPage extends SignedInPage implements DoCheck {
  /**
   * Called from a field initialiser, before the fields of the subclass exist, so an implementation
   * must not read them.
   */
  protected abstract kindOf(): ThreadKind;
  /**
   * Has to stay above the fields that follow, since their initialisers read it straight away.
   */
  protected readonly kind = this.kindOf();
  protected override readonly tab = this.kind.tab;
  private readonly deeds = inject(Actions);
  private readonly overlays = inject(Overlays);
  protected readonly ways = inject(ThreadWays);

  protected override readonly hears = { [this.kind.news]: () => void this.list.update() };

  protected readonly list = this.pagedList<ThreadListItem>({
    endpoint: this.kind.endpoints.list,
    // Both kinds send the same two names. What differs is the shared field each is read from, and
    // that is looked up when the function runs, so load() must have set it by then.
    body: () => ({
      chat_list_type: this.common[this.kind.fields.type],
      chat_status: this.common[this.kind.fields.status],
    }),
    rows: 'chat_list_data',
    more: 'is_more_chat_list',
    id: ({ chat_id }) => chat_id,
    cache: () => this.common.chat_folder_main_list,
    // Type and status are both part of the key, so folders don't share an entry: the user's own
    // open texts are kept under chat_list_type_my_chat_status_1_chat_list_data.
    key: () => this.kind.listKey(this.common),
    took: ({ chat_list_page_name, empty_chat_list_msg }) => {
      this.common[this.kind.fields.title] = String(chat_list_page_name ?? '');
      this.empty = String(empty_chat_list_msg ?? '');
    },
  });
  /** What the server says of a folder without conversations. */
  protected empty = '';

  /** Those that can be closed together: in the folders of closed ones there is nothing to do with many. */
  protected readonly selection = new LateSelection(
    this.list,
    () => (this.isOpen ? (this.list.rows ?? []).filter(this.kind.isLoose) : []),
    () => this.isOpen && this.list.more && !this.list.stuck,
  );

  protected readonly rowActions = threadActions(this.kind, {
    close: (thread) => void this.confirm_archive_chat(thread),
    reopen: (thread) => void this.moveAway(this.kind.endpoints.reopen, thread),
    tag: (thread) => void this.open_tag_staff_popup(thread),
    connect: (thread) => void this.open_connect_customer_chat_popup(thread),
    disconnect: (thread) => this.disconnect_customer_with_chat(thread),
  });

  protected readonly bulkDeeds: BulkDeed<ThreadListItem>[] = [
    {
      text: 'Close',
      icon: 'fas fa-archive',
      does: (threads) => void this.moveAway(this.kind.endpoints.closeSome, threads),
    },
  ];

  /** The rows on screen: in selection mode, only those that can be ticked. */
  protected get tickable(): ThreadListItem[] | null {
    // Of 30 loaded web chats with 4 whose guest has gone, selection mode gives those 4. If all 30
    // can be ticked the answer is null, meaning there is nothing to narrow down. For loaded texts
    // it is null too, as isLoose accepts each of them.
    const rows = this.selection.on ? (this.list.rows ?? []).filter(this.kind.isLoose) : null;
    return rows && rows.length < this.list.rows!.length ? rows : null;
  }

  protected readonly emptying: MenuEntry = { text: `Empty ${this.kind.word}s`, does: () => this.closeAll() };
  protected readonly actions: MenuEntry[] = [
    { text: 'New Message', when: this.kind.canBegin, does: () => this.ways.create('chat_list') },
    { text: `Search ${this.kind.word}s`, does: () => this.ways.search(this.kind, 'chat_list') },
  ];

  protected get title(): string {
    return this.common[this.kind.fields.title] || `${this.kind.word}s`;
  }

  protected get isOpen(): boolean {
    return this.common[this.kind.fields.status] === '1';
  }

  /** Few of many rows can be ticked, and then there is nothing to scroll for more. */
  ngDoCheck(): void {
    // Runs with each change detection, so it must not ask again while a page is loading or the
    // list is stuck. With 4 rows to tick it fetches page after page until there are 25 or no more
    // to come. When tickable is null it does nothing.
    const { more, loading, stuck } = this.list;
    if (more && !loading && !stuck && this.tickable && this.tickable.length < fewRows) {
      void this.list.loadMore();
    }
  }

  protected override load(): void {
    // The shared state is set before the list is entered, because body, key and isOpen read it. A
    // missing or empty value means all open conversations.
    const { type, status } = this.kind.fields;
    this.common[type] = this.query[type] || 'all';
    this.common[status] = this.query[status] || '1';
    void this.list.enter();
  }

  protected open({ chat_id }: ThreadListItem): void {
    this.list.keepPlace();
    // Without an id there are no details to show, so the user is taken back to the folders.
    void (chat_id ? this.nav.go(this.kind.pages.details, { chat_id }) : this.back());
  }

  private closeAll(): void {
    const { fields, endpoints, questions } = this.kind;
    void this.deeds.do({
      ask: { message: questions.closeAll, no: 'Cancel', yes: 'Confirm' },
      endpoint: endpoints.closeAll,
      data: { chat_list_type: this.common[fields.type] },
      // The server may have closed conversations on pages that were not loaded, so the list is
      // fetched anew instead of taking out single rows.
      done: () => void this.list.search(),
    });
  }

  protected override back(): void {
    void this.nav.go(this.kind.pages.folders);
  }

  private async confirm_archive_chat(thread: ThreadListItem): Promise<void> {
    if (await this.overlays.ask({ message: this.kind.questions.close(thread) })) {
      await this.moveAway(this.kind.endpoints.close, thread);
    }
  }

  /** Takes one conversation or many out of the folder at once, and puts them back if the server doesn't. */
  private async moveAway(endpoint: string, threads: ThreadListItem | ThreadListItem[]): Promise<void> {
    // One thread gives '7', several give ['7', '9'], and the server gets it in that form. flat()
    // below turns either into a list to compare with, and String() makes the row '7' or '7,9'.
    const chat_id = Array.isArray(threads) ? threads.map((thread) => thread.chat_id) : threads.chat_id;
    // The request has already started when change() is called, as its promise is the second
    // argument. A row mapped to null is one to take out.
    await this.list.change(
      (thread) => ([chat_id].flat().includes(thread.chat_id) ? null : thread),
      this.deeds.do({
        endpoint,
        name: nameOfThreads(this.kind, threads),
        row: String(chat_id),
        data: { chat_id },
        overlay: false,
      }),
    );
  }

  private async open_tag_staff_popup(thread: ThreadListItem): Promise<void> {
    // The modal answers "refresh_chat_list" after saving. Closed without an answer, it leaves the
    // list alone.
    if (await this.modals.open(() => import('./tag-staff-to-chat-thread.modal'), { kind: this.kind, thread })) {
      void this.list.update();
    }
  }

  private async open_connect_customer_chat_popup(thread: ThreadListItem): Promise<void> {
    if (await this.modals.open(() => import('./connect-chat-to-customer.modal'), { kind: this.kind, thread })) {
      void this.list.update();
    }
  }

  private disconnect_customer_with_chat(thread: ThreadListItem): void {
    const { chat_id } = thread;
    void this.deeds.do({
      name: nameOfThreads(this.kind, thread),
      ask: { message: this.kind.questions.disconnect },
      endpoint: this.kind.endpoints.disconnect,
      row: chat_id,
      data: { chat_id },
      done: () => void this.list.update(),
      // This refusal means that the row shown is out of date, so the list is updated as after a
      // success.
      refused: ({ status }) => status === 'already_disconnected' && void this.list.update(),
    });
  }
}
