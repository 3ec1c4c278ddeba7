/*
 * Edits title, description, place and ride of the shared draft directly, with nothing to confirm
 * here. The ride is shown for a drop-off only, and a change of place keeps it fitting.
 * TekmetricSteps uses these fields both on the description step and on the review, so both show
 * the same values.
 */
import { booleanAttribute, Component, inject, input } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { Common } from '../../../core/common/common';
import { parts } from '../../../core/ui/parts';

/** What the shop's own software shows of an appointment, and how the customer gets on without his vehicle. */
@Component({
  selector: 'tekmetric-texts',
  imports: [parts, FormsModule],
  template: `
    <ion-list inset>
      <ion-item>
        <ion-input
          aria-label="Appointment title"
          placeholder="...enter Appointment title"
          autocorrect="on"
          autocapitalize="sentences"
          [(ngModel)]="draft.appt_title"
        />
      </ion-item>
      <ion-item>
        <i slot="start" class="far fa-clipboard" aria-hidden="true"></i>
        <ion-textarea
          autoGrow
          aria-label="Description"
          placeholder="*Description"
          autocorrect="on"
          autocapitalize="sentences"
          [rows]="2"
          [(ngModel)]="draft.tolvane_appt_description"
        />
      </ion-item>
    </ion-list>
    <ion-list inset>
      <ion-item>
        <ion-select
          label="Appt Options"
          [disabled]="fixed()"
          [interfaceOptions]="{ header: 'Select Appt Options' }"
          [(ngModel)]="draft.my_location"
          (ngModelChange)="on_change_my_location_new()"
        >
          <ion-select-option value="stay_with_vehicle">Stay With Vehicle</ion-select-option>
          <ion-select-option value="drop_off_vehicle">Drop-off Vehicle</ion-select-option>
        </ion-select>
      </ion-item>
      @if (draft.my_location === 'drop_off_vehicle') {
        <ion-item>
          <ion-select label="Ride Options" [interfaceOptions]="{ header: 'Select Ride Options' }" [(ngModel)]="draft.rideOption">
            @for (option of ['NONE', 'RIDE', 'LOANER']; track option) {
              <ion-select-option [value]="option">{{ option }}</ion-select-option>
            }
          </ion-select>
        </ion-item>
      }
    </ion-list>
  `,
})
export class TekmetricTexts {
  /** Where the vehicle is can't be changed any more. */
  readonly fixed = input(false, { transform: booleanAttribute });
  protected readonly draft = inject(Common).ApptScheduleData;

  /**
   * Runs when the new place is already in the draft, because the two-way binding stands before
   * this handler in the template. Swapped, it would judge the old place.
   */
  protected on_change_my_location_new(): void {
    // A ride picked for a drop-off must not outlast it: LOANER turns to NONE on staying, and is
    // still NONE after a change back.
    if (this.draft.rideOption === '' || this.draft.my_location === 'stay_with_vehicle') {
      // NONE is a choice like the others, so the flow's test for a ride option passes with it.
      this.draft.rideOption = 'NONE';
    }
  }
}
