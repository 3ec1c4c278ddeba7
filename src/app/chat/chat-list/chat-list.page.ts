/*
 * Fits the shared thread list to text messages: list and template are inherited, and this class
 * supplies just the kind.
 */
import { Component } from '@angular/core';
import { textThreads } from '../threads/thread-kinds';
import { ThreadListPage, threadListParts } from '../threads/thread-list-page';

/** The texts with customers. */
@Component({
  selector: 'app-chat-list',
  imports: [threadListParts],
  templateUrl: '../threads/thread-list.html',
})
export class ChatListPage extends ThreadListPage {
  protected override kindOf() {
    return textThreads;
  }
}
