/*
 * Drives the inbox's reply screens in a browser against a sandbox server, and checks both what the
 * screens show and which requests reached the server. A journey signs in, opens a message, writes
 * in a composer, goes on to a preview and, once the reply is sent, lands on the message again. The
 * sandbox is shared state: messages are looked up in its first shop, sandbox.next decides how a
 * coming request is answered, and hold keeps an answer back until it is released. Both have to be
 * set before the tap that causes the request.
 */
import assert from 'node:assert/strict';
import type { Page } from 'playwright-core';
import { inbox } from '../sandbox/shop/inbox/inbox';
import type { Sandbox } from '../sandbox/server';
import { answer, journey, onPage, openPage, signIn, tap, until } from './journey';

/**
 * Finds the message by the beginning of its sender's name, opens it by address and clicks the
 * given text. It does not wait for what follows, because the click may lead to a composer or only
 * to a notice; the caller waits for the one it expects. A name that no message begins with makes
 * the destructuring throw.
 */
async function replyTo(page: Page, sandbox: Sandbox, name: string, how: string) {
  const { id } = inbox(sandbox.world.shops[0]).find((message) => message.name.startsWith(name))!;
  const message = await openPage(page, `inbox-message-detail?inbox_msg_id=${id}`);
  await message.getByText(how).click();
}

journey('an answer survives a look elsewhere and a refused send, and goes out once', async ({ page, sandbox }) => {
  // Emptied before the app has read the message, so that choosing Text further down runs into the
  // demand for a valid cell.
  inbox(sandbox.world.shops[0]).find(({ name }) => name.startsWith('Bartholomew'))!.phone = '';
  await signIn(page);
  await replyTo(page, sandbox, 'Bartholomew', 'Send Reply to Question');
  let composer = await onPage(page, 'inbox-question-reply');
  // The sentence with its space has 12 characters, so 50 of them make 600, which is 100 more than
  // the field takes. The rest is cut off and 500 remain.
  await composer.getByRole('textbox', { name: 'Your reply' }).fill('Yes, we do. '.repeat(50));
  await page.getByText('Sorry, you have reached the character limit of a response.').waitFor();
  assert.equal((await composer.getByRole('textbox', { name: 'Your reply' }).inputValue()).length, 500);
  await composer.getByRole('textbox', { name: 'Your reply' }).fill('Yes, we do.');

  // Ionic keeps pages that were left in the document and marks them as hidden, so the selector has
  // to leave out the tab buttons of those.
  await page.locator('.ion-page:not(.ion-page-hidden) ion-tab-button', { hasText: 'Schedule' }).click();
  await onPage(page, 'schedule-list');
  await replyTo(page, sandbox, 'Bartholomew', 'Send Reply to Question');
  composer = await onPage(page, 'inbox-question-reply');
  assert.equal(await composer.getByRole('textbox', { name: 'Your reply' }).inputValue(), 'Yes, we do.');
  // Without a phone the tap on Text chooses nothing: the composer still asks for a reply type
  // until Email is tapped.
  await tap(page, 'Text');
  await page.getByText('Enter a valid cell before choosing this method.').waitFor();
  await composer.getByText('Please choose a reply type.').waitFor();
  await tap(page, 'Email');
  await tap(page, 'Next');

  const preview = await onPage(page, 'question-reply-preview');
  // The message is made different from the reply, so that the check of the request below can tell
  // the two fields apart.
  await preview.getByRole('textbox', { name: 'Message' }).fill('Yes, we do. Come by.');
  // This refusal is used up by the first Send. The double click after it is answered as usual.
  sandbox.next('send_contact_question_reply', { refuse: { status: 'error', message: 'Try again later.' } });
  await tap(page, 'Send');
  await page.getByText('Try again later.').waitFor();
  // The second click of the pair must not cause a second request.
  await preview.getByRole('button', { name: 'Send', exact: true }).dblclick();
  const message = await onPage(page, 'inbox-message-detail');
  await message.getByText('Question Reply Sent').waitFor();
  // The refused request is recorded as well, so the first one is dropped. Exactly one row may
  // remain; a double send would leave two.
  const sent = sandbox.requests('send_contact_question_reply').slice(1);
  assert.deepEqual(
    sent.map(({ post_data }) => [post_data['contact_method'], post_data['question_reply'], post_data['email_message_content']]),
    [['email', 'Yes, we do.', 'Yes, we do. Come by.']],
  );

  // A draft is kept through a refusal and a look elsewhere, but ends once the reply has gone out.
  await message.getByText('Send Reply to Question').click();
  composer = await onPage(page, 'inbox-question-reply');
  assert.equal(await composer.getByRole('textbox', { name: 'Your reply' }).inputValue(), '');
});

