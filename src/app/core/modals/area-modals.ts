import { InjectionToken, type InputSignal } from '@angular/core';
import type { TextFiling } from '../common/state/chat.state';
import type { Modal, ModalFile } from './modal';

interface SmsChatDetails extends Modal {
  chat_id: InputSignal<string>;
  filed: InputSignal<Partial<TextFiling> | undefined>;
}

/** The modals of areas that blocks in here open, though they know no area: `app.config.ts` provides them. */
export interface AreaModals {
  sms_chat_details: ModalFile<SmsChatDetails>;
}

export const AreaModals = new InjectionToken<AreaModals>('AreaModals');
