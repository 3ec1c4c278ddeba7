import { Component, inject, input, ViewEncapsulation, type OnDestroy, type OnInit } from '@angular/core';
import Cropper from 'cropperjs';
import { Modal } from '../modal';
import { ModalHead } from '../modal-head';
import { readAsDataURL } from './data-url';
import { Overlays } from '../../overlays/overlays';
import { parts } from '../../ui/parts';

/** Cuts a picture to the part that is wanted, at its full size. */
@Component({
  selector: 'app-cropper-popup',
  imports: [parts, ModalHead],
  // The crop tool draws its own elements.
  encapsulation: ViewEncapsulation.None,
  styleUrl: './cropper.modal.scss',
  template: `
    <modal-head save="Crop" icon="fas fa-crop" [ready]="!!cropper && !cropping" (saved)="finish()" />
    <ion-content>
      @if (failed) {
        <p class="wait" role="alert">This picture can't be shown.</p>
      } @else if (!cropper) {
        <p class="wait" role="status">Loading Image...</p>
      } @else if (cropping) {
        <p class="wait" role="status">Cropping Image...</p>
      }
      @if (url) {
        <img #picture class="picture-to-crop" [src]="url" alt="" (load)="start(picture)" (error)="failed = true" />
      }
    </ion-content>
  `,
})
export default class CropperModal extends Modal<string> implements OnInit, OnDestroy {
  readonly image = input.required<string | Promise<string>>();
  readonly square = input.required<boolean>();

  private readonly overlays = inject(Overlays);
  protected url = '';
  protected cropper: Cropper | null = null;
  protected cropping = false;
  protected failed = false;
  private picture!: HTMLImageElement;

  async ngOnInit(): Promise<void> {
    try {
      this.url = await this.image();
    } catch {
      this.failed = true;
    }
  }

  protected start(picture: HTMLImageElement): void {
    this.picture = picture;
    // The modal is still growing when a small picture has long been loaded.
    setTimeout(() => {
      const cropper = new Cropper(picture, {
        aspectRatio: this.square() ? 1 : Number.NaN,
        viewMode: 1,
        minCropBoxWidth: 100,
        minCropBoxHeight: 100,
        autoCropArea: 1,
        guides: false,
        // Browsers turn pictures upright by themselves.
        checkOrientation: false,
        ready: () => (this.cropper = cropper),
      });
    }, 100);
  }

  protected async finish(): Promise<void> {
    const { x, y, width, height } = this.cropper!.getData();
    this.cropping = true;
    const canvas = document.createElement('canvas');
    canvas.width = Math.trunc(width);
    canvas.height = Math.trunc(height);
    const surface = canvas.getContext('2d')!;
    // What is transparent would turn black in a JPEG, and a dark logo with it.
    surface.fillStyle = 'white';
    surface.fillRect(0, 0, width, height);
    surface.drawImage(this.picture, x, y, width, height, 0, 0, width, height);
    // Encoding a large picture takes a while; as a blob it is done beside the page.
    const blob = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg', 0.8));
    if (blob) {
      await this.close(await readAsDataURL(blob));
    } else {
      // Too large for this browser; a smaller part may do.
      this.cropping = false;
      this.overlays.show_toast_success_error_msg({ message: 'Sorry! This part is too large. Please choose a smaller one.', status: 'error' });
    }
  }

  /** A photo may have been taken just for this. */
  protected override holdsWork(): boolean {
    return !!this.cropper;
  }

  ngOnDestroy(): void {
    this.cropper?.destroy();
  }
}
