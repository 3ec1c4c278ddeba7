import { Component, ElementRef, inject, Input, ViewEncapsulation, viewChild, type AfterViewInit, type OnDestroy } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import Swiper from 'swiper';
import { Zoom } from 'swiper/modules';
import { Modals } from '../modals';

/** Shows one picture, to be zoomed with two fingers or a double tap. */
@Component({
  selector: 'app-view-image',
  imports: [IonButton, IonButtons, IonContent, IonHeader, IonToolbar],
  encapsulation: ViewEncapsulation.None,
  styleUrl: './view-image.modal.scss',
  template: `
    <ion-header>
      <ion-toolbar>
        <ion-buttons slot="start">
          <ion-button aria-label="Close" (click)="modals.close()"><i class="fas fa-times" aria-hidden="true"></i></ion-button>
        </ion-buttons>
      </ion-toolbar>
    </ion-header>
    <ion-content>
      @if (image_url) {
        <div class="swiper" #slides>
          <div class="swiper-wrapper">
            <div class="swiper-slide">
              <div class="swiper-zoom-container"><img [src]="image_url" alt="Picture" /></div>
            </div>
          </div>
        </div>
      }
    </ion-content>
  `,
})
export class ViewImageModal implements AfterViewInit, OnDestroy {
  @Input() image_url = '';
  protected readonly modals = inject(Modals);
  private readonly slides = viewChild<ElementRef<HTMLElement>>('slides');
  private swiper?: Swiper;

  ngAfterViewInit(): void {
    const slides = this.slides()?.nativeElement;
    this.swiper = slides && new Swiper(slides, { modules: [Zoom], zoom: true });
  }

  ngOnDestroy(): void {
    this.swiper?.destroy();
  }
}
