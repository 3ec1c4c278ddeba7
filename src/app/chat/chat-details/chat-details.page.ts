import { Component, EnvironmentInjector, inject, runInInjectionContext, viewChild } from '@angular/core';
import { PageFrame } from '../../core/page/page-frame';
import { SignedInPage } from '../../core/page/signed-in-page';
import { parts } from '../../core/ui/parts';
import { Composer } from '../conversation/composer';
import { MessageList } from '../conversation/message-list';
import { TextThread } from '../text-thread/text-thread';
import { ThreadFoot } from '../text-thread/thread-foot';
import { ThreadTitle } from '../text-thread/thread-title';

/** The texts with one customer. */
@Component({
  selector: 'app-chat-details',
  imports: [parts, MessageList, PageFrame, ThreadFoot, ThreadTitle],
  template: `
    <page-frame [title]="title">
      <ion-toolbar>
        <ion-buttons slot="start">
          <ion-button (click)="back()"><i class="fas fa-chevron-left" slot="start" aria-hidden="true"></i>Back</ion-button>
        </ion-buttons>
        @if (texts) {
          <thread-title [texts]="texts" />
        }
      </ion-toolbar>
      @if (texts) {
        <message-list [thread]="texts.thread" [deeds]="texts" older="Updating Message..." />
      }
      @if (texts) {
        <thread-foot foot [texts]="texts" (typed)="list().toBottom()" />
      }
    </page-frame>
  `,
})
export class ChatDetailsPage extends SignedInPage {
  protected override readonly tab = 'chats';
  private readonly injector = inject(EnvironmentInjector);
  protected readonly list = viewChild.required(MessageList);
  /** What is being written stays with its thread while others are open here. */
  private readonly composers = new Map<string, Composer>();
  protected texts?: TextThread;

  protected override readonly hears = {
    'CHAT:resize-chat-detail-page': ({ type }: { type: string }) => type === 'onKeyboardShow' && this.list().toBottom(),
  };

  protected get title(): string {
    const { chat_back_list_page: from } = this.scope;
    const opener = from === 'search_chat_page' ? 'Search Messages' : from === 'create_chat_page' ? 'Create Message' : '';
    return opener || this.common.chat_list_page_name || 'Messages';
  }

  protected override holdsWork(): boolean {
    return !this.texts?.composer.isEmpty;
  }

  protected override load(): void {
    const chat_id = this.query['chat_id'] || this.texts?.thread.chat_id;
    this.texts?.thread.leave();
    if (!chat_id) {
      void this.nav.go('chat-folders');
      return;
    }
    this.texts = runInInjectionContext(this.injector, () => {
      const composer = this.composers.get(chat_id) ?? new Composer();
      this.composers.set(chat_id, composer);
      return new TextThread(chat_id, composer, { refused: () => this.back() });
    });
    void this.texts.thread.enter();
  }

  override ionViewWillLeave(): void {
    super.ionViewWillLeave();
    this.texts?.thread.leave();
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
