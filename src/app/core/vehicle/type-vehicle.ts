import { Component, model } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { parts } from '../ui/parts';

/** A vehicle that no list knows. */
@Component({
  selector: 'type-vehicle',
  imports: [parts, FormsModule],
  template: `
    <ion-list inset>
      <ion-item>
        <ion-input
          id="custom_year"
          name="custom_year"
          type="tel"
          label="Year"
          labelPlacement="stacked"
          placeholder="...enter vehicle year"
          [(ngModel)]="year"
        />
      </ion-item>
      <ion-item>
        <ion-input
          id="custom_make"
          name="custom_make"
          label="Make"
          labelPlacement="stacked"
          placeholder="...enter vehicle make"
          autocorrect="on"
          autocapitalize="words"
          [(ngModel)]="make"
        />
      </ion-item>
      <ion-item>
        <ion-input
          id="custom_model"
          name="custom_model"
          label="Model"
          labelPlacement="stacked"
          placeholder="...enter vehicle model"
          autocorrect="on"
          autocapitalize="words"
          [(ngModel)]="model"
        />
      </ion-item>
    </ion-list>
  `,
})
export class TypeVehicle {
  readonly year = model.required<string>();
  readonly make = model.required<string>();
  readonly model = model.required<string>();
}
