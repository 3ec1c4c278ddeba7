/*
 * The type and the bytes must both survive the round trip.
 */
import { dataURItoBlob, readAsDataURL } from './data-url';

it('turns a data URL into its bytes, and back', async () => {
  const url = 'data:image/png;base64,/wBB';
  expect(await readAsDataURL(dataURItoBlob(url))).toBe(url);
});
