import { Component } from '@angular/core';
import { share } from '../../core/common/common';
import { textFiling } from '../../core/common/state/chat.state';
import { NewTextPage, newTextParts } from '../new-text/new-text-page';
import type { Recipient } from '../new-text/recipients';

/** Starts the texts with somebody. */
@Component({
  selector: 'app-create-chat',
  imports: [newTextParts],
  templateUrl: '../new-text/new-text.html',
  styleUrl: '../new-text/new-text.scss',
})
export class CreateChatPage extends NewTextPage {
  protected readonly title = 'New Message';
  protected readonly opener = 'create_chat_page';
  protected override readonly phoneHint = 'Enter Phone Number';

  protected override get searchText(): string {
    return this.list.rows ? 'Search Again' : 'CREATE NEW MESSAGE';
  }

  protected override load(): void {
    super.load();
    this.takeRecipient();
  }

  /** The browser's back button leads back to him. */
  protected override choose(recipient: Recipient, phone_status?: string): void {
    super.choose(recipient, phone_status);
    share(this.common, { ...textFiling(), send_text_sms_data: { ...recipient, phone_status } });
  }
}
