/*
 * Draws one invoice as a row and reports a tap on it, leaving it to the list to open the page.
 * Most parts appear only if the invoice has them, so an incomplete one gives a shorter row.
 * Without a name, the invoice number stands in as the name given to the list row.
 */
import { Component, input, output } from '@angular/core';
import { isOn } from '../core/api/records';
import { ListRow } from '../core/page/list-row';
import { parts } from '../core/ui/parts';
import { PersonFace } from '../core/ui/person-face';
import { states, type InvoiceListItem } from './invoice';

/** An invoice in a list: when it is due, whose it is, and how much of it is left to pay. */
@Component({
  selector: 'invoice-row',
  imports: [parts, ListRow, PersonFace],
  styleUrl: './invoice-row.scss',
  template: `
    @let i = invoice();
    <list-row [row]="i" [name]="i.name || i.invoice_number || ''" (opened)="opened.emit()">
      <div slot="start" class="due" [class]="i.status">
        <span>{{ i.invoice_due_date_month }}</span>
        <b>{{ i.invoice_due_date_day }}</b>
        <span>{{ i.invoice_due_date_year }}</span>
        @if (isOn(i.is_invoice_overdue)) {
          <i class="fas fa-exclamation-circle" role="img" aria-label="Overdue"></i>
        }
      </div>
      <person-face slot="start" [picture]="i.subs_cust_avtar" />
      <ion-label>
        @if (i.name) {
          <h2>{{ i.name }}</h2>
        }
        @if (i.invoice_list_amount_display) {
          <p>{{ i.invoice_list_amount_display }}</p>
        }
        @if (i.invoice_due_amount_display_line) {
          <p>{{ i.invoice_due_amount_display_line }}</p>
        }
        @if (i.status !== 'open' && states[i.status!]; as state) {
          <p><ion-text [color]="state.color"><i [class]="state.icon" aria-hidden="true"></i> {{ state.name }}</ion-text></p>
        }
        @if (i.invoice_number) {
          <p>Invoice: {{ i.invoice_number }}</p>
        }
      </ion-label>
    </list-row>
  `,
})
export class InvoiceRow {
  readonly invoice = input.required<InvoiceListItem>();
  /**
   * Carries no value: whoever shows the row already knows which invoice it passed in.
   */
  readonly opened = output();
  protected readonly isOn = isOn;
  /**
   * Made a field because a template reaches only members of its class. An open invoice gets no
   * line from it, and neither does a status without an entry.
   */
  protected readonly states = states;
}
