/*
 * Drives the invoice pages in a browser against a sandbox server whose shop the steps also change
 * behind the page's back. An unpaid invoice is put into the sandbox by `bill` before the page that
 * needs it is opened; the steps then pay, refund, cancel or attach through the page. They check
 * what is displayed and, where it matters, which requests reached the sandbox. Amounts are whole
 * cents in the sandbox and dollars on the page, so 12_000 there is $120.00 here. Each journey has
 * a sandbox of its own, which is why the number 7001 can serve in all of them.
 */
import assert from 'node:assert/strict';
import { invoices, newInvoice, pay } from '../sandbox/shop/invoices/invoices';
import type { Invoice } from '../sandbox/shop/invoices/model';
import { members } from '../sandbox/shop/loyalty/loyalty';
import { idsOf, nameOf } from '../sandbox/shop/people/people';
import type { Sandbox } from '../sandbox/server';
import { answer, journey, onPage, openPage, pressBack, signIn, tap, until } from './journey';

/** An invoice of $120.00 that nobody has paid yet. */
function bill({ world }: Sandbox, title: string, [person] = world.shops[0].people): Invoice {
  const [shop] = world.shops;
  const invoice = newInvoice(shop, { ...idsOf(person), number: '7001', title, total: 12_000, contact: 'email_text' });
  // The very object that is returned goes into the shop's list, so a journey can change it later,
  // as one does with `due`, and the app gets to see it.
  invoices(shop).push(invoice);
  return invoice;
}

journey('a payment is taken once, shows in the balance, and goes back to where it came from', async ({ page, sandbox, hold }) => {
  await signIn(page);
  const { id } = bill(sandbox, 'Clutch');
  const invoice = await openPage(page, `invoice-detail?invoice_id=${id}`);
  await invoice.getByRole('button', { name: 'Apply Payment' }).click();
  const form = page.locator('app-invoice-add-payment');
  const amount = form.getByLabel('Amount Paid ($)');
  // The form proposes the whole due amount. Typing waits for that, or the proposal could overwrite
  // what was typed.
  await until(async () => (await amount.inputValue()) === '120.00');
  // The field reads digits as cents: 12001 becomes 120.01, one cent more than is due.
  await amount.fill('12001');
  await form.getByText('Amount must not be more than due amount').waitFor();
  // $50.50 of $120.00, which leaves the $69.50 awaited below.
  await amount.fill('5050');
  await form.getByRole('button', { name: 'Check', exact: true }).click();
  // The double click stands for an impatient user. The count of requests below proves that the
  // second one sent nothing.
  await form.getByRole('button', { name: 'Save' }).dblclick();
  await invoice.getByText('$69.50').waitFor();
  // A second tap is no mistake to be told of.
  assert.equal(await page.getByText('still being saved').count(), 0);
  const sent = sandbox.requests('add_invoice_payment').map(({ post_data }) => post_data);
  assert.equal(sent.length, 1);
  // The request carries dollars as text, not cents, and the mode in lower case.
  assert.deepEqual([sent[0]['amount'], sent[0]['payment_mode']], ['50.50', 'check']);

  await invoice.getByText('Payment of $50.50').click();
  const payment = await onPage(page, 'invoice-history-detail');
  await payment.getByRole('button', { name: 'Refund' }).click();
  await page.locator('app-invoice-refund').getByRole('button', { name: 'Refund' }).click();
  await answer(page, 'Refund Payment');
  await onPage(page, 'invoice-detail');
  await invoice.getByText('Refund of $50.50').waitFor();
  // The refund gives back what the payment took: $69.50 and $50.50 make $120.00 again.
  await invoice.locator('tfoot', { hasText: '$120.00' }).waitFor();

  // Whoever can't have it any more learns why, whichever answer comes first.
  await openPage(page, 'inbox-list');
  // Changed while the inbox is open, so the invoice page only meets the new setting on the way
  // back.
  sandbox.world.shops[0].settings.is_payment_integration_done = '';
  // This has to stand before the step back: it plans the next answer and starts to listen for the
  // request, which would otherwise be gone already.
  const late = hold('get_single_invoice_details');
  await page.goBack();
  // From here the invoice's details are asked for but not answered, so the message below must come
  // from another answer.
  await late.asked;
  await page.getByText('Online payments are not switched on').waitFor();
  await onPage(page, 'member-home');
  // The details arrive when their page has been left already. An error that this causes in the
  // page fails the journey.
  await late.release();
});

