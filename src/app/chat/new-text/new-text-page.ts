import { afterNextRender, Directive, EnvironmentInjector, inject, runInInjectionContext, viewChild } from '@angular/core';
import type { Reply } from '../../core/api/records';
import { share } from '../../core/common/common';
import { samePage } from '../../core/common/same-page';
import { handOverText, type TextFiling } from '../../core/common/state/chat.state';
import { searchScope } from '../../core/common/state/lists.state';
import { Notes } from '../../core/modals/notes/notes';
import { Overlays } from '../../core/overlays/overlays';
import { Actions } from '../../core/page/actions';
import { ListFrame } from '../../core/page/list-frame';
import { LongList } from '../../core/page/long-list';
import { PageFrame } from '../../core/page/page-frame';
import { SearchBar } from '../../core/page/search-bar';
import { SignedInPage } from '../../core/page/signed-in-page';
import type { Detail } from '../../core/person/contact';
import { ContactActions } from '../../core/person/contact-actions';
import { Texting } from '../../core/person/texting';
import { parts } from '../../core/ui/parts';
import { Composer } from '../conversation/composer';
import type { MediaFile, Message } from '../conversation/outbox';
import { WriteBar } from '../conversation/write-bar';
import { textThreads } from '../threads/thread-kinds';
import { ThreadWays } from '../threads/thread-ways';
import { recipientsOf, type Recipient } from './recipients';

/** What the template of such a page holds. */
export const newTextParts = [parts, ListFrame, LongList, PageFrame, SearchBar, WriteBar] as const;

type ThreadReply = Reply & { chat_id?: string };

/** Finds somebody by name or number, and opens the texts with him or writes the first. */
@Directive()
export abstract class NewTextPage extends SignedInPage {
  protected override readonly tab = 'chats';
  protected abstract readonly title: string;
  /** Has the texts that are opened lead back here. */
  protected abstract readonly opener: 'create_chat_page' | 'search_chat_page';
  protected readonly onlyPictures: boolean = false;
  protected readonly phoneHint: string = 'Search by Phone Number';

  private readonly contacts = inject(ContactActions);
  private readonly deeds = inject(Actions);
  private readonly injector = inject(EnvironmentInjector);
  private readonly notes = inject(Notes);
  private readonly overlays = inject(Overlays);
  private readonly texting = inject(Texting);
  private readonly ways = inject(ThreadWays);

  /** They go with the page, but for the way back from what was opened. */
  protected readonly words = searchScope('search_chats_customer_name');
  protected readonly list = this.pagedList<Recipient>({
    endpoint: 'get_subs_cust_search_list_for_chat',
    body: () => ({ searchby: this.words.search_chats_customer_name }),
    rows: recipientsOf,
    more: 'is_more_cust_subs_list',
    id: ({ phone, phone_type, customer_id, subscriber_id }) => [phone, phone_type, customer_id, subscriber_id].join(),
    allRows: 'is_back_from_detail_page',
    cache: () => [this.common.chat_folder_main_list, 'recipients'],
  });

  private readonly writing = viewChild(WriteBar);

  protected recipient: Recipient | null = null;
  /** "valid" takes texts, "invalid" doesn't; of others nothing is known. */
  protected phone_status = '';
  /** What is written to somebody is for nobody else. */
  private readonly composers = new Map<string, Composer>();
  private filed: Partial<TextFiling> = {};
  /** What another page has written for the user. */
  private prepared: Message | null = null;

  protected get composer(): Composer {
    const { phone } = this.recipient!;
    const composer = this.composers.get(phone) ?? runInInjectionContext(this.injector, () => new Composer(this.onlyPictures));
    this.composers.set(phone, composer);
    return composer;
  }

  protected get searchText(): string {
    return 'Search';
  }

  protected override holdsWork(): boolean {
    return [...this.composers.values()].some((composer) => !composer.isEmpty && !(this.prepared && composer.holds(this.prepared)));
  }

  protected override load(): void {
    this.recipient = null;
    const { search_chats_customer_name: word, search_chats_customer_name_type: type } = this.scope;
    if (word) {
      Object.assign(this.words, { search_chats_customer_name: word, search_chats_customer_name_type: type });
      this.scope.search_chats_customer_name = '';
      void this.list.enter();
    } else {
      this.list.clear();
    }
  }

