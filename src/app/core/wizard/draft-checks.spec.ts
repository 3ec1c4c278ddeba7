/*
 * Pins down the three checks that decide whether an appointment draft may go on: the first step,
 * the whole appointment, and the one for the shop's system. Each check answers true when something
 * is missing, so `false` in a table means that the draft passes. The cases change a base draft by
 * a few fields, which ties each result to those fields.
 */
import { newApptDraft } from '../common/state/drafts.state';
import {
  check_create_appt_basic_detail_step_data,
  check_create_appt_last_review_page,
  check_edit_tolvane_appt_last_review_page,
  type LooseDraft,
} from './draft-checks';

/**
 * A person counts as connected only with a `cust_name` that isn't empty; without it these cases
 * would fall back to the typed name.
 */
const person = { cust_name: 'Rosa Delgado' };
const emails = [{ email: 'rosa@example.com', email_type: 'customer', email_value: '1' }];

describe('the check of the first step', () => {
  // Starts from a fresh draft, so fields that a case leaves out have their initial values. The
  // case with only a name passes, which requires that a fresh draft already has a contact method.
  const missing = (values: LooseDraft) =>
    check_create_appt_basic_detail_step_data({ ...newApptDraft(), ...values });

  // Numbers are judged by their digits: '(503) 555-0142' leaves ten and passes, '555-0142' leaves
  // seven and fails. In the last case the list of addresses covers the e-mail half of
  // `email_text`, but there is neither a list of numbers nor a typed one, so the phone half is
  // missing.
  it.each<[string, LooseDraft, boolean]>([
    ['nothing', {}, true],
    ['a blank name', { b_name: ' ' }, true],
    ['a name', { b_name: 'Rosa' }, false],
    ['a name, no method', { b_name: 'Rosa', contact_method: '' }, true],
    ['an address with blanks around it', { b_name: 'Rosa', contact_method: 'email', b_email: ' rosa@example.com ' }, false],
    ['a wrong address', { b_name: 'Rosa', contact_method: 'email_text', b_email: 'rosa@', b_cell_phone: '5035550142' }, true],
    ['a formatted number', { b_name: 'Rosa', contact_method: 'text', b_cell_phone: '(503) 555-0142' }, false],
    ['a short number', { b_name: 'Rosa', contact_method: 'phone', b_cell_phone: '555-0142' }, true],
    ['a person without an address', { cust_subs_data: person, contact_method: 'email' }, true],
    ['a person with addresses', { cust_subs_data: person, contact_method: 'email', email_list_array: emails }, false],
    ['a person with addresses only', { cust_subs_data: person, contact_method: 'email_text', email_list_array: emails }, true],
  ])('%s', (_, values, expected) => expect(missing(values)).toBe(expected));

  // Calls the check without the fresh draft, since loaded appointments may lack fields. The first
  // call stops at the missing name, the second at the missing number.
  it('takes absent fields as empty', () => {
    expect(check_create_appt_basic_detail_step_data({})).toBe(true);
    expect(check_create_appt_basic_detail_step_data({ cust_subs_data: person, contact_method: 'text' })).toBe(true);
  });
});

describe('the check of a whole appointment', () => {
  // The method 'none' isn't empty, yet asks for neither address nor number, so a name is enough
  // for the contact part.
  const whole: LooseDraft = {
    b_name: 'Rosa',
    contact_method: 'none',
    ymm: '2019 Subaru Outback',
    already_added_common_symptom_tag: [{ id: '4', name: 'Noise' }],
    selected_more_service_tag_list: [{ id: '7', tag_name: 'Brakes' }],
    appt_date: '2027-01-04',
    appt_time: '9:00 AM',
    my_location: 'Wait',
  };

  it('passes with one symptom and one service from either list', () => {
    expect(check_create_appt_last_review_page(whole)).toBe(false);
  });

  // The cases come from the keys of `whole`, so each field there must be one that the check can't
  // do without; an optional field added to it would fail here.
  it.each(Object.keys(whole) as (keyof LooseDraft)[])('misses %s', (field) => {
    expect(check_create_appt_last_review_page({ ...whole, [field]: undefined })).toBe(true);
  });
});

describe("the check of an appointment of the shop's system", () => {
  const synced: LooseDraft = { b_name: 'Rosa', b_email: 'rosa@example.com', my_location: 'Wait', contact_method: 'none' };

  // Unlike in the first step, a typed address isn't trimmed, so one trailing blank fails. '() -'
  // has no digits and counts as no number, while '555' has three and is refused. For `email` and
  // `text` a selected value must be present as well, and 'custom' counts as one.
  it.each<[string, LooseDraft, boolean]>([
    ['an address is enough', {}, false],
    ['which must be exact', { b_email: 'rosa@example.com ' }, true],
    ['and is needed whatever the method', { b_email: '' }, true],
    ['a number that is given must be right', { b_cell_phone: '555' }, true],
    ['a number without digits is none', { b_cell_phone: '() -' }, false],
    ['a person with addresses needs none', { cust_subs_data: person, email_list_array: emails, b_email: '' }, false],
    ['calling is no way to confirm', { contact_method: 'phone' }, true],
    ['an e-mail goes to a chosen address', { contact_method: 'email' }, true],
    ['as does a text', { contact_method: 'text', selected_communication_phone_value: 'custom' }, false],
  ])('%s', (_, values, expected) => {
    expect(check_edit_tolvane_appt_last_review_page({ ...synced, ...values })).toBe(expected);
  });
});
