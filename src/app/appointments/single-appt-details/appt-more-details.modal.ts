/*
 * Shows the location preference, services and symptoms of the appointment held in Common. The
 * record is read once, when the modal is built, so it has to be in single_appt_data before the
 * modal opens. A part with neither names nor notes gets no card.
 */
import { Component, inject } from '@angular/core';
import { IonChip } from '@ionic/angular/ion-chip';
import { Common } from '../../core/common/common';
import { ModalHead } from '../../core/modals/modal-head';
import { parts } from '../../core/ui/parts';

/**
 * Splitting an empty text would give one empty name and so a blank chip; empty and missing lists
 * become [] instead. "Brakes,Oil" gives two names.
 */
const split = (names: string | undefined) => (names ? names.split(',') : []);

/** What the customer wants done, and where he wants to be meanwhile. */
@Component({
  selector: 'app-appt-more-details',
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
    <modal-head title="Appointment Details" />
    <ion-content>
      @if (appt?.my_location) {
        <ion-card>
          <h3 class="caption">LOCATION PREFERENCE</h3>
          <p>{{ appt?.my_location }}</p>
        </ion-card>
      }
      @for (part of parts; track part.title) {
        @if (part.names.length || part.notes) {
          <ion-card>
            <h3 class="caption">{{ part.title }}</h3>
            @for (name of part.names; track name) {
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
export class ApptMoreDetailsModal {
  protected readonly appt = inject(Common).single_appt_data;
  /**
   * Has to stand below appt, as fields are set in order and this one reads it. In the template,
   * parts means this field and not the imported components.
   */
  protected readonly parts = [
    { title: 'SERVICES', names: split(this.appt?.appt_service), notes: this.appt?.optional_service_notes },
    { title: 'SYMPTOMS', names: split(this.appt?.selected_symptom_tag_list), notes: this.appt?.optional_symptom_notes },
  ];
}
