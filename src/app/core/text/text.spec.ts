/*
 * Checks the text helpers by their answers alone. The tables run one test per row, so a failing
 * row is reported with its own values. The data URL goes through `dataURItoBlob` and back through
 * `readAsDataURL`, so both the media type and the bytes have to survive.
 */
import { dataURItoBlob, equals, guid, isEmail, readAsDataURL } from './text';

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

  it('answers at once, whatever was pasted', () => {
    const start = performance.now();
    // The domain is 4000 characters long and ends in a dot, so no split of it can match, and the
    // pattern has to give up on all of them in time.
    expect(isEmail(`pat@${'a.'.repeat(2000)}`)).toBe(false);
    expect(performance.now() - start).toBeLessThan(1000);
  });
});

describe('equals', () => {
  it.each<[unknown, unknown, boolean]>([
    [{ a: 1, b: [1, 2] }, { b: [1, 2], a: 1 }, true],
    [new Date(5), new Date(5), true],
    [NaN, NaN, true],
    [[1, 2], [2, 1], false],
    [{ a: '1' }, { a: 1 }, false],
    [{ a: undefined }, { b: undefined }, false],
    [{ a: undefined }, {}, false],
    [null, undefined, false],
    [[], {}, false],
    [{}, new Date(5), false],
  ])('%j and %j: %s', (a, b, same) => {
    expect(equals(a, b)).toBe(same);
    // `equals` walks the keys of its first argument, so each pair has to give the same answer from
    // either side.
    expect(equals(b, a)).toBe(same);
  });
});

it('makes ids of the usual form, each its own', () => {
  expect(guid()).toMatch(/^[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}$/);
  expect(guid()).not.toBe(guid());
});

it('turns a data URL into its bytes, and back', async () => {
  const url = 'data:image/png;base64,/wBB';
  expect(await readAsDataURL(dataURItoBlob(url))).toBe(url);
});
