import { inject, Injectable } from '@angular/core';
import { Modals } from '../modals';

/** Lets the user cut a picture to size before it goes out, or look at one closely. */
@Injectable({ providedIn: 'root' })
export class Pictures {
  private readonly modals = inject(Modals);

  /** Takes the picture's address, also one still being read. Answers a JPEG as a data URL, or nothing. */
  crop(image: string | Promise<string>, { square = false } = {}): Promise<string | undefined> {
    return this.modals.open(() => import('./cropper.modal'), { image, square });
  }

  async view(image_url: string): Promise<void> {
    await this.modals.open(() => import('./view-image.modal'), { image_url });
  }
}
