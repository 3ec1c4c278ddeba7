/*
 * Pretends to send an email: nothing leaves here, but a history entry with address, subject and
 * text is added for the customer or record that `subjectOf` finds in the request. Two files add "
 * (2 attached)".
 */
import { area, Refusal } from '../area';
import { addEntry } from '../history';
import { subjectOf } from './log-history';

export const mail = area({
  send_email_message_new: ({ data, session, files }, shop) => {
    if (!data.text('email')) {
      throw new Refusal('Please enter an email address.');
    }
    const attached = files.length ? ` (${files.length} attached)` : '';
    addEntry(shop, subjectOf(data), {
      user: session.user,
      fields: {
        is_emailed: true,
        log_history_name: `Email sent to ${data.text('email')}${attached}`,
        note: `${data.text('email_message_subject')}\n${data.text('email_message_content')}`,
      },
    });
    return { message: 'Email sent.' };
  },
});
