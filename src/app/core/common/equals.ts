/**
 * Compares two values by content, going down through arrays and records; dates compare by their
 * time, and values of unlike kinds are unequal.
 */
const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value) && !(value instanceof Date);

/** Deep equality; the order of a record's keys doesn't count. */
export function equals(a: unknown, b: unknown): boolean {
  // `Object.is` finds NaN equal to itself but tells 0 from -0, hence the second test.
  if (Object.is(a, b) || (a === 0 && b === 0)) {
    return true;
  }
  if (a instanceof Date && b instanceof Date) {
    return a.getTime() === b.getTime();
  }
  if (Array.isArray(a) && Array.isArray(b)) {
    return a.length === b.length && a.every((item, at) => equals(item, b[at]));
  }
  if (isRecord(a) && isRecord(b)) {
    const keys = Object.keys(a);
    // Without `hasOwn`, { a: undefined } would equal { b: undefined }: one key each, and both read
    // as undefined.
    return keys.length === Object.keys(b).length && keys.every((key) => Object.hasOwn(b, key) && equals(a[key], b[key]));
  }
  return false;
}
