import { Component, inject } from '@angular/core';
import { PageFrame } from '../../core/page/page-frame';
import { SignedInPage } from '../../core/page/signed-in-page';
import { parts } from '../../core/ui/parts';
import { ThreadFolders } from '../threads/thread-folders';
import { textThreads } from '../threads/thread-kinds';
import { ThreadWays } from '../threads/thread-ways';

/** The texts with customers by folder. */
@Component({
  selector: 'app-chat-folders',
  imports: [parts, PageFrame, ThreadFolders],
  template: `
    <page-frame title="Message Folders">
      <ion-toolbar>
        <ion-buttons slot="start">
          <ion-button (click)="ways.search(kind, 'chat_folder')"><i class="fas fa-search" slot="start" aria-hidden="true"></i>Search</ion-button>
        </ion-buttons>
        <ion-buttons slot="end">
          <ion-button fill="solid" color="light" (click)="ways.create('chat_folder')">
            <i class="far fa-plus-square" slot="start" aria-hidden="true"></i>New
          </ion-button>
        </ion-buttons>
      </ion-toolbar>
      <thread-folders [kind]="kind" />
    </page-frame>
  `,
})
export class ChatFoldersPage extends SignedInPage {
  protected override readonly tab = 'chats';
  protected readonly kind = textThreads;
  protected readonly ways = inject(ThreadWays);
}
