/*
 * Edits the name, phone numbers and address that the shop's software holds of a customer. One
 * table of fields drives it all: the template draws a block of inputs for each group, and the form
 * takes its starting texts from the person by the same names. Saving sends the values with both
 * ids and then takes them over into the open person. Where leaving leads depends on the page that
 * opened this one.
 */
import { Component, inject } from '@angular/core';
import { accept } from '../../core/page/accepted';
import { Actions } from '../../core/page/actions';
import { textsOf } from '../../core/page/form';
import { TextFields } from '../../core/page/text-fields';
import { PersonEditFrame } from '../../core/person/person-edit-frame';
import { PersonPage } from '../../core/person/person-page';

/**
 * Each name serves as the key in the person's record, in the form and in the request, so changing
 * one here changes what is loaded and what is sent. The order is the order on screen. With "as
 * const" the names stay exact literals for the type checker instead of widening to string.
 */
const groups = [
  [
    { name: 'strCandidateFirstName', label: 'First Name', kind: 'words' },
    { name: 'strCandidateLastName', label: 'Last Name', kind: 'words' },
    { name: 'strCandidateCompany', label: 'Company', placeholder: 'Name', kind: 'words' },
    { name: 'strCandidateEmail', label: 'Email', kind: 'email' },
  ],
  [
    { name: 'strCandidateHomePhone', label: 'Home', placeholder: 'Phone', kind: 'phone' },
    { name: 'strCandidateWorkPhone', label: 'Work', placeholder: 'Phone', kind: 'phone' },
    { name: 'strCandidateCellPhone', label: 'Cell', placeholder: 'Phone', kind: 'phone' },
    { name: 'strPhone1', label: 'Phone 1', placeholder: 'Phone 1', kind: 'phone' },
    { name: 'strPhone2', label: 'Phone 2', placeholder: 'Phone 2', kind: 'phone' },
    { name: 'strPhone3', label: 'Phone 3', placeholder: 'Phone 3', kind: 'phone' },
  ],
  [
    { name: 'strHouseholdAddressOne', label: 'Address', placeholder: 'Street 1', kind: 'words' },
    { name: 'strHouseholdAddressTwo', label: 'Address', placeholder: 'Street 2', kind: 'words' },
    { name: 'strHouseholdCity', label: 'City', kind: 'words' },
    { name: 'strHouseholdState', label: 'State', kind: 'words' },
    { name: 'strHouseholdPostalCode', label: 'Postal Code' },
  ],
] as const;

/** Corrects a customer in the shop's own software, which alone says what it takes. */
@Component({
  selector: 'app-edit-tolvane-customer',
  imports: [PersonEditFrame, TextFields],
  template: `
    <person-edit-frame
      heading="Edit Customer Profile"
      icon="fas fa-check-square"
      [form]="form"
      (left)="go_back_to_page()"
      (saved)="save_tolvane_customer_profile()"
      (again)="reload()"
    >
      @for (group of groups; track $index) {
        <text-fields [form]="form" [fields]="group" />
      }
    </person-edit-frame>
  `,
})
export class EditTolvaneCustomerPage extends PersonPage {
  private readonly actions = inject(Actions);
  protected readonly groups = groups;
  /**
   * Flattening joins the groups of four, six and five fields into one form with 15 values. No
   * rules are passed, so nothing is checked here before it is sent, not even an empty name or a
   * short phone number.
   */
  protected readonly form = this.formOf(() => textsOf(this.person, ...groups.flat().map(({ name }) => name)));

  protected go_back_to_page(): void {
    // Only this exact value leads to the profile; 'customer_record', or no value at all, leads to
    // the customer record.
    const isFromProfile = this.scope.edit_tolvane_customer_open_from_page === 'cust_subs_profile';
    void this.nav.go(isFromProfile ? 'cust-subs-profile' : 'customer-record', this.ids);
  }

  protected save_tolvane_customer_profile(): void {
    const person = this.person!;
    const { customer_id, subscriber_id } = person;
    // Copied so that the request and accept work with the same values, whatever is typed in
    // between.
    const values = { ...this.form.values };
    void this.actions.do({
      endpoint: 'save_tolvane_customer_profile',
      data: { customer_id, subscriber_id, ...values },
      // Brings the open person in line with what was saved, without loading him again.
      saved: () => accept(person, values),
      done: () => this.back(),
    });
  }
}
