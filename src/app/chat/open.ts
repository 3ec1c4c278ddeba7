/** The texts with one number, over the page. */
export const smsChatDetails = () => import('./text-thread/sms-chat-details.modal');
