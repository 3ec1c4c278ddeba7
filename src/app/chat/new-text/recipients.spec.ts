/*
 * Checks that byKind can be run again over its own result without a second heading appearing.
 */
import { byKind, recipientsOf } from './recipients';

describe('recipients', () => {
  const page = (name: string) => ({
    status: 'success',
    cust_subs_phone_data_list: [{ name, phone: '614-555-0142', phone_type: 'cell' }],
    cust_subs_push_data_list: [{ name: `${name}'s app`, phone: '' }],
  });

  it('stand in one list of each kind, however many pages bring them', () => {
    // Each page is added to the sorted list, so rows that already carry a heading go through
    // byKind again, as when paging.
    const found = ['Ann', 'Bob', 'Cid'].reduce((found, name) => byKind([...found, ...recipientsOf(page(name))]), byKind([]));
    expect(found.map(({ heading, name }) => (heading ? `${heading}: ${name}` : name))).toEqual([
      ...['FOR TEXT MESSAGE: Ann', 'Bob', 'Cid'],
      ...["FOR PUSH MESSAGE: Ann's app", "Bob's app", "Cid's app"],
    ]);
  });
});
