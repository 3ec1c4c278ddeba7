/*
 * Shows a single picture in a Swiper that has one slide and is there for its zoom alone. The
 * markup follows Swiper's class names, which it needs to find the slide and the part to zoom.
 * Swiper is started once the view exists and destroyed with the modal.
 */
import { Component, ElementRef, input, ViewEncapsulation, viewChild, type AfterViewInit, type OnDestroy } from '@angular/core';
import Swiper from 'swiper';
import { Zoom } from 'swiper/modules';
import { Modal } from '../modal';
import { ModalHead } from '../modal-head';
import { parts } from '../../ui/parts';
import { enterAnimation, leaveAnimation } from './zoom';

/** Shows one picture, to be zoomed with two fingers or a double tap. */
@Component({
  selector: 'app-view-image',
  imports: [parts, ModalHead],
  encapsulation: ViewEncapsulation.None,
  styleUrl: './view-image.modal.scss',
  template: `
    <modal-head name="Picture" />
    <ion-content>
      @if (image_url()) {
        <div class="swiper" #slides>
          <div class="swiper-wrapper">
            <div class="swiper-slide">
              <div class="swiper-zoom-container"><img [src]="image_url()" alt="Picture" /></div>
            </div>
          </div>
        </div>
      }
    </ion-content>
  `,
})
export default class ViewImageModal extends Modal implements AfterViewInit, OnDestroy {
  static override readonly look = { motion: { enterAnimation, leaveAnimation } };

  readonly image_url = input.required<string>();
  private readonly slides = viewChild<ElementRef<HTMLElement>>('slides');
  private swiper?: Swiper;

  ngAfterViewInit(): void {
    // Undefined when the address is empty, as the template then renders no slides; no Swiper is
    // made.
    const slides = this.slides()?.nativeElement;
    this.swiper = slides && new Swiper(slides, { modules: [Zoom], zoom: true });
  }

  ngOnDestroy(): void {
    // Takes off the listeners that Swiper put on its elements.
    this.swiper?.destroy();
  }
}
