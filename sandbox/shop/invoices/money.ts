/** Cents as plain decimal text: "1234.50". */
export const plain = (cents: number): string => (cents / 100).toFixed(2);

/** Cents as the shop reads them: "$1,234.50". */
export const dollars = (cents: number): string => `$${plain(cents).replace(/\B(?=(\d{3})+\.)/g, ',')}`;

/** What the app sends, with its commas, in cents. */
export const centsOf = (amount: string): number => Math.round(Number(amount.replace(/,/g, '')) * 100);
