import { inject, Injectable } from '@angular/core';
import { Modals } from '../../core/modals/modals';
import type { ThreadKind } from './thread-kinds';

/** A conversation in a list or on screen. */
interface AnyThread {
  chat_id: string;
  status?: string;
  chat_phone?: string | null;
  phone?: string;
}

/** Opens what settles who looks after a conversation, and whom it is with. Answers nothing when all is as before. */
@Injectable({ providedIn: 'root' })
export class ThreadModals {
  private readonly modals = inject(Modals);

  open_tag_staff_popup(kind: ThreadKind, thread: AnyThread) {
    return this.modals.open(() => import('./tag-staff-to-chat-thread.modal'), { kind, thread });
  }

  open_connect_customer_chat_popup(kind: ThreadKind, { chat_id, chat_phone, phone }: AnyThread) {
    return this.modals.open(() => import('./connect-chat-to-customer.modal'), { kind, chat_id, phone: chat_phone || phone });
  }
}
