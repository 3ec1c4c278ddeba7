/*
 * Searches for people by name or number and, once one is chosen, offers a composer for a first
 * text to him. What load does depends on the shared scope: a search word fills the list, while a
 * stored recipient goes straight to writing. A choice from the list is checked with the carrier
 * first, and leads either to the conversation that exists or to a composer kept per number in
 * firstTexts. Sending, the internal note, the logged call and the blank chat all end in open,
 * which goes on to the conversation the server named. The recipient and the composer are set and
 * dropped together, though a recipient without a number has no composer.
 */
import { afterNextRender, Directive, EnvironmentInjector, inject, runInInjectionContext, viewChild } from '@angular/core';
import type { Reply } from '../../core/api/records';
import { share } from '../../core/common/common';
import { filingOf, textFiling } from '../../core/common/state/chat.state';
import type { Leaving } from '../../core/common/state/shell.state';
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
import { typedPhone } from '../../core/text/formats';
import { parts } from '../../core/ui/parts';
import { Composer } from '../conversation/composer';
import type { MediaFile } from '../conversation/outbox';
import { WriteBar } from '../conversation/write-bar';
import { textThreads } from '../threads/thread-kinds';
import { ThreadWays } from '../threads/thread-ways';
import { firstTexts } from './first-texts';
import { byKind, recipientsOf, type Recipient } from './recipients';

/** What the template of such a page holds. */
export const newTextParts = [parts, ListFrame, LongList, PageFrame, SearchBar, WriteBar] as const;

