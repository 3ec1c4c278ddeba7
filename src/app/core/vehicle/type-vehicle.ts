/*
 * Takes year, make and model as free text, in three inputs drawn from one table of fields. Each
 * input is bound straight to a two-way model, so every change reaches the parent without a handler
 * here.
 */
import { Component, model } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { parts } from '../ui/parts';

/** A vehicle that no list knows. */
@Component({
  selector: 'type-vehicle',
  imports: [parts, FormsModule],
  template: `
    <ion-list inset>
      @for (field of fields; track field.name) {
        <ion-item>
          <ion-input
            labelPlacement="stacked"
            autocorrect="on"
            autocapitalize="words"
            [id]="field.name"
            [name]="field.name"
            [type]="field.type"
            [label]="field.label"
            [placeholder]="'...enter vehicle ' + field.label.toLowerCase()"
            [(ngModel)]="field.value"
          />
        </ion-item>
      }
    </ion-list>
  `,
})
export class TypeVehicle {
  readonly year = model.required<string>();
  readonly make = model.required<string>();
  readonly model = model.required<string>();

  /**
   * The values are the model signals themselves, not their contents: the two-way binding reads and
   * sets them. Calling them here would cut the inputs off from the parent. The "tel" type only
   * asks for a number pad; the year stays text.
   */
  protected readonly fields = [
    { name: 'custom_year', label: 'Year', type: 'tel', value: this.year },
    { name: 'custom_make', label: 'Make', type: 'text', value: this.make },
    { name: 'custom_model', label: 'Model', type: 'text', value: this.model },
  ] as const;
}
