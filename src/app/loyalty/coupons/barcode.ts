import { Component, input, resource } from '@angular/core';

/** How high a barcode is shown. It is drawn twice as fine, for scanners that read it off a screen. */
const height = 80;

/** A text as a barcode for the scanner at the counter: the address of a picture. Empty when there can't be one. */
export async function textToBase64Barcode(text: string): Promise<string> {
  const draw = await import('jsbarcode').then((library) => library.default, () => null);
  const canvas = document.createElement('canvas');
  let isDrawn = false;
  draw?.(canvas, text, {
    format: 'CODE128',
    displayValue: false,
    width: 4,
    margin: 20,
    height: 2 * height - 40,
    valid: (valid) => (isDrawn = valid),
  });
  return isDrawn ? canvas.toDataURL() : '';
}

/** A code as a barcode, as soon as it is drawn. The code itself stands beside it. */
@Component({
  selector: 'bar-code',
  styles: `
    :host { display: block; min-height: ${height}px; }
    img { object-fit: contain; border-radius: var(--radius-control); }
  `,
  template: `
    @if (picture.value(); as picture) {
      <img [height]="height" [src]="picture" alt="" />
    }
  `,
})
export class BarCode {
  readonly code = input.required<string>();
  protected readonly height = height;
  readonly picture = resource({ params: this.code, loader: ({ params: code }) => textToBase64Barcode(code) });
}
