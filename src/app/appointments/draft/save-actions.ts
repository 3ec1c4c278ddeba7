import type { LooseDraft } from '../../core/wizard/draft-checks';

/** What the server is to do with a draft. */
export type SaveAction =
  | 'add_only'
  | 'add_n_send'
  | `${'undo' | 'update'}_${'only' | 'n_send' | 'n_reset_status' | 'n_reset_status_n_send'}`
  | 'update_draft_or_schedule';

export interface SaveChoice {
  text: string;
  action: SaveAction;
}

export const sendsMessage = (action: SaveAction): boolean => action.endsWith('_n_send');

/** Leaves out what would send a message to nobody, and what would reset an answer that the customer never gave. */
export function possible(choices: SaveChoice[], draft: LooseDraft): SaveChoice[] {
  const writes = ['email', 'email_text', 'text'].includes(draft.contact_method ?? '');
  const answered = !!draft.appt_response_status && draft.appt_response_status !== 'null';
  return choices.filter(
    ({ action }) => (writes || !sendsMessage(action)) && (answered || !action.includes('reset_status')),
  );
}
