import type { ApptDraft } from '../../core/common/state/drafts.state';
import { emailChoices } from '../../core/wizard/contact-rules';
import { sendable } from '../../core/wizard/saver';
import { check_create_appt_last_review_page, check_edit_tolvane_appt_last_review_page } from './draft-checks';
import { resettable, type ApptChoice } from './save-choices';

interface Question {
  inside: string;
  outside: string;
  answers: ApptChoice[];
}

const questions: Record<'add' | 'reAdd' | 'update' | 'changes' | 'progress', Question> = {
  add: {
    inside: 'Do you want to add this appointment to the schedule before leaving this task?',
    outside: 'You are about to leave our app do you want to add this appointment to the schedule before you go?',
    answers: [
      { text: 'Yes Add Appointment', action: 'add_only' },
      { text: 'Yes, Add Appointment and Send Message', action: 'add_n_send' },
    ],
  },
  reAdd: {
    inside: 'Do you want to re-add this appointment to the schedule before leaving this task?',
    outside: 'You are about to leave our app do you want to re-add this appointment before you go?',
    answers: [
      { text: 'Yes, Re-Add Only', action: 'undo_only' },
      { text: 'Yes, Re-Add & Send Message', action: 'undo_n_send' },
      { text: 'Yes, Re-Add & Reset Status', action: 'undo_n_reset_status' },
      { text: 'Yes, Re-Add, Reset Status & Send Message', action: 'undo_n_reset_status_n_send' },
    ],
  },
  update: {
    inside: 'Do you want to update this appointment before leaving this task?',
    outside: 'You are about to leave our app do you want to update this appointment before you go?',
    answers: [
      { text: 'Yes Update Only', action: 'update_only' },
      { text: 'Yes, Update & Send Message', action: 'update_n_send' },
      { text: 'Yes, Update & Reset Status', action: 'update_n_reset_status' },
      { text: 'Yes, Update, Reset Status & Send Message', action: 'update_n_reset_status_n_send' },
    ],
  },
  changes: {
    inside: 'Do you want to save any unsaved changes on this draft before leaving this task?',
    outside: 'You are about to leave our app do you want to save any unsaved changes before you go?',
    answers: [{ text: 'Yes', action: 'update_draft_or_schedule' }],
  },
  progress: {
    inside: 'Do you want to save your progress as a draft before leaving this task?',
    outside: 'You are about to leave our app do you want to save this appointment as a draft before you go?',
    answers: [{ text: 'Yes', action: 'update_draft_or_schedule' }],
  },
};

function isComplete(draft: ApptDraft): boolean {
  // A draft made from a customer's request counts only once the user has been through all of it.
  const passed =
    !draft.is_appt_form_case ||
    [
      draft.is_create_appt_vehicle_options_passed,
      draft.is_create_appt_symptoms_passed,
      draft.is_create_appt_services_passed,
      draft.is_create_appt_datetime_passed,
    ].every(Boolean);
  // Of an imported one whose customer is called or has no address, nobody is asked more than whether to keep the changes.
  const missing = draft.schedule_id
    ? check_edit_tolvane_appt_last_review_page(draft) || draft.contact_method === 'phone' || !emailChoices(draft).length
    : check_create_appt_last_review_page(draft);
  return passed && !missing;
}

/** What to ask before a draft is left, and how it can be saved. */
export function draftQuestion(draft: ApptDraft, outside: boolean): { header: string; answers: ApptChoice[] } {
  const isNew = !draft.is_edit_appt_case;
  const question = isComplete(draft)
    ? questions[isNew || draft.is_draft_appt ? 'add' : draft.is_deleted_appt ? 'reAdd' : 'update']
    : questions[isNew ? 'progress' : 'changes'];
  return {
    header: outside ? question.outside : question.inside,
    answers: sendable(resettable(question.answers, draft), draft),
  };
}
