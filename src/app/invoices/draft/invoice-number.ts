/*
 * Takes the invoice number and asks the server whether it is already in use. Each change first
 * clears the old verdict in the draft, then sends a request; the answer sets the flag and its
 * message there, where the template and moneyTests find them. Answers may come late or out of
 * order, so one counts only while the draft still holds the entry and number it was asked for.
 */
import { Component, inject, type OnInit } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { Api } from '../../core/api/api';
import { isOn, type Flag, type Reply } from '../../core/api/records';
import { Common } from '../../core/common/common';
import { OnlyDigitsDirective } from '../../core/ui/mask.directive';
import { parts } from '../../core/ui/parts';

/** The number of an invoice. Says at once when another one has it. */
@Component({
  selector: 'invoice-number',
  imports: [parts, FormsModule, OnlyDigitsDirective],
  styles: `
    /* Its line is kept free: the answer comes late, when a finger may be on its way to what is below. */
    .fault { min-height: 1.35em; }
  `,
  template: `
    <ion-list inset>
      <ion-item>
        <ion-input
          only-digits
          name="invoice_number"
          type="tel"
          label="Invoice Number"
          labelPlacement="stacked"
          placeholder="Enter Invoice Number"
          autocomplete="off"
          [(ngModel)]="draft.invoice_number"
          (ngModelChange)="change()"
        />
      </ion-item>
    </ion-list>
    <p class="fault" role="status">{{ draft.invoice_number_already_added_msg }}</p>
  `,
})
export class InvoiceNumber implements OnInit {
  protected readonly draft = inject(Common).CreateInvoiceData;
  private readonly api = inject(Api);

  ngOnInit(): void {
    // What is being saved has taken the number itself.
    if (!this.draft.entry.isSending) {
      // The draft may come with a number already in it, which no keystroke would get checked.
      void this.check_invoice_number_related();
    }
  }

  /**
   * Needs the new number in the draft already: the two-way binding stands before this handler in
   * the template and so writes first.
   */
  protected change(): void {
    this.take(false);
    void this.check_invoice_number_related();
  }

  async check_invoice_number_related(): Promise<void> {
    const { entry, invoice } = this.draft;
    // Trimmed here and in isMeant, so a space typed at the end does not make a running answer
    // void.
    const invoice_number = this.draft.invoice_number.trim();
    const isMeant = () => this.draft.entry === entry && this.draft.invoice_number.trim() === invoice_number;
    // With an empty number the && ends here: nothing is requested, and the empty text fails the
    // test below.
    const reply =
      invoice_number &&
      (await this.api.request<Reply & { is_invoice_number_already_added?: Flag }>(
        'check_invoice_number_related',
        { invoice_number, invoice_id: invoice?.invoice_id },
        { overlay: false, lasting: true, other: 'ignore', wanted: isMeant },
      ));
    // Asked again after the wait: if "12" was sent and the field now says "123", the answer for
    // "12" is dropped.
    if (reply && isMeant()) {
      this.take(isOn(reply.is_invoice_number_already_added), reply.message);
    }
  }

  /**
   * Flag and message are set together, and a message that comes with a free number is not kept, as
   * it would show as a fault.
   */
  private take(is_invoice_number_already_added: boolean, message = ''): void {
    Object.assign(this.draft, {
      is_invoice_number_already_added,
      invoice_number_already_added_msg: is_invoice_number_already_added ? message : '',
    });
  }
}
