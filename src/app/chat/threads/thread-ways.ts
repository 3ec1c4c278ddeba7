import { inject, Injectable } from '@angular/core';
import { Common } from '../../core/common/common';
import { handOverText } from '../../core/common/state/chat.state';
import { Events } from '../../core/common/events';
import { Navigation } from '../../core/navigation/navigation';
import { textThreads, type ThreadKind } from './thread-kinds';

/** The ways from the lists and folders of conversations to a new one and to the search, which lead back there. */
@Injectable({ providedIn: 'root' })
export class ThreadWays {
  private readonly scope = inject(Common).main_scope_data;
  private readonly events = inject(Events);
  private readonly nav = inject(Navigation);

  search(kind: ThreadKind, from: 'chat_list' | 'chat_folder'): void {
    this.leave(kind, from);
    void this.nav.go(kind.pages.search);
  }

  /** Begins a text to somebody whom the user has yet to choose. */
  create(from: 'chat_list' | 'chat_folder'): void {
    this.leave(textThreads, from);
    void this.nav.go('create-chat');
  }

  private leave(kind: ThreadKind, from: string): void {
    this.events.publish('FAB_Button::Close');
    if (kind === textThreads) {
      handOverText(this.scope);
    }
    this.scope[kind.fields.searchedFrom] = from;
    this.scope[kind.fields.openedFrom] = '';
  }
}
