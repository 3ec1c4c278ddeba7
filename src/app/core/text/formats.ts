/** "1234.5" as "1,234.5"; a fraction is rounded to two digits. */
function grouped(text: string): string {
  const [whole, fraction] = text.split('.');
  let number = BigInt(/^-?\d+/.exec(whole.replaceAll(',', ''))?.[0] ?? 0);
  let cents = fraction?.replace(/\D/g, '');
  if (cents?.length > 2) {
    const rounded = Number(cents.slice(0, 2)) + (Number(cents[2]) >= 5 ? 1 : 0);
    number += rounded === 100 ? 1n : 0n;
    cents = String(rounded % 100).padStart(2, '0');
  }
  const digits = String(number).replace(/\B(?=(\d{3})+$)/g, ',');
  return cents === undefined ? digits : `${digits}.${cents}`;
}

const kept = (text: string) => text.replace(/[^\d,.-]/g, '');

/** A count; never zero, less than one or negative. */
export function numberFormat(text: string): string {
  const number = kept(text);
  return !number || /^[0.,-]/.test(number) ? '' : grouped(number);
}

/** An amount, typed from the cents up: each digit moves it one place to the left. */
export function currencyFormat(text: string): string {
  const amount = kept(text);
  const digits = amount.replace(/\D/g, '');
  if (!digits) {
    return '';
  }
  if (digits.length >= 2 && /[1-9]/.test(digits)) {
    return grouped(`${digits.slice(0, -2) || '0'}.${digits.slice(-2)}`);
  }
  return grouped(/^-?\d/.test(amount) ? amount : digits);
}

/** The cents of "1,234.50": dollars would not add up. */
export const centsOf = (amount: string | number = ''): number => Math.round(Number(String(amount).replaceAll(',', '')) * 100) || 0;

/** Cents as "1234.50", which every server reads. */
export const dollarsOf = (cents: number): string => (cents / 100).toFixed(2);

/** An amount that is known, "1234.5", as its field shows it once it has been typed. */
export const asTyped = (amount?: string): string => currencyFormat(dollarsOf(centsOf(amount)));

/** A number as people type and paste it, maybe with the country's 1, with which no area code begins. */
export const typedPhone = (text: string): string => phone(text.replace(/\D/g, '').replace(/^1(?=\d{10}$)/, ''));

/** "xxx-xxx-xxxx", as far as there are digits. */
export function phone(text: string | null | undefined): string {
  const digits = (text ?? '').replace(/\D/g, '').slice(0, 10);
  return digits.replace(/^(\d{3})(\d{1,3})(\d*)$/, (_, area, exchange, line) => [area, exchange, line].filter(Boolean).join('-'));
}

/** As the mask leaves a whole number. */
export const isWholePhone = (text: string): boolean => /^[\d-]{12}$/.test(text);

/** As much of a text as there is room for. No emoji is cut in half. */
export const shortened = (text: string, most: number): string => text.slice(0, most).replace(/[\uD800-\uDBFF]$/, '');

const two = (number: number): string => String(Math.floor(number)).padStart(2, '0');

/** Seconds as "01:05". */
export const formatTime = (seconds: number): string => `${two(seconds / 60)}:${two(seconds % 60)}`;
