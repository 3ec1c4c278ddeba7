import { inject } from '@angular/core';
import type { TextFiling, TextOrigin } from '../../core/common/state/chat.state';
import { CannedTexts } from '../../core/modals/canned/canned-texts';
import { Overlays } from '../../core/overlays/overlays';
import { shortened } from '../../core/text/formats';
import { ChatFiles } from './chat-files';
import type { Message } from './outbox';

/** As many characters as a message may have. */
const most = 1500;

/** What was sent, as long as nobody knows whether it has got through. */
interface Sent {
  message: Message;
  /** Whether it may have; known once there is an answer, or none will come. */
  mayBeThere: Promise<boolean>;
}

/** What is being written to somebody. Make it in an injection context. */
export class Composer {
  private readonly canned = inject(CannedTexts);
  private readonly overlays = inject(Overlays);
  readonly files = new ChatFiles();
  chat_message = '';
  /** The text was cut, and may no longer say what it should. */
  private isCut = false;
  /** What the app has written for the user. */
  private prepared: Message | null = null;
  /** What the user was writing when that took its place. */
  private readonly aside: Message[] = [];
  sent?: Sent;
  /** Whose it is, if it was begun for somebody: nothing else that is written goes there. */
  filed: Partial<TextOrigin> = {};

  /** Only pictures can be sent along. */
  constructor(private readonly onlyPictures = false) {}

  get isEmpty(): boolean {
    return !this.chat_message.trim() && !this.files.chosen.length;
  }

  get is_send_btn_disable(): boolean {
    return this.isEmpty || this.isCut;
  }

  /** The user has written something himself. */
  get holdsWork(): boolean {
    return this.isOwn || !!this.aside.length;
  }

  private get isOwn(): boolean {
    return !this.isEmpty && !(this.prepared && this.holds(this.prepared));
  }

  /** Takes over what is typed, up to what a message may hold. */
  check_chat_message(text: string): void {
    this.isCut = text.length > most;
    this.chat_message = shortened(text, most);
    if (this.isCut) {
      this.overlays.show_toast_success_error_msg({
        message: 'Sorry, you have reached the character limit of a message.',
        status: 'error',
      });
    }
  }

  /** Lets a canned text take the place of what is written, and adds as many of its files as fit. */
  async open_canned_text_message_modal(): Promise<void> {
    const canned = await this.canned.chooseMessage();
    if (canned) {
      const { chat_message, image, canned_file_data_array: files } = canned;
      this.files.putFitting(this.onlyPictures ? (image ? [{ data: image, file_type: 'image' }] : []) : files);
      this.check_chat_message(chat_message);
    }
  }

  get message(): Message {
    return { chat_message: this.chat_message, media_files: this.files.all };
  }

  /** Hands the message over, and is empty from then on. */
  take(): Message {
    const { message } = this;
    this.chat_message = '';
    this.files.chosen.length = 0;
    this.prepared = null;
    this.sent = undefined;
    return message;
  }

  /** Files the text where it was begun, and begins it with the script that was handed along. */
  file({ text_script_content: chat_message = '', text_script_image_data: data, ...filed }: Partial<TextFiling>): void {
    if (Object.values(filed).some(Boolean)) {
      this.filed = filed;
    }
    if (chat_message || data) {
      this.prepare({ chat_message, media_files: data ? [{ data, file_type: 'image' }] : [] });
    }
  }

  /** The user goes elsewhere. What he has written stays; what was prepared and left as it was is for this visit only. */
  leave(): void {
    if (!this.isOwn) {
      this.end();
      this.filed = {};
    }
  }

  /** What is written was sent, or isn't wanted. What has waited for it comes back. */
  end(): void {
    this.take();
    const before = this.aside.pop();
    if (before) {
      this.put(before);
    }
  }

  put({ chat_message, media_files }: Message): void {
    this.take();
    this.check_chat_message(chat_message);
    this.files.put(media_files);
  }

  /** Begins a message for the user, which is no work of his as long as he leaves it so. */
  prepare(message: Message): void {
    // It may have been sent, and wait for its answer.
    if (this.holds(message)) {
      return;
    }
    if (this.isOwn) {
      this.aside.push(this.message);
    }
    this.put(message);
    this.prepared = message;
  }

  /** Goes on with what another one holds, which is empty from then on. */
  takeOver(other: Composer): void {
    this.file(other.filed);
    this.aside.push(...other.aside.splice(0));
    this.put(other.take());
  }

  /** It is on its way, and the user's own by that, also where it was written for him. */
  follow(mayBeThere: Promise<boolean>): void {
    this.prepared = null;
    this.sent = { message: this.message, mayBeThere };
  }

  /** Whether it holds this very message, as it was put there. */
  holds({ chat_message, media_files }: Message): boolean {
    const { chosen } = this.files;
    return this.chat_message === chat_message && chosen.length === media_files.length && chosen.every(({ data }, index) => data === media_files[index].data);
  }
}