/**
 * Answers to requests that may create a conversation. Without a chat_id, open goes to the folders
 * instead.
 */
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

  protected readonly list = this.pagedList<Recipient>({
    endpoint: 'get_subs_cust_search_list_for_chat',
    body: () => ({ searchby: this.scope.search_chats_customer_name }),
    rows: recipientsOf,
    order: byKind,
    more: 'is_more_cust_subs_list',
    // The number alone doesn't tell rows apart, since it is empty for those found with the app
    // only. Missing parts join as nothing: phone 614-555-0142, type cell, customer 7 and no
    // subscriber give "614-555-0142,cell,7,".
    id: ({ phone, phone_type, customer_id, subscriber_id }) => [phone, phone_type, customer_id, subscriber_id].join(),
    allRows: 'is_back_from_detail_page',
    cache: () => this.common.chat_folder_main_list,
    key: () => 'recipients',
  });

  private readonly writing = viewChild(WriteBar);

  protected recipient: Recipient | null = null;
  /** What is written to him. */
  protected composer?: Composer;

  protected get searchText(): string {
    return 'Search';
  }

  /** What is written stays with its number until the app is reloaded. */
  protected override holdsWork(to: Leaving): boolean {
    // Only leaving the app itself would lose the text. On any other way out the composer stays in
    // firstTexts and is found again by its number.
    return to === 'app' && !!this.composer?.holdsWork;
  }

  override ionViewWillLeave(): void {
    super.ionViewWillLeave();
    this.leaveText();
  }

  /** Looks for what was searched for, or writes to whom the page was opened for or left with. */
  protected override load(): void {
    // Drops the old composer before anything else, because writeTo sets no new one for a recipient
    // without a number, and the former text would then stand beside the wrong person.
    const { send_text_sms_data: given, search_chats_customer_name } = this.scope;
    this.leaveText();
    this.recipient = null;
    if (search_chats_customer_name) {
      void this.list.enter();
    } else {
      this.list.clear();
    }
    if (given) {
      // The spread comes last, so a phone_type that was given wins. Without one, a given number
      // counts as "custom", and an empty number leaves the type empty.
      this.writeTo({ phone_type: given.phone && 'custom', ...given });
    }
  }

  /**
   * Whoever has no phone_type can't be texted and is chosen without a carrier check. For the
   * others the check also tells whether a conversation exists; if it brings nothing, the list
   * stays as it is.
   */
  protected async append_customer_for_chat_message(found: Recipient): Promise<void> {
    if (!found.phone_type) {
      this.choose(found);
      return;
    }
    const checked = await this.texting.check_phone_carrier(found.phone);
    if (!checked) {
      return;
    }
    // The row's own chat_id goes before that of the check, which may know of a conversation the
    // row doesn't name.
    const chat_id = found.chat_id || checked.chat_id;
    if (chat_id) {
      this.list.keepPlace();
      void this.nav.go('chat-details', { chat_id }, { hand: { chat_back_list_page: this.opener } });
    } else {
      // The status just checked replaces the one the row came with.
      this.choose({ ...found, phone_status: checked.phone_status });
    }
  }

  protected open_create_chat_action_options(): void {
    // Can only be called while a recipient is chosen. Missing ids are sent as empty strings and
    // not left out of the data.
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
    // The contact itself stays blank. The ids of the recipient travel only in what is logged, with
    // an empty chat_id and create_chat_case, and the answer's chat_id is then opened.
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
    const composer = this.composer!;
    // A composer that still has something sent comes from an attempt whose outcome is open. Before
    // sending again, goOn looks whether a conversation exists by now, so that the same text
    // doesn't go out twice.
    if (this.api.isWaiting || (composer.sent && (await this.goOn()))) {
      return;
    }
    // Starts as true if an earlier attempt is still open: a plain refusal of this one says nothing
    // about what became of that one.
    let isUnsure = !!composer.sent;
    const { send_text_msg_fromType = '', send_text_msg_fromID = '' } = composer.filed;
    const { name, phone, phone_type, customer_id = '', subscriber_id = '' } = this.recipient!;
    const { message } = composer;
    // Without files the length is 0, and spreading 0 adds nothing to the data, so filesOf is asked
    // only when there are some.
    const { chat_message, media_files } = message;
    const refuse = ({ message }: Reply) => this.overlays.show_toast_success_error_msg({ message, status: 'error' });
    const answer = this.deeds.do<ThreadReply>({
      once: composer,
      name: `Your message to ${name}`,
      endpoint: textThreads.endpoints.send,
      data: {
        chat_message,
        chat_id: this.query['chat_id'] ?? '',
        ...{ phone, customer_id, subscriber_id, phone_type },
        ...(media_files.length && this.filesOf(media_files)),
        ...{ send_text_msg_fromType, send_text_msg_fromID },
      },
      on: { member_not_found: refuse },
      unsure: () => (isUnsure = true),
      // Ends the composer only if it still holds the message that was sent, so that something
      // written since is not thrown away with it.
      saved: () => composer.holds(message) && composer.end(),
      done: ({ chat_id }) => this.open(chat_id),
    });
    // Handed over before the wait, so that a conversation opened meanwhile can wait for the same
    // result. It becomes true if the text was taken or may have been, and isUnsure is read only
    // when the answer is there.
    composer.follow(answer.then((isTaken) => isTaken || isUnsure));
    await answer;
    if (!isUnsure) {
      // The outcome is certain, taken or refused, so nothing is left to look up before the next
      // attempt.
      composer.sent = undefined;
    } else if (composer.sent && composer === this.composer) {
      // While the answer was awaited the page may have been left or somebody else chosen. Only the
      // composer still shown may lead to another page.
      await this.goOn();
    }
  }

  /** The answer to a text was lost. Where there is a conversation by now, that shows what became of it. */
  private async goOn(): Promise<boolean> {
    // The carrier check serves as a lookup here, since its answer names the conversation of the
    // number. The result is true only if one was found and opened.
    const found = await this.texting.check_phone_carrier(this.recipient!.phone);
    if (found?.chat_id) {
      this.open(found.chat_id);
    }
    return !!found?.chat_id;
  }

  /** The files as the request takes them. */
  protected filesOf(media_files: MediaFile[]): object {
    return { media_files };
  }

  /** Drops who was chosen, else leaves. */
  protected override back(): void {
    if (this.recipient) {
      this.leaveText();
      this.recipient = null;
      // Otherwise the next load would find him in the scope and choose him again.
      this.scope.send_text_sms_data = null;
    } else {
      this.ways.back(textThreads);
    }
  }

  private choose(recipient: Recipient): void {
    // Has to come before writeTo, which files the composer by what the scope holds. Emptying the
    // search word makes a later load return to this recipient without searching again.
    share(this.common, { ...textFiling(), send_text_sms_data: recipient, search_chats_customer_name: '' });
    this.writeTo(recipient);
    // Whoever has found his customer writes next.
    afterNextRender(() => this.writing()?.focus(), { injector: this.injector });
    this.list.clear();
  }

  /**
   * A recipient without a number is shown, but gets no composer.
   */
  private writeTo(recipient: Recipient): void {
    this.recipient = recipient;
    if (!recipient.phone) {
      return;
    }
    // This also runs after an await, where there is no injection context of its own, so one is
    // provided for the new composer.
    const make = () => runInInjectionContext(this.injector, () => new Composer(this.onlyPictures));
    // One composer for each number: choosing the same one again brings back what was begun, and
    // make runs only if there is none yet. Either way it is filed anew below.
    const composer = (this.composer = firstTexts.of(this.common)[typedPhone(recipient.phone)] ??= make());
    this.common.half_written.add(composer);
    composer.file(filingOf(this.scope));
  }

  /**
   * Lets go of the composer here only; its entry in firstTexts remains.
   */
  private leaveText(): void {
    this.composer?.leave();
    this.composer = undefined;
  }

  private async open_new_internal_note(): Promise<void> {
    const { phone, customer_id = '', subscriber_id = '' } = this.recipient!;
    const saved = await this.notes.add('chat', { create_chat_case: true, customer_id, subscriber_id, phone });
    if (saved?.chat_id) {
      this.open(saved.chat_id);
    }
  }

  private open(chat_id = ''): void {
    // Read before the navigation starts, because leaving the page clears the composer. A recipient
    // without a number never had one, hence the empty fallback.
    const { send_text_msg_CustomerID = '', send_text_msg_SubscriberID = '' } = this.composer?.filed ?? {};
    // What is written there next is still the person's.
    const hand = { send_text_msg_CustomerID, send_text_msg_SubscriberID };
    this.nav.instead(() => (chat_id ? this.nav.go('chat-details', { chat_id }, { hand }) : this.nav.go('chat-folders')));
  }
}
