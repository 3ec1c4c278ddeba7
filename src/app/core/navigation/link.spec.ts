/*
 * Checks how links are taken apart, with edge cases as rows of input and expected result.
 */
import { _getRealPath, get_url_params } from './link';

// In the second row "///trellisor/" loses "//", then one slash at either end.
it.each([
  ['trellisor://trellisor#/customers', 'trellisor'],
  ['trellisor:///trellisor/#/customers?a=b', 'trellisor'],
  [' trellisor://trellisor', 'trellisor'],
  ['trellisor:', ''],
  ['https://trellisor/trellisor#/customers', ''],
  ['trellisor', ''],
])('the path of "%s" is "%s"', (url, path) => expect(_getRealPath(url)).toBe(path));

// A key without a value gives '', a missing one null; "c.d" must not match "cxd".
it.each([
  ['customer_id', 'cust-subs-profile?customer_id=5&subscriber_id=7', '5'],
  ['subscriber_id', 'cust-subs-profile?customer_id=5&subscriber_id=7#end', '7'],
  ['id', 'cust-subs-profile?customer_id=5&subscriber_id=7', null],
  ['customer_id', 'a?customer_id=&x=1', ''],
  ['name', 'a?name=a%20b', 'a%20b'],
  ['c.d', 'a?cxd=1', null],
])('%s of "%s" is %j', (key, address, value) => expect(get_url_params(key, address)).toBe(value));
