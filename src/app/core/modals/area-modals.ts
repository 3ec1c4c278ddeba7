import { InjectionToken, type InputSignal } from '@angular/core';
import type { TextFiling } from '../common/state/chat.state';
import type { Modal, ModalFile } from './modal';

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

interface SmsChatDetails extends Modal {
  chat_id: InputSignal<string>;
  filed: InputSignal<Partial<TextFiling> | undefined>;
}

/** The modals of areas that blocks in here open, though they know no area: `app.config.ts` provides them. */
export interface AreaModals {
  followup_details: ModalFile<FollowupDetails>;
  score_card: ModalFile<ScoreCard>;
  sms_chat_details: ModalFile<SmsChatDetails>;
}

export const AreaModals = new InjectionToken<AreaModals>('AreaModals');
