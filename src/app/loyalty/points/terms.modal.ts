/*
 * Shows a title and a list of terms in a modal, both handed in as required inputs. It loads
 * nothing itself, and an empty array leaves the content blank instead of drawing an empty inset
 * list.
 */
import { Component, input } from '@angular/core';
import { Modal, type ModalLook } from '../../core/modals/modal';
import { ModalHead } from '../../core/modals/modal-head';
import { parts } from '../../core/ui/parts';

/** What holds for everybody who takes part in a program. */
@Component({
  selector: 'app-program-terms',
  imports: [parts, ModalHead],
  template: `
    <modal-head [title]="title()" />
    <ion-content>
      @if (terms().length) {
        <ion-list inset>
          @for (term of terms(); track $index) {
            <ion-item>
              <i slot="start" class="far fa-check-square" aria-hidden="true"></i>
              <ion-label>{{ term }}</ion-label>
            </ion-item>
          }
        </ion-list>
      }
    </ion-content>
  `,
})
export default class ProgramTerms extends Modal {
  static override readonly look: ModalLook = { stops: [0.7, 0.96] };
  readonly title = input.required<string>();
  /**
   * Rows are tracked by their index, so the same sentence may occur twice.
   */
  readonly terms = input.required<string[]>();
}
