import { Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { accept } from '../../core/page/accepted';
import { Actions } from '../../core/page/actions';
import { textsOf } from '../../core/page/form';
import { PersonEditFrame } from '../../core/person/person-edit-frame';
import { PersonPage } from '../../core/person/person-page';
import { MaskDirective } from '../../core/ui/mask.directive';
import { parts } from '../../core/ui/parts';

const groups = [
  [
    { name: 'strCandidateFirstName', label: 'First Name' },
    { name: 'strCandidateLastName', label: 'Last Name' },
    { name: 'strCandidateCompany', label: 'Company', placeholder: 'Name' },
    { name: 'strCandidateEmail', label: 'Email', type: 'email' },
  ],
  [
    { name: 'strCandidateHomePhone', label: 'Home', placeholder: 'Phone', type: 'tel' },
    { name: 'strCandidateWorkPhone', label: 'Work', placeholder: 'Phone', type: 'tel' },
    { name: 'strCandidateCellPhone', label: 'Cell', placeholder: 'Phone', type: 'tel' },
    { name: 'strPhone1', label: 'Phone 1', type: 'tel' },
    { name: 'strPhone2', label: 'Phone 2', type: 'tel' },
    { name: 'strPhone3', label: 'Phone 3', type: 'tel' },
  ],
  [
    { name: 'strHouseholdAddressOne', label: 'Address', placeholder: 'Street 1' },
    { name: 'strHouseholdAddressTwo', label: 'Address', placeholder: 'Street 2' },
    { name: 'strHouseholdCity', label: 'City' },
    { name: 'strHouseholdState', label: 'State' },
    { name: 'strHouseholdPostalCode', label: 'Postal Code' },
  ],
] as const;

interface Field {
  name: (typeof groups)[number][number]['name'];
  label: string;
  placeholder?: string;
  type?: 'email' | 'tel';
}

/** Corrects a customer in the shop's own software, which alone says what it takes. */
@Component({
  selector: 'app-edit-tolvane-customer',
  imports: [parts, FormsModule, MaskDirective, PersonEditFrame],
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
        <ion-list inset>
          @for (field of group; track field.name) {
            <ion-item>
              @if (field.type === 'tel') {
                <ion-input mask type="tel" labelPlacement="stacked" [label]="field.label" [name]="field.name" [placeholder]="field.placeholder ?? field.label" [(ngModel)]="form.values[field.name]" />
              } @else {
                <ion-input
                  labelPlacement="stacked"
                  [label]="field.label"
                  [name]="field.name"
                  [placeholder]="field.placeholder ?? field.label"
                  [type]="field.type ?? 'text'"
                  [autocapitalize]="field.type ? 'off' : 'words'"
                  [(ngModel)]="form.values[field.name]"
                />
              }
            </ion-item>
          }
        </ion-list>
      }
    </person-edit-frame>
  `,
})
export class EditTolvaneCustomerPage extends PersonPage {
  private readonly actions = inject(Actions);
  protected readonly groups: readonly (readonly Field[])[] = groups;

  protected readonly form = this.formOf(() => textsOf(this.person, ...this.groups.flat().map(({ name }) => name)));

  protected go_back_to_page(): void {
    const { customer_id, subscriber_id } = this.ids;
    const isFromProfile = this.scope.edit_tolvane_customer_open_from_page === 'cust_subs_profile';
    void this.nav.go(isFromProfile ? 'cust-subs-profile' : 'customer-record', { customer_id, subscriber_id });
  }

  protected save_tolvane_customer_profile(): void {
    const person = this.person!;
    const { customer_id, subscriber_id } = person;
    const values = { ...this.form.values };
    void this.actions.do({
      endpoint: 'save_tolvane_customer_profile',
      data: { customer_id, subscriber_id, ...values },
      saved: () => accept(person, values),
      done: () => this.back(),
    });
  }
}
