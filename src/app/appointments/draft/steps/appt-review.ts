/*
 * Shows a whole appointment for review, in one of two orders. For a new one, the location stands
 * with the customer and vehicle rows, and date and time close the page; for an existing one, they
 * come together before the symptoms and services. Rows and edit buttons ask the flow to open a
 * step, while location, time and notes are bound to the draft directly.
 */
import { booleanAttribute, Component, input } from '@angular/core';
import { parts } from '../../../core/ui/parts';
import { isWrittenTo, type ApptFlow } from '../appt-flow';
import { services, symptoms } from '../tag-kinds';
import { MyLocationField } from './my-location-field';
import { ReviewRows } from './review-rows';
import { SlotFields } from './slot-fields';
import { TagSummary } from './tag-summary';

/** The whole of an appointment: rows that lead to their steps, and what is changed in place. */
@Component({
  selector: 'appt-review',
  imports: [parts, MyLocationField, ReviewRows, SlotFields, TagSummary],
  template: `
    <ion-list inset>
      <review-rows [flow]="flow()" [contacts]="hasContacts ? 'Select Contact Information' : ''" />
      @if (!edited()) {
        <my-location-field />
      }
    </ion-list>
    @if (edited()) {
      <ion-item-divider><ion-label>Appointment Confirmation</ion-label></ion-item-divider>
      <slot-fields><my-location-field /></slot-fields>
    }
    <tag-summary [kind]="symptoms" (edited)="flow().edit('create_appt_symptoms')" />
    <tag-summary [kind]="services" (edited)="flow().edit('create_appt_services')" />
    @if (!edited()) {
      <slot-fields />
    }
  `,
})
export class ApptReview {
  readonly flow = input.required<ApptFlow>();
  /** It is there already: first comes when it is, then why. */
  readonly edited = input(false, { transform: booleanAttribute });
  protected readonly symptoms = symptoms;
  protected readonly services = services;

  /**
   * An existing appointment needs just customer data for the contact row, a new one has to pass
   * isWrittenTo. False gives review-rows an empty label, which leaves the row out.
   */
  protected get hasContacts(): boolean {
    const { draft } = this.flow();
    return this.edited() ? !!draft.cust_subs_data : isWrittenTo(draft);
  }
}
