/*
 * Shows the shared folder view for web chats inside a signed-in page.
 */
import { Component } from '@angular/core';
import { SignedInPage } from '../../core/page/signed-in-page';
import { ThreadFolders } from '../threads/thread-folders';
import { webThreads } from '../threads/thread-kinds';

/** The web chats by folder. */
@Component({
  selector: 'app-public-chat-folders',
  imports: [ThreadFolders],
  template: `<thread-folders [kind]="kind" />`,
})
export class PublicChatFoldersPage extends SignedInPage {
  protected readonly kind = webThreads;
  /**
   * Taken from kind, which therefore has to be set above it.
   */
  protected override readonly tab = this.kind.tab;
}
