import { Component, effect, inject, input, output } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { Modals } from './modals';
import { parts } from '../ui/parts';

/**
 * The head of a modal: a cross that closes it or a way back, its title or what is marked `middle`, and the button with its
 * one step. What else stands there is its content, and its own toolbars go below.
 */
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
          @let text = back();
          @if (text) {
            <ion-button (click)="left.emit()">
              @if (text !== 'Cancel') {
                <i slot="start" class="fas fa-chevron-left" aria-hidden="true"></i>
              }
              {{ text }}
            </ion-button>
          } @else if (text === undefined) {
            <ion-button aria-label="Close" (click)="modals.leave(modal)"><i class="fas fa-times" aria-hidden="true"></i></ion-button>
          }
        </ion-buttons>
        @if (title()) {
          <ion-title><span>{{ title() }}</span></ion-title>
        }
        <ng-content select="[middle]" />
        <ion-buttons slot="end">
          @if (save()) {
            <ion-button fill="solid" color="primary" [disabled]="!ready()" (click)="saved.emit()">
              <i slot="start" [class]="icon()" aria-hidden="true"></i>{{ save() }}
            </ion-button>
          }
          <ng-content />
        </ion-buttons>
      </ion-toolbar>
      <ng-content select="ion-toolbar" />
    </ion-header>
  `,
})
export class ModalHead {
  readonly title = input('');
  /** What the modal is called where it shows no title. */
  readonly name = input('');
  /** Names a way back within the modal, in place of the cross; empty where there is neither. */
  readonly back = input<string>();
  /** Names the one step, if there is one. */
  readonly save = input('');
  readonly icon = input('');
  /** Whether it can be taken yet. */
  readonly ready = input(true);
  readonly left = output();
  readonly saved = output();
  protected readonly modals = inject(Modals);
  protected readonly modal = inject(IonModalToken);

  constructor() {
    // The kit takes the name of a modal only before it opens.
    effect(() => this.modal.shadowRoot?.querySelector('[role=dialog]')?.setAttribute('aria-label', this.title() || this.name()));
  }
}
