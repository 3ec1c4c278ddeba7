import { Directive, inject } from '@angular/core';
import { ApptCustomer } from '../appt-customer';
import { EditPage } from './edit-page';

/** Where one of the connected person's addresses and numbers is chosen. */
@Directive()
export abstract class EditContactPage extends EditPage {
  protected override readonly step = 'create_appt_commu_preference';
  protected readonly customer = inject(ApptCustomer);
  /** Said when nobody on record is connected. */
  protected abstract readonly nobody: string;

  protected override begin(): void {
    if (this.draft.cust_subs_data) {
      void this.customer.refresh();
    } else {
      this.flow.say(this.nobody);
      this.flow.edit('create_appt_basic_detail');
    }
  }
}
