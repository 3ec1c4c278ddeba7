import { inject, Injectable } from '@angular/core';
import { Common } from '../../core/common/common';
import { Events } from '../../core/common/events';
import { Navigation } from '../../core/navigation/navigation';
import { textThreads, type ThreadKind } from './thread-kinds';

/** The ways from the lists and folders of conversations to a new one and to the search, which lead back there. */
@Injectable({ providedIn: 'root' })
export class ThreadWays {
  private readonly common = inject(Common);
  private readonly scope = this.common.main_scope_data;
  private readonly events = inject(Events);
  private readonly nav = inject(Navigation);

  search(kind: ThreadKind, from: 'chat_list' | 'chat_folder'): void {
    void this.nav.go(kind.pages.search, {}, this.from(kind, from));
  }

  /** Begins a text to somebody whom the user has yet to choose. */
  create(from: 'chat_list' | 'chat_folder'): void {
    void this.nav.go('create-chat', {}, this.from(textThreads, from));
  }

  /** Leads from an open conversation to what led there: the list, the search or a new conversation. */
  close(kind: ThreadKind): void {
    const { fields, pages } = kind;
    const opener = this.scope[fields.openedFrom];
    if (!opener) {
      this.list(kind);
      return;
    }
    this.events.publish('FAB_Button::Close');
    void this.nav.go(opener === 'search_chat_page' ? pages.search : 'create-chat');
  }

  /** Leads back from the search, or from a new conversation that was not begun. */
  back(kind: ThreadKind): void {
    const { fields, pages } = kind;
    if (this.scope[fields.searchedFrom] === 'chat_list') {
      this.list(kind);
    } else {
      void this.nav.go(pages.folders);
    }
  }

  /** The list as last seen. */
  private list({ fields, pages }: ThreadKind): void {
    const { [fields.type]: type, [fields.status]: status } = this.common;
    void this.nav.go(pages.list, { [fields.type]: type, [fields.status]: status });
  }

  private from({ fields }: ThreadKind, from: string): { hand: object } {
    this.events.publish('FAB_Button::Close');
    return { hand: { [fields.searchedFrom]: from } };
  }
}
