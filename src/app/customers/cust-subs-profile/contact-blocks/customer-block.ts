/*
 * Prepares what the block's template shows of a customer: whether there is a record on file, the
 * names, and the address on one line. Name and address depend on isOnFile, and the values are
 * worked out from the current person at each reading. The way to the record page is offered by
 * whether that page exists.
 */
import { TitleCasePipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { IonBadge } from '@ionic/angular/ion-badge';
import { IonButton } from '@ionic/angular/ion-button';
import { Common } from '../../../core/common/common';
import { Device } from '../../../core/device/device';
import { Navigation } from '../../../core/navigation/navigation';
import { CustomerType } from '../settings/customer-type';
import { MarketingPermission } from '../settings/marketing-permission';
import { ContactBlock } from './contact-block';
import { EmailStatus } from './email-status';
import { PhoneRow } from './phone-row';
import { QuickContact } from './quick-contact';

/** The customer's record in the shop's own software. */
@Component({
  selector: 'customer-block',
  imports: [CustomerType, EmailStatus, IonBadge, IonButton, MarketingPermission, PhoneRow, QuickContact, TitleCasePipe],
  templateUrl: './customer-block.html',
  styleUrl: './side-block.scss',
})
export class CustomerBlock extends ContactBlock {
  protected readonly common = inject(Common);
  protected readonly device = inject(Device);
  private readonly nav = inject(Navigation);
  /**
   * Asked once, when the block is created.
   */
  protected readonly hasRecordPage = this.nav.exists('customer-record');

  /**
   * Either flag will do: a record linked to a subscriber, or one that stands alone.
   */
  protected get isOnFile(): boolean {
    const { is_connected_cust, is_standalone_cust } = this.person();
    return this.isOn(is_connected_cust) || this.isOn(is_standalone_cust);
  }

  protected get names(): string[] {
    // The name needs a record on file, the company a person without a subscriber's e-mail. On file
    // without e-mail both may show; with an e-mail the company drops out. The filter removes what
    // is false, empty or missing.
    const { strCandidate_manual_Full_Name: name, strCandidateCompany: company, subs_email } = this.person();
    return [this.isOnFile && name, !subs_email && company].filter((text) => !!text) as string[];
  }

  protected get address(): string {
    // Each part brings its own separator, so a missing one leaves no stray comma: Austin, TX and
    // 73301 give "Austin, TX 73301", and without the state "Austin, 73301". The spaces don't
    // break, which keeps the joints together.
    const { strHouseholdCity: city, strHouseholdState: state, strHouseholdPostalCode: code } = this.person();
    return this.isOnFile ? `${city ? `${city},\u00a0` : ''}${state ? `${state}\u00a0` : ''}${code ?? ''}` : '';
  }

  protected go_to_customer_record(): void {
    // These ids come from the shared state, not from the block's person.
    const { customer_id, subscriber_id } = this.common;
    void this.nav.go('customer-record', { customer_id, subscriber_id }, { untimed: true });
  }
}
