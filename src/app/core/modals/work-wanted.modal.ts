/*
 * Shows a customer's wishes as cards on a sheet, for reading only: the place he prefers, then
 * services and symptoms. The opener hands everything in as plain strings, and only the title is
 * required. The comma-joined lists are split once in `wanted`, from which the template draws chips
 * and notes, leaving out a card that would be empty.
 */
import { Component, computed, input } from '@angular/core';
import { IonChip } from '@ionic/angular/ion-chip';
import { parts } from '../ui/parts';
import { Modal, sheet } from './modal';
import { ModalHead } from './modal-head';

/**
 * An empty string must give no names: `''.split(',')` is `['']`, which would draw a blank chip.
 * "Oil,Brakes" gives two names, and spaces around a comma stay in them.
 */
const split = (names: string | undefined) => (names ? names.split(',') : []);

/** What a customer wants done, and where he wants to be meanwhile. */
@Component({
  selector: 'work-wanted',
  imports: [parts, IonChip, ModalHead],
  styles: `
    p {
      white-space: pre-line;
    }
    ion-chip {
      gap: 4px;
      margin: 6px 8px 2px 0;
    }
  `,
  template: `
    <modal-head [title]="title()" />
    <ion-content>
      @if (place()) {
        <ion-card>
          <h3 class="caption">LOCATION PREFERENCE</h3>
          <p>{{ place() }}</p>
        </ion-card>
      }
      @for (part of wanted(); track part.title) {
        @if (part.names.length || part.notes) {
          <ion-card>
            <h3 class="caption">{{ part.title }}</h3>
            @for (name of part.names; track $index) {
              <ion-chip><i class="fas fa-check" aria-hidden="true"></i>{{ name }}</ion-chip>
            }
            @if (part.notes) {
              <p><i class="fas fa-clipboard" aria-hidden="true"></i> {{ part.notes }}</p>
            }
          </ion-card>
        }
      }
    </ion-content>
  `,
})
export default class WorkWantedModal extends Modal {
  static override readonly look = sheet;

  readonly title = input.required<string>();
  readonly place = input<string>();
  /** Joined by ",", as are the symptoms. */
  readonly services = input<string>();
  readonly serviceNotes = input<string>();
  readonly symptoms = input<string>();
  readonly symptomNotes = input<string>();

  /**
   * Both parts are in the list even when empty; the template skips one with neither names nor
   * notes. It tracks them by `title`, so the titles must differ.
   */
  protected readonly wanted = computed(() => [
    { title: 'SERVICES', names: split(this.services()), notes: this.serviceNotes() },
    { title: 'SYMPTOMS', names: split(this.symptoms()), notes: this.symptomNotes() },
  ]);
}
