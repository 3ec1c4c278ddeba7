import { inject } from '@angular/core';
import { CannedTexts } from '../../core/modals/canned/canned-texts';
import { Overlays } from '../../core/overlays/overlays';
import { ChatFiles } from './chat-files';
import type { Message } from './outbox';

/** As many characters as a message may have. */
const most = 1500;

/** What is being written in one thread. Make it in an injection context. */
export class Composer {
  private readonly canned = inject(CannedTexts);
  private readonly overlays = inject(Overlays);
  readonly files = new ChatFiles();
  chat_message = '';
  /** The text was cut, and may no longer say what it should. */
  private isCut = false;

  /** Only pictures can be sent along. */
  constructor(private readonly onlyPictures = false) {}

  get isEmpty(): boolean {
    return !this.chat_message.trim() && !this.files.chosen.length;
  }

  get is_send_btn_disable(): boolean {
    return this.isEmpty || this.isCut;
  }

  /** Takes over what is typed, up to what a message may hold. */
  check_chat_message(text: string): void {
    this.isCut = text.length > most;
    // Not through the middle of a character.
    this.chat_message = this.isCut ? text.slice(0, most).replace(/[\uD800-\uDBFF]$/, '') : text;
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

  /** Hands the message over, and is empty from then on. */
  take(): Message {
    const message = { chat_message: this.chat_message, media_files: this.files.takeAll() };
    this.chat_message = '';
    return message;
  }

  put({ chat_message, media_files }: Message): void {
    this.take();
    this.check_chat_message(chat_message);
    this.files.put(media_files);
  }

  /** Whether it holds this very message, as it was put there. */
  holds({ chat_message, media_files }: Message): boolean {
    const { chosen } = this.files;
    return this.chat_message === chat_message && chosen.length === media_files.length && chosen.every(({ data }, index) => data === media_files[index].data);
  }
}
