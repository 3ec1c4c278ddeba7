/*
 * Reads a subscriber's past memberships page by page and the details of a single program; nothing
 * is changed.
 */
import { area, Refusal } from '../http/area';
import { pastMemberships, programDetails } from '../shop/loyalty/membership';
import { askedPerson } from './customers';
import { pageOf } from './shared/paging';

/** The program whose members pay once a year. */
export const membershipArea = area({
  get_subscriber_past_membership: ({ data }, shop) => {
    // The memberships come ready for display, so each row passes through as it is.
    const { rows, more, next } = pageOf(pastMemberships(askedPerson(data, shop), shop), data, (row) => row);
    return { subscriber_past_membership_list_data: rows, is_more_data: more, next_page: next };
  },
  get_single_membership_data: ({ data }) => {
    const id = data.text('membership_id');
    // Checked before `programDetails` is called, so it only gets these two ids.
    if (!['81', '82'].includes(id)) {
      throw new Refusal('Sorry! This program could not be found.');
    }
    return { single_membership_data: programDetails(id) };
  },
});
