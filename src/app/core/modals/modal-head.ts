import { Component, effect, inject, input } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Modals } from './modals';

/** The head of a modal: a cross that closes it, its title, and its one step as content. */
@Component({
  selector: 'modal-head',
  imports: [IonButton, IonButtons, IonHeader, IonTitle, IonToolbar],
  styles: `
    :host {
      display: contents;
    }
  `,
  template: `
    <ion-header>
      <ion-toolbar>
        <ion-buttons slot="start">
          <ion-button aria-label="Close" (click)="modals.close(modal)"><i class="fas fa-times" aria-hidden="true"></i></ion-button>
        </ion-buttons>
        @if (title()) {
          <ion-title>{{ title() }}</ion-title>
        }
        <ion-buttons slot="end"><ng-content /></ion-buttons>
      </ion-toolbar>
    </ion-header>
  `,
})
export class ModalHead {
  readonly title = input('');
  protected readonly modals = inject(Modals);
  protected readonly modal = inject(IonModalToken);

  constructor() {
    // The kit takes the name of a modal only before it opens.
    effect(() => this.modal.shadowRoot?.querySelector('[role=dialog]')?.setAttribute('aria-label', this.title()));
  }
}
