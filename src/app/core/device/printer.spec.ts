/*
 * Follows `Printer` down its window path with a fake window and a picture whose decoding the test
 * holds back. Printing has to wait until `come` lets that picture finish.
 */
import { TestBed } from '@angular/core/testing';
import { Capacitor } from '@capacitor/core';
import { Device } from './device';
import { Printer } from './printer';

it('prints from a window where the phone has no print service, once the pictures are there', async () => {
  TestBed.configureTestingModule({ providers: [{ provide: Device, useValue: { isPhone: true } }] });
  vi.spyOn(Capacitor, 'isPluginAvailable').mockReturnValue(false);
  // Set once `print` asks the picture to decode, which follows the writing of the page.
  let come!: () => void;
  const picture = { decode: () => new Promise<void>((resolve) => (come = resolve)) };
  const paper = {
    document: { write: vi.fn(), close: vi.fn(), images: [picture] },
    addEventListener: vi.fn(),
    focus: vi.fn(),
    print: vi.fn(),
  };
  vi.spyOn(window, 'open').mockReturnValue(paper as unknown as Window);
  const printed = TestBed.inject(Printer).print('Print Coupon', '<p>Free</p>');
  // The window opens after a lazy import, so the writing has to be waited for.
  await vi.waitFor(() => expect(paper.document.write).toHaveBeenCalledWith('<p>Free</p>'));
  expect(paper.print).not.toHaveBeenCalled();
  come();
  await printed;
  expect(paper.print).toHaveBeenCalled();
});
