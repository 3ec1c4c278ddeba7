import { inject, Injectable } from '@angular/core';
import { Common } from '../common/common';
import { Camera } from '../device/camera';
import { Device } from '../device/device';
import { dataURItoBlob, readAsDataURL } from '../modals/pictures/data-url';
import { Pictures } from '../modals/pictures/pictures';
import { Overlays } from '../overlays/overlays';

const pictures = ['jpeg', 'jpg', 'png', 'gif'];
const documents = ['doc', 'docx', 'pdf', 'csv', 'xls', 'xlsx', 'txt', 'zip'];
const tooLarge = 'All File size must be less than 4 MB!.';

export interface Attachment {
  file: File;
  ext: string;
  /** A picture's data URL. */
  thumbnail: string;
}

/** The files of one message: chosen, cut to size and kept within the limits. Provide it with the composer. */
@Injectable()
export class Attachments {
  private readonly camera = inject(Camera);
  private readonly common = inject(Common);
  private readonly device = inject(Device);
  private readonly overlays = inject(Overlays);
  private readonly pictures = inject(Pictures);

  readonly allowed = [...documents, ...pictures];
  readonly most = 4;
  readonly mostBytes = 4096 * 1024;
  readonly chosen: Attachment[] = [];

  /** Lets the user choose where the next file comes from. */
  add(): void {
    if (this.bytes >= this.mostBytes) {
      this.refuse(tooLarge);
    } else if (this.chosen.length >= this.most) {
      this.refuse('Sorry, you have reached the image limit of a message.');
    } else {
      const { isPhone } = this.device;
      void this.overlays.choose([
        { text: 'Take New Photo', when: isPhone, does: () => this.capture(this.camera.takePicture()) },
        { text: 'Choose Existing', when: isPhone, does: () => this.capture(this.camera.choosePhoto()) },
        { text: 'Upload Photo or File', when: !isPhone, does: () => this.browse() },
      ]);
    }
  }

  remove(attachment: Attachment): void {
    this.chosen.splice(this.chosen.indexOf(attachment), 1);
  }

  /** Takes a file from the browser; a picture is cut first. */
  async take(file: File): Promise<void> {
    const ext = file.name.split('.').pop()!.toLowerCase();
    if (!this.allowed.includes(ext)) {
      this.refuse(`We allow only ${this.allowed.join(', ')}`);
    } else if (this.bytes + file.size > this.mostBytes) {
      this.refuse(tooLarge);
    } else if (this.chosen.length >= this.most) {
      this.refuse('Maximum 4 files are allowed.');
    } else if (pictures.includes(ext)) {
      await this.crop(readAsDataURL(file));
    } else {
      this.chosen.push({ file, ext, thumbnail: '' });
    }
  }

  private get bytes(): number {
    return this.chosen.reduce((sum, { file }) => sum + file.size, 0);
  }

  private browse(): void {
    const input = document.createElement('input');
    input.type = 'file';
    input.accept = this.allowed.map((ext) => `.${ext}`).join(',');
    input.onchange = () => input.files?.[0] && this.take(input.files[0]);
    input.click();
  }

  /** The camera sends the app to the background; coming back must not disturb what is being written. */
  private async capture(photo: Promise<string | null>): Promise<void> {
    this.common.image_capture_success = true;
    const path = await photo;
    if (path) {
      await this.crop(path);
    }
    this.common.image_capture_success = false;
  }

  private async crop(image: string | Promise<string>): Promise<void> {
    const thumbnail = await this.pictures.crop(image);
    if (!thumbnail) {
      return;
    }
    const file = new File([dataURItoBlob(thumbnail)], 'image.jpg', { type: 'image/jpeg' });
    if (this.bytes + file.size > this.mostBytes) {
      this.refuse(tooLarge);
    } else {
      this.chosen.push({ file, ext: 'jpg', thumbnail });
    }
  }

  private refuse(message: string): void {
    this.overlays.show_toast_success_error_msg({ message, status: 'error' });
  }
}
