import { Component } from '@angular/core';
import { filingOf } from '../../core/common/state/chat.state';
import { PageFrame } from '../../core/page/page-frame';
import { parts } from '../../core/ui/parts';
import { MessageList } from '../conversation/message-list';
import { ThreadPage } from '../conversation/thread-page';
import { ThreadTitle } from '../conversation/thread-title';
import { TextThread } from '../text-thread/text-thread';
import { ThreadFoot } from '../text-thread/thread-foot';
import { textThreads } from '../threads/thread-kinds';

/** The texts with one number. */
@Component({
  selector: 'app-chat-details',
  imports: [parts, MessageList, PageFrame, ThreadFoot, ThreadTitle],
  template: `
    <page-frame [title]="title" [heading]="heading">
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
        <thread-foot foot [desk]="desk" (written)="toBottom()" />
      }
    </page-frame>
  `,
})
export class ChatDetailsPage extends ThreadPage<TextThread> {
  protected override readonly tab = 'chats';
  protected readonly kind = textThreads;

  protected open(chat_id: string): TextThread {
    return new TextThread(chat_id, { refused: () => this.back() }, filingOf(this.scope));
  }
}
