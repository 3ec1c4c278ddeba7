/*
 * Prepares a customer's names and postal address as lists of lines for the template, leaving out
 * whatever the record doesn't hold. The person comes from ContactBlock, and both getters work
 * their lists out anew at each read, so they follow a changed record.
 */
import { Component, inject } from '@angular/core';
import { Common } from '../../core/common/common';
import { isOnFile } from '../../core/person/records';
import { parts } from '../../core/ui/parts';
import { ContactBlock } from '../../core/person/card/contact-blocks/contact-block';
import { EmailRow } from '../../core/person/card/contact-blocks/email-row';
import { PhoneRow } from '../../core/person/card/contact-blocks/phone-row';
import { QuickContact } from '../../core/person/card/contact-blocks/quick-contact';
import { ShopNotes, TekmetricLink } from '../../core/person/card/contact-blocks/shop-software';
import { CustomerType } from '../../core/person/card/settings/customer-type';
import { MarketingPermission } from '../../core/person/card/settings/marketing-permission';

/** All that the shop's own software holds of a customer. */
@Component({
  selector: 'record-block',
  imports: [parts, CustomerType, EmailRow, MarketingPermission, PhoneRow, QuickContact, ShopNotes, TekmetricLink],
  templateUrl: './record-block.html',
  styleUrl: '../../core/person/card/contact-blocks/side-block.scss',
})
export class RecordBlock extends ContactBlock {
  protected readonly common = inject(Common);

  protected get names(): string[] {
    const { strCandidate_manual_Full_Name: name, strCandidateCompany: company } = this.person();
    // Name first, then company; a missing or empty one leaves no blank line.
    return [name, company].filter((text) => !!text) as string[];
  }

  protected get address(): string[] {
    const person = this.person();
    const { strHouseholdCity: city, strHouseholdState: state, strHouseholdPostalCode: code } = person;
    // The comma hangs on the city and goes when the city does: 'Austin', 'TX' and '78701' give
    // 'Austin, TX 78701', and without a city 'TX 78701' remains.
    const place = [city && `${city},`, state, code].filter(Boolean).join(' ');
    const lines = [person.strHouseholdAddressOne, person.strHouseholdAddressTwo, place];
    // When city, state and code are all missing, place is an empty string and drops out like an
    // empty street line.
    return isOnFile(person) ? (lines.filter(Boolean) as string[]) : [];
  }
}
