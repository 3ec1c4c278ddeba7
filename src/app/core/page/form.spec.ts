/*
 * Tests how `Form` lays what was typed over a record that may be replaced meanwhile, and which
 * fault it names first. The form reads `record` through a function, so assigning a new one is
 * enough to simulate a late reply.
 */
import { Form } from './form';

describe('Form', () => {
  let record = { name: '', phone: '' };
  let form: Form<typeof record>;

  beforeEach(() => {
    record = { name: 'Rosa', phone: '' };
    form = new Form(() => record, {
      name: ({ name }) => !name && 'No name',
      phone: ({ phone }) => phone.length < 3 && 'Short phone',
    });
  });

  it('takes a record that comes late, except where something was typed', () => {
    form.values.phone = '614';
    record = { name: 'Rosa Delgado', phone: '380' };
    expect({ ...form.values }).toEqual({ name: 'Rosa Delgado', phone: '614' });
    expect(form.isChanged).toBe(true);
    // Typing what the record now holds leaves no difference, so it no longer counts as a change.
    form.values.phone = '380';
    expect(form.isChanged).toBe(false);
  });

  it('also keeps a field that was emptied', () => {
    form.values.name = '';
    expect(form.values.name).toBe('');
    form.reset();
    expect(form.values.name).toBe('Rosa');
  });

  it('names first what is wrong where the user has been', () => {
    form.values.name = '';
    expect(form.isReady).toBe(false);
    // Neither field has been left yet, so the order of the list decides.
    expect(form.fault(['name', 'phone'])).toEqual({ field: 'name', text: 'No name', isMade: false });
    form.leave('phone');
    expect(form.fault(['name', 'phone'])).toEqual({ field: 'phone', text: 'Short phone', isMade: true });
    Object.assign(form.values, { name: 'Rosa', phone: '614' });
    expect(form.fault(['name', 'phone'])).toBeUndefined();
    expect(form.isReady).toBe(true);
  });
});
