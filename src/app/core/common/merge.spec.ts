/*
 * Pins down how `merge` joins a user's changes with the latest record, given the one the user had
 * seen. A row names only the fields that differ from `seen`.
 */
import { bond, merge } from './merge';

describe('merge', () => {
  const seen = { customer_id: '1', phone: '614', method: 'text', day: 'Monday', time: '9:00', place: 'A', tags: [{ id: '1' }, { id: '2' }] };
  type Visit = typeof seen;
  // The rows show the effect: with customer 2 in the latest record, the user's phone 740 is
  // dropped but the method stays; a changed time brings its own Monday along.
  const bonds = [bond<Visit>(['customer_id'], ['phone']), bond<Visit>(['day', 'time'])];

  // In the last row the user took away 1 and added 3, so the latest 1 and 4 become 4 and 3.
  it.each<[string, Partial<Visit>, Partial<Visit>, Partial<Visit>]>([
    ['keeps what only a colleague has changed', { method: 'email' }, { phone: '380' }, { method: 'email', phone: '380' }],
    ['keeps what both have changed as the user wants it', { phone: '740' }, { phone: '380' }, { phone: '740' }],
    ['brings no number back of who was the customer', { method: 'email', phone: '740' }, { customer_id: '2', phone: '' }, { customer_id: '2', phone: '', method: 'email' }],
    ['gives a new customer no number of the former', { customer_id: '2', phone: '614' }, { phone: '380' }, { customer_id: '2', phone: '614' }],
    ['moves a day only with its time', { time: '10:00' }, { day: 'Tuesday', time: '8:00' }, { day: 'Monday', time: '10:00' }],
    ['changes a place without the time', { place: 'B' }, { day: 'Tuesday', time: '8:00' }, { place: 'B', day: 'Tuesday', time: '8:00' }],
    ['adds and takes away single ticks', { tags: [{ id: '2' }, { id: '3' }] }, { tags: [{ id: '1' }, { id: '4' }] }, { tags: [{ id: '4' }, { id: '3' }] }],
  ])('%s', (_, mine, latest, merged) => {
    expect(merge(seen, { ...seen, ...mine }, { ...seen, ...latest }, bonds)).toEqual({ ...seen, ...merged });
  });
});
