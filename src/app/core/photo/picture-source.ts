import { inject, Injectable } from '@angular/core';
import { Common } from '../common/common';
import { Camera } from '../device/camera';
import { Device } from '../device/device';
import type { MenuEntry } from '../overlays/overlays';

interface Uses {
  /** Names the way through the browser's files, and what it accepts. */
  upload: string;
  allowed: string[];
  file: (file: File) => Promise<void>;
  /** Gets the address of a phone's photo. */
  photo: (path: string) => Promise<void>;
}

/** Where a picture comes from: the camera or library of a phone, or the files of a browser. */
@Injectable({ providedIn: 'root' })
export class PictureSource {
  private readonly camera = inject(Camera);
  private readonly common = inject(Common);
  private readonly device = inject(Device);

  /** The ways that there are here, for a sheet to offer. */
  ways({ upload, allowed, file, photo }: Uses): MenuEntry[] {
    const { isPhone } = this.device;
    return [
      { text: 'Take New Photo', when: isPhone, does: () => this.capture(this.camera.takePicture(), photo) },
      { text: 'Choose Existing', when: isPhone, does: () => this.capture(this.camera.choosePhoto(), photo) },
      { text: upload, when: !isPhone, does: () => this.browse(allowed, file) },
    ];
  }

  /** The camera sends the app to the background; coming back must not disturb what the photo is for. */
  private async capture(coming: Promise<string | null>, use: Uses['photo']): Promise<void> {
    this.common.image_capture_success = true;
    const path = await coming;
    if (path) {
      await use(path);
    }
    this.common.image_capture_success = false;
  }

  private browse(allowed: string[], use: Uses['file']): void {
    const input = document.createElement('input');
    input.type = 'file';
    input.accept = allowed.map((ext) => `.${ext}`).join(',');
    input.onchange = () => input.files?.[0] && void use(input.files[0]);
    input.click();
  }
}

/** What follows a name's last dot; of a name without one, all of it. */
export const extensionOf = ({ name }: File): string => name.split('.').pop()!.toLowerCase();
