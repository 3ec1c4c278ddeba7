/*
 * Merges a draft with the person bond: the shared customer_id makes both one person, so the newer
 * number stays and the subscriber_id is added.
 */
import { merge } from '../common/merge';
import { newContactDraft } from './contact-draft';
import { person } from './contact-rules';

it('knows a person by either id, so that a look at him brings no old number back', () => {
  const seen = { ...newContactDraft(), customer_id: '7', b_cell_phone: '614-555-0142' };
  const latest = { ...seen, b_cell_phone: '614-555-0188' };
  expect(merge(seen, { ...seen, subscriber_id: '5' }, latest, [person])).toEqual({ ...latest, subscriber_id: '5' });
});
