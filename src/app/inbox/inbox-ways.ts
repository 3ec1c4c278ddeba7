import { inject, Injectable } from '@angular/core';
import { Common } from '../core/common/common';
import { Navigation } from '../core/navigation/navigation';
import type { Reply } from '../core/api/records';
import { Actions, nameOf, type Deed } from '../core/page/actions';
import { changeOf, changeRows, idsOf } from '../core/page/paged-list';
import { sorted, type InboxListItem } from './inbox-message';

type NamedMessage = Pick<InboxListItem, 'id' | 'message_sender_name'>;

/** The ways between the inbox's lists, a message and its answers, and how messages are sorted. */
@Injectable({ providedIn: 'root' })
export class InboxWays {
  private readonly common = inject(Common);
  private readonly deeds = inject(Actions);
  private readonly scope = this.common.main_scope_data;
  private readonly nav = inject(Navigation);

  /** Which messages the list shows. */
  get filters() {
    const { template_id, trash_status } = this.common;
    return { template_id, trash_status };
  }

  /** Opens a message, or returns to it from its answer; its way back is the list that it was opened from. */
  go_to_inbox_message_detail_page(inbox_msg_id: string, inbox_back_list_page = this.scope.inbox_back_list_page): Promise<boolean> {
    return this.nav.go('inbox-message-detail', { inbox_msg_id }, { hand: { inbox_back_list_page } });
  }

  /** Leaves a message. */
  go_to_inbox_list_page(): void {
    void (this.scope.inbox_back_list_page === 'search_page'
      ? this.nav.go('search-inbox', {}, { untimed: true })
      : this.nav.go('inbox-list', this.filters));
  }

  /** Sorts one message or many, in all lists; answers whether it was done. */
  sort(endpoint: keyof typeof sorted, messages: NamedMessage | NamedMessage[], { saved, ...how }: Partial<Deed<Reply>> = {}): Promise<boolean> {
    const inbox_msg_id = idsOf(messages);
    return this.deeds.do({
      endpoint,
      row: String(inbox_msg_id),
      name: nameOf(messages, ({ message_sender_name }) => `Message from ${message_sender_name}`, 'messages'),
      data: { inbox_msg_id },
      saved: (reply) => {
        this.show(inbox_msg_id, sorted[endpoint]);
        saved?.(reply);
      },
      ...how,
    });
  }

  /** Shows in all lists what has become of one message or many. */
  show(ids: string | string[], values: Partial<InboxListItem>): void {
    changeRows<InboxListItem>(this.common.inbox_folder_main_list, changeOf(ids, values));
  }
}
