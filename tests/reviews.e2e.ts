/*
 * These journeys drive the review pages in a browser against a sandbox server and check both what
 * the page shows and what was sent. Each special answer, be it a failure, a refusal or a held
 * reply, is set up before the click that causes the request, so that it meets the right call. One
 * journey publishes and archives from the list, one corrects and answers a review, and the last
 * checks that text typed for one reviewer stays with that reviewer.
 */
import assert from 'node:assert/strict';
import { reviews } from '../sandbox/shop/reviews/reviews';
import { answer, journey, onPage, openPage, signIn, tap, until } from './journey';

journey('reviews are published many at once, one comes in meanwhile, and one that is refused stays', async ({ page, sandbox }) => {
  await signIn(page);
  const list = await openPage(page, 'review-list');
  // A locator is looked up again at each use, so the second row clicked below is counted in the
  // list as it stands after the new review has come in.
  const rows = list.locator('review-row:visible');
  await rows.first().waitFor();
  sandbox.review({ from: 'Grace', title: 'They lent me a car' });
  await list.getByText('They lent me a car').waitFor();

  await list.getByRole('button', { name: 'Edit' }).click();
  await list.getByRole('checkbox', { name: 'Grace Okonkwo' }).click();
  await rows.nth(1).click();
  await list.getByRole('button', { name: 'Publish', exact: true }).click();
  // The review has to leave this list before the segment is changed. Otherwise the old row could
  // satisfy the wait that follows.
  await list.getByText('They lent me a car').waitFor({ state: 'detached' });
  await list.locator('ion-segment-button', { hasText: /^\s*Published/ }).click();
  await list.getByText('They lent me a car').waitFor();

  // The archive call fails with a 500, so the error toast must come and the row must still be in
  // the list afterwards.
  sandbox.next('archive_review', { fail: 500 });
  await list.locator('review-row', { hasText: 'They lent me a car' }).click({ button: 'right' });
  await page.locator('ion-action-sheet').getByRole('button', { name: 'Archive' }).click();
  await answer(page, 'Yes');
  await page.locator('ion-toast.error').waitFor();
  await list.getByText('They lent me a car').waitFor();
});

