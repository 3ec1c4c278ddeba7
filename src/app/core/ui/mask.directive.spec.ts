/*
 * Runs the phone and the amount directive on plain inputs bound by `ngModel`, inside a small host
 * form. Each test opens a fresh form, plays typing, focus or taps with real DOM events, and then
 * compares the field, the form's value and what was announced. Caret positions are written into
 * the strings as "|", both going in and coming out.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormsModule } from '@angular/forms';
import { CurrencyFormatterDirective, MaskDirective } from './mask.directive';

@Component({
  imports: [CurrencyFormatterDirective, FormsModule, MaskDirective],
  template: `
    <input mask [(ngModel)]="phone" (onChangeMask)="heard.push($event)" />
    <input CurrencyFormatter [(ngModel)]="amount" (onChangeCurrency)="heard.push($event)" />
  `,
})
class Form {
  phone = '';
  /**
   * Filled from the start, to show how a first value is formatted.
   */
  amount = '1234.56';
  /**
   * Both fields report here, so the order across them can be checked too.
   */
  heard: string[] = [];
}

describe('formatted fields', () => {
  const open = async () => {
    const fixture = TestBed.createComponent(Form);
    // Only a field in the document can take the focus, and the directive sets the caret only in
    // the field that has it.
    document.body.append(fixture.nativeElement);
    fixture.detectChanges();
    // `ngModel` hands over its first value a turn late, and the amount is formatted after that.
    await fixture.whenStable();
    const [phone, amount] = fixture.nativeElement.querySelectorAll('input') as HTMLInputElement[];
    return { fixture, form: fixture.componentInstance, phone, amount };
  };

  /** Leaves the field as a key press would: "|" is the caret. */
  const type = (input: HTMLInputElement, state: string) => {
    input.focus();
    input.value = state.replace('|', '');
    input.setSelectionRange(state.indexOf('|'), state.indexOf('|'));
    // Dispatching runs the listeners before it returns, so the next line reads the formatted text
    // and its caret.
    input.dispatchEvent(new Event('input', { bubbles: true }));
    return `${input.value.slice(0, input.selectionStart!)}|${input.value.slice(input.selectionStart!)}`;
  };

  it('formats the first value without a word, and tells the form and the page of each change', async () => {
    const { form, phone, amount } = await open();
    expect(amount.value).toBe('1,234.56');
    expect(form.heard).toEqual([]);
    type(phone, '555|');
    type(phone, '5551|');
    expect(form.phone).toBe('555-1');
    type(amount, '5|');
    type(amount, '50|');
    // Amounts grow from the cents: "50" is read as fifty cents.
    expect(form.amount).toBe('0.50');
    expect(form.heard).toEqual(['555', '555-1', '5', '0.50']);
  });

  it('formats what the page fills in later as soon as the field is entered', async () => {
    const { fixture, form, amount } = await open();
    // Set by the page, so there is no input event and the field stays unformatted until it gets
    // the focus.
    form.amount = '9876.54';
    fixture.changeDetectorRef.markForCheck();
    fixture.detectChanges();
    await fixture.whenStable();
    amount.focus();
    expect(amount.value).toBe('9,876.54');
    expect([form.amount, ...form.heard]).toEqual(['9,876.54', '9,876.54']);
  });

  it('has an amount replaced by whoever enters it, and corrected after another tap', async () => {
    const { amount } = await open();
    const chosen = () => amount.value.slice(amount.selectionStart!, amount.selectionEnd!);
    const tap = () => {
      amount.focus();
      // Stands for the caret that a real tap places between focus and click.
      amount.setSelectionRange(2, 2);
      amount.click();
    };
    tap();
    expect(chosen()).toBe('1,234.56');
    // The field still has the focus, so nothing is selected anew and the caret stays where the tap
    // put it.
    tap();
    expect(chosen()).toBe('');
  });

  // The caret keeps its count of digits: in "5559|-123" four stand before it, so it lands behind
  // the 9 in "555-912-3".
  it.each([
    ['typed at the end', '5551|', '555-1|'],
    ['typed in the middle', '5559|-123', '555-9|12-3'],
    ['typed into a whole number', '9|555-123-4567', '9|55-512-3456'],
    ['a dash deleted', '555|123', '555|-123'],
  ])('phone: %s', async (_, typed, shown) => expect(type((await open()).phone, typed)).toBe(shown));

  // Leading zeros don't count for the caret: "0.19|2" has two digits before it, 1 and 9, which
  // gives "1.9|2".
  it.each([
    ['typed at the end', '0.123|', '1.23|'],
    ['typed before the last digit', '0.19|2', '1.9|2'],
    ['typed before a separator', '1,2349|.56', '12,349|.56'],
    ['deleted before the last digit', '1,234.|6', '123.4|6'],
    ['a separator deleted', '1|234.56', '1|,234.56'],
  ])('amount: %s', async (_, typed, shown) => expect(type((await open()).amount, typed)).toBe(shown));
});
