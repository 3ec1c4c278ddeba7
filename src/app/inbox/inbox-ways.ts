import { inject, Injectable } from '@angular/core';
import { Common } from '../core/common/common';
import { Navigation } from '../core/navigation/navigation';
import { changeKept } from '../core/page/paged-list';
import type { InboxListItem } from './inbox-message';

/** The ways between the inbox's lists, a message and its answers. */
@Injectable({ providedIn: 'root' })
export class InboxWays {
  private readonly common = inject(Common);
  private readonly scope = this.common.main_scope_data;
  private readonly nav = inject(Navigation);

  /** Where the list on screen is kept. */
  get listKey(): string {
    return `template_id_${this.common.template_id}_trash_status_${this.common.trash_status}`;
  }

  /** Opens a message, or returns to it from its answer; its way back is the list that it was opened from. */
  go_to_inbox_message_detail_page(inbox_msg_id: string, inbox_back_list_page = this.scope.inbox_back_list_page): Promise<boolean> {
    return this.nav.go('inbox-message-detail', { inbox_msg_id }, { hand: { inbox_back_list_page } });
  }

  /** Leaves a message. */
  go_to_inbox_list_page(): void {
    const { template_id, trash_status } = this.common;
    void (this.scope.inbox_back_list_page === 'search_page'
      ? this.nav.go('search-inbox', {}, { untimed: true })
      : this.nav.go('inbox-list', { template_id, trash_status }));
  }

  /** Changes a message in the list that it was opened from; null takes it out. */
  changeInList(id: string, change: (message: InboxListItem) => InboxListItem | null): void {
    changeKept<InboxListItem>(this.common.inbox_folder_main_list, this.listKey, (row) => (row.id === id ? change(row) : row));
  }
}
