/*
 * Checks how a message merges three sources: the text it begins with, a canned text and what the
 * user has written. The beginning text comes from a promise, so the cases differ in what happens
 * before `load` and after it.
 */
import type { CannedText } from '../modals/canned/canned-texts';
import { CustomerMessage, type MessageTexts } from './customer-message';

const template: MessageTexts = { email_message_subject: 'Your visit', email_message_content: 'See you at 8.', sms_content: 'At 8!' };
const canned: CannedText = { id: '1', title: 'Thanks', subject: '', content: 'Thank you.' };

const begun = async (contact_method = 'email_text') => {
  const message = new CustomerMessage(contact_method, {}, async () => template);
  await message.load();
  return message;
};

describe('CustomerMessage', () => {
  it.each([
    ['email', 'sms_content', true],
    ['email', 'email_message_subject', false],
    ['text', 'email_message_content', true],
    ['text', 'sms_content', false],
    ['email_text', 'sms_content', false],
    ['none', 'email_message_subject', true],
  ] as const)('by %s, without %s: ready is %s', async (contact_method, field, ready) => {
    const message = await begun(contact_method);
    // Blanks alone count as missing, but only in a field that the contact method needs.
    message.texts[field] = '  ';
    expect(message.ready).toBe(ready);
  });

  it('keeps what was written or taken before its first text came', async () => {
    const message = new CustomerMessage('email_text', {}, async () => template);
    message.texts.email_message_subject = 'Tomorrow';
    // `take` and `reset` work on the way that is shown, so both touch the text message here and
    // leave the e-mail alone.
    message.shown = 'text';
    message.take(canned);
    await message.load();
    expect(message.texts).toEqual({ ...template, email_message_subject: 'Tomorrow', sms_content: 'Thank you.' });
    message.reset();
    expect(message.texts.sms_content).toBe('At 8!');
  });

  it('goes on with what was written before, but not where that tells another time', async () => {
    const earlier = await begun();
    Object.assign(earlier.texts, { email_message_subject: 'Your visit!', sms_content: 'At 8, Ann!' });
    // Only the text message begins differently now, "At 9!" instead of "At 8!", so "At 8, Ann!" is
    // dropped, while the changed subject stays because its template is the same.
    const message = new CustomerMessage('email_text', {}, async () => ({ ...template, sms_content: 'At 9!' }));
    message.resume(earlier);
    await message.load();
    expect(message.texts).toEqual({ ...template, email_message_subject: 'Your visit!', sms_content: 'At 9!' });
  });

  it('can be reset when another text is there, but not for a subject or blanks around a text message', async () => {
    const message = await begun();
    message.texts.email_message_subject = 'Tomorrow';
    message.texts.sms_content = ' At 8! ';
    expect(message.changed).toBe(false);
    message.shown = 'text';
    // `changed` trims the text message before comparing, `isEdited` compares every field as it is.
    expect([message.changed, message.isEdited]).toEqual([false, true]);
    message.shown = 'email';
    message.take(canned);
    expect(message.changed).toBe(true);
    // Puts back the subject too, although a subject alone doesn't make `changed` true.
    message.reset();
    expect(message.changed).toBe(false);
    expect(message.texts.email_message_subject).toBe('Your visit');
  });
});
