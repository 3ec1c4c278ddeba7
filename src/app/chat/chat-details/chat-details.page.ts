/*
 * Ties the general thread page to text messages: it names the kind of thread and makes the
 * `TextThread` for a chat id, with a way back and the filing read from the scope.
 */
import { Component } from '@angular/core';
import { filingOf } from '../../core/common/state/chat.state';
import { ThreadPage, threadParts } from '../conversation/thread-page';
import { TextThread } from '../text-thread/text-thread';
import { textThreads } from '../threads/thread-kinds';

/** The texts with one number. */
@Component({
  selector: 'app-chat-details',
  imports: [threadParts],
  templateUrl: '../conversation/thread-page.html',
})
export class ChatDetailsPage extends ThreadPage {
  protected readonly kind = textThreads;
  /**
   * Reads `kind`, which must therefore be set above it.
   */
  protected override readonly tab = this.kind.tab;

  protected open(chat_id: string): TextThread {
    return new TextThread(chat_id, () => this.back(), filingOf(this.scope));
  }
}