journey('an answer that is on its way is not sent twice, and one that did not go out is there as it was written', async ({
  page,
  sandbox,
  hold,
}) => {
  await signIn(page);
  await replyTo(page, sandbox, 'Bartholomew', 'Send Reply to Question');
  await (await onPage(page, 'inbox-question-reply')).getByRole('textbox', { name: 'Your reply' }).fill('Yes, we do.');
  await tap(page, 'Email');
  await tap(page, 'Next');
  await (await onPage(page, 'question-reply-preview')).getByRole('textbox', { name: 'Message' }).fill('Yes. Come by.');
  // A promise runs its executor at once, so refuse is the real resolver before anything can call
  // it. The empty function only gives the variable a value to begin with.
  let refuse = () => {};
  const delay = new Promise<void>((resolve) => (refuse = resolve));
  // The answer waits for the delay and is then a refusal, which lets the journey choose the moment
  // at which the send fails.
  sandbox.next('send_contact_question_reply', { delay, refuse: { status: 'error', message: 'The mail is down.' } });
  await tap(page, 'Send');
  // Leaving earlier could mean that no request is on its way yet, and the notice about a pending
  // reply would have no cause.
  await until(() => sandbox.requests('send_contact_question_reply').length === 1);
  await openPage(page, 'inbox-list');
  // The same click that opened the composer before now brings up a notice, as the first send has
  // no answer yet.
  await replyTo(page, sandbox, 'Bartholomew', 'Send Reply to Question');
  await page.getByText('Your reply is still being sent.').waitFor();
  refuse();
  await page.getByText('Your reply to Bartholomew Castellanos: The mail is down. What you wrote is kept for when you write again.').waitFor();

  // Neither the reply nor Email is entered again: that Next works and the preview shows the edited
  // message proves that all of it was kept.
  await replyTo(page, sandbox, 'Bartholomew', 'Send Reply to Question');
  await onPage(page, 'inbox-question-reply');
  await tap(page, 'Next');
  await (await onPage(page, 'question-reply-preview')).getByText('Yes. Come by.').waitFor();
  // The second send is held back, so that the journey can leave the preview while it is pending.
  // The message must still show the reply as sent when the answer arrives.
  const late = hold('send_contact_question_reply');
  await tap(page, 'Send');
  await late.asked;
  await page.goBack();
  const message = await onPage(page, 'inbox-message-detail');
  await late.release();
  await message.getByText('Question Reply Sent').waitFor();
  // One request was refused and one went through. Opening the composer during the first send added
  // none.
  assert.equal(sandbox.requests('send_contact_question_reply').length, 2);
});

journey('an answer that nobody heard of is taken neither for the one before it nor for the one after', async ({ page, sandbox, hold }) => {
  const { id } = inbox(sandbox.world.shops[0]).find(({ name }) => name.startsWith('Bartholomew'))!;
  // Expects the composer to be open and ends with the tap on Send, without waiting for the
  // outcome, as the callers let it succeed, fail or raise a question.
  const write = async (text: string) => {
    await (await onPage(page, 'inbox-question-reply')).getByRole('textbox', { name: 'Your reply' }).fill(text);
    await tap(page, 'Email');
    await tap(page, 'Next');
    await onPage(page, 'question-reply-preview');
    await tap(page, 'Send');
  };
  await signIn(page);
  const message = await openPage(page, `inbox-message-detail?inbox_msg_id=${id}`);
  const answerIt = () => message.getByText('Send Reply to Question').click();
  // Lets the requests of the opened message finish first. Otherwise the hold below could catch one
  // of them instead of the history that is read after the first reply.
  await page.waitForLoadState('networkidle');
  await answerIt();
  const late = hold('get_single_inbox_message_log_history');
  await write('First');
  await onPage(page, 'inbox-message-detail');
  await answerIt();
  // The request counts as asked but gets no answer, so the app cannot tell by itself whether the
  // reply went out.
  sandbox.next('send_contact_question_reply', { fail: 'drop' });
  await write('Second');
  await page.getByText('Please check before you try again').waitFor();
  // This history was asked for before the second reply was written, so it must not settle what
  // became of that one. Send therefore still asks, and Yes sends it again.
  await late.release();
  await tap(page, 'Send');
  await answer(page, 'Yes');

  await onPage(page, 'inbox-message-detail');
  await page.waitForLoadState('networkidle');
  await answerIt();
  // Here the look into the history fails along with the send, which leaves the app without any
  // knowledge of the third reply.
  sandbox.next('send_contact_question_reply', { fail: 'lose' });
  sandbox.next('get_single_inbox_message_log_history', { fail: 'drop' });
  await write('Third');
  await page.getByText('Please check before you try again').waitFor();
  // Back leads to the composer, where write puts a new text over the old one. The app then asks
  // about sending it as it is now, since the third may have arrived.
  await tap(page, 'Back');
  await write('Fourth');
  await page.getByText('Do you want to send it again as it is now?').waitFor();
  await answer(page, 'Yes');
  await onPage(page, 'inbox-message-detail');
  const sent = sandbox.requests('send_contact_question_reply').map(({ post_data }) => post_data['question_reply']);
  // The second appears twice because it was sent again after Yes. The third appears once, as the
  // fourth took its place.
  assert.deepEqual(sent, ['First', 'Second', 'Second', 'Third', 'Fourth']);
});

