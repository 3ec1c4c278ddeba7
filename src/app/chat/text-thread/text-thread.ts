/*
 * Adds to the shared desk of a conversation what only texts have: whether the number takes them,
 * the call menus, and the contact for which calls are logged. When a reply brings the thread's
 * details, goOnWith fetches what was written to the number before the conversation existed.
 * Requests and modals that change something are followed by asking the thread for news.
 */
import { inject } from '@angular/core';
import type { Flag, Reply } from '../../core/api/records';
import { textOrigin, type TextFiling, type TextOrigin } from '../../core/common/state/chat.state';
import type { MenuEntry } from '../../core/overlays/overlays';
import type { Contact, Detail } from '../../core/person/contact';
import { ContactActions } from '../../core/person/contact-actions';
import { typedPhone } from '../../core/text/formats';
import type { ChatEntry } from '../conversation/entry';
import type { ThreadRecord } from '../conversation/open-thread';
import { ThreadDesk } from '../conversation/thread-desk';
import { firstTexts } from '../new-text/first-texts';
import { textThreads } from '../threads/thread-kinds';

interface TextThreadRecord extends ThreadRecord {
  /** "valid" takes texts, "invalid" doesn't; of others nothing is known. */
  phone_status?: string;
  is_chat_number_text_club_joined?: Flag;
}

/** The texts with one number, and all that is done in them. Its page and its modal are frames around it. */
export class TextThread extends ThreadDesk<TextThreadRecord> {
  private readonly contacts = inject(ContactActions);

  constructor(chat_id: string, refused: () => void, filing: Partial<TextFiling> = {}) {
    super(textThreads, chat_id, {
      refused,
      // The arrow names this before super has returned, which is allowed only because it runs
      // later, with a reply. A reply without details is passed over.
      replied: ({ single_chat_details: thread }: Reply & { single_chat_details?: TextThreadRecord }) => thread && this.goOnWith(thread),
    });
    // The composer comes from the base class, so it can be filed only after super.
    this.composer.file(filing);
  }

  get title(): string | undefined {
    const thread = this.thread.record();
    // An empty name counts as none, and the number takes its place.
    return thread?.connected_customer_name || thread?.phone;
  }

  /**
   * Together with obstacle this leaves a third case: before the record is there, or with an
   * unknown status, writing is not possible and no reason is given either.
   */
  get canWrite(): boolean {
    return this.thread.record()?.phone_status === 'valid';
  }

  get obstacle(): string {
    return this.thread.record()?.phone_status === 'invalid' ? 'This Number Does Not Accept Text Messages' : '';
  }

  open_call_options_on_chat_detail_page(thread: TextThreadRecord): void {
    const { phone = '' } = thread;
    const { call, copy, callAndLog, logCall, search } = this.contacts;
    const detail: Detail = { value: phone, phone: { phone }, contact: this.contactOf(thread) };
    // Each deed is bound to this one detail, and without a number none of the five is offered. The
    // deeds about the person don't depend on it.
    const calls = [call, { ...copy, text: 'Copy Phone Number' }, callAndLog, logCall, search].map(
      ({ text, does }): MenuEntry => ({ text, when: !!phone, does: () => does?.(detail) }),
    );
    const { view, connect, disconnect } = this.personDeeds(thread);
    void this.overlays.choose([...calls, view, disconnect, connect], `Choose action for ${phone}`);
  }

  override open_ans_call_options({ unique_id: call_id = '', is_this_staff_ans_call_record: isMine }: ChatEntry): void {
    // Undoing is offered only if the record already names this member of staff; choosing somebody
    // else is always possible.
    void this.overlays.choose([
      {
        text: isMine ? 'I did not answer this call' : 'I answered this call',
        does: () => this.save_call_ans_staff_data(call_id, isMine ? 'undo_ans_call' : 'ans_call'),
      },
      { text: 'Select who answered', does: () => this.get_call_ans_staff_list(call_id) },
    ]);
  }

  protected override get filed(): TextOrigin {
    // What the composer was filed with goes over the defaults of textOrigin.
    return { ...textOrigin(), ...this.composer.filed };
  }

  protected override aboutMessage(): object {
    return { phone: this.thread.record()?.phone };
  }

  private save_call_ans_staff_data(call_id: string, type: 'ans_call' | 'undo_ans_call'): void {
    this.do({
      endpoint: 'save_call_ans_staff_data',
      row: call_id,
      data: { call_id, staff_id: this.common.user_data?.uid, type },
    });
  }

  private async get_call_ans_staff_list(call_id: string): Promise<void> {
    await this.modals.open(() => import('./get-call-ans-staff-list.modal'), { call_id });
    // Runs however the modal was closed, so a choice saved there shows up without the modal having
    // to report it.
    this.thread.followUp();
  }

  private contactOf(thread: TextThreadRecord): Contact {
    // Two pairs of ids are in play: the connected ones describe the person, while the thread's own
    // customer_id and subscriber_id go into what is logged.
    const { chat_id, customer_id, subscriber_id, create_chat_case = false } = thread;
    return {
      customer_id: thread.connected_customer_id ?? '',
      subscriber_id: thread.connected_subscriber_id ?? '',
      name: thread.connected_customer_name ?? '',
      phones: [],
      emails: {},
      mail: { message_type: 'chat' },
      call: { task_id: '', task_type: '' },
      log: {
        endpoint: this.kind.endpoints.log,
        about: { chat_id, customer_id, subscriber_id, create_chat_case },
        done: () => this.thread.followUp(),
      },
    };
  }

  /** What was written to the number before it had a conversation goes on here. */
  private goOnWith({ phone = '' }: TextThreadRecord): void {
    const first = firstTexts.of(this.common)[typedPhone(phone)];
    // The text was sent from the page for new texts and is still what that composer holds. It
    // moves into this thread: expected from the server if it may have arrived, otherwise kept
    // here.
    if (first?.sent && first.holds(first.sent.message)) {
      const { message, mayBeThere } = first.sent;
      void mayBeThere.then((mayBe) => (mayBe ? this.thread.expect(message) : this.thread.keep(message)));
      // Ended at once, without waiting for the promise, so that the next reply doesn't bring the
      // same message in again. The message and the promise were taken out before.
      first.end();
    }
    // Something begun but not sent moves over only into an empty composer, so nothing written here
    // is overwritten.
    if (first?.holdsWork && this.composer.isEmpty) {
      this.composer.takeOver(first);
    }
  }
}
