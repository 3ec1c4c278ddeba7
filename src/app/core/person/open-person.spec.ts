import { TestBed } from '@angular/core/testing';
import { Api, type RequestOptions } from '../api/api';
import type { Reply } from '../api/records';
import { Common } from '../common/common';
import { Events } from '../common/events';
import { Navigation } from '../navigation/navigation';
import { OpenPerson } from './open-person';
import type { PersonRecord } from './records';

describe('OpenPerson', () => {
  const go = vi.fn();
  let common: Common;
  let person: OpenPerson;
  // Kept within reach so that a test can raise `changes` by hand, as if the user had saved
  // something.
  let api: { request: unknown; changes: number };
  let asked: { ids: object; options: RequestOptions<Reply>; answer: (record: PersonRecord | null) => Promise<void> }[];

  const record = (customer_id: string, subscriber_id = '', more: Partial<PersonRecord> = {}): PersonRecord => ({
    customer_id,
    subscriber_id,
    ...more,
  });

  /** Opens a page about the person, which loads the record. */
  const visit = (customer_id: string, subscriber_id = '') => {
    // A new object stands for a new page: requests made under the former one are no longer wanted,
    // even if the same person stays open.
    common.current_page_params = {};
    person.open(customer_id, subscriber_id);
    return person.reload();
  };

  beforeEach(() => {
    vi.clearAllMocks();
    asked = [];
    const request = (_endpoint: string, ids: object, options: RequestOptions<Reply>) =>
      new Promise((resolve) =>
        asked.push({
          ids,
          options,
          answer: async (single_cust_subs_data) => {
            resolve(single_cust_subs_data && { status: 'success', single_cust_subs_data });
            // Lets the promise chain inside `reload` run to its end before the test goes on;
            // without this wait the expectations would see the state from before the reply.
            await new Promise((settled) => setTimeout(settled));
          },
        }),
      );
    TestBed.configureTestingModule({
      providers: [
        { provide: Api, useValue: (api = { request, changes: 0 }) },
        { provide: Navigation, useValue: { go, instead: (lead: () => void) => lead() } },
      ],
    });
    common = TestBed.inject(Common);
    person = TestBed.inject(OpenPerson);
  });

  it('shows who was open before at once, and the fresh record a moment later', async () => {
    const ann = record('1');
    const loaded = visit('1');
    expect([common.single_cust_subs_data, person.covered]).toEqual([null, true]);
    await asked[0].answer(ann);
    expect(await loaded).toBe(ann);

    void visit('2');
    expect([common.single_cust_subs_data, person.covered]).toEqual([null, true]);
    // The first answer was kept under the key of '1', so that record shows at once and nothing is
    // covered, though the third request is still open.
    void visit('1');
    expect([common.single_cust_subs_data, person.covered]).toEqual([ann, false]);
    const fresh = record('1');
    await asked[2].answer(fresh);
    expect(common.single_cust_subs_data).toBe(fresh);
  });

  it('keeps a late reply from the person who is open by then', async () => {
    const ann = visit('1');
    void visit('2');
    expect(asked[0].options.wanted!()).toBe(false);
    await asked[0].answer(record('1'));
    expect(await ann).toBeNull();
    expect([common.single_cust_subs_data, person.covered]).toEqual([null, true]);

    await asked[1].answer(record('2'));
    // The late reply was no use to the page of '2', but it was kept for '1', which now shows
    // without waiting.
    void visit('1');
    expect(common.single_cust_subs_data?.customer_id).toBe('1');
    person.open();
    expect(common.single_cust_subs_data).toBeNull();
  });

  it('never answers a reload with an older request', async () => {
    const saved = record('1');
    void visit('1');
    void person.reload();
    // The newer request is answered first. The older reply comes after it and must replace neither
    // the shown record nor the kept one.
    await asked[1].answer(saved);
    await asked[0].answer(record('1'));
    expect(common.single_cust_subs_data).toBe(saved);
    expect(Object.values(common.cust_subs_profile_data)).toEqual([saved]);
  });

  it('leaves a page alone that was opened meanwhile', async () => {
    const loaded = visit('', '3');
    // The ids stay the same here; only the page changes. That alone makes the request unwanted and
    // keeps the linked record from leading to the customer.
    common.current_page_params = {};
    expect(asked[0].options.wanted!()).toBe(false);
    await asked[0].answer(record('1', '3', { is_connected_cust: true }));
    expect(await loaded).toBeNull();
    expect(go).not.toHaveBeenCalled();
  });

  it('leads from a linked subscriber to the customer', async () => {
    void visit('', '3');
    const ann = record('1', '3', { is_connected_cust: true });
    await asked[0].answer(ann);
    expect(go).toHaveBeenCalledExactlyOnceWith('cust-subs-profile', { customer_id: '1' });
    // `open` runs for customer '1' before the record is kept under his key, so nothing shows yet.
    // The visit that follows finds it there, and nothing was kept under the subscriber's key.
    expect(common.single_cust_subs_data).toBeNull();
    void visit('1');
    expect(Object.values(common.cust_subs_profile_data)).toEqual([ann]);
    expect(common.single_cust_subs_data).toBe(ann);
  });

  it('ends the wait when no answer comes, and keeps what is shown', async () => {
    void visit('1');
    // A null reply stands for a request that brought nothing. The wait must end all the same, or
    // the page would stay covered.
    await asked[0].answer(null);
    expect(person.covered).toBe(false);

    const ann = record('1');
    void person.reload();
    await asked[1].answer(ann);
    void person.reload();
    await asked[2].answer(null);
    expect([common.single_cust_subs_data, person.covered]).toEqual([ann, false]);
  });

  it('shows nobody as he was before he was linked or taken apart, whatever comes late or not at all', async () => {
    const linked = record('1', '3', { is_connected_cust: true });
    void visit('1');
    await asked[0].answer(linked);
    void person.reload();
    // Falls between the second request and its reply. The reply may thus describe the person as he
    // was, so `reload` discards it and asks again, which makes three requests.
    person.forget(linked);
    await asked[1].answer(record('1', '3', { is_connected_cust: true }));
    expect([asked.length, common.cust_subs_profile_data]).toEqual([3, {}]);

    // The old record also carries subscriber '3' and is still in the shared state. Only the mark
    // that `forget` left on it keeps it from being shown here.
    void visit('', '3');
    expect([common.single_cust_subs_data, person.covered]).toEqual([null, true]);
    await asked[3].answer(null);
    expect([common.single_cust_subs_data, person.covered]).toEqual([null, false]);
  });

  it('has a page load anew only when it is about whoever has changed', () => {
    const publish = vi.spyOn(TestBed.inject(Events), 'publish');
    void visit('1');
    person.renew(record('2', '20'));
    expect(publish).not.toHaveBeenCalled();
    // One shared id is enough: customer '1' matches although the subscriber differs.
    person.renew(record('1', '10'));
    expect(publish).toHaveBeenCalledOnce();
  });

  it('asks for others only what nobody asks for already', async () => {
    common.current_page_params = {};
    person.open('1');
    // `open` has left the page covered, as its own load is expected next, so `ensure` stays out of
    // the way.
    void person.ensure();
    expect(asked).toHaveLength(0);
    void person.reload();
    await asked[0].answer(record('1', '3'));
    void person.ensure();
    expect(asked).toHaveLength(1);

    Object.assign(common, { customer_id: '2', subscriber_id: '' });
    void person.ensure();
    expect(asked[1].ids).toMatchObject({ customer_id: '2' });
    // With both ids empty nobody is open, and neither method sends a request.
    Object.assign(common, { customer_id: '', subscriber_id: '' });
    void person.ensure();
    void person.fetch();
    expect(asked).toHaveLength(2);
  });

  it('asks anew once the user has changed something, as it may be counted with him', async () => {
    void visit('1');
    await asked[0].answer(record('1'));
    person.accompany({ customer_id: '1' }, '');
    expect(asked).toHaveLength(1);
    // The record was stamped with count 0 when it was requested. At count 1 it no longer passes
    // for current and is fetched again, but stays visible meanwhile, hence not covered.
    api.changes++;
    person.accompany({ customer_id: '1' }, '');
    expect([asked.length, person.covered]).toEqual([2, false]);
  });

  it('takes nothing for the latest that was on its way before', async () => {
    void visit('1');
    const latest = person.latest();
    // This reply belongs to the visit, which was asked before `latest`. It is dropped, and only
    // the second request can settle the answer.
    await asked[0].answer(record('1'));
    expect(common.single_cust_subs_data).toBeNull();
    await asked[1].answer(record('1'));
    expect(await latest).toBe(true);
    const again = person.latest();
    await asked[2].answer(null);
    expect(await again).toBe(false);
  });

  it('leads nowhere from the page of something else', async () => {
    Object.assign(common, { customer_id: '', subscriber_id: '3' });
    void person.ensure();
    // `ensure` loads with `aside`, so neither this refusal nor the linked record below may
    // navigate.
    asked[0].options.refused!({ status: 'error' });
    const ann = record('1', '3', { is_connected_cust: true });
    await asked[0].answer(ann);
    expect(common.single_cust_subs_data).toBe(ann);
    expect(go).not.toHaveBeenCalled();
  });

  it('stays on the side of the record that the user has turned to', async () => {
    void visit('', '3');
    await asked[0].answer(record('', '3', { is_standalone_subs: true }));
    expect(common.custSubsProfileSegmentValue).toBe('subscriber');
    // The side no longer matches the one that the shown record would choose, which is how
    // `replace` recognises the user's own choice and leaves it.
    common.custSubsProfileSegmentValue = 'customer';
    void person.reload();
    await asked[1].answer(record('', '3', { is_standalone_subs: true }));
    expect(common.custSubsProfileSegmentValue).toBe('customer');
  });
});
