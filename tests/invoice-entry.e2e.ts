/*
 * Takes invoices through being written, changed and sent again, and checks the screens, the
 * recorded requests and the sandbox's own invoices against each other. The helpers writeTo and
 * fillIn bring a new invoice up to the point of saving, and each journey decides how it goes on
 * from there. Several journeys interrupt the way by going back, leaving for another page, or
 * having an answer refused, held or lost. What they guard is that entries survive, and that no
 * invoice is added or sent twice. Invoices found in the shop are live objects, so they show the
 * server's changes after a save.
 */
import assert from 'node:assert/strict';
import type { Locator, Page } from 'playwright-core';
import { invoices, newInvoice, sumsOf, tell } from '../sandbox/shop/invoices/invoices';
import { nameOf } from '../sandbox/shop/people/people';
import { next, press } from './booking';
import { answer, journey, onPage, openPage, pressBack, signIn, tap, until } from './journey';

/** Fills in what an invoice comes to. */
async function fillIn(page: Page, step: Locator, number: string, digits: string): Promise<void> {
  // Expects the second step to be open and its fields to be empty, as the digits are typed in and
  // not put in place of others.
  await step.getByLabel('Invoice Number').fill(number);
  // The field reads the digits as cents while they are typed: 5000 becomes 50.00 and 123456
  // becomes 1,234.56.
  await step.getByLabel('Amount Due').pressSequentially(digits);
  await step.getByText('Due Date', { exact: true }).click();
  // The picker is looked for on the page and not inside the step, which is why both are passed in.
  // OK takes the date that it proposes.
  const picker = page.locator('app-week-month-picker');
  await picker.getByRole('button', { name: 'OK' }).click();
  // A picker that is still closing could catch the next click.
  await picker.waitFor({ state: 'detached' });
}

/** Writes an invoice of $50.00 for a customer without a record. */
async function writeTo(page: Page, phone: string, number: string): Promise<Locator> {
  // Leaves the invoice unsaved on the second step and returns that step, so that the caller can
  // choose how to save it and what the server makes of it.
  let step = await openPage(page, 'create-invoice-basic-detail');
  await step.getByText('Enter New Customer').click();
  await step.getByLabel('Customer').fill('Ada Walk-in');
  await step.getByRole('button', { name: 'Text', exact: true }).click();
  await step.getByLabel('Phone').fill(phone);
  step = await next(page, 'create-invoice-step2');
  await fillIn(page, step, number, '5000');
  return step;
}

journey("a customer is asked for money from his list, and the next invoice begins with nothing but him", async ({ page, sandbox }) => {
  const [shop] = sandbox.world.shops;
  // The customer needs an email and a phone, as the way leads over the choice between them and the
  // message goes out as a text.
  const person = shop.people.find(({ customer, subscriber }) => customer?.email && subscriber?.phones.length)!;
  const customer_id = person.customer!.id;
  await signIn(page);
  // The list is limited to one customer, and New takes him along into the first step.
  await tap(await openPage(page, `invoice-list?invoice_list_status=open&invoice_customer_id=${customer_id}`), 'New');
  let step = await onPage(page, 'create-invoice-basic-detail');
  await step.getByText(nameOf(person)).first().waitFor();
  await next(page, 'create-invoice-commu-preference');
  step = await next(page, 'create-invoice-step2');

  // A number from an existing invoice is entered on purpose. It has to be noticed before saving,
  // with Save disabled until another one is given.
  await fillIn(page, step, invoices(shop)[0].number, '123456');
  await step.getByText('is already used').waitFor();
  assert.equal(await step.getByRole('button', { name: 'Save' }).isDisabled(), true);
  await step.getByLabel('Invoice Number').fill('99001');
  // Going back for a look takes nothing away.
  await pressBack(page);
  await onPage(page, 'create-invoice-basic-detail');
  await next(page, 'create-invoice-commu-preference');
  step = await next(page, 'create-invoice-step2');
  // The amount comes back as it was shown, so the 123456 typed before is read here as 1,234.56.
  assert.equal(await step.getByLabel('Amount Due').inputValue(), '1,234.56');

  await press(step, 'Save');
  await answer(page, 'Add Invoice and Send Message');
  const composer = page.locator('app-message-preview');
  // The composer offers more than one way to send, and the message is written for the one chosen
  // here.
  await composer.locator('ion-segment-button', { hasText: 'Text' }).click();
  await composer.getByRole('textbox', { name: 'Message' }).fill('Please pay me.');
  await composer.getByRole('button', { name: 'Send' }).click();
  const invoice = await onPage(page, 'invoice-detail');
  await invoice.getByText('$1,234.56').first().waitFor();
  await invoice.getByText('Please pay me.').waitFor();
  // Adding the invoice and sending its message are one action for the user, and must not create
  // the invoice twice.
  assert.equal(sandbox.requests('create_invoice').length, 1);

  await tap(invoice, 'Back');
  await tap(await onPage(page, 'invoice-list'), 'New');
  step = await onPage(page, 'create-invoice-basic-detail');
  // Customer and number are checked apart: the list hands the customer over again, while the
  // number of the last invoice must be gone.
  await step.getByText(nameOf(person)).first().waitFor();
  await next(page, 'create-invoice-commu-preference');
  step = await next(page, 'create-invoice-step2');
  assert.equal(await step.getByLabel('Invoice Number').inputValue(), '');
});

