/*
 * Gets one photo through the phone's camera plugin, from the lens or the gallery. Both ways run
 * through `capture`, whose argument is at once the permission to ask for, the key of the message
 * in `denied` and the choice of source. A refused permission ends in a question that can lead to
 * the phone's settings; the photo is not tried again afterwards.
 */
import { inject, Injectable } from '@angular/core';
import { Overlays } from '../overlays/overlays';
import { Device } from './device';

const denied = {
  camera: 'To take a new photo please ensure you have allowed the camera in your device settings then try again.',
  photos:
    'To choose an existing photo from your gallery please ensure you have allowed photos in your device settings then try again.',
};

/** Takes or picks one photo on a phone. */
@Injectable({ providedIn: 'root' })
export class Camera {
  private readonly device = inject(Device);
  private readonly overlays = inject(Overlays);

  /** The photo's web path, or null: the user changed his mind, or has been told why it can't be. */
  takePicture(): Promise<string | null> {
    return this.capture('camera');
  }

  choosePhoto(): Promise<string | null> {
    return this.capture('photos');
  }

  private async capture(permission: 'camera' | 'photos'): Promise<string | null> {
    const { Camera: camera, CameraResultType, CameraSource } = await import('@capacitor/camera');
    try {
      let state = (await camera.checkPermissions())[permission];
      // Covers "prompt" and "prompt-with-rationale". Other states are settled, and asking again is
      // skipped.
      if (state.startsWith('prompt')) {
        state = (await camera.requestPermissions({ permissions: [permission] }))[permission];
      }
      // A "limited" choice of photos is no refusal and goes on to the picker.
      if (state === 'denied') {
        // Not awaited, so the caller has its null while the question is still open.
        void this.explain(denied[permission]);
        return null;
      }
      const photo = await camera.getPhoto({
        source: permission === 'camera' ? CameraSource.Camera : CameraSource.Photos,
        resultType: CameraResultType.Uri,
        quality: 80,
        allowEditing: false,
        correctOrientation: true,
      });
      return photo.webPath ?? null;
    } catch {
      // The plugin rejects when the user cancels, so that ends here together with real failures.
      return null;
    }
  }

  private async explain(message: string): Promise<void> {
    if (await this.overlays.ask({ message, no: 'Not Now', yes: 'Update Device Settings' })) {
      await this.device.openAppSettings();
    }
  }
}
