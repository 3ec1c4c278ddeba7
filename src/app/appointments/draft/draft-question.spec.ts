/*
 * Tests which question is asked before a draft is left and which ways of saving it offers. One
 * complete draft is varied by state, contact method and missing values, and each variant is asked
 * about from inside the app and on leaving it.
 */
import { newApptDraft, type ApptDraft } from '../../core/common/state/drafts.state';
import { draftQuestion } from './draft-question';

/**
 * Complete by every rule, so each case below fails by what it changes. The e-mail address matters
 * even with contact method 'none', because an imported appointment without any address to choose
 * counts as incomplete.
 */
const whole: ApptDraft = {
  ...newApptDraft(),
  b_name: 'Rosa',
  b_email: 'rosa@example.com',
  b_cell_phone: '(503) 555-0142',
  contact_method: 'none',
  ymm: '2019 Subaru Outback',
  already_added_common_symptom_tag: [{ id: '4', name: 'Noise' }],
  already_added_popular_service_tag: [{ id: '7', tag_name: 'Brakes' }],
  appt_date: '2099-01-05',
  appt_time: '9:00 AM',
  my_location: 'Wait',
};
const edit = { ...whole, is_edit_appt_case: true };
/**
 * Three of the four parts have been passed; the row 'request, all seen' adds the date and time,
 * and with that the question changes from saving progress to adding.
 */
const request = {
  ...whole,
  is_appt_form_case: true,
  is_create_appt_vehicle_options_passed: true,
  is_create_appt_symptoms_passed: true,
  is_create_appt_services_passed: true,
};

describe('draftQuestion', () => {
  // Each row gives a title, the draft, a piece of the header and the expected actions in their
  // order. A phone call cannot carry a message, so 'add_n_send' appears with 'text' but not with
  // 'phone'. A schedule_id marks the imported ones. The response status 'null' is a string and
  // counts as unanswered, so no reset is offered for it.
  it.each<[string, ApptDraft, RegExp, string[]]>([
    ['new', whole, /add this/, ['add_only']],
    ['new, by phone', { ...whole, contact_method: 'phone' }, /add this/, ['add_only']],
    ['new, by text', { ...whole, contact_method: 'text' }, /add this/, ['add_only', 'add_n_send']],
    ['new, begun', { ...whole, ymm: '' }, /save your progress/, ['update_draft_or_schedule']],
    ['request, not all seen', request, /save your progress/, ['update_draft_or_schedule']],
    ['request, all seen', { ...request, is_create_appt_datetime_passed: true }, /add this/, ['add_only']],
    ['saved draft', { ...edit, is_draft_appt: true }, /add this/, ['add_only']],
    ['saved draft of a day that has passed', { ...edit, is_draft_appt: true, appt_date: '2020-01-06' }, /changes on this draft/, ['update_draft_or_schedule']],
    ['edit', edit, /update this/, ['update_only']],
    ['edit of a day that has passed', { ...edit, appt_date: '2020-01-06' }, /update this/, ['update_only']],
    ['edit, answered', { ...edit, appt_response_status: 'Yes' }, /update this/, ['update_only', 'update_n_reset_status']],
    ['edit, incomplete', { ...edit, appt_time: '' }, /unsaved changes on this draft/, ['update_draft_or_schedule']],
    [
      'removed, answered, by e-mail',
      { ...edit, is_deleted_appt: true, contact_method: 'email', appt_response_status: 'Yes' },
      /re-add this/,
      ['undo_only', 'undo_n_send', 'undo_n_reset_status', 'undo_n_reset_status_n_send'],
    ],
    [
      'removed, unanswered, by e-mail',
      { ...edit, is_deleted_appt: true, contact_method: 'email', appt_response_status: 'null' },
      /re-add this/,
      ['undo_only', 'undo_n_send'],
    ],
    [
      'imported, by phone',
      { ...edit, schedule_id: '8', contact_method: 'phone' },
      /unsaved changes on this draft/,
      ['update_draft_or_schedule'],
    ],
    ['imported, without a vehicle', { ...edit, schedule_id: '8', ymm: '' }, /update this/, ['update_only']],
  ])('%s', (_, draft, header, actions) => {
    const question = draftQuestion(draft, false);
    expect(question.header).toMatch(header);
    expect(question.answers.map(({ action }) => action)).toEqual(actions);
    // Leaving the app changes the wording for every case.
    expect(draftQuestion(draft, true).header).toMatch(/^You are about to leave our app do you want to /);
  });
});
