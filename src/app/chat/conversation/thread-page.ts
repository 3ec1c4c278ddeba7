import { Directive, EnvironmentInjector, inject, runInInjectionContext, viewChild } from '@angular/core';
import type { Hearing } from '../../core/common/events';
import type { Leaving } from '../../core/common/state/shell.state';
import { PageFrame } from '../../core/page/page-frame';
import { SignedInPage } from '../../core/page/signed-in-page';
import { parts } from '../../core/ui/parts';
import type { ThreadKind } from '../threads/thread-kinds';
import { ThreadWays } from '../threads/thread-ways';
import { MessageList } from './message-list';
import type { ThreadDesk } from './thread-desk';
import { ThreadFoot } from './thread-foot';
import { ThreadTitle } from './thread-title';

/** What the template of such a page holds. */
export const threadParts = [parts, MessageList, PageFrame, ThreadFoot, ThreadTitle] as const;

/** A page that shows one conversation at a time, the one that its query names by `chat_id`. */
@Directive()
export abstract class ThreadPage extends SignedInPage {
  private readonly injector = inject(EnvironmentInjector);
  private readonly ways = inject(ThreadWays);
  private readonly list = viewChild(MessageList);
  protected desk?: ThreadDesk;

  protected abstract readonly kind: ThreadKind;
  /** Makes the desk of a thread; runs in an injection context. */
  protected abstract open(chat_id: string): ThreadDesk;

  protected override readonly hears: Hearing = {
    'CHAT:resize-chat-detail-page': ({ type }) => type === 'onKeyboardShow' && this.toBottom(),
  };

  protected get title(): string {
    const { fields, word } = this.kind;
    const opener = this.scope[fields.openedFrom];
    const isFound = opener === 'search_chat_page';
    return isFound ? `Search ${word}s` : opener ? `Create ${word}` : this.common[fields.title] || `${word}s`;
  }

  /** Whose conversation it is. */
  protected get heading(): string {
    return this.desk?.title ? `${this.kind.word}s with ${this.desk.title}` : '';
  }

  protected override back(): void {
    this.ways.close(this.kind);
  }

  protected toBottom(): void {
    this.list()?.toBottom();
  }

  /** What is written stays with its thread until the app is reloaded. */
  protected override holdsWork(to: Leaving): boolean {
    return to === 'app' && !!this.desk?.canWrite && this.desk.composer.holdsWork;
  }

  protected override load(): void {
    const chat_id = this.query['chat_id'] || this.desk?.thread.chat_id;
    if (!chat_id) {
      void this.nav.go(this.kind.pages.folders);
    } else if (chat_id === this.desk?.thread.chat_id) {
      this.toBottom();
      void this.desk.thread.refresh();
    } else {
      this.desk?.leave();
      this.desk = runInInjectionContext(this.injector, () => this.open(chat_id));
      void this.desk.thread.enter();
    }
  }

  override ionViewWillLeave(): void {
    super.ionViewWillLeave();
    this.desk?.leave();
  }
}
