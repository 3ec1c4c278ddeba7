/*
 * Shows a single message with its history and offers the actions that fit it. The id comes from
 * the query and feeds two records, the message and its history, which can be reloaded separately.
 * The actions are kept in a shared service that knows nothing of this page, so each call hands it
 * the message together with both ways to reload. Coming here puts reply drafts aside and settles
 * the trash status before anything is loaded.
 */
import { Component, inject } from '@angular/core';
import { offered } from '../../core/overlays/overlays';
import { EntryLines, LogHistory, type HistoryExtras } from '../../core/log-history/log-history';
import type { LogHistoryEntry } from '../../core/log-history/log-history-entry';
import { RecordFrame } from '../../core/page/record-frame';
import { RecordPage } from '../../core/page/record-page';
import type { Contact } from '../../core/person/contact';
import { ContactSheets } from '../../core/person/contact-sheets';
import { parts } from '../../core/ui/parts';
import { SavedToggle } from '../../core/ui/saved-toggle';
import type { InboxMessage } from '../inbox-message';
import { InboxWays } from '../inbox-ways';
import { messageHistory } from '../message-history';
import { ReplyDrafts } from '../replies/reply-drafts';
import { MessageActions, type MessageAction, type MessagePage } from './message-actions';
import { contactOf } from './message-contacts';
import { MessageSummary } from './message-summary';

/** One message: what the customer wants, the next steps, and what has happened so far. */
@Component({
  selector: 'app-inbox-message-detail',
  imports: [parts, EntryLines, LogHistory, MessageSummary, RecordFrame, SavedToggle],
  styles: `ion-buttons { flex: 1; flex-wrap: wrap; justify-content: flex-end; }`,
  templateUrl: './inbox-message-detail.page.html',
})
export class InboxMessageDetailPage extends RecordPage<InboxMessage> {
  protected override readonly tab = 'inbox';
  protected readonly actions = inject(MessageActions);
  private readonly replies = inject(ReplyDrafts);
  protected readonly sheets = inject(ContactSheets);
  private readonly ways = inject(InboxWays);

  protected override readonly hears = { 'INBOX:refresh-detail-page': () => this.reload() };

  /**
   * A function, because both records need the id as it is when they ask. A missing id becomes an
   * empty string.
   */
  private readonly id = () => this.query['inbox_msg_id'] ?? '';

  /**
   * The message is marked as read elsewhere just when a server reply is at hand; a value taken
   * without one changes nothing.
   */
  override readonly shown = this.record<InboxMessage>({
    endpoint: 'get_single_inbox_message_details',
    ids: () => ({ inbox_msg_id: this.id() }),
    field: 'single_inbox_message_data',
    cache: () => this.common.inbox_folder_main_list,
    // The server marks what it shows.
    taken: ({ id }, reply) => reply && this.ways.show(id, { markunread: '0' }),
    // Without a message there is nothing to show, so a refusal leads back to the list.
    refused: () => this.back(),
  });

  override readonly history = this.record<LogHistoryEntry[]>(messageHistory(this.common, this.id));

  protected readonly extras: HistoryExtras = {
    opens: {
      text: 'Open payment',
      when: ({ history_type }) => history_type === 'invoice_payment',
      // An entry with an invoice opens that payment's history; one without leads to the list of
      // open invoices instead.
      does: ({ invoice_id, log_id }) =>
        void (invoice_id
          ? this.nav.go('invoice-history-detail', { invoice_id, log_id }, { backHere: true })
          : this.nav.go('invoice-list', { invoice_list_status: 'open' })),
    },
  };

  override get heading(): string {
    // Empty parts are dropped before joining, so a message without a sender gets no trailing
    // comma. Before the message has come the heading is just 'Message'.
    const { message_title, message_sender_name } = this.shown.value ?? {};
    return [message_title || 'Message', message_sender_name].filter(Boolean).join(', ');
  }

  override get title(): string {
    // Someone who came from the search sees its title; otherwise it is the name of the folder, as
    // in the list.
    return this.scope.inbox_back_list_page === 'search_page' ? 'Search Inbox' : this.common.inbox_message_list_page_name || 'Inbox';
  }

  /** What the actions need to know of this page, as it is at the tap. */
  protected get page(): MessagePage {
    // The message must have been loaded. The two functions are handed over without their object
    // and get destructured by the actions, so they mustn't depend on the caller's this.
    return { message: this.shown.value!, reload: this.reload, reloadHistory: this.reloadHistory };
  }

  protected get contact(): Contact {
    return contactOf(this.page);
  }

  /** A review has one reply, whichever entry it is switched at. */
  protected readonly publishReply = (on: boolean) => {
    // Takes the first entry marked as a review reply. The history must be loaded and hold such an
    // entry, which the assertions take for granted.
    const reply = this.history.value!.find(({ is_review_reply }) => is_review_reply)!;
    return this.actions.confirm_save_review_reply_status(this.page, reply, on);
  };

  /** Those of a kind that apply to this message. */
  protected of(actions: MessageAction[]): MessageAction[] {
    // The helper is typed for general menu entries, so the cast brings back the icon and the other
    // fields of an action.
    return offered(actions, this.page) as MessageAction[];
  }

  protected open_inbox_name_options(name: string): void {
    this.sheets.open_name_options(this.contact, name);
  }

  protected override load(): void {
    this.replies.putAside();
    // The query wins, then the status already kept, then '0'. It is set before the records load,
    // so whatever reads the shared state from then on finds it.
    this.common.trash_status = this.query['trash_status'] || this.common.trash_status || '0';
    super.load();
  }

  protected override back(): void {
    this.ways.go_to_inbox_list_page();
  }
}
