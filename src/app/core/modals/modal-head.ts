import { Component, effect, inject, input } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { Modals } from './modals';
import { parts } from '../ui/parts';

/** The head of a modal: a cross that closes it, its title or what is marked `middle`, and its one step as content. */
@Component({
  selector: 'modal-head',
  imports: [parts],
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
        <ng-content select="[middle]" />
        <ion-buttons slot="end"><ng-content /></ion-buttons>
      </ion-toolbar>
    </ion-header>
  `,
})
export class ModalHead {
  readonly title = input('');
  /** What the modal is called where it shows no title. */
  readonly name = input('');
  protected readonly modals = inject(Modals);
  protected readonly modal = inject(IonModalToken);

  constructor() {
    // The kit takes the name of a modal only before it opens.
    effect(() => this.modal.shadowRoot?.querySelector('[role=dialog]')?.setAttribute('aria-label', this.title() || this.name()));
  }
}
