import { Component, EnvironmentInjector, inject, input, runInInjectionContext, viewChild, type OnDestroy, type OnInit } from '@angular/core';
import type { ViewDidEnter } from '@ionic/angular';
import { Common } from '../../core/common/common';
import type { TextFiling } from '../../core/common/state/chat.state';
import { Modal, sheet } from '../../core/modals/modal';
import { ModalHead } from '../../core/modals/modal-head';
import { Navigation } from '../../core/navigation/navigation';
import { parts } from '../../core/ui/parts';
import { MessageList } from '../conversation/message-list';
import { ThreadFoot } from '../conversation/thread-foot';
import { ThreadTitle } from '../conversation/thread-title';
import { textThreads } from '../threads/thread-kinds';
import { ThreadWays } from '../threads/thread-ways';
import { TextThread } from './text-thread';

/** The texts with one number, over the page that one is on. What is being written is still there the next time. */
@Component({
  selector: 'app-sms-chat-details',
  imports: [parts, MessageList, ModalHead, ThreadFoot, ThreadTitle],
  template: `
    <modal-head [name]="'Messages with ' + (desk.title ?? '')"><thread-title middle [desk]="desk" /></modal-head>
    <!-- Whoever reads back or marks a text would pull the sheet down. -->
    <ion-content (touchstart)="$event.stopPropagation()" (mousedown)="$event.stopPropagation()">
      <message-list #list [desk]="desk" />
    </ion-content>
    <ion-footer><thread-foot [desk]="desk" (written)="list.toBottom()" /></ion-footer>
  `,
})
export default class SmsChatDetailsModal extends Modal implements OnInit, ViewDidEnter, OnDestroy {
  static override readonly look = sheet;
  readonly chat_id = input.required<string>();
  /** What is written here is filed under, and begins with. */
  readonly filed = input<Partial<TextFiling>>();

  private readonly foot = viewChild.required(ThreadFoot);
  private readonly common = inject(Common);
  private readonly injector = inject(EnvironmentInjector);
  private readonly nav = inject(Navigation);
  private readonly ways = inject(ThreadWays);
  protected desk!: TextThread;

  ngOnInit(): void {
    const chat_id = this.chat_id();
    this.desk = runInInjectionContext(this.injector, () => new TextThread(chat_id, () => this.ways.close(textThreads), this.filed()));
    // From here on that leads back to the list, and not to what an earlier conversation was found in.
    this.common.main_scope_data.chat_back_list_page = '';
    this.nav.over = { page: this.common.current_page_params, name: textThreads.pages.details, query: { chat_id } };
    void this.desk.thread.enter();
  }

  /** The kit has put the focus on the first button. */
  ionViewDidEnter(): void {
    this.foot().writing()?.goOn();
  }

  ngOnDestroy(): void {
    this.nav.over = null;
    this.desk.leave();
  }
}