journey('an invoice is found by its number, cancelled and brought back, and keeps its file', async ({ page, sandbox }) => {
  await signIn(page);
  bill(sandbox, 'Exhaust');
  const search = await openPage(page, 'search-invoice-list');
  await search.locator('ion-segment-button', { hasText: 'Invoice Number' }).click();
  await search.getByPlaceholder('Search by Invoice Number').fill('7001');
  await search.getByRole('button', { name: 'Search', exact: true }).click();
  await search.getByText('Invoice: 7001').click();

  const invoice = await onPage(page, 'invoice-detail');
  // What was refused leaves its room to the next try.
  sandbox.next('upload_invoice_file', { refuse: { status: 'error', message: 'Not now.' } });
  for (const told of ['Not now.', 'File uploaded successfully.']) {
    // The wait begins before the click and is only awaited after it; begun later, it could miss
    // the chooser.
    const chooser = page.waitForEvent('filechooser');
    await invoice.getByText('Attach RO Invoice').click();
    await answer(page, 'Upload Photo or File');
    // Both rounds send 3,000,000 bytes, 6,000,000 together, so a refused file that still counted
    // would show. The ending in capitals has to be accepted as well.
    await (await chooser).setFiles({ name: 'RO 7001.PDF', mimeType: 'application/pdf', buffer: Buffer.alloc(3_000_000) });
    await page.getByText(told).waitFor();
  }
  await invoice.getByRole('button', { name: 'Open the attached file' }).waitFor();

  // The order matters: only a cancelled invoice can be brought back, so the second deed needs the
  // state that the first one leaves.
  for (const [deed, state] of [
    ['Cancel Invoice', 'Cancelled'],
    ['Undo Cancel', 'Open'],
  ]) {
    await invoice.getByRole('button', { name: 'Actions' }).click();
    await answer(page, deed, 'Yes');
    // Waiting for the new state keeps the next round from opening the menu of the old one.
    await invoice.locator('.state', { hasText: state }).waitFor();
  }
  await invoice.getByRole('button', { name: 'Back' }).click();
  await onPage(page, 'search-invoice-list');
  // The result is still there on the way back, without a new search.
  await search.getByText('Invoice: 7001').waitFor();
  await tap(search, 'Close');
  await onPage(page, 'invoice-list');
});

journey('what was paid without an answer is seen before it is paid again, and a refused message is not written twice', async ({ page, sandbox }) => {
  await signIn(page);
  const { id } = bill(sandbox, 'Muffler');
  const invoice = await openPage(page, `invoice-detail?invoice_id=${id}`);
  await invoice.getByRole('button', { name: 'Apply Payment' }).click();
  const form = page.locator('app-invoice-add-payment');
  await form.getByLabel('Amount Paid ($)').fill('5050');
  // The payment is booked and only its answer gets lost, as the $69.50 in the footer shows:
  // $120.00 less $50.50.
  sandbox.next('add_invoice_payment', { fail: 'lose' });
  await form.getByRole('button', { name: 'Save' }).click();
  await invoice.locator('tfoot', { hasText: '$69.50' }).waitFor();
  await form.waitFor({ state: 'detached' });
  await invoice.getByRole('button', { name: 'Apply Payment' }).click();
  // The new form proposes what is left, not the amount of the first try.
  await until(async () => (await form.getByLabel('Amount Paid ($)').inputValue()) === '69.50');
  await form.getByRole('button', { name: 'Save' }).click();
  // Saving stops at a question here, since the user may be about to pay a second time what was
  // taken already.
  await page.getByText('The last payment or refund had no answer').waitFor();
  // "No" leaves the form open with nothing sent, so it has to be closed before the menu can be
  // reached.
  await answer(page, 'No');
  await form.getByRole('button', { name: 'Close' }).click();

  sandbox.next('cancel_invoice', { refuse: { status: 'error', message: 'Not now.' } });
  const composer = page.locator('app-message-preview');
  // The first round expects the proposed text, which speaks of "cancelled", and replaces it. Its
  // cancellation is refused, so the second round must find the user's own words instead of a fresh
  // proposal.
  for (const text of ['', 'Never mind.']) {
    await invoice.getByRole('button', { name: 'Actions' }).click();
    await answer(page, 'Cancel Invoice And Send Alert');
    await composer.locator('ion-segment-button', { hasText: 'Text' }).click();
    const message = composer.getByRole('textbox', { name: 'Message' });
    await until(async () => (await message.inputValue()).includes(text || 'cancelled'));
    await message.fill('Never mind.');
    await composer.getByRole('button', { name: 'Send' }).click();
    // The composer closes after the refused try too; the text has to outlive it.
    await composer.waitFor({ state: 'detached' });
  }
  await invoice.locator('.state', { hasText: 'Cancelled' }).waitFor();
});

