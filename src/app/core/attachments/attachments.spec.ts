/*
 * Runs the real `Attachments` against mocked overlays and a mocked cropper, and reads the outcome
 * from the kept names and the last toast. File sizes are made to order, since the limits of 4096
 * KB and four files are what decides.
 */
import { TestBed } from '@angular/core/testing';
import { Pictures } from '../modals/pictures/pictures';
import { Overlays } from '../overlays/overlays';
import { Attachments } from './attachments';

const file = (name: string, kilobytes: number) => new File([new Uint8Array(kilobytes * 1024)], name);
/**
 * Base64 writes 3 bytes as 4 characters: 300 KB are 307200 bytes, hence 409600 times 'A'. Rounding
 * up to whole groups spares the padding.
 */
const jpeg = (kilobytes: number) => `data:image/jpeg;base64,${'A'.repeat(Math.ceil((kilobytes * 1024) / 3) * 4)}`;

describe('Attachments', () => {
  const overlays = { show_toast_success_error_msg: vi.fn(), choose: vi.fn() };
  const pictures = { crop: vi.fn<() => Promise<string | undefined>>() };
  let attachments: Attachments;

  beforeEach(() => {
    // The mocks outlive a test; without this, `told` could read a toast of the one before.
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [
        Attachments,
        { provide: Overlays, useValue: overlays },
        { provide: Pictures, useValue: pictures },
      ],
    });
    attachments = TestBed.inject(Attachments);
  });

  const names = () => attachments.chosen.map(({ file: { name } }) => name);
  // Undefined when no toast was shown, which is what an accepted file expects.
  const told = () => overlays.show_toast_success_error_msg.mock.lastCall?.[0].message;

  it.each([
    ['REPORT.PDF', 10, undefined],
    ['notes.rar', 10, 'We allow only doc, docx, pdf, csv, xls, xlsx, txt, zip, jpeg, jpg, png, gif'],
    ['long.pdf', 5000, 'All File size must be less than 4 MB!.'],
  ])('%s of %i KB: %s', async (name, kilobytes, message) => {
    await attachments.take(file(name, kilobytes));
    expect(told()).toBe(message);
    expect(names()).toEqual(message ? [] : [name]);
  });

  // 3000 + 900 KB pass the check before the cut, but the cut picture has 1200 KB, and 4200 is too
  // much. With 300 KB it fits, under the name that `crop` gives it.
  it('measures a picture again once it is cut, and keeps the others when it is refused', async () => {
    await attachments.take(file('estimate.pdf', 3000));
    pictures.crop.mockResolvedValue(jpeg(1200));
    await attachments.take(file('engine.png', 900));
    expect(told()).toBe('All File size must be less than 4 MB!.');
    pictures.crop.mockResolvedValue(jpeg(300));
    await attachments.take(file('engine.gif', 900));
    expect(names()).toEqual(['estimate.pdf', 'image.jpg']);
  });

  // Exactly 4096 KB are still taken, as only more than the limit is refused; then not even the one
  // byte that `add` asks for has room.
  it('offers no more once four are there or the size is used up', async () => {
    await attachments.take(file('all.zip', 4096));
    attachments.add();
    expect(told()).toBe('All File size must be less than 4 MB!.');
    attachments.remove(attachments.chosen[0]);
    for (const name of ['1.txt', '2.txt', '3.txt', '4.txt']) {
      await attachments.take(file(name, 1));
    }
    attachments.add();
    expect(told()).toBe('Sorry, you have reached the image limit of a message.');
    expect(overlays.choose).not.toHaveBeenCalled();
  });
});