journey('a number that gets no texts leads to where it is changed, and all else stays', async ({ page, sandbox }) => {
  await signIn(page);
  // A phone that the server does not accept for texts. This shows only on saving, when both steps
  // have been filled in.
  let step = await writeTo(page, '114-555-0187', '99002');
  await press(step, 'Save');
  await answer(page, 'Add Invoice');

  step = await onPage(page, 'create-invoice-basic-detail');
  await page.getByText('is no cell phone').waitFor();
  await step.getByLabel('Phone').fill('614-555-0187');
  // The step was opened to correct something, so it is left with Done here.
  step = await next(page, 'create-invoice-step2', 'Done');
  assert.equal(await step.getByLabel('Amount Due').inputValue(), '50.00');
  await press(step, 'Save');
  await answer(page, 'Add Invoice');
  await (await onPage(page, 'invoice-detail')).getByText('Ada Walk-in').waitFor();
  // The invoice added last is at the end of the list. Its total is in cents, so the $50.00 are
  // 5000.
  const { to_phone, phone, total } = invoices(sandbox.world.shops[0]).at(-1)!;
  assert.deepEqual([to_phone, phone, total], ['custom', '614-555-0187', 5000]);
});

journey('a bill that was paid in part is corrected without changing what is owed', async ({ page, sandbox }) => {
  const [shop] = sandbox.world.shops;
  // Needs a payment and something still owed. A cancelled invoice, or one without a number or a
  // due date, would not get through the edit.
  const invoice = invoices(shop).find((one) => one.payments.length && sumsOf(one).due && !one.cancelled && one.number && one.due)!;
  const before = sumsOf(invoice);
  await signIn(page);
  const details = await openPage(page, `invoice-detail?invoice_id=${invoice.id}`);
  await tap(details, 'Actions');
  await answer(page, 'Edit Invoice');
  let step = await onPage(page, 'edit-invoice-step2');
  await step.getByLabel('Invoice Title').fill('Front brakes, both sides');

  // Whoever has begun to pay it is its customer.
  await step.getByText('Customer', { exact: true }).click();
  step = await onPage(page, 'edit-invoice-step1');
  // With a payment on the invoice its customer can no longer be taken off, and the app says so.
  await step.getByText('Undo Connection').click();
  await page.getByText('already in progress').waitFor();
  // This is the change that has to show as email_text in the saved invoice. It is made on the
  // first step and must survive the way back to the second.
  await step.getByRole('button', { name: 'Email', exact: true }).click();
  await press(step, 'Back');
  step = await onPage(page, 'edit-invoice-step2');
  assert.equal(await step.getByLabel('Invoice Title').inputValue(), 'Front brakes, both sides');

  // One cent is less than what has been paid, which the form has to reject. Then the old total is
  // put back, again as cents.
  await step.getByLabel('Amount Due').fill('1');
  await step.getByText('Amount must be equal or more than all payments').waitFor();
  await step.getByLabel('Amount Due').fill(String(before.total));
  // A colleague is at it, too.
  invoice.description = 'Ask for Marcus.';
  await press(step, 'Save');
  await answer(page, 'Edit Invoice');
  await (await onPage(page, 'invoice-detail')).getByText('Front brakes, both sides').waitFor();
  // Total, payments and the rest owed have to be what they were, although the amount was typed
  // over twice.
  assert.deepEqual(sumsOf(invoice), before);
  // The contact comes from this edit and the description from the change made beside it. A save
  // that wrote back all it had once read would undo the latter.
  assert.deepEqual([invoice.contact, invoice.description], ['email_text', 'Ask for Marcus.']);
});

