/*
 * Drives the texting screens in a real browser against the sandbox and checks both what the page
 * shows and which requests reached the server. Each journey signs in, opens a thread, a profile or
 * a task, then acts through the page while it writes incoming texts or sets up refusals, delays
 * and held answers on the sandbox. The main concern is the draft in the message field: it must
 * survive failed sends, closing, navigation and a script that takes its place, and never go out
 * twice. Counts and field values are read once without waiting, so they follow a wait for
 * something visible or are polled with until.
 */
import assert from 'node:assert/strict';
import type { Locator, Page } from 'playwright-core';
import type { Sandbox } from '../sandbox/server';
import { digits, nameOf, phonesOf } from '../sandbox/shop/people/people';
import { tasks } from '../sandbox/shop/tasks/tasks';
import type { Thread } from '../sandbox/shop/threads/model';
import { findThread, threads } from '../sandbox/shop/threads/threads';
import { answer, drag, drawn, journey, onPage, openPage, signIn, tap, until } from './journey';

/**
 * The bare digits serve as the chat_id in addresses and requests; the profile and task pages show
 * the same number as 614-555-0142.
 */
const siobhan = '6145550142';
const openThread = (page: Page, chat_id: string) => openPage(page, `chat-details?chat_id=${chat_id}`);
/**
 * Takes any locator, so it serves the chat page, the chat laid over a profile or task, and the
 * page for a first text alike.
 */
const box = (chat: Locator) => chat.getByRole('textbox', { name: 'Message' });
const send = (chat: Locator) => chat.getByRole('button', { name: 'Send' }).click();

/** The conversation that is as long as they get, and whose it is. */
function longThread({ world }: Sandbox): Thread & { name: string } {
  // Picked by its unread count, so the journeys need no fixed id. If the sandbox had no such
  // thread, reading its person on the next line would throw.
  const thread = threads(world.shops[0]).find(({ unread }) => unread > 100)!;
  return { ...thread, name: nameOf(thread.person!) };
}

journey('a customer writes and is answered, and a colleague sees it', async ({ page, sandbox }) => {
  await signIn(page);
  const chat = await openThread(page, siobhan);
  await chat.getByText('Could someone drive me to the office after?').waitFor();
  // A page made from the browser gets a context of its own, with separate cookies. A second tab in
  // the first context would share one session, and signing in the colleague would disturb the
  // first user.
  const colleague = await page.context().browser()!.newPage({ baseURL: sandbox.url });
  await signIn(colleague, 'marcus.bell');
  const other = await openThread(colleague, siobhan);
  await other.getByText('Could someone drive me').waitFor();

  // The tags must not show up as characters: the wait below looks for the words alone, so it would
  // time out if the markup were printed.
  sandbox.write({ from: 'Siobhan', text: 'Is <b onclick="alert(1)">it</b> ready?' });
  await chat.getByText('Is it ready?').waitFor();
  // Typed key by key, as the colleague has to see the typing notice before anything is sent. The
  // ampersand and angle brackets must reach both screens exactly as written.
  await box(chat).pressSequentially('Yes & <waiting>');
  await other.getByText('Denise Kowalczyk is typing').waitFor();
  // The second click must not send again; the single request counted at the end proves it.
  await chat.getByRole('button', { name: 'Send' }).dblclick();
  // Written straight after sending, so that a late answer to the first text would be caught if it
  // emptied or overwrote the field.
  await box(chat).fill('More');
  await other.getByText('Yes & <waiting>').waitFor();
  // count doesn't wait, so this holds only if the typing notice is gone by the time the text
  // itself has arrived.
  assert.equal(await other.getByText('is typing').count(), 0);
  await colleague.close();
  // Counting starts after the pending mark is gone, when the sender's own copy and the one from
  // the server must have become a single entry.
  await chat.getByText('Sending...').waitFor({ state: 'detached' });
  assert.equal(await chat.getByText('Yes & <waiting>').count(), 1);
  assert.equal(await box(chat).inputValue(), 'More');
  assert.equal(sandbox.requests('send_text_message_to_chat_thread').length, 1);
});

