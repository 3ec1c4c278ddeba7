import { Component } from '@angular/core';
import type { Leaving } from '../../core/common/state/shell.state';
import { PageFrame } from '../../core/page/page-frame';
import { parts } from '../../core/ui/parts';
import { MessageList } from '../conversation/message-list';
import { ThreadPage } from '../conversation/thread-page';
import { ThreadTitle } from '../conversation/thread-title';
import { WriteBar } from '../conversation/write-bar';
import { webThreads } from '../threads/thread-kinds';
import { WebThread } from '../web-chat/web-thread';

/** The chat with one visitor of the shop's website. */
@Component({
  selector: 'app-public-chat-details',
  imports: [parts, MessageList, PageFrame, ThreadTitle, WriteBar],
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
      @if (desk?.clock?.chat_warning_msg(); as warning) {
        <p class="strip" role="timer">{{ warning }}</p>
      }
      @if (desk) {
        <message-list [thread]="desk.thread" [deeds]="desk" older="Updating Chat..." />
      }
      @if (desk?.is_guest_removed_case()) {
        <p foot class="strip off" role="status">Chat disabled due to Guest User removed.</p>
      }
      @if (desk && desk.thread.record() && desk.canWrite) {
        <write-bar
          foot
          [composer]="desk.composer"
          [connecting]="!!desk.thread.record()?.channel_id && !desk.thread.line.isLive"
          (sent)="desk.send_chat_message()"
          (typed)="desk.thread.line.type()"
          (written)="toBottom()"
        />
      }
    </page-frame>
  `,
})
export class PublicChatDetailsPage extends ThreadPage<WebThread> {
  protected override readonly tab = 'live_chats';
  protected readonly kind = webThreads;

  protected open(chat_id: string): WebThread {
    return new WebThread(chat_id, { refused: () => this.back() });
  }

  /** What can't be sent to anybody any more needs no care. */
  protected override holdsWork(to: Leaving): boolean {
    return super.holdsWork(to) && !!this.desk?.canWrite;
  }
}
