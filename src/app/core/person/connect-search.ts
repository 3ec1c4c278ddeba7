/*
 * Builds a menu from a subscriber's name, e-mail address and phone numbers, and opens the connect
 * page with the chosen one as the search word. The ids travel as page params, the word and its
 * type as handed-over data.
 */
import { inject, Injectable } from '@angular/core';
import type { SearchType } from '../common/state/lists.state';
import { Navigation } from '../navigation/navigation';
import { Overlays } from '../overlays/overlays';
import type { PersonIds } from './open-person';

/** What a subscriber has told of himself. */
interface Subscriber extends PersonIds {
  subs_fname?: string;
  subs_lname?: string;
  subs_email?: string;
  subs_profile_phone?: string;
  subs_phone?: string;
}

/** Leads to the customer record of a subscriber who has none yet, by something that he has told. */
@Injectable({ providedIn: 'root' })
export class ConnectSearch {
  private readonly nav = inject(Navigation);
  private readonly overlays = inject(Overlays);

  open_customer_connect_search_options(subscriber: Subscriber): void {
    const { customer_id, subscriber_id, subs_fname = '', subs_lname = '', subs_email, subs_profile_phone, subs_phone } = subscriber;
    // Whatever the word is, it goes into `cust_last_name`; the type beside it tells a phone number
    // from a name or address. The trim matters for the name: two missing parts still leave one
    // space between them, which must not count as a word.
    const by = (word: string | undefined, type: SearchType) => ({
      text: `Search by ${word}`,
      when: !!word?.trim(),
      does: () =>
        void this.nav.go(
          'connect-to-customer-record',
          { customer_id, subscriber_id },
          { hand: { cust_last_name: word, cust_last_name_type: type } },
        ),
    });
    void this.overlays.choose(
      [
        by(`${subs_fname} ${subs_lname}`, 'email_name'),
        by(subs_email, 'email_name'),
        by(subs_profile_phone, 'phone'),
        by(subs_phone === subs_profile_phone ? '' : subs_phone, 'phone'),
      ],
      'Choose search method to connect',
    );
  }
}
