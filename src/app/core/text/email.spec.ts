/*
 * Checks isEmail against addresses it must accept, quoted and non-ASCII ones among them, and near
 * misses it must refuse.
 */
import { isEmail } from './email';

describe('isEmail', () => {
  it.each([
    "pat.o'brien+shop@mail.example",
    '"pat o"@shop.example',
    'pat@my-shop.example.com',
    'pat@x.y',
    'josé@exämple.com',
  ])('accepts %s', (text) => expect(isEmail(text)).toBe(true));

  it.each([
    '',
    'pat',
    'pat@shop',
    'pat..o@shop.example',
    '.pat@shop.example',
    'pat o@shop.example',
    ' pat@shop.example',
    'pat@shop.example ',
    'pat@-shop.example',
    'pat@shop.example1',
    'pat@@shop.example',
  ])('refuses "%s"', (text) => expect(isEmail(text)).toBe(false));

  // The domain ends in a dot, so no last label matches; 2000 labels would expose runaway
  // backtracking.
  it('answers at once, whatever was pasted', () => {
    const start = performance.now();
    expect(isEmail(`pat@${'a.'.repeat(2000)}`)).toBe(false);
    expect(performance.now() - start).toBeLessThan(1000);
  });
});