journey('an answer goes to whoever wrote the review, is published or not, and leads to the reviews', async ({ page, sandbox, hold }) => {
  await signIn(page);
  const search = await openPage(page, 'search-review');
  await search.getByPlaceholder('Search by Name or Email').fill('kowalski');
  await search.getByRole('button', { name: 'Search' }).click();
  await page.locator('ion-action-sheet').getByRole('button', { name: 'Search Reviews' }).click();
  await search.getByText('Ray and his dog say thanks').click();

  const review = await onPage(page, 'review-detail');
  const publish = review.getByRole('switch', { name: 'PUBLISH YOUR REPLY?' }).first();
  await publish.click();
  await answer(page, 'No');
  // Answering No must put the switch back to checked. The state is polled because it may change a
  // moment after the dialog has closed.
  await until(() => publish.isChecked());
  const website = review.getByRole('switch', { name: 'Publish Review To Your Website' });
  sandbox.next('save_review_publish_status', { refuse: { status: 'error', message: 'The website is being rebuilt.' } });
  await website.click();
  await page.getByText('The website is being rebuilt.').waitFor();
  await until(() => website.isChecked());

  // The second correction begins with the first, read back or not. Each is saved over a record of its own, not over a late one.
  const first = hold('get_single_review_details');
  sandbox.next('get_single_review_details', {});
  // The two holds are taken in order but released the other way round: the later one inside the
  // loop, the earlier one after the title has been checked. The older answer thus comes last.
  const [behind, second] = [1, 2].map(() => hold('get_single_review_details'));
  const sheet = page.locator('ion-modal');
  for (const [field, text, latest] of [['input:not([type=hidden])', 'Ray and two dogs say thanks', first], ['textarea', 'Water for both dogs.', second]] as const) {
    await tap(review, 'Edit');
    await sheet.locator(field).fill(text);
    await tap(sheet, 'Update');
    await sheet.waitFor({ state: 'detached' });
    await latest.release();
  }
  await review.getByText('Ray and two dogs say thanks').waitFor();
  // The second pass filled in just the text area, so a title from the first pass in the last
  // request shows that the second correction was built on the first.
  assert.equal(sandbox.requests('update_review').at(-1)!.post_data['review_title'], 'Ray and two dogs say thanks');
  await behind.release();

  await review.getByText('Send Reply To Customer').click();
  const reply = await onPage(page, 'review-reply');
  await reply.locator('textarea').fill('Come again, both of you!');
  let refuse = () => {};
  // A promise runs its executor at once, so refuse already holds the resolver when the answer is
  // queued. Calling it further down lets the refusal go out.
  const delay = new Promise<void>((resolve) => (refuse = resolve));
  sandbox.next('update_review_reply', { delay, refuse: { status: 'error', message: 'The mail is down.' } });
  await reply.getByRole('button', { name: 'Send' }).click();
  // Going back before the request has reached the sandbox would test a reply that was never under
  // way.
  await until(() => sandbox.requests('update_review_reply').length === 1);
  await page.goBack();
  await onPage(page, 'review-detail');
  await review.getByText('Send Reply To Customer').click();
  await page.getByText('Your reply is still being sent.').waitFor();
  await onPage(page, 'review-detail');
  refuse();
  await page.getByText(/^Your reply to .*: The mail is down\. What you wrote is kept for when you write again\.$/).waitFor();
  await review.getByText('Send Reply To Customer').click();
  await onPage(page, 'review-reply');
  assert.equal(await reply.locator('textarea').inputValue(), 'Come again, both of you!');
  // Where only its answer is lost, the history shows that it is there.
  sandbox.next('update_review_reply', { fail: 'lose' });
  await reply.getByRole('button', { name: 'Send' }).click();
  await page.getByText('It got through all the same.').waitFor();
  await onPage(page, 'review-detail');
  await review.getByText('Come again, both of you!').waitFor();
  // One request was refused and one lost its answer, which makes two. A third would mean that the
  // reply had been sent again by itself.
  assert.equal(sandbox.requests('update_review_reply').length, 2);
  await review.locator('ion-header').getByRole('button', { name: 'Back' }).click();
  await onPage(page, 'review-list');
});

journey('words for one reviewer never stand under another', async ({ page, sandbox, hold }) => {
  await signIn(page);
  const { name, title } = reviews(sandbox.world.shops[0]).find(({ email, unread }) => email && unread)!;
  const reply = await openPage(page, 'review-reply?review_id=review-1');
  await reply.getByLabel('Email').waitFor();
  const late = hold('get_single_review_details');
  // Setting the same hash again would do nothing, so the extra parameter makes the address differ
  // while the document stays loaded.
  await page.evaluate(() => (location.hash = '#/review-reply?review_id=review-1&tstamp=1'));
  await late.asked;
  await reply.locator('textarea').fill('Thank you, Ray');
  await late.release();
  // The details arrived after the typing, and must not have overwritten it.
  assert.equal(await reply.locator('textarea').inputValue(), 'Thank you, Ray');
  sandbox.next('get_single_review_details', { fail: 500 });
  await reply.getByRole('button', { name: 'Cancel' }).click();
  const stale = (await onPage(page, 'review-detail')).getByText('Changes could not be loaded.');
  await stale.click();
  await stale.waitFor({ state: 'detached' });
  const list = await openPage(page, 'review-list');
  await list.locator('review-row', { hasText: name }).getByText(title).first().click();
  const review = await onPage(page, 'review-detail');
  await review.getByRole('button', { name }).waitFor();
  await review.getByText('Send Reply To Customer').click();
  await onPage(page, 'review-reply');
  // The reply begun for the first reviewer was cancelled, so the field has to be empty for the
  // second.
  assert.equal(await reply.locator('textarea').inputValue(), '');
});
