import { inject, Injectable } from '@angular/core';
import { dataURItoBlob, readAsDataURL } from '../modals/pictures/data-url';
import { Pictures } from '../modals/pictures/pictures';
import { Overlays } from '../overlays/overlays';
import { extensionOf, PictureSource } from '../photo/picture-source';

const pictures = ['jpeg', 'jpg', 'png', 'gif'];
const documents = ['doc', 'docx', 'pdf', 'csv', 'xls', 'xlsx', 'txt', 'zip'];

export interface Attachment {
  file: File;
  ext: string;
  /** A picture's data URL. */
  thumbnail: string;
}

/** The files of one message: chosen, cut to size and kept within the limits. Provide it with the composer. */
@Injectable()
export class Attachments {
  private readonly overlays = inject(Overlays);
  private readonly pictures = inject(Pictures);
  private readonly source = inject(PictureSource);

  readonly allowed: string[] = [...documents, ...pictures];
  readonly most: number = 4;
  readonly mostBytes = 4096 * 1024;
  readonly chosen: Attachment[] = [];
  protected readonly upload: string = 'Upload Photo or File';
  protected readonly notAllowed: string = `We allow only ${this.allowed.join(', ')}`;

  /** Lets the user choose where the next file comes from. */
  add(): void {
    if (this.hasRoom(1)) {
      void this.overlays.choose(
        this.source.ways({
          upload: this.upload,
          allowed: this.allowed,
          file: (file) => this.take(file),
          photo: (path) => this.crop(path),
        }),
      );
    }
  }

  remove(attachment: Attachment): void {
    const place = this.chosen.indexOf(attachment);
    // A second tap can come before its tile has gone.
    if (place >= 0) {
      this.chosen.splice(place, 1);
    }
  }

  /** Takes a file from the browser; a picture is cut first. */
  async take(file: File): Promise<void> {
    const ext = extensionOf(file);
    if (!this.allowed.includes(ext)) {
      this.refuse(this.notAllowed);
    } else if (this.hasRoom(file.size, 'Maximum 4 files are allowed.')) {
      if (pictures.includes(ext)) {
        await this.crop(readAsDataURL(file));
      } else {
        this.keep({ file, ext, thumbnail: '' });
      }
    }
  }

  /** Whether another file of such a size can go along; says so if not. */
  protected hasRoom(size: number, full = 'Sorry, you have reached the image limit of a message.'): boolean {
    if (this.bytes + size > this.mostBytes) {
      this.refuse('All File size must be less than 4 MB!.');
    } else if (this.chosen.length >= this.most) {
      this.refuse(full);
    } else {
      return true;
    }
    return false;
  }

  protected get bytes(): number {
    return this.chosen.reduce((sum, { file }) => sum + file.size, 0);
  }

  protected async crop(image: string | Promise<string>): Promise<void> {
    const thumbnail = await this.pictures.crop(image);
    if (!thumbnail) {
      return;
    }
    const file = new File([dataURItoBlob(thumbnail)], 'image.jpg', { type: 'image/jpeg' });
    if (this.hasRoom(file.size)) {
      this.keep({ file, ext: 'jpg', thumbnail });
    }
  }

  protected keep(attachment: Attachment): void {
    this.chosen.push(attachment);
  }

  private refuse(message: string): void {
    this.overlays.show_toast_success_error_msg({ message, status: 'error' });
  }
}