journey('an invoice is sent again to another number, with what was written before a look back', async ({ page, sandbox }) => {
  const [shop] = sandbox.world.shops;
  // An invoice that goes out by email and text, with something still owed, so that there is a
  // reason to send it again.
  const invoice = invoices(shop).find((one) => one.contact === 'email_text' && sumsOf(one).due && !one.cancelled)!;
  await signIn(page);
  await tap(await openPage(page, `invoice-detail?invoice_id=${invoice.id}`), 'Actions');
  await answer(page, 'Resend Invoice');
  let step = await onPage(page, 'invoice-resend-step1');
  // A first change, so that there is something to lose when the page is left.
  await step.getByRole('button', { name: 'Text', exact: true }).click();
  // The phone's button may be hit by mistake, the one on the screen says what it does.
  await pressBack(page);
  await answer(page, 'No, Stay On This Page');
  // This Back leaves at once, without the question that the phone's button brought up.
  await press(step, 'Back');
  await tap(await onPage(page, 'invoice-detail'), 'Actions');
  await answer(page, 'Resend Invoice');
  step = await onPage(page, 'invoice-resend-step1');
  await step.getByRole('button', { name: 'Text', exact: true }).click();
  await step.getByText('Enter Other Contact Information').click();
  await step.getByLabel('Phone').fill('614-555-0188');
  step = await next(page, 'invoice-resend-commu-pref');
  await step.getByText('614-555-0188').click();
  step = await next(page, 'invoice-resend-step3');
  await step.getByText('614-555-0188').waitFor();
  await step.getByRole('textbox', { name: 'Message' }).fill('Did you get my bill?');
  // The message was changed by hand. Going back a step and forward again must not replace it with
  // the proposed text.
  await press(step, 'Back');
  await onPage(page, 'invoice-resend-commu-pref');
  step = await next(page, 'invoice-resend-step3');
  assert.equal(await step.getByRole('textbox', { name: 'Message' }).inputValue(), 'Did you get my bill?');

  // Refused once he is elsewhere, it waits for him.
  let refuse!: () => void;
  // The promise runs its function at once, so refuse is set before it is called further down.
  // Until then the request has no answer.
  sandbox.next('resend_invoice', { refuse: { status: 'error', message: 'Not now.' }, delay: new Promise((resolve) => (refuse = resolve)) });
  await press(step, 'Send');
  // The request has to be on its way before the page is left, or there would be nothing to be
  // refused later.
  await until(() => sandbox.requests('resend_invoice').length > 0);
  // Compared by identity, to get an invoice that is surely not the one being sent.
  const other = invoices(shop).find((one) => one !== invoice && sumsOf(one).due && !one.cancelled)!;
  const detail = await openPage(page, `invoice-detail?invoice_id=${other.id}`);
  await tap(detail, 'Actions');
  await answer(page, 'Edit Invoice', 'No, Stay On This Page');
  refuse();
  await page.getByText('Not now.').waitFor();
  // The same choice is made once more after the refusal, and again answered by staying, so that
  // what was written for the first invoice is not given up.
  await tap(detail, 'Actions');
  await answer(page, 'Edit Invoice', 'No, Stay On This Page');
  await tap(await openPage(page, `invoice-detail?invoice_id=${invoice.id}`), 'Actions');
  await answer(page, 'Resend Invoice');
  await onPage(page, 'invoice-resend-step1');
  // No number is entered this time: the one from before the refusal has to be there still, which
  // the last check of the journey confirms.
  await next(page, 'invoice-resend-commu-pref');
  step = await next(page, 'invoice-resend-step3');
  assert.equal(await step.getByRole('textbox', { name: 'Message' }).inputValue(), 'Did you get my bill?');
  await press(step, 'Send');
  await (await onPage(page, 'invoice-detail')).getByText('Did you get my bill?').waitFor();
  // The number was typed in and not chosen from the customer's record, so the invoice keeps it as
  // custom.
  assert.deepEqual([invoice.to_phone, invoice.phone], ['custom', '614-555-0188']);
});

journey('a shop without a payment account is told so', async ({ page }) => {
  await signIn(page, 'ruth.adeyemi');
  // The address is set by hand, since the journey ends on another page than the one asked for: the
  // app leads to the home page and says why.
  await page.evaluate(() => (location.hash = '#/create-invoice-basic-detail'));
  await onPage(page, 'member-home');
  await page.getByText('Please connect your payment account').waitFor();
});

