import { Component, inject } from '@angular/core';
import { PageFrame } from '../../core/page/page-frame';
import { SignedInPage } from '../../core/page/signed-in-page';
import { parts } from '../../core/ui/parts';
import { ThreadFolders } from '../threads/thread-folders';
import { webThreads } from '../threads/thread-kinds';
import { ThreadWays } from '../threads/thread-ways';

/** The web chats by folder. */
@Component({
  selector: 'app-public-chat-folders',
  imports: [parts, PageFrame, ThreadFolders],
  template: `
    <page-frame title="Chat Folders">
      <ion-toolbar>
        <ion-buttons slot="start">
          <ion-button (click)="ways.search(kind, 'chat_folder')"><i class="fas fa-search" slot="start" aria-hidden="true"></i>Search</ion-button>
        </ion-buttons>
      </ion-toolbar>
      <thread-folders [kind]="kind" />
    </page-frame>
  `,
})
export class PublicChatFoldersPage extends SignedInPage {
  protected override readonly tab = 'live_chats';
  protected readonly kind = webThreads;
  protected readonly ways = inject(ThreadWays);
}
