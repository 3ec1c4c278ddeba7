/*
 * Answers both email requests with one handler, which records the email in the history of the
 * record that `subjectOf` finds.
 */
import { area, Refusal, type Request } from '../http/area';
import { addEntry } from '../shop/history';
import type { Shop } from '../shop/shop';
import { subjectOf } from './log-history';

export const mail = area({ send_email_message_new: send, send_email_script_for_tasks_new: send });

function send({ data, session, files }: Request, shop: Shop) {
  // Comes first, so a request without an address leaves no entry.
  if (!data.text('email')) {
    throw new Refusal('Please enter an email address.');
  }
  // Two files add " (2 attached)" to the headline; none add nothing.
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
}