journey('an invoice turns out to be for somebody else, and so is its message', async ({ page, sandbox }) => {
  const [shop] = sandbox.world.shops;
  // No payment may have been made yet, as the customer of such an invoice can still be exchanged.
  const invoice = invoices(shop).find((one) => !one.payments.length && !one.cancelled && one.number && one.due && one.contact === 'email_text')!;
  await signIn(page);
  let step = await openPage(page, `edit-invoice-step2?invoice_id=${invoice.id}`);
  // The exchange is made twice. Leaving with Back has to drop it, so the name is not on the second
  // step; leaving with Done keeps it, so it is there once.
  for (const leave of ['Back', 'Done']) {
    await step.getByText('Customer', { exact: true }).click();
    step = await onPage(page, 'edit-invoice-step1');
    await step.getByText('Undo Connection').click();
    await step.getByText('Connect To Customer').click();
    step = await onPage(page, 'create-invoice-search-customer');
    await step.getByPlaceholder('Search by Name or Email').fill('Siobhan');
    await tap(step, 'Search');
    await step.getByText("Siobhan O'Brien").click();
    await answer(page, 'Ok, connect!');
    await (await onPage(page, 'edit-invoice-step1')).getByText("Siobhan O'Brien").waitFor();
    step = await next(page, 'edit-invoice-step2', leave);
    assert.equal(await step.getByText("Siobhan O'Brien").count(), leave === 'Done' ? 1 : 0);
  }
  await press(step, 'Save');
  await answer(page, 'Edit Invoice and Send Message');
  const composer = page.locator('app-message-preview');
  await composer.getByText('siobhan@clintonvillepress.example').waitFor();
  // The text has to greet the new customer. It may be filled in after the composer opens, so it is
  // waited for.
  await until(async () => (await composer.getByRole('textbox', { name: 'Message' }).inputValue()).startsWith('Hi Siobhan'));
  await tap(composer, 'Send');
  await (await onPage(page, 'invoice-detail')).getByText("Siobhan O'Brien").waitFor();
});

journey('whoever goes back while an invoice is being added comes to the one that was added', async ({ page, sandbox, hold }) => {
  await signIn(page);
  const step = await writeTo(page, '614-555-0187', '99003');
  // Holding the answer leaves time to go back while the invoice is being added.
  const adding = hold('create_invoice');
  await press(step, 'Save');
  // The double click must count as one choice. The invoices with this number are counted at the
  // end.
  await page.locator('ion-action-sheet').getByRole('button', { name: 'Add Invoice', exact: true }).dblclick();
  await adding.asked;
  await page.goBack();
  await onPage(page, 'create-invoice-basic-detail');
  // The answer reaches a user who has already left the second step, and must still bring him to
  // the new invoice. Staying on the first step would invite him to add it again.
  await adding.release();
  await (await onPage(page, 'invoice-detail')).getByText('Ada Walk-in').waitFor();
  assert.equal(invoices(sandbox.world.shops[0]).filter(({ number }) => number === '99003').length, 1);
});

journey('what has gone out is not sent again while the next page is on its way', async ({ page, sandbox }) => {
  const [shop] = sandbox.world.shops;
  const invoice = invoices(shop).find((one) => one.contact === 'email_text' && sumsOf(one).due && !one.cancelled)!;
  await signIn(page);
  await openPage(page, `invoice-resend-step1?invoice_id=${invoice.id}`);
  await next(page, 'invoice-resend-commu-pref');
  const step = await next(page, 'invoice-resend-step3');
  // Measured now, because the click later goes to this place on the screen and not to the button.
  const send = (await step.getByRole('button', { name: 'Send' }).boundingBox())!;
  let go!: () => void;
  const code = new Promise<void>((resolve) => (go = resolve));
  // The code of the next page is loaded in chunks when it is needed. Holding these files back
  // keeps the old page in view after the send has succeeded.
  await page.route(/chunk-[^/]*\.js/, (route) => code.then(() => route.continue()));
  await press(step, 'Send');
  const told = page.getByText('Invoice sent successfully');
  await told.waitFor();
  // The notice must be gone, or it could lie over the button and catch the click.
  await told.waitFor({ state: 'detached' });
  // A click by coordinates goes through even when the button is disabled or covered, where a
  // locator would wait. Nine pixels in from the corner is still inside the button.
  await page.mouse.click(send.x + 9, send.y + 9);
  go();
  await onPage(page, 'invoice-detail');
  assert.equal(sandbox.requests('resend_invoice').length, 1);
});