  /** Writes to a number that another page has looked up, with what it has prepared. */
  protected takeRecipient(): void {
    const { send_text_sms_data: given, text_script_content, text_script_image_data, ...scope } = this.scope;
    if (given) {
      const { send_text_msg_fromType, send_text_msg_fromID } = scope;
      this.filed = { send_text_msg_fromType, send_text_msg_fromID };
      this.recipient = { ...given, phone_type: 'custom' };
      this.phone_status = given.phone_status ?? '';
      this.prepared = {
        chat_message: text_script_content,
        media_files: text_script_image_data ? [{ data: text_script_image_data, file_type: 'image' }] : [],
      };
      this.composer.put(this.prepared);
    }
    // The next text of the thread is still filed under the person.
    share(this.common, { text_script_content: '', text_script_image_data: '', send_text_msg_fromType: '', send_text_msg_fromID: '' });
  }

  protected async append_customer_for_chat_message(found: Recipient): Promise<void> {
    if (!found.phone_type) {
      this.choose(found);
      return;
    }
    const stillHere = samePage(this.common);
    const checked = await this.texting.check_phone_carrier(found.phone);
    if (!checked || !stillHere()) {
      return;
    }
    const chat_id = found.chat_id || checked.chat_id;
    if (chat_id) {
      this.list.keepPlace();
      const { search_chats_customer_name, search_chats_customer_name_type } = this.words;
      share(this.common, { search_chats_customer_name, search_chats_customer_name_type });
      void this.nav.go('chat-details', { chat_id }, { hand: { chat_back_list_page: this.opener } });
    } else {
      this.choose(found, checked.phone_status);
    }
  }

  protected open_create_chat_action_options(): void {
    const { phone, customer_id = '', subscriber_id = '' } = this.recipient!;
    void this.overlays.choose([
      {
        text: 'Create Chat',
        does: () =>
          void this.deeds.do<ThreadReply>({
            endpoint: 'create_blank_chat',
            data: { phone, customer_id, subscriber_id },
            done: ({ chat_id }) => this.open(chat_id),
          }),
      },
      { text: 'Enter Internal Note', does: () => void this.open_new_internal_note() },
    ]);
  }

  protected open_call_options_while_create_chat(): void {
    const { phone, customer_id = '', subscriber_id = '' } = this.recipient!;
    const { call, callAndLog, logCall } = this.contacts;
    const detail: Detail = {
      value: phone,
      phone: { phone },
      contact: {
        ...{ customer_id: '', subscriber_id: '', name: '', phones: [], emails: {}, mail: { message_type: 'chat' } },
        log: {
          endpoint: 'save_chat_note_and_log_entry',
          about: { chat_id: '', customer_id, subscriber_id, create_chat_case: true },
          done: ({ chat_id }) => this.open(chat_id),
        },
      },
    };
    this.contacts.offer(detail, [call, callAndLog, logCall]);
  }

  protected async send_chat_message(): Promise<void> {
    const { composer, filed } = this;
    const { phone, phone_type, customer_id = '', subscriber_id = '' } = this.recipient!;
    const message = composer.take();
    const { chat_message, media_files } = message;
    const refuse = ({ message }: Reply) => this.overlays.show_toast_success_error_msg({ message, status: 'error' });
    const isSent = await this.deeds.do<ThreadReply>({
      endpoint: 'send_text_message_to_chat_thread',
      data: {
        chat_message,
        chat_id: this.query['chat_id'] ?? '',
        ...{ phone, customer_id, subscriber_id, phone_type },
        ...(media_files.length && this.filesOf(media_files)),
        send_text_msg_fromType: filed.send_text_msg_fromType ?? '',
        send_text_msg_fromID: filed.send_text_msg_fromID ?? '',
      },
      on: { member_not_found: refuse },
      done: ({ chat_id }) => this.open(chat_id),
    });
    if (!isSent) {
      composer.put(message);
    }
  }

  /** The files as the request takes them. */
  protected filesOf(media_files: MediaFile[]): object {
    return { media_files };
  }

  /** Drops who was chosen, else leaves. */
  protected override back(): void {
    if (this.recipient) {
      handOverText(this.scope);
      this.recipient = null;
    } else {
      this.ways.back(textThreads);
    }
  }

  private choose(recipient: Recipient, phone_status = ''): void {
    this.recipient = recipient;
    this.phone_status = phone_status;
    this.filed = {};
    // Whoever has found his customer writes next.
    afterNextRender(() => this.writing()?.focus(), { injector: this.injector });
    this.words.search_chats_customer_name = '';
    this.list.clear();
  }

  private async open_new_internal_note(): Promise<void> {
    const { phone, customer_id = '', subscriber_id = '' } = this.recipient!;
    const saved = await this.notes.add('chat', { create_chat_case: true, customer_id, subscriber_id, phone });
    if (saved?.chat_id) {
      this.open(saved.chat_id);
    }
  }

  private open(chat_id = ''): void {
    this.composers.clear();
    this.scope.send_text_sms_data = null;
    void (chat_id ? this.nav.go('chat-details', { chat_id }) : this.nav.go('chat-folders'));
  }
}
