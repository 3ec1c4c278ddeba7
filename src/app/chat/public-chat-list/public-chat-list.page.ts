import { Component } from '@angular/core';
import { webThreads } from '../threads/thread-kinds';
import { ThreadListPage, threadListParts } from '../threads/thread-list-page';

/** The chats with visitors of the shop's website and pages. */
@Component({
  selector: 'app-public-chat-list',
  imports: [threadListParts],
  templateUrl: '../threads/thread-list.html',
})
export class PublicChatListPage extends ThreadListPage {
  protected override kindOf() {
    return webThreads;
  }
}
