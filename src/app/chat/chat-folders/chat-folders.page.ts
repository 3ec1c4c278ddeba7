/*
 * Shows the folders of text threads by handing their kind to the shared folder component, and
 * takes the tab from that same kind.
 */
import { Component } from '@angular/core';
import { SignedInPage } from '../../core/page/signed-in-page';
import { ThreadFolders } from '../threads/thread-folders';
import { textThreads } from '../threads/thread-kinds';

/** The texts with customers by folder. */
@Component({
  selector: 'app-chat-folders',
  imports: [ThreadFolders],
  template: `<thread-folders [kind]="kind" />`,
})
export class ChatFoldersPage extends SignedInPage {
  protected readonly kind = textThreads;
  protected override readonly tab = this.kind.tab;
}
