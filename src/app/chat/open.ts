import { inject } from '@angular/core';
import { Modals } from '../core/modals/modals';

/** Lets the texts with one number open over the page. */
export const threadOverPage = () => {
  const modals = inject(Modals);
  return (chat_id: string) => void modals.open(() => import('./text-thread/sms-chat-details.modal'), { chat_id });
};
