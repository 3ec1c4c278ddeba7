import { inject, Injectable } from '@angular/core';
import { Modals } from '../../core/modals/modals';
import { Navigation } from '../../core/navigation/navigation';
import type { PersonRecord } from '../../core/person/records';
import { phone } from '../../core/text/formats';
import type { InviteResult } from './invite-modal';

/** Lets staff invite somebody. Each answers whether something about him may have changed. */
@Injectable({ providedIn: 'root' })
export class Invites {
  private readonly modals = inject(Modals);
  private readonly nav = inject(Navigation);

  byEmail(person: PersonRecord): Promise<boolean> {
    const invite_send_email = person.subs_email || person.cust_email || '';
    return this.follow(this.modals.open(() => import('./send-email-invite.modal'), { person, invite_send_email }));
  }

  byText(person: PersonRecord): Promise<boolean> {
    const send_invite_phone = phone(person.subs_phone || person.subs_profile_phone);
    return this.follow(this.modals.open(() => import('./send-text-message-invite.modal'), { person, send_invite_phone }));
  }

  /** Goes on as a sheet has closed: it may lead to somebody else, who has the address already. */
  async follow(closed: Promise<InviteResult | undefined>): Promise<boolean> {
    const result = await closed;
    if (result?.response_type === 'go_to_cust_profile_page') {
      const { customer_id, subscriber_id } = result;
      void this.nav.go('cust-subs-profile', { customer_id, subscriber_id }, { backHere: true });
    }
    return result?.response_type === 'refresh_page';
  }
}
