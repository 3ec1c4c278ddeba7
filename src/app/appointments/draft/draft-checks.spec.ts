/*
 * Tests the three checks that tell whether a draft still lacks something. Each check answers true
 * when something is missing, so false is the good result throughout. The drafts are built by
 * laying a few values over a new draft, which makes its defaults part of what is tested.
 */
import { newApptDraft, type ApptDraft } from '../../core/common/state/drafts.state';
import {
  check_create_appt_basic_detail_step_data,
  check_create_appt_last_review_page,
  check_edit_tolvane_appt_last_review_page,
} from './draft-checks';

const person = { cust_name: 'Rosa Delgado' };
const emails = [{ email: 'rosa@example.com', email_type: 'customer', email_value: '1' }];

describe('the check of the first step', () => {
  const missing = (values: Partial<ApptDraft>) =>
    check_create_appt_basic_detail_step_data({ ...newApptDraft(), ...values });

  // Each row gives a title, the values laid over a new draft, and whether something is missing. A
  // name alone passes because the default contact method needs no address, while an emptied method
  // fails. With 'email_text' both the address and the number have to be right: one good one does
  // not make up for the other.
  it.each<[string, Partial<ApptDraft>, boolean]>([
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
});

describe('the check of a whole appointment', () => {
  // The symptom and the service come from different kinds of list on purpose of the first test
  // below. The day lies far ahead, since one that has passed can count as missing.
  const whole: Partial<ApptDraft> = {
    b_name: 'Rosa',
    contact_method: 'none',
    ymm: '2019 Subaru Outback',
    already_added_common_symptom_tag: [{ id: '4', name: 'Noise' }],
    selected_more_service_tag_list: [{ id: '7', tag_name: 'Brakes' }],
    appt_date: '2099-01-05',
    appt_time: '9:00 AM',
    my_location: 'Wait',
  };

  it('passes with one symptom and one service from either list', () => {
    expect(check_create_appt_last_review_page({ ...newApptDraft(), ...whole })).toBe(false);
  });

  // Every key of the whole draft becomes a case of its own, in which that field alone is put back
  // to its empty value. A field added above is thereby tested too.
  it.each(Object.keys(whole) as (keyof ApptDraft)[])('misses %s', (field) => {
    // The method is emptied because the default one would pass, and the case for contact_method
    // would then find nothing missing.
    const empty = { ...newApptDraft(), contact_method: '' } as ApptDraft;
    expect(check_create_appt_last_review_page({ ...empty, ...whole, [field]: empty[field] })).toBe(true);
  });
});

describe('the check of an imported appointment', () => {
  // Has no vehicle, symptom, service or time, as the check for imported appointments does not ask
  // for them.
  const imported: ApptDraft = { ...newApptDraft(), b_name: 'Rosa', my_location: 'Wait' };

  // An address that is merely typed is not enough here: it also has to be the selected one, and
  // 'custom' stands for the typed one.
  it.each<[string, Partial<ApptDraft>, boolean]>([
    ['who wants no message needs no address', {}, false],
    ['an e-mail goes to a chosen address', { contact_method: 'email', b_email: 'rosa@example.com' }, true],
    ['which may be the typed one', { contact_method: 'email', b_email: 'rosa@example.com', selected_communication_email_value: 'custom' }, false],
    ['but not one that was deleted', { cust_subs_data: person, email_list_array: emails, contact_method: 'email', selected_communication_email_value: 'custom' }, true],
    ['a call needs a number', { contact_method: 'phone' }, true],
    ['and finds it by itself', { contact_method: 'phone', b_cell_phone: '(503) 555-0142' }, false],
  ])('%s', (_, values, expected) => {
    expect(check_edit_tolvane_appt_last_review_page({ ...imported, ...values })).toBe(expected);
  });
});
