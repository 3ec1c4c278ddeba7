/*
 * Runs each pair through `equals` both ways round, as a check that looks at one side only could
 * pass in one order and fail in the other.
 */
import { equals } from './equals';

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
    expect(equals(b, a)).toBe(same);
  });
});