journey('what can’t be sent is not lost, and nothing written to one customer stands in the thread of another', async ({ page, sandbox }) => {
  await signIn(page);
  const chat = await openThread(page, siobhan);
  // A refusal is a definite no. The field is still empty then, so the text simply goes back into
  // it.
  sandbox.next('send_text_message_to_chat_thread', { refuse: { status: 'error', message: 'The carrier is down.' } });
  await box(chat).fill('Your car is ready');
  await send(chat);
  await page.getByText('The carrier is down.').waitFor();
  await until(async () => (await box(chat).inputValue()) === 'Your car is ready');

  // A Promise runs its executor at once, so goesOn is set before it is called; the exclamation
  // mark tells the type checker so.
  let goesOn!: () => void;
  // A 502 leaves open whether the text went out, hence a different mark from that of a refusal.
  // The delay keeps the request hanging until the field holds something new.
  sandbox.next('send_text_message_to_chat_thread', { fail: 502, delay: new Promise<void>((go) => (goesOn = go)) });
  await send(chat);
  // With the field taken, the failed text can't return there without destroying this one, so it
  // has to stay in the thread behind its own button.
  await box(chat).fill('And washed');
  goesOn();
  const unsure = chat.getByRole('button', { name: 'No answer' });
  await unsure.waitFor();

  const { id, name } = longThread(sandbox);
  await openThread(page, id);
  // The same locator now matches another thread. Waiting for that customer's name makes sure the
  // empty field below is not read too early.
  await chat.getByRole('button', { name }).waitFor();
  assert.equal(await box(chat).inputValue(), '');
  assert.equal(await unsure.count(), 0);
  // Left behind unsent, to show that it doesn't follow to the first thread.
  await box(chat).fill('Somebody else’s');

  await openThread(page, siobhan);
  // Brings the doubtful text back into the field, which pushes out the half written one; that
  // turns up below as Not sent.
  await unsure.click();
  await until(async () => (await box(chat).inputValue()) === 'Your car is ready');
  // Nobody can tell whether the customer has it.
  await send(chat);
  await answer(page, 'Yes');
  await chat.getByRole('button', { name: 'Not sent' }).click();
  await until(async () => (await box(chat).inputValue()) === 'And washed');
  // The three are the refused one, the one without an answer and the one sent again after the
  // question. Neither of the other two drafts may appear among them.
  const sent = sandbox.requests('send_text_message_to_chat_thread').map(({ post_data }) => `${post_data['chat_id']} ${post_data['chat_message']}`);
  assert.deepEqual(sent, Array(3).fill(`${siobhan} Your car is ready`));
});

journey('a canned text is written for the place that is chosen, with the shop’s card', async ({ page, sandbox }) => {
  await signIn(page);
  const chat = await openThread(page, siobhan);
  await chat.getByRole('button', { name: 'Canned text' }).click();
  await page.getByText('Send Shop Address, Hours and Directions').click();
  await tap(page, 'Select');
  // The text depends on the place, so one has to be picked before the field is filled; the first
  // on offer will do.
  await page.locator('ion-action-sheet button').first().click();
  await until(async () => (await box(chat).inputValue()).startsWith('Send Shop Address'));
  await send(chat);
  await until(() => sandbox.requests('send_text_message_to_chat_thread').length === 1);
  const [{ post_data }] = sandbox.requests('send_text_message_to_chat_thread');
  // The card travels as an attached vcf file, not as part of the message text.
  assert.equal((post_data['media_files'] as { file_type: string }[])[0].file_type, 'vcf');
  assert.ok(sandbox.requests('get_canned_text_message_template_data')[0].post_data['drop_off_location_id']);
});

