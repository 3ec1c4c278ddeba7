/*
 * Tests how connecting, refreshing and undoing a person changes the appointment draft, with the
 * api replaced by one that is driven by hand. Each request puts a resolver into `answers` and
 * waits, so a test decides when the server answers and what happens before that. `draft` is the
 * very object that the customer service works on, so the tests fill and reset it with
 * `Object.assign` and do not replace it.
 */
import { TestBed } from '@angular/core/testing';
import { Api } from '../../core/api/api';
import { Common } from '../../core/common/common';
import { newApptDraft, type ApptDraft } from '../../core/common/state/drafts.state';
import type { DraftPerson } from '../../core/wizard/contact-draft';
import { ApptCustomer } from './appt-customer';

/**
 * The `_value` fields, here and in `cell`, are what the draft stores as the choice, not the
 * address or number itself.
 */
const email = { email: 'rosa@example.com', email_type: 'customer', email_value: 'cust_email' };
const cell = { phone: '614-555-0142', phone_type: 'cell', phone_value: 'cell_1' };
const rosa: DraftPerson = { cust_name: 'Rosa', customer_id: '7', subscriber_id: '' };
const tom: DraftPerson = { cust_name: 'Tom', customer_id: '8', subscriber_id: '' };

describe('DraftCustomer', () => {
  let customer: ApptCustomer;
  let draft: ApptDraft;
  let answers: ((person: DraftPerson | null) => void)[];

  beforeEach(() => {
    answers = [];
    // A null person resolves to null, which stands for a record that could not be loaded;
    // otherwise the answer is a successful one.
    const request = () =>
      new Promise((resolve) =>
        answers.push((cust_subs_data) => resolve(cust_subs_data && { status: 'success', cust_subs_data })),
      );
    TestBed.configureTestingModule({ providers: [{ provide: Api, useValue: { request } }] });
    customer = TestBed.inject(ApptCustomer);
    draft = TestBed.inject(Common).ApptScheduleData;
  });

  const connect = (person: DraftPerson) => {
    // The request must be on its way before it can be answered. `connect` asks at once, so the
    // last entry of `answers` belongs to it.
    const done = customer.connect({ customer_id: person.customer_id!, subscriber_id: '' });
    answers.at(-1)!(person);
    return done;
  };

  // Each row gives the draft before, what the record adds to Rosa, and the fields expected after.
  // A whole typed address wins over the default and is chosen as `custom`, while `614-555` is no
  // whole number and yields to `cell_1`. Vehicle `cust_1_8` goes when customer 7 is connected;
  // `cust_1_7` stays.
  it.each<[string, Partial<ApptDraft>, DraftPerson, Partial<ApptDraft>]>([
    [
      'both lists',
      {},
      { email_list_array: [email], phone_list_array: [cell], default_selected_phone_value: 'cell_1' },
      { contact_method: 'email_text', selected_communication_email_value: '', selected_communication_phone_value: 'cell_1' },
    ],
    ['numbers only', {}, { phone_list_array: [cell] }, { contact_method: 'text' }],
    ['neither', { contact_method: 'phone' }, { email_list_array: null }, { contact_method: 'phone', email_list_array: [] }],
    [
      'an address typed beside',
      { b_email: 'me@example.com' },
      { email_list_array: [email], default_selected_email_value: 'cust_email' },
      { contact_method: 'email', selected_communication_email_value: 'custom' },
    ],
    [
      'half a number, by which the person was found',
      { b_cell_phone: '614-555' },
      { phone_list_array: [cell], default_selected_phone_value: 'cell_1' },
      { selected_communication_phone_value: 'cell_1' },
    ],
    ['an appointment that is edited', { is_edit_appt_case: true }, { phone_list_array: [cell] }, { contact_method: 'none' }],
    ["another person's choice", { selected_communication_phone_value: 'cell_9' }, {}, { selected_communication_phone_value: '' }],
    [
      "another person's vehicle",
      { search_vehicle: 'cust_1_8', ymm: '2019 Ford F-150' },
      {},
      { search_vehicle: '', ymm: '' },
    ],
    ['the same vehicle again', { search_vehicle: 'cust_1_7', ymm: '2019 Ford F-150' }, {}, { ymm: '2019 Ford F-150' }],
  ])('connects with %s', async (_, before, person, after) => {
    Object.assign(draft, before);
    expect(await connect({ ...rosa, ...person })).toBe(true);
    // Only the named fields are compared; a row says nothing about the others.
    expect(draft).toMatchObject({ customer_id: '7', ...after });
  });

  it('keeps a late answer out of the next appointment, and away from who was parted with', async () => {
    // Both ways empty `customer_id` while the answer for customer 7 is still out. The draft stays
    // one and the same object throughout, so its identity cannot tell that a new appointment has
    // begun.
    for (const meanwhile of [() => Object.assign(draft, newApptDraft()), () => customer.undo()]) {
      Object.assign(draft, newApptDraft(), { customer_id: '7' });
      const late = customer.refresh();
      meanwhile();
      answers.at(-1)!(rosa);
      await late;
      expect(draft).toMatchObject({ cust_subs_data: '', customer_id: '' });
      expect(customer.loading).toBe(false);
    }
  });

  // The request is left unanswered on purpose: `loading` has to turn false because the draft has
  // changed, not because the request has ended.
  it('lets nobody wait for the record of whom an earlier appointment is for', () => {
    draft.customer_id = '7';
    void customer.refresh();
    expect(customer.loading).toBe(true);
    Object.assign(draft, newApptDraft());
    expect([customer.loading, customer.isNew]).toEqual([false, true]);
  });

  // `Lind` and `bev` are treated as search words and cleared, while the complete number stays. As
  // `undo` brings the name back, it has to be set aside and not just erased.
  it('takes words that only found the person for no name or address of his', async () => {
    Object.assign(draft, { b_name: 'Lind', b_email: 'bev', b_cell_phone: '614-555-0187' });
    await connect(rosa);
    expect(draft).toMatchObject({ b_name: '', b_email: '', b_cell_phone: '614-555-0187' });
    customer.undo();
    expect(draft.b_name).toBe('Lind');
  });

  it('changes nothing when the person could not be loaded', async () => {
    await connect({ ...rosa, phone_list_array: [cell], default_selected_phone_value: 'cell_1' });
    const connected = customer.connect({ customer_id: '8', subscriber_id: '' });
    // Makes the load fail. Rosa's id and her chosen number must both survive, so nothing may be
    // written before the answer is there.
    answers.at(-1)!(null);
    expect(await connected).toBe(false);
    expect(draft).toMatchObject({ customer_id: '7', selected_communication_phone_value: 'cell_1' });
  });

  it("parts with a person and his vehicle, and brings back the request's", async () => {
    Object.assign(draft, { appt_form_vehicle: { year: '2014', make: 'Honda', model: 'Civic' }, b_name: 'R.' });
    await connect(tom);
    Object.assign(draft, { search_vehicle: 'cust_1_8', search_vehicle_display: '2019/Ford/F-150', ymm: '2019 Ford F-150' });
    // With the change forbidden, the first `undo` has to leave Tom connected; the second, after it
    // is allowed again, parts with him.
    draft.is_appt_can_change_customer = false;
    customer.undo();
    expect(draft.cust_subs_data).toBe(tom);
    draft.is_appt_can_change_customer = true;
    customer.undo();
    // The vehicle is rebuilt from `appt_form_vehicle`: 2014, Honda and Civic become `2014 Honda
    // Civic` in place of the customer's own `cust_1_8`.
    expect(draft).toMatchObject({ cust_subs_data: '', b_name: 'R.', ymm: '2014 Honda Civic', vehicle_option: 'custom_vehicle' });
  });
});
