import { Directive, EnvironmentInjector, inject, runInInjectionContext, viewChild } from '@angular/core';
import type { Hearing } from '../../core/common/events';
import { SignedInPage } from '../../core/page/signed-in-page';
import type { ThreadKind } from '../threads/thread-kinds';
import { Composer } from './composer';
import { MessageList } from './message-list';
import type { ThreadDesk } from './thread-desk';

/** A page that shows one conversation at a time, the one that its query names by `chat_id`. */
@Directive()
export abstract class ThreadPage<Desk extends ThreadDesk> extends SignedInPage {
  private readonly injector = inject(EnvironmentInjector);
  private readonly list = viewChild(MessageList);
  /** What is being written stays with its thread while others are open here. */
  private readonly composers = new Map<string, Composer>();
  protected desk?: Desk;

  protected abstract readonly kind: ThreadKind;
  /** Makes the desk of a thread; runs in an injection context. */
  protected abstract open(chat_id: string, composer: Composer): Desk;

  protected override readonly hears: Hearing = {
    'CHAT:resize-chat-detail-page': ({ type }) => type === 'onKeyboardShow' && this.toBottom(),
  };

  protected get title(): string {
    const { fields, word } = this.kind;
    const opener = this.scope[fields.openedFrom];
    const isFound = opener === 'search_chat_page';
    return isFound ? `Search ${word}s` : opener ? `Create ${word}` : this.common[fields.title] || `${word}s`;
  }

  /** Back to what led here: the list, the search or a new conversation. */
  protected override back(): void {
    const { fields, pages } = this.kind;
    const opener = this.scope[fields.openedFrom];
    if (!opener) {
      const { [fields.type]: type, [fields.status]: status } = this.common;
      void this.nav.go(pages.list, { [fields.type]: type, [fields.status]: status });
      return;
    }
    this.events.publish('FAB_Button::Close');
    Object.assign(this.scope, { send_text_sms_data: null, [fields.openedFrom]: '' });
    void this.nav.go(opener === 'search_chat_page' ? pages.search : 'create-chat');
  }

  protected toBottom(): void {
    this.list()?.toBottom();
  }

  protected override holdsWork(): boolean {
    return !!this.desk && !this.desk.composer.isEmpty;
  }

  protected override load(): void {
    const chat_id = this.query['chat_id'] || this.desk?.thread.chat_id;
    this.desk?.thread.leave();
    if (!chat_id) {
      void this.nav.go(this.kind.pages.folders);
      return;
    }
    this.desk = runInInjectionContext(this.injector, () => {
      const composer = this.composers.get(chat_id) ?? new Composer();
      this.composers.set(chat_id, composer);
      return this.open(chat_id, composer);
    });
    void this.desk.thread.enter();
  }

  override ionViewWillLeave(): void {
    super.ionViewWillLeave();
    this.desk?.thread.leave();
  }
}
