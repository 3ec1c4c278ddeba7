import { inject, Injectable, type Type } from '@angular/core';
import { Modals } from '../../core/modals/modals';
import { Navigation } from '../../core/navigation/navigation';
import type { PersonRecord } from '../../core/person/records';
import type { InviteResult } from './invite-modal';

/** Lets staff invite the open person. Each answers whether something about him may have changed. */
@Injectable({ providedIn: 'root' })
export class Invites {
  private readonly modals = inject(Modals);
  private readonly nav = inject(Navigation);

  byEmail({ subs_email, cust_email }: PersonRecord): Promise<boolean> {
    return this.open(() => import('./send-email-invite.modal').then((m) => m.SendEmailInviteModal), {
      invite_send_email: subs_email || cust_email || '',
    });
  }

  byText({ subs_phone, subs_profile_phone }: PersonRecord): Promise<boolean> {
    return this.open(() => import('./send-text-message-invite.modal').then((m) => m.SendTextMessageInviteModal), {
      send_invite_phone: subs_phone || subs_profile_phone || '',
    });
  }

  /** Opens a sheet that may lead to somebody else, who has the address already. */
  async open(modal: () => Promise<Type<unknown>>, inputs: Record<string, string>): Promise<boolean> {
    const result = await this.modals.open<InviteResult>(modal, inputs, { kind: 'sheet' });
    if (result?.response_type === 'go_to_cust_profile_page') {
      const { customer_id, subscriber_id } = result;
      void this.nav.go('cust-subs-profile', { customer_id, subscriber_id }, { backHere: true });
    }
    return result?.response_type === 'refresh_page';
  }
}
