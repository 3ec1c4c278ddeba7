import { inject } from '@angular/core';
import type { Reply } from '../../core/api/records';
import { textOrigin, type TextFiling, type TextOrigin } from '../../core/common/state/chat.state';
import { Modals } from '../../core/modals/modals';
import type { NoteChat, NoteItem } from '../../core/modals/notes/note-subject';
import type { MenuEntry, MessagePart } from '../../core/overlays/overlays';
import type { Contact, Detail } from '../../core/person/contact';
import { ContactActions } from '../../core/person/contact-actions';
import { typedPhone } from '../../core/text/formats';
import type { ChatEntry } from '../conversation/entry';
import type { ThreadFrame } from '../conversation/open-thread';
import { ThreadDesk } from '../conversation/thread-desk';
import { firstTexts } from '../new-text/first-texts';
import { textThreads } from '../threads/thread-kinds';
import { textChat, type TextThreadRecord } from './text-chat';

const noteOf = ({ chat_id, status, customer_id, subscriber_id, phone, create_chat_case = false }: TextThreadRecord): NoteItem => ({
  ...{ chat_id, chat_status: status, customer_id, subscriber_id, phone, create_chat_case },
});

const { endpoints, questions } = textThreads;

const isStopped: MessagePart[] = [
  { text: 'This number is in a ' },
  { text: 'STOPPED', style: 'danger' },
  { text: ' status.\nAre you sure you want to text this phone number?' },
];

/** The texts with one number, and all that is done in them. Its page and its modal are frames around it. */
export class TextThread extends ThreadDesk<TextThreadRecord> {
  private readonly contacts = inject(ContactActions);
  private readonly modals = inject(Modals);
  protected readonly kind = textThreads;
  protected readonly logEndpoint = 'save_chat_note_and_log_entry';
  protected readonly messageEndpoint = 'remove_chat_msg';

  constructor(chat_id: string, frame?: ThreadFrame, filing: Partial<TextFiling> = {}) {
    super(textChat, chat_id, {
      ...frame,
      replied: ({ single_chat_details: thread }: Reply & { single_chat_details?: TextThreadRecord }) => thread && this.goOnWith(thread),
    });
    const script = this.composer.file(filing);
    if (script) {
      this.prepare(script);
    }
  }

  /** Asks first when the customer wants no texts on this number. */
  async check_and_send_chat_message(): Promise<void> {
    if (this.thread.record()?.cell_phone_status !== 'stop' || (await this.overlays.ask({ message: isStopped }))) {
      await this.send_chat_message();
    }
  }

  open_chat_detail_page_action_options(thread: TextThreadRecord): void {
    const isOpen = thread.status === '1';
    void this.overlays.choose([
      { text: 'Tag Staff', does: () => this.open_tag_staff_popup(thread) },
      { text: 'Close Message', when: isOpen, does: () => this.change(endpoints.close, questions.close(thread)) },
      { text: 'Re Open Message', when: !isOpen, does: () => this.change(endpoints.reopen) },
      { text: 'Enter Internal Note', does: () => this.addNote('chat', noteOf(thread)) },
      { text: 'Refresh Message', does: () => this.thread.refresh({ covered: true }) },
    ]);
  }

  open_call_options_on_chat_detail_page(thread: TextThreadRecord): void {
    const { phone = '' } = thread;
    const { call, copy, callAndLog, logCall, search } = this.contacts;
    const detail: Detail = { value: phone, phone: { phone }, contact: this.contactOf(thread) };
    const calls = [call, { ...copy, text: 'Copy Phone Number' }, callAndLog, logCall, search].map(
      ({ text, does }): MenuEntry => ({ text, when: !!phone, does: () => does?.(detail) }),
    );
    const profile = this.profileOf(thread);
    void this.overlays.choose(
      [
        ...calls,
        profile,
        {
          text: `Disconnect Message From ${thread.connected_customer_name}`,
          when: textThreads.canDisconnect(thread),
          does: () => this.change(endpoints.disconnect, questions.disconnect),
        },
        this.connectionOf(thread),
      ],
      `Choose action for ${phone}`,
    );
  }

  open_ans_call_options({ unique_id: call_id = '', is_this_staff_ans_call_record: isMine }: ChatEntry): void {
    void this.overlays.choose([
      {
        text: isMine ? 'I did not answer this call' : 'I answered this call',
        does: () => this.save_call_ans_staff_data(call_id, isMine ? 'undo_ans_call' : 'ans_call'),
      },
      { text: 'Select who answered', does: () => this.get_call_ans_staff_list(call_id) },
    ]);
  }

  get title(): string | undefined {
    const thread = this.thread.record();
    return thread?.connected_customer_name || thread?.phone;
  }

  protected override get filed(): TextOrigin {
    return { ...textOrigin(), ...this.composer.filed };
  }

  protected get noteChat(): NoteChat {
    return { chat_id: this.thread.chat_id, chat_status: this.thread.record()?.status };
  }

  protected override aboutMessage(): object {
    return { phone: this.thread.record()?.phone };
  }

  private save_call_ans_staff_data(call_id: string, type: 'ans_call' | 'undo_ans_call'): void {
    void this.actions.do({
      endpoint: 'save_call_ans_staff_data',
      row: call_id,
      data: { call_id, staff_id: this.common.user_data?.uid, type },
      done: (reply) => this.thread.followUp(reply),
      unsure: () => this.thread.followUp(),
    });
  }

  private async get_call_ans_staff_list(call_id: string): Promise<void> {
    await this.modals.open(() => import('./get-call-ans-staff-list.modal'), { call_id });
    this.thread.followUp();
  }

  private contactOf(thread: TextThreadRecord): Contact {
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
        endpoint: this.logEndpoint,
        about: { chat_id, customer_id, subscriber_id, create_chat_case },
        done: () => this.thread.followUp(),
      },
    };
  }

  /** What was written to the number before it had a conversation goes on here. */
  private goOnWith({ phone = '' }: TextThreadRecord): void {
    const texts = firstTexts.of(this.common);
    const first = texts[typedPhone(phone)];
    const sent = first?.sent;
    if (sent && first.holds(sent.message)) {
      first.end();
      void sent.answer.then((isTaken): unknown => (isTaken || sent.isUnsure ? this.thread.expect(sent.message) : this.thread.keep(sent.message)));
    }
    if (first?.holdsWork && this.composer.isEmpty) {
      delete texts[typedPhone(phone)];
      this.composer.file(first.filed);
      this.composer.put(first.message);
      first.end();
      if (!first.isEmpty) {
        this.thread.keep(first.take());
      }
    }
  }
}
