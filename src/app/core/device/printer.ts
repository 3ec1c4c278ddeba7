/*
 * Prints HTML through the phone's print plugin where there is one, and otherwise from a window of
 * its own. The window path writes the page, waits for its pictures and then opens the print
 * dialog.
 */
import { inject, Injectable } from '@angular/core';
import { wait } from '../wait';
import { Device } from './device';

/** Puts a document on paper. */
@Injectable({ providedIn: 'root' })
export class Printer {
  private readonly device = inject(Device);

  async print(name: string, html: string): Promise<void> {
    if (this.device.isPhone) {
      const { Capacitor } = await import('@capacitor/core');
      if (Capacitor.isPluginAvailable('Printer')) {
        const service = await import('@capgo/capacitor-printer');
        // Who changes his mind is no failure.
        await service.Printer.printHtml({ name, html }).catch(() => undefined);
        return;
      }
    }
    const page = window.open('', 'PRINT', 'width=1000');
    // A browser that blocks the window gives null.
    if (!page) {
      return;
    }
    page.document.write(html);
    page.document.close();
    // A picture that can't be decoded counts as done, so it doesn't keep the rest from paper.
    const pictures = Array.from(page.document.images, (picture) => picture.decode().catch(() => undefined));
    // A picture that hangs holds the print up for ten seconds at most.
    await Promise.race([Promise.all(pictures), wait(10_000)]);
    // Set before printing, since `print` may not return until the dialog is closed.
    page.addEventListener('afterprint', () => page.close());
    page.focus();
    page.print();
  }
}
