import { Component } from '@angular/core';
import { PageFrame } from '../../core/page/page-frame';
import { parts } from '../../core/ui/parts';
import type { Composer } from '../conversation/composer';
import { MessageList } from '../conversation/message-list';
import { ThreadPage } from '../conversation/thread-page';
import { ThreadTitle } from '../conversation/thread-title';
import { TextThread } from '../text-thread/text-thread';
import { ThreadFoot } from '../text-thread/thread-foot';

/** The texts with one number. */
@Component({
  selector: 'app-chat-details',
  imports: [parts, MessageList, PageFrame, ThreadFoot, ThreadTitle],
  template: `
    <page-frame [title]="title">
      <ion-toolbar>
        <ion-buttons slot="start">
          <ion-button (click)="back()"><i class="fas fa-chevron-left" slot="start" aria-hidden="true"></i>Back</ion-button>
        </ion-buttons>
        @if (desk) {
          <thread-title [desk]="desk" />
        }
      </ion-toolbar>
      @if (desk) {
        <message-list [thread]="desk.thread" [deeds]="desk" older="Updating Message..." />
      }
      @if (desk) {
        <thread-foot foot [desk]="desk" (typed)="toBottom()" />
      }
    </page-frame>
  `,
})
export class ChatDetailsPage extends ThreadPage<TextThread> {
  protected override readonly tab = 'chats';
  protected readonly folders = 'chat-folders';

  protected open(chat_id: string, composer: Composer): TextThread {
    return new TextThread(chat_id, composer, { refused: () => this.back() });
  }

  protected get title(): string {
    const { chat_back_list_page: from } = this.scope;
    const opener = from === 'search_chat_page' ? 'Search Messages' : from === 'create_chat_page' ? 'Create Message' : '';
    return opener || this.common.chat_list_page_name || 'Messages';
  }

  protected override back(): void {
    const { chat_list_type, chat_status } = this.common;
    const opener = this.scope.chat_back_list_page;
    if (!opener) {
      void this.nav.go('chat-list', { chat_list_type, chat_status });
      return;
    }
    this.events.publish('FAB_Button::Close');
    Object.assign(this.scope, { send_text_sms_data: null, chat_back_list_page: '' });
    void this.nav.go(opener === 'search_chat_page' ? 'search-chats' : 'create-chat');
  }
}
