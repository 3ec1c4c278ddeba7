/*
 * Lists the ready-made texts that the server offers, asks the server to write out the one that is
 * taken, and closes with the result. The list loads as the modal starts; the frame's taken event
 * brings the place, and the second request joins it to the choice held in texts. Whoever called
 * CannedTexts.chooseMessage gets the message, or undefined.
 */
import { Component, inject, type OnInit } from '@angular/core';
import { Api } from '../../api/api';
import { listOf, type Listed, type Reply } from '../../api/records';
import { Common } from '../../common/common';
import { Modal, sheet } from '../modal';
import { CannedChoice, CannedFrame } from './canned-frame';
import { CannedTexts, type CannedFile, type CannedMessage } from './canned-texts';

interface MessageReply extends Reply {
  canned_message_content?: string;
  canned_image_data?: string;
  canned_file_data_array?: Listed<CannedFile>;
}

/** Chooses one of the texts that the shop sends again and again, and has the server write it. */
@Component({
  selector: 'app-open-canned-text-message-options',
  imports: [CannedFrame],
  template: `
    <canned-frame
      title="Select Message"
      heading="Choose Canned Message To Send"
      action="Select"
      asksPlace
      [choice]="texts"
      (taken)="get_canned_text_message_template_data($event)"
    />
  `,
})
export default class CannedTextMessageModal extends Modal<CannedMessage> implements OnInit {
  static override readonly look = sheet;

  private readonly api = inject(Api);
  private readonly canned = inject(CannedTexts);
  private readonly common = inject(Common);

  /**
   * Nothing is asked until load() runs this function. loadOptions puts each option's type into id
   * and leaves content empty, which is why a second request has to fetch the text.
   */
  protected readonly texts = new CannedChoice(() =>
    this.canned.loadOptions('send_text_message_invite_options', {
      is_standalone_text_invite_options: '1',
      device_type: this.common.main_scope_data.device_type,
      is_canned_note_case: '1',
    }),
  );

  ngOnInit(): void {
    void this.texts.load();
  }

  protected async get_canned_text_message_template_data(drop_off_location_id: string): Promise<void> {
    const reply = await this.api.request<MessageReply>('get_canned_text_message_template_data', {
      is_standalone_text_invite_options: '1',
      text_message_invite_option_type: this.texts.chosen?.id,
      drop_off_location_id,
    });
    // Without a reply the modal stays open, so another text can be taken.
    if (reply) {
      const { canned_message_content: chat_message, canned_image_data: image = '', canned_file_data_array: files } = reply;
      // An empty text closes with undefined, just as leaving without a choice does.
      void this.close(chat_message ? { chat_message, image, canned_file_data_array: listOf(files) } : undefined);
    }
  }
}
