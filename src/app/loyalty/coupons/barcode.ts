/** A text as a barcode for the scanner at the counter: the address of a picture. Empty when there can't be one. */
export async function textToBase64Barcode(text: string): Promise<string> {
  const draw = await import('jsbarcode').then((library) => library.default, () => null);
  const canvas = document.createElement('canvas');
  let isDrawn = false;
  draw?.(canvas, text, { format: 'CODE128', displayValue: false, valid: (valid) => (isDrawn = valid) });
  return isDrawn ? canvas.toDataURL() : '';
}
