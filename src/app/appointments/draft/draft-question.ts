/*
 * Chooses the question that is asked when a draft is left, together with the answers that save it.
 * The draft is first tested for completeness; a complete one may be added, re-added or updated,
 * while an incomplete one can just be kept as it is. The answers are then fitted to the draft, so
 * that it is not offered a way of saving that does not apply to it.
 */
import type { ApptDraft } from '../../core/common/state/drafts.state';
import { emailChoices } from '../../core/wizard/contact-rules';
import { sendable } from '../../core/wizard/saver';
import { check_create_appt_last_review_page, check_edit_tolvane_appt_last_review_page } from './draft-checks';
import { addChoices, reAddChoices, resettable, updateChoices, type ApptChoice } from './save-choices';

interface Question {
  inside: string;
  outside: string;
  answers: ApptChoice[];
}

/**
 * Puts 'Yes, ' before the text and keeps the action, by which the saver tells the answers apart.
 */
const yes = (choices: ApptChoice[]): ApptChoice[] => choices.map(({ text, action }) => ({ text: `Yes, ${text}`, action }));
const keeps: ApptChoice[] = [{ text: 'Yes', action: 'update_draft_or_schedule' }];

/**
 * The first answer of 'add' and 'update' has its own wording, so slice(1) leaves out the first of
 * the shared choices. Those lists must keep their plain 'add_only' and 'update_only' in front, or
 * one action would be offered twice and another lost.
 */
const questions: Record<'add' | 'reAdd' | 'update' | 'changes' | 'progress', Question> = {
  add: {
    inside: 'Do you want to add this appointment to the schedule before leaving this task?',
    outside: 'You are about to leave our app do you want to add this appointment to the schedule before you go?',
    answers: [{ text: 'Yes Add Appointment', action: 'add_only' }, ...yes(addChoices.slice(1))],
  },
  reAdd: {
    inside: 'Do you want to re-add this appointment to the schedule before leaving this task?',
    outside: 'You are about to leave our app do you want to re-add this appointment before you go?',
    answers: yes(reAddChoices),
  },
  update: {
    inside: 'Do you want to update this appointment before leaving this task?',
    outside: 'You are about to leave our app do you want to update this appointment before you go?',
    answers: [{ text: 'Yes Update Only', action: 'update_only' }, ...yes(updateChoices.slice(1))],
  },
  changes: {
    inside: 'Do you want to save any unsaved changes on this draft before leaving this task?',
    outside: 'You are about to leave our app do you want to save any unsaved changes before you go?',
    answers: keeps,
  },
  progress: {
    inside: 'Do you want to save your progress as a draft before leaving this task?',
    outside: 'You are about to leave our app do you want to save this appointment as a draft before you go?',
    answers: keeps,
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
  // Both must hold: a request with every field filled in is still incomplete while one of its four
  // parts has not been passed.
  return passed && !missing;
}

/** What to ask before a draft is left, and how it can be saved. */
export function draftQuestion(draft: ApptDraft, outside: boolean): { header: string; answers: ApptChoice[] } {
  const isNew = !draft.is_edit_appt_case;
  // The order of the tests counts. A saved draft is asked about adding even though it is edited,
  // and is_deleted_appt is looked at only for an edited one that is no draft. Without a time, a
  // new one gets 'progress' and an edited one 'changes'.
  const question = isComplete(draft)
    ? questions[isNew || draft.is_draft_appt ? 'add' : draft.is_deleted_appt ? 'reAdd' : 'update']
    : questions[isNew ? 'progress' : 'changes'];
  return {
    header: outside ? question.outside : question.inside,
    answers: sendable(resettable(question.answers, draft), draft),
  };
}
