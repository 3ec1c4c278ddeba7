/*
 * Checks the 8-4-4-4-12 grouping in lowercase hex and that two calls differ.
 */
import { guid } from './guid';

it('makes ids of the usual form, each its own', () => {
  expect(guid()).toMatch(/^[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}$/);
  expect(guid()).not.toBe(guid());
});
