/*
 * Puts the due date, amount, title and description of an invoice on the page. Its inputs are bound
 * straight to the shared CreateInvoiceData draft, so there is no form to submit: the tests and the
 * request builder read from the same object what was typed here. The due date is not typed but
 * comes from the day picker, and is written back as text by formatDay.
 */
import { Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { Common } from '../../core/common/common';
import { PickDay } from '../../core/modals/pick-day';
import { formatDay, parseDay } from '../../core/text/days';
import { CurrencyFormatterDirective } from '../../core/ui/mask.directive';
import { parts } from '../../core/ui/parts';

/** What is due, when and for what. What stands in it comes after the amount. */
@Component({
  selector: 'invoice-fields',
  imports: [parts, CurrencyFormatterDirective, FormsModule],
  template: `
    <ion-list inset>
      <ion-item button [detail]="true" (click)="openDatePicker()">
        <ion-label>Due Date</ion-label><b slot="end">{{ draft.due_date || 'Select' }}</b>
      </ion-item>
      <ion-item>
        <ion-input
          CurrencyFormatter
          name="amount"
          inputmode="numeric"
          label="Amount Due ($)"
          labelPlacement="stacked"
          placeholder="Enter Amount ($)"
          autocomplete="off"
          [(ngModel)]="draft.amount"
        />
      </ion-item>
    </ion-list>
    <ng-content />
    <ion-list inset>
      <ion-item>
        <ion-input
          name="invoice_title"
          label="Invoice Title"
          labelPlacement="stacked"
          placeholder="(optional)"
          autocapitalize="sentences"
          [(ngModel)]="draft.invoice_title"
        />
      </ion-item>
      <ion-item>
        <ion-textarea
          name="description"
          label="Description"
          labelPlacement="stacked"
          placeholder="(optional)"
          autocapitalize="sentences"
          [autoGrow]="true"
          [(ngModel)]="draft.description"
        />
      </ion-item>
    </ion-list>
    <p class="hint">Note: Processing fees are charged and payment deposited directly in your Stripe account.</p>
  `,
})
export class InvoiceFields {
  private readonly picker = inject(PickDay);
  /**
   * Read once when the component is made, so all bindings depend on the draft staying the same
   * object while its content changes.
   */
  protected readonly draft = inject(Common).CreateInvoiceData;

  protected async openDatePicker(): Promise<void> {
    // The entry is remembered before the wait, because the draft may hold other work when the
    // picker closes.
    const { entry, due_date } = this.draft;
    // A due date that is empty or can't be parsed opens the picker at today.
    const day = await this.picker.pickDay({ selected: parseDay(due_date) ?? new Date() });
    // Closing the picker without a day leaves the old date, and a day picked for an earlier entry
    // is dropped instead of landing in the next one.
    if (day && this.draft.entry === entry) {
      this.draft.due_date = formatDay(day);
    }
  }
}