journey('a payment that is on its way is not entered again, and the sheet follows what others take', async ({ page, sandbox, hold }) => {
  const [shop] = sandbox.world.shops;
  await signIn(page);
  const bought = bill(sandbox, 'Radiator');
  const list = await openPage(page, 'invoice-list?invoice_list_status=all');
  await list.getByText('Invoice: 7001').click();
  const invoice = await onPage(page, 'invoice-detail');
  await tap(invoice, 'Apply Payment');
  const form = page.locator('app-invoice-add-payment');
  const amount = form.getByLabel('Amount Paid ($)');
  await amount.fill('-5');
  await form.getByText('Please Enter Valid Amount').waitFor();
  await amount.fill('5050');
  // Held so that the payment stays unanswered while the user leaves the invoice and comes back to
  // it.
  const paying = hold('add_invoice_payment');
  await tap(form, 'Save');
  // Without this wait the page could be left before the request was sent.
  await paying.asked;
  await page.goBack();
  await (await onPage(page, 'invoice-list')).getByText('Invoice: 7001').click();
  await onPage(page, 'invoice-detail');
  await tap(invoice, 'Apply Payment');
  // The payment is remembered beyond the page that sent it: the reopened invoice gives this
  // message instead of taking a second one.
  await page.getByText('still being saved').waitFor();
  await paying.release();
  await page.getByText('Payment applied successfully.').waitFor();
  await invoice.locator('tfoot', { hasText: '$69.50' }).waitFor();

  await tap(invoice, 'Apply Payment');
  await until(async () => (await amount.inputValue()) === '69.50');
  // Somebody else takes $50.00 while the form is open. It still proposes $69.50, but only $19.50
  // is due by now.
  pay(shop, bought, 5000, { mode: 'cash' }, { user: shop.users[0] });
  bought.due = '2031-03-07';
  // The outdated $69.50 is not taken. The form stays open and proposes $19.50, which the next tap
  // pays.
  await tap(form, 'Save');
  await until(async () => (await amount.inputValue()) === '19.50');
  await tap(form, 'Save');
  await invoice.locator('.state', { hasText: 'Paid' }).waitFor();
  // With the list's own request failing, the new amount and date in the row can't come from a
  // freshly loaded list.
  sandbox.next('get_invoice_list', { fail: 500 });
  await tap(invoice, 'Back');
  const row = list.locator('invoice-row', { hasText: 'Invoice: 7001' });
  await row.getByText('Amount Due: $0.00').waitFor();
  // Punctuation and line breaks become single spaces, so the check holds however the parts of the
  // date are laid out.
  assert.equal((await row.locator('.due').innerText()).replace(/\W+/g, ' '), 'MAR 07 2031');
});

journey("an invoice that is opened from somebody's membership has nothing of the list before", async ({ page, sandbox }) => {
  const [shop] = sandbox.world.shops;
  const [member, other] = members(shop);
  pay(shop, bill(sandbox, 'Membership', [member]), 12_000, { mode: 'cash' }, { user: shop.users[0] });
  await signIn(page);
  // The other member's invoices come first, to leave a filtered list behind that the later steps
  // could wrongly return to.
  const profile = await openPage(page, `cust-subs-profile?customer_id=${other.customer!.id}`);
  await profile.getByText('Invoices', { exact: true }).click();
  await (await onPage(page, 'invoice-list')).getByText(`Invoices for ${nameOf(other)}`).waitFor();
  await pressBack(page);
  await onPage(page, 'cust-subs-profile');
  await page.getByRole('tab', { name: 'Customers' }).click();
  const customers = await onPage(page, 'customers');
  await customers.getByRole('searchbox').fill(nameOf(member));
  await customers.locator('person-row', { hasText: nameOf(member) }).click();
  await (await onPage(page, 'cust-subs-profile')).getByRole('tab', { name: 'Membership' }).click();
  await (await onPage(page, 'cust-subs-membership')).getByText('Enrolled with invoice').click();
  const invoice = await onPage(page, 'invoice-detail');
  await invoice.getByText('Invoice List').waitFor();
  await invoice.getByRole('button', { name: 'Back' }).last().click();
  // "Invoicing" heads the list of the whole shop. Had the earlier filter survived, the other
  // member's name would stand here.
  await (await onPage(page, 'invoice-list')).getByText('Invoicing').waitFor();
});