journey('an invoice that was added, changed or sent without an answer is found, and nothing is done twice', async ({ page, sandbox }) => {
  const [shop] = sandbox.world.shops;
  await signIn(page);
  let step = await writeTo(page, '614-555-0187', '99004');
  // Somebody else's, with the same number and sum, is none.
  const other = newInvoice(shop, { number: '99004', total: 5000, name: 'Somebody Else' });
  // It stands in the shop while the app looks for its own invoice, and differs from that one only
  // by name.
  invoices(shop).push(other);
  // With drop the request is not carried out and gets no answer. With lose, further down, it is
  // carried out and only the answer is missing.
  sandbox.next('create_invoice', { fail: 'drop' });
  await press(step, 'Save');
  await answer(page, 'Add Invoice');
  await page.getByText('Please check before you try again').waitFor();
  // The app looks for the invoice after the lost connection. The other one may be removed only
  // when this look has been made.
  await until(() => sandbox.requests('get_invoice_search_list').length === 1);
  // While it exists, its number counts as used, and Save would be disabled.
  invoices(shop).splice(invoices(shop).indexOf(other), 1);
  sandbox.next('create_invoice', { fail: 'lose' });
  // Two searches are prepared in order: the first is answered as usual, the second gets no answer.
  // So the invoice is there, but the app cannot find that out.
  sandbox.next('get_invoice_search_list', {});
  sandbox.next('get_invoice_search_list', { fail: 'drop' });
  await press(step, 'Save');
  await answer(page, 'Add Invoice');
  await answer(page, 'Yes');
  // One search belongs to the first save and two to the second. Typing before the last one has
  // failed would come too early for the case that is tried here.
  await until(() => sandbox.requests('get_invoice_search_list').length === 3);
  // Who believes that the number was taken by somebody else would bill the customer twice: his is changed.
  await step.getByLabel('Invoice Number').fill('99005');
  await press(step, 'Save');
  await answer(page, 'Add Invoice');
  const invoice = await onPage(page, 'invoice-detail');
  await invoice.getByText('Invoice: 99005').waitFor();
  // The save under the new number changed the invoice that was already there. A third request
  // would have billed the customer twice.
  assert.equal(sandbox.requests('create_invoice').length, 2);

  await tap(invoice, 'Actions');
  await answer(page, 'Resend Invoice');
  await onPage(page, 'invoice-resend-step1');
  // This invoice has only a phone to go to, and the first step leads straight to the third.
  step = await next(page, 'invoice-resend-step3');
  // The invoice does go out, and the app has to learn this from the history in place of the
  // answer.
  sandbox.next('resend_invoice', { fail: 'lose' });
  await press(step, 'Send');
  await (await onPage(page, 'invoice-detail')).getByText('Invoice was sent again').waitFor();

  await tap(invoice, 'Actions');
  await answer(page, 'Edit Invoice');
  step = await onPage(page, 'edit-invoice-step2');
  await step.getByLabel('Invoice Title').fill('Wipers');
  sandbox.next('edit_invoice', { fail: 'drop' });
  // What a colleague did meanwhile is not taken for it.
  tell(shop, invoices(shop).find(({ number }) => number === '99005')!, 'edited', { user: shop.users[1] });
  const looks = () => sandbox.requests('get_single_invoice_log_history').length;
  // The history has been read several times by now, so the count is taken right before the save
  // and only a further look is waited for.
  const before = looks();
  await press(step, 'Save');
  await answer(page, 'Edit Invoice');
  // The look finds an edit by another user, which must not pass for this one. The form therefore
  // stays open for the next change.
  await until(() => looks() > before);
  // What is changed after a save that nobody heard of is saved, too. Twice the same does no harm.
  await step.getByLabel('Invoice Title').fill('Wiper blades');
  await press(step, 'Save');
  await answer(page, 'Edit Invoice');
  await (await onPage(page, 'invoice-detail')).getByText('Wiper blades').waitFor();
  // After a dropped save, a lost one and two edits, the customer still has a single invoice.
  assert.equal(invoices(shop).filter(({ name }) => name === 'Ada Walk-in').length, 1);
});