journey('a quote needs every price, and a late reply takes none away', async ({ page, sandbox, hold }) => {
  await signIn(page);
  const { id } = inbox(sandbox.world.shops[0]).find(({ name }) => name.startsWith('Wolfe'))!;
  // The message is read once in full before the next reading is held back, so the composer can be
  // reached while that one is pending.
  await (await openPage(page, `inbox-message-detail?inbox_msg_id=${id}`)).getByText('Quote Request').first().waitFor();
  await openPage(page, 'inbox-list');
  const late = hold('get_single_inbox_message_details');
  await replyTo(page, sandbox, 'Wolfe', 'Send Reply to Quote Request');
  await late.asked;
  const composer = await onPage(page, 'inbox-quote-reply');
  await tap(page, 'Both');
  // Next is looked at before each price is typed, so with none, one and two of the three given,
  // and has to be disabled each time.
  for (const service of ['Timing Belt', 'Water Pump', 'Brake Pads']) {
    assert.ok(await composer.getByRole('button', { name: 'Next' }).isDisabled());
    await composer.getByRole('textbox', { name: `Estimate for ${service}` }).pressSequentially('125000');
  }
  // The details arrive after the prices were typed. If they reset the form, Next would be disabled
  // again and the tap could not go on.
  await late.release();
  await tap(page, 'Next');
  await (await onPage(page, 'quote-reply-preview')).getByRole('textbox', { name: 'Subject' }).fill('Your quote');
  await tap(page, 'Send');
  // The digits 125000 are read as cents, which makes $1,250.00.
  await (await onPage(page, 'inbox-message-detail')).getByText('Water Pump: $1,250.00').waitFor();
});

journey('a request is confirmed for another time', async ({ page, sandbox }) => {
  await signIn(page);
  await replyTo(page, sandbox, 'Grace', 'Send Appointment Confirmation');
  await tap(page, 'Confirm With Alternate Time');
  const composer = await onPage(page, 'appointment-reply');
  await composer.getByText('ENTER ALTERNATE TIME').waitFor();
  await composer.locator('ion-select', { hasText: 'Appt Time' }).click();
  await page.getByRole('radio', { name: '11:00 AM' }).click();
  await answer(page, 'OK');
  await composer.getByText('Vehicle', { exact: true }).click();
  await tap(page, 'Enter Custom Vehicle');
  // Only the model is typed. The make that shows up next to it afterwards was already filled in.
  await (await onPage(page, 'choose-or-custom-vehicle-inbox')).getByLabel('Model').fill('Prelude');
  await tap(page, 'Done');
  await composer.getByText('Honda Prelude').waitFor();
  await tap(page, 'Next');
  await onPage(page, 'appt-reply-preview');
  // A step back from the preview and forward again must keep the time and the vehicle, which the
  // request at the end is checked for.
  await tap(page, 'Back');
  await onPage(page, 'appointment-reply');
  await tap(page, 'Next');
  await (await onPage(page, 'appt-reply-preview')).getByRole('textbox', { name: 'Subject' }).fill('Your Honda');
  await tap(page, 'Send');
  await (await onPage(page, 'inbox-message-detail')).getByText('We can offer you').waitFor();
  const [{ post_data }] = sandbox.requests('send_appointment_reply');
  const reply = post_data['message_inbox_reply_data'] as Record<string, unknown>;
  assert.deepEqual([reply['appt_time'], reply['vehicle_option'], reply['custom_make']], ['11:00 AM', 'custom_vehicle', 'Honda']);
});

journey('times that were asked for are there after a look at the vehicle', async ({ page, sandbox, hold }) => {
  await signIn(page);
  await replyTo(page, sandbox, 'Grace', 'Send Appointment Confirmation');
  await tap(page, 'Confirm With Alternate Time');
  let composer = await onPage(page, 'appointment-reply');
  // A function, because composer is assigned anew after the return and the locator has to be built
  // from the current one.
  const times = () => composer.locator('ion-select', { hasText: 'Appt Time' });
  // Set before a date is picked, since picking one asks for the times of that day.
  const late = hold('get_appt_time_list');
  await composer.locator('ion-select', { hasText: 'Appt date' }).click();
  await page.getByRole('radio').last().click();
  await answer(page, 'OK');
  await late.asked;
  await composer.getByText('Vehicle', { exact: true }).click();
  await tap(page, 'Choose Vehicle');
  await (await onPage(page, 'choose-or-custom-vehicle-inbox')).getByRole('button', { name: 'Back' }).click();
  // The times arrive while the vehicle page is in front. They have to be in the select on return,
  // without the date being picked again.
  await late.release();
  composer = await onPage(page, 'appointment-reply');
  await times().click();
  await page.getByRole('radio', { name: '11:00 AM' }).waitFor();
});
