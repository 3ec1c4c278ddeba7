import type { InputSignal } from '@angular/core';
import type { Modal, ModalFile } from '../../modals/modal';

interface ScoreCardResult {
  response_type?: string;
  customer_id?: string;
  subscriber_id?: string;
  vehicle_filter?: string;
  service_history_mode?: string;
  action_back?: string;
}

interface FollowupDetails extends Modal<unknown> {
  from_pages: InputSignal<string>;
}

interface ScoreCard extends Modal<ScoreCardResult> {
  customer_id: InputSignal<string>;
  from_pages: InputSignal<string>;
}

/** What other areas open from the card of a person. The shell hands it over at the start. */
export const openers = {} as { followup_details: ModalFile<FollowupDetails>; score_card: ModalFile<ScoreCard> };