// The hold helper stops a request on its way: asked settles once the page has made it, and release
// lets the answer through. That leaves time to measure before anything is inserted.
journey('thousands of messages are read back without a jump, whoever writes meanwhile', async ({ page, sandbox, hold }) => {
  await signIn(page);
  const { id, name } = longThread(sandbox);
  const chat = await openThread(page, id);
  const entries = chat.locator('chat-entry');
  await entries.last().waitFor();
  // Wheel events go to whatever lies under the mouse, so it has to rest on the list before the
  // scrolling starts.
  await entries.last().hover();
  /** An entry on screen, which is watched while things come above and below it. */
  const watched = async () => {
    // A handle keeps hold of this very element, whereas a locator would look it up again and might
    // measure another entry after the list has changed. The entry must stay in the document, or
    // boundingBox gives null and the journey fails.
    const entry = await chat.evaluateHandle((chat) => {
      const all = Array.from(chat.querySelectorAll('chat-entry'));
      return all.find((entry) => entry.getBoundingClientRect().top > 200)!;
    });
    // With the entry at 350 now and at 351 later, the returned function gives 1, which passes; a
    // jump of 2 pixels or more does not.
    const { y } = (await entry.boundingBox())!;
    return async () => Math.abs((await entry.boundingBox())!.y - y);
  };
  for (let pages = 0; pages < 4; pages++) {
    // Set before scrolling, since the request goes out as soon as the top comes near.
    const older = hold('get_phone_thread_log_history');
    const asked = older.asked.then(() => true);
    // Scrolls up 400 pixels per round until the page asks for older messages. The asked promise
    // stands first in the race, so it wins when both have settled.
    while (!(await Promise.race([asked, drawn(page)]))) {
      await page.mouse.wheel(0, -400);
    }
    const moved = await watched();
    await older.release();
    assert.ok((await moved()) < 2);
  }
  // A fresh entry is measured once and has to stay put through both the logged call and the
  // incoming text.
  const moved = await watched();
  const news = chat.getByRole('button', { name: 'New message' });
  await chat.getByRole('button', { name }).click();
  await answer(page, 'Log Call');
  await page.getByText('Call logged.').waitFor();
  // What the user adds himself is not announced as news; only the customer's text below brings the
  // button.
  assert.equal(await news.count(), 0);
  await box(chat).press('Alt');
  // Twenty times 21 characters make a tall entry, which would shift the view clearly if its height
  // were not made up for.
  sandbox.write({ from: name, text: 'Are you still there? '.repeat(20) });
  await news.waitFor();
  assert.ok((await moved()) < 2);
  // After four more pages of history the document still holds fewer than 60 entries, so those far
  // from view must be taken out.
  assert.ok((await entries.count()) < 60);
  await news.click();
  await chat.getByText('Are you still there?').waitFor();
});

journey('a line that was lost brings what was said meanwhile', async ({ page, sandbox }) => {
  await signIn(page);
  const chat = await openThread(page, siobhan);
  await chat.getByText('Could someone drive me').waitFor();
  await page.context().setOffline(true);
  // The page has to have noticed the loss first; otherwise the text might still arrive over the
  // old line and prove nothing.
  await page.locator('#no_internet').waitFor();
  sandbox.write({ from: 'Siobhan', text: 'Hello?' });
  await page.context().setOffline(false);
  await chat.getByText('Hello?').waitFor();
  // A text brought by catching up must not appear a second time through the restored line.
  assert.equal(await chat.getByText('Hello?').count(), 1);
});

journey(
  'somebody is texted from his profile, which is as before when that is closed',
  async ({ page, sandbox }) => {
    await signIn(page);
    const { customer } = sandbox.world.shops[0].people.find((person) => nameOf(person).startsWith('Siobhan'))!;
    const profile = await openPage(page, `cust-subs-profile?customer_id=${customer!.id}`);
    const chat = page.locator('app-sms-chat-details');
    const open = async () => {
      await profile.locator('phone-row').getByRole('button', { name: '614-555-0142' }).click();
      await tap(page, 'Send Text Message');
      await chat.getByText('Could someone drive me').waitFor();
    };
    await open();
    // At 780 characters the entry gives the drag further down something to scroll.
    sandbox.write({ from: 'Siobhan', text: 'Is it ready? '.repeat(60) });
    await chat.getByText('Is it ready?').waitFor();
    await box(chat).fill('Yes');
    await send(chat);
    await until(() => sandbox.requests('send_text_message_to_chat_thread').length === 1);
    const [{ post_data }] = sandbox.requests('send_text_message_to_chat_thread');
    // A text sent from a profile names that profile as its source, together with the customer's
    // id.
    assert.equal(`${post_data['send_text_msg_fromType']} ${post_data['send_text_msg_CustomerID']}`, `customer_profile ${customer!.id}`);

    // The thumb moves down over the texts. That must not close the chat, which is still written in
    // on the next line.
    await drag(chat.locator('ion-content'), 300);
    await box(chat).fill('It costs');
    await chat.getByRole('button', { name: 'Close' }).click();
    await chat.waitFor({ state: 'detached' });
    await open();
    assert.equal(await box(chat).inputValue(), 'It costs');

    await chat.getByRole('button', { name: "Siobhan O'Brien" }).click();
    await tap(page, 'Search Related Items');
    await tap(page, 'Search Related Customers');
    // The match is exact, so that a button whose name merely contains the word is not taken.
    const back = (from: Locator) => from.getByRole('button', { name: 'Back', exact: true }).first().click();
    await back(await onPage(page, 'customers'));
    const thread = await onPage(page, 'chat-details');
    // Going back leads to the full chat page instead of the one laid over the profile, and the
    // draft has to be there as well.
    await until(async () => (await box(thread).inputValue()) === 'It costs');
    assert.equal(await chat.count(), 0);
  },
  'touch',
);

