/*
 * Works out which names and which address of the customer are shown, and where a press on a name
 * leads. Its getters read the person input afresh each time, so they follow a reloaded record
 * without any state of their own.
 */
import { Component, inject } from '@angular/core';
import { Common } from '../../../common/common';
import { Navigation } from '../../../navigation/navigation';
import { isOnFile } from '../../records';
import { CustomerType } from '../settings/customer-type';
import { MarketingPermission } from '../settings/marketing-permission';
import { ContactBlock } from './contact-block';
import { EmailRow } from './email-row';
import { PhoneRow } from './phone-row';
import { QuickContact } from './quick-contact';
import { ShopNotes, TekmetricLink } from './shop-software';
import { parts } from '../../../ui/parts';

/** The customer's record in the shop's own software. */
@Component({
  selector: 'customer-block',
  imports: [parts, CustomerType, EmailRow, MarketingPermission, PhoneRow, QuickContact, ShopNotes, TekmetricLink],
  templateUrl: './customer-block.html',
  styleUrl: './side-block.scss',
})
export class CustomerBlock extends ContactBlock {
  protected readonly common = inject(Common);
  private readonly nav = inject(Navigation);

  protected get isOnFile(): boolean {
    return isOnFile(this.person());
  }

  /** A company's name is often its customer's name, too. */
  protected get names(): Set<string> {
    // The name counts only for a customer on file, the company only when there is no subs_email.
    // The set merges equal texts: 'Hill Motors' as both name and company is listed once. Empty
    // ones are dropped.
    const { strCandidate_manual_Full_Name: name = '', strCandidateCompany: company = '', subs_email } = this.person();
    return new Set([this.isOnFile ? name : '', subs_email ? '' : company].filter((text) => text));
  }

  protected get address(): string {
    // Each part brings its own separator: Austin, TX and 78701 give 'Austin, TX 78701', and
    // without a city it is 'TX 78701'.
    const { strHouseholdCity: city, strHouseholdState: state, strHouseholdPostalCode: code } = this.person();
    return this.isOnFile ? `${city ? `${city}, ` : ''}${state ? `${state} ` : ''}${code ?? ''}` : '';
  }

  /** From a record on another page, the customer's name leads to all that there is of him. */
  protected open(name: string): void {
    const { contact } = this;
    if (contact.log && name === this.person().strCandidate_manual_Full_Name) {
      this.reach.open_cust_subs_name_redirect_options(name, contact);
    } else {
      // A company's name that differs from the customer's ends up here, as does any name when the
      // contact has no log.
      this.go_to_customer_record();
    }
  }

  private go_to_customer_record(): void {
    const { customer_id, subscriber_id } = this.person();
    void this.nav.go('customer-record', { customer_id, subscriber_id }, { untimed: true });
  }
}
