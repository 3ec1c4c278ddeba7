/*
 * Begins a new invoice with its customer, once the user's payment integration is done. The button
 * onward is offered when a customer is on record or one is being typed in.
 */
import { Component } from '@angular/core';
import { isOn } from '../../core/api/records';
import { CustomerForm } from '../../core/wizard/customer-form';
import { WizardStep } from '../../core/wizard/wizard-step';
import { CreationPage } from './creation-page';

/** Whom a new invoice is for, and how he hears of it. */
@Component({
  selector: 'app-create-invoice-basic-detail',
  imports: [CustomerForm, WizardStep],
  template: `
    <wizard-step [flow]="flow" [step]="step" [heading]="heading" [offersNext]="!!draft.cust_subs_data || customer.typing">
      <customer-form [customer]="customer" (searched)="flow.show('search')" />
    </wizard-step>
  `,
})
export class CreateInvoiceBasicDetailPage extends CreationPage {
  protected override readonly step = 'customer';

  protected override load(): void {
    const user = this.common.user_data;
    // Comes before the draft is touched: without the integration the user gets the server's reason
    // and is led to the home page.
    if (!isOn(user?.is_payment_integration_done)) {
      this.flow.say(user?.payment_integration_error_msg);
      void this.nav.go('member-home');
      return;
    }
    // Fills in only an empty method, so a choice made earlier survives coming back to this step.
    this.draft.contact_method ||= 'none';
    this.customer.enter();
  }

  /** The phone's back button leads to where the invoice was begun. */
  protected override async pressBack(): Promise<void> {
    // Only a regular visit goes back to where the work began; a jump from another step keeps the
    // usual way back.
    if (this.scope.is_show_action_back && !this.flow.isJump(this.step)) {
      await this.nav.go_back_action_url({ asks: true });
    } else {
      await super.pressBack();
    }
  }
}
