import { Directive, EnvironmentInjector, inject, runInInjectionContext, viewChild } from '@angular/core';
import type { Hearing } from '../../core/common/events';
import type { TargetName } from '../../core/navigation/targets';
import { SignedInPage } from '../../core/page/signed-in-page';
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

  /** Where one gets without a thread. */
  protected abstract readonly folders: TargetName;
  /** Makes the desk of a thread; runs in an injection context. */
  protected abstract open(chat_id: string, composer: Composer): Desk;

  protected override readonly hears: Hearing = {
    'CHAT:resize-chat-detail-page': ({ type }) => type === 'onKeyboardShow' && this.toBottom(),
  };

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
      void this.nav.go(this.folders);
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
