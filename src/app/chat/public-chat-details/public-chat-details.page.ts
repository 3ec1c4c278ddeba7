/*
 * Fits the shared conversation page and its template to web chats, by naming their kind and making
 * the thread for a chat_id.
 */
import { Component } from '@angular/core';
import { ThreadPage, threadParts } from '../conversation/thread-page';
import { webThreads } from '../threads/thread-kinds';
import { WebThread } from '../web-chat/web-thread';

/** The chat with one visitor of the shop's website. */
@Component({
  selector: 'app-public-chat-details',
  imports: [threadParts],
  templateUrl: '../conversation/thread-page.html',
})
export class PublicChatDetailsPage extends ThreadPage {
  protected readonly kind = webThreads;
  /**
   * Reads kind, so it must stay below it: fields are set in order.
   */
  protected override readonly tab = this.kind.tab;

  protected open(chat_id: string): WebThread {
    return new WebThread(chat_id, () => this.back());
  }
}
