/*
 * Checks on a touch screen that a drag starting on a status button scrolls the profile without
 * pressing it, while a tap saves the status once.
 */
import assert from 'node:assert/strict';
import { drag, journey, openPage, signIn } from './journey';

journey(
  'a thumb that scrolls the profile saves nothing, a tap does',
  async ({ page, sandbox }) => {
    await signIn(page);
    const { customer } = sandbox.world.shops[0].people[0];
    const profile = await openPage(page, `cust-subs-profile?customer_id=${customer!.id}`);
    const lost = profile.getByRole('button', { name: 'Lost' });
    // On a phone it stands below the fold.
    await lost.evaluate((button) => button.scrollIntoView({ block: 'center' }));
    const before = (await lost.boundingBox())!.y;
    // A negative distance moves the thumb up, so the button must end higher than before, which
    // proves the page really scrolled.
    await drag(lost, -100);
    assert.ok((await lost.boundingBox())!.y < before, 'the thumb did not scroll');
    await lost.tap();
    await page.getByText('Customer status saved').waitFor();
    assert.equal(sandbox.requests('save_customer_status').length, 1);
  },
  'touch',
);
