/*
 * Offers the ways to save an appointment, each a text with the action for the server. The state of
 * the record picks the list, and the customer's answer then thins it out. The lists are handed out
 * as they are, so a caller must not change them.
 */
import type { ApptDraft } from '../../core/common/state/drafts.state';
import type { SaveChoice } from '../../core/wizard/saver';
import type { ApptRecord } from '../appointment';
import { isUnfinished } from '../appt-action';

/** What the server is to do with a draft. */
export type SaveAction =
  | 'add_only'
  | 'add_n_send'
  | `${'undo' | 'update'}_${'only' | 'n_send' | 'n_reset_status' | 'n_reset_status_n_send'}`
  | 'update_draft_or_schedule';

export type ApptChoice = SaveChoice<SaveAction>;

export const addChoices: ApptChoice[] = [
  { text: 'Add Appointment', action: 'add_only' },
  { text: 'Add Appointment and Send Message', action: 'add_n_send' },
];

/**
 * Worded like adding, but the record exists already, so the actions are updates.
 */
const finishChoices: ApptChoice[] = [
  { text: 'Add Appointment', action: 'update_only' },
  { text: 'Add Appointment and Send Message', action: 'update_n_send' },
];

export const updateChoices: ApptChoice[] = [
  { text: 'Update Only', action: 'update_only' },
  { text: 'Update & Send Message', action: 'update_n_send' },
  { text: 'Update & Reset Status', action: 'update_n_reset_status' },
  { text: 'Update, Reset Status & Send Message', action: 'update_n_reset_status_n_send' },
];

export const reAddChoices: ApptChoice[] = [
  { text: 'Re-Add Only', action: 'undo_only' },
  { text: 'Re-Add & Send Message', action: 'undo_n_send' },
  { text: 'Re-Add & Reset Status', action: 'undo_n_reset_status' },
  { text: 'Re-Add, Reset Status & Send Message', action: 'undo_n_reset_status_n_send' },
];

/** How an appointment that was opened for editing can be saved. */
export function editChoices(appt: ApptRecord): ApptChoice[] {
  // Comes first, so an unfinished one gets these choices even if it is marked as deleted.
  if (isUnfinished(appt)) {
    return finishChoices;
  }
  // The flag is a text; anything but '0' or '1' leaves no choice at all.
  return appt.appt_deleted === '0' ? updateChoices : appt.appt_deleted === '1' ? reAddChoices : [];
}

/** Leaves out what would reset an answer that the customer never gave. */
export function resettable(choices: ApptChoice[], { appt_response_status }: ApptDraft): ApptChoice[] {
  const isAnswered = !!appt_response_status && appt_response_status !== 'null';
  // Takes out the resets with and without a message: of the four update choices, 'update_only' and
  // 'update_n_send' remain.
  return isAnswered ? choices : choices.filter(({ action }) => !action.includes('reset_status'));
}
