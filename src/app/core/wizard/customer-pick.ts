import { NgTemplateOutlet } from '@angular/common';
import { Component, inject, input, output } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { Common } from '../common/common';
import { Overlays } from '../overlays/overlays';
import { LoadFailed } from '../page/load-failed';
import { phone } from '../text/formats';
import { parts } from '../ui/parts';
import type { DraftCustomer } from './draft-customer';

/**
 * Whom a draft is for: somebody on record, found by the search, or somebody new who is typed in below. Rows that stand in
 * it come under the name of a connected person.
 */
@Component({
  selector: 'customer-pick',
  imports: [parts, FormsModule, LoadFailed, NgTemplateOutlet],
  templateUrl: './customer-pick.html',
  styles: `
    .or {
      color: var(--muted);
      font-weight: 700;
      text-align: center;
    }
  `,
})
export class CustomerPick {
  readonly customer = input.required<DraftCustomer>();
  /** The search is to be shown, for what `prefilled_search_by_keyword` says. */
  readonly searched = output();

  private readonly overlays = inject(Overlays);
  private readonly scope = inject(Common).main_scope_data;

  protected open_customer_connect_options(): void {
    const { b_name, b_email, b_cell_phone } = this.customer().draft;
    const words = [
      { word: b_name, type: 'email_name' },
      { word: b_email, type: 'email_name' },
      { word: phone(b_cell_phone), type: 'phone' },
    ].filter(({ word }) => word.trim());
    if (words.length) {
      void this.overlays.choose(
        words.map(({ word, type }) => ({ text: `Search by ${word}`, does: () => this.search(word, type) })),
      );
    } else {
      this.search();
    }
  }

  protected open_appt_connected_customer_options(): void {
    void this.overlays.choose([
      { text: 'View Customer', does: () => this.customer().check_appt_data_and_go_to_customer_page() },
      { text: 'Change Connection', does: () => this.search() },
      { text: 'Undo Connection', does: () => this.customer().undo() },
    ]);
  }

  private search(word = '', type = this.scope.prefilled_searchby_type): void {
    if (this.customer().mayChange()) {
      Object.assign(this.scope, { prefilled_search_by_keyword: word, prefilled_searchby_type: type });
      this.searched.emit();
    }
  }
}
