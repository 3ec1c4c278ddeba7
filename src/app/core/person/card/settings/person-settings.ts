/*
 * Turns each setting into a deed for Actions: an endpoint, its data and, for marketing, a question
 * first. All of them pass through `save`, which pairs the deed with the values that the record
 * takes over once the server has accepted them. Until then the record stays as it was, and the
 * boolean answer lets the control return to it. Two of the changes also handle the case that the
 * record has been linked in the meantime.
 */
import { inject, Injectable } from '@angular/core';
import type { Reply } from '../../../api/records';
import { Navigation } from '../../../navigation/navigation';
import { accept } from '../../../page/accepted';
import { Actions, type Deed } from '../../../page/actions';
import type { FollowupPreference, PersonRecord, VisitStatus } from '../../records';
import { ProfileRefresh } from '../profile-refresh';

export type UserType = 'customer' | 'subscriber';

/** Changes how the shop may reach out to a person. Each answers whether it was done, so that a control can go back. */
@Injectable()
export class PersonSettings {
  private readonly actions = inject(Actions);
  private readonly nav = inject(Navigation);
  private readonly profile = inject(ProfileRefresh);

  /**
   * Spreads the old visit data first, so that its other fields outlive the new status. A person
   * without such data gets an object with the status alone.
   */
  save_customer_status(person: PersonRecord, customer_status: VisitStatus['customer_status']): Promise<boolean> {
    return this.save(person, { customer_visit_status_data: { ...person.customer_visit_status_data, customer_status } }, {
      endpoint: 'save_customer_status',
      data: { customer_id: person.customer_id, customer_status },
    });
  }

  save_cust_subs_followup_data(
    person: PersonRecord,
    user_type: UserType,
    preference_value: FollowupPreference,
  ): Promise<boolean> {
    // Both ids start empty and the computed key then overwrites one. For "subscriber" with id 34
    // this gives an empty `customer_id` and a `subscriber_id` of 34.
    const ids = { customer_id: '', subscriber_id: '', [`${user_type}_id`]: person[`${user_type}_id`] };
    return this.save(person, { [`${user_type}_followup_preference`]: preference_value }, {
      endpoint: 'save_cust_subs_followup_data',
      data: { preference_value, user_type, ...ids, save_type: 'save_preference', note: '' },
    });
  }

  /**
   * The server gets "1" or "0", while the record takes over the boolean itself.
   */
  change_customer_marketing_permission(person: PersonRecord, on: boolean): Promise<boolean> {
    return this.save(person, { cust_marketing_permission: on }, {
      endpoint: 'change_customer_marketing_permission',
      ask: {
        message: `Are you sure you want to turn ${on ? 'ON' : 'Off'} all automated marketing and permission for a subscriber to connect to this customer account on file?`,
        no: 'Cancel',
        yes: "Yes, I'm Sure",
      },
      data: { customer_id: person.customer_id, cust_marketing_permission: on ? '1' : '0' },
      toast: false,
      refused: (reply) => this.refused(reply, person),
    });
  }

  change_tolvane_customerTypeId(person: PersonRecord, tolvane_customerTypeId: string): Promise<boolean> {
    return this.save(person, { tolvane_customerTypeId }, {
      endpoint: 'change_tolvane_customerTypeId',
      data: { customer_id: person.customer_id, tolvane_customerTypeId },
      toast: false,
      refused: (reply) => this.refused(reply, person),
    });
  }

  /** The record takes over what was accepted; the page then loads what else has changed with it. */
  private save(person: PersonRecord, values: Partial<PersonRecord>, deed: Deed<Reply>): Promise<boolean> {
    // The deed is spread first, so the two handlers below it hold even if a deed brought its own.
    return this.actions.do({
      ...deed,
      saved: () => accept(person, values),
      // With `void` the handler returns nothing, so nobody can wait for the reload or take its
      // outcome for that of the change.
      done: () => void this.profile.refresh_cust_subs_profile_page(),
    });
  }

  /**
   * Any other status is passed over here and leaves the user where he is.
   */
  private refused({ status }: Reply, { customer_id }: PersonRecord): void {
    if (status === 'customer_already_connected') {
      // Somebody has linked the record meanwhile: the person's page is another one now.
      void this.nav.go('cust-subs-profile', { customer_id });
    }
  }
}