journey('the script of a task goes out from over the task, or is gone with the texts', async ({ page, sandbox }) => {
  await signIn(page);
  const [{ id }] = tasks(sandbox.world.shops[0]);
  const task = await openPage(page, `task-details?task_id=${id}`);
  const chat = page.locator('app-sms-chat-details');
  // Used for each visit: a button on the task, a choice from the menu it opens, then the number.
  // It returns once the field is there.
  const open = async (how: string, what: string) => {
    await task.getByRole('button', { name: how }).click();
    await tap(page, what);
    await page.locator('ion-action-sheet').getByRole('button', { name: '614-555-0142' }).click();
    await box(chat).waitFor();
  };
  await open('Send Script', 'Send Text Message');
  assert.match(await box(chat).inputValue(), /^Hi! Does your appointment/);
  // Closing sends nothing: after the second opening the count of requests is still one.
  await page.keyboard.press('Escape');
  await chat.waitFor({ state: 'detached' });
  await open('Send Script', 'Send Text Message');
  await send(chat);
  // In the field, too, until it is on its way.
  await until(() => sandbox.requests('send_text_message_to_chat_thread').length === 1);
  await chat.locator('chat-entry', { hasText: 'Hi! Does your appointment' }).waitFor();
  const [{ post_data }] = sandbox.requests('send_text_message_to_chat_thread');
  // The text carries the id of the task it was written from.
  assert.equal(post_data['send_text_msg_fromID'], id);

  // What has waited for a script doesn't go out by a second tap.
  await box(chat).fill('Your car is');
  await page.keyboard.press('Escape');
  await chat.waitFor({ state: 'detached' });
  await open('Send Script', 'Send Text Message');
  await chat.getByRole('button', { name: 'Send' }).dblclick();
  // The script had taken the place of the draft, which comes back once the script is sent. The two
  // requests are the earlier sending and this one, despite the double click.
  await until(async () => (await box(chat).inputValue()) === 'Your car is');
  assert.equal(sandbox.requests('send_text_message_to_chat_thread').length, 2);
});

journey('a script to a number without texts takes the place of a half written first one until it is sent', async ({ page, sandbox }) => {
  await signIn(page);
  const [shop] = sandbox.world.shops;
  const isNew = ({ phone }: { phone: string }) => !findThread(shop, digits(phone));
  // The length is checked because every is true for an empty list, which would let through
  // somebody without any phone.
  const person = shop.people.find((one) => one.customer && phonesOf(one).length && phonesOf(one).every(isNew))!;
  const [task] = tasks(shop);
  // Changes the sandbox's own task in place, before the page is opened, so that the page already
  // loads it with this customer.
  Object.assign(task, { customer_id: person.customer!.id, subscriber_id: '' });
  const start = page.locator('app-create-chat');
  const open = async () => {
    const details = await openPage(page, `task-details?task_id=${task.id}`);
    await tap(details, 'Send Script');
    await tap(page, 'Send Text Message');
    await page.locator('ion-action-sheet').getByRole('button', { name: phonesOf(person)[0].phone }).click();
    await onPage(page, 'create-chat');
  };
  await open();
  await box(start).fill('Your key is here.');
  await open();
  assert.match(await box(start).inputValue(), /^Hi! Does your appointment/);
  await box(start).fill('Does ten suit you?');
  // Leaving and coming back must restore the script as edited, neither its first wording nor the
  // older draft.
  await openPage(page, 'inbox-list');
  await page.goBack();
  await onPage(page, 'create-chat');
  await until(async () => (await box(start).inputValue()) === 'Does ten suit you?');
  await tap(start, 'Send');
  const chat = await onPage(page, 'chat-details');
  // The first text creates the thread, and the draft that had to make way moves on into its field.
  await until(async () => (await box(chat).inputValue()) === 'Your key is here.');
});
