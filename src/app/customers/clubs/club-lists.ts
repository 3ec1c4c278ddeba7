/*
 * Connects the buttons of the club lists with the services that carry them out. A tap leads to
 * another page, to the connect search, to an invite sheet or to a deal list, with the person's ids
 * read from the current record at that moment. The invites share show(), which tells the contact
 * of a change once a sheet reports one, and the deal list reports through the same callback.
 */
import { TitleCasePipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { Navigation } from '../../core/navigation/navigation';
import type { TargetName } from '../../core/navigation/targets';
import { ConnectSearch } from '../../core/person/connect-search';
import { ContactActions } from '../../core/person/contact-actions';
import { isDormant } from '../../core/person/records';
import { parts } from '../../core/ui/parts';
import { CodeDeeds } from '../../loyalty/open';
import { Invites } from '../invites/invites';
import { ContactBlock } from '../../core/person/card/contact-blocks/contact-block';
import { Clubs } from './clubs';

/** What a person takes part in, and what he can be invited to. */
@Component({
  selector: 'club-lists',
  imports: [parts, TitleCasePipe],
  templateUrl: './club-lists.html',
  styles: `
    /* Every row may be missing. */
    ion-list:empty { display: none; }
    ion-item > ion-button { height: 44px; }
  `,
})
export class ClubLists extends ContactBlock {
  private readonly codes = inject(CodeDeeds);
  private readonly contacts = inject(ContactActions);
  private readonly invites = inject(Invites);
  private readonly search = inject(ConnectSearch);
  protected readonly nav = inject(Navigation);
  protected readonly clubs = inject(Clubs);

  /** Also without an account. */
  protected get isActive(): boolean {
    return !isDormant(this.person());
  }

  protected goTo(page: TargetName): void {
    // The target page gets just these two ids, not the whole record.
    const { customer_id, subscriber_id } = this.person();
    void this.nav.go(page, { customer_id, subscriber_id });
  }

  protected open_customer_connect_search_options(): void {
    this.search.open_customer_connect_search_options(this.person());
  }

  protected open_send_email_invite_modal(): void {
    void this.show(this.invites.byEmail(this.person()));
  }

  protected confirm_open_send_text_message_invite_modal(): void {
    // Read before the question is put, so the invite goes to the person it was asked about.
    const person = this.person();
    void this.contacts.ask('text', this.contact, () => void this.show(this.invites.byText(person)));
  }

  protected get_live_deal_list(): void {
    const { contact } = this;
    // One id at most is filled: customer 12 with subscriber 7 sends 12 and an empty subscriber,
    // while subscriber 7 alone sends an empty customer and 7.
    const { customer_id = '', subscriber_id = '' } = this.person();
    // The customer's record holds the subscriber's.
    void this.codes.offer('deal', { customer_id, subscriber_id: customer_id ? '' : subscriber_id }, () => contact.changed?.());
  }

  /** Shows what came of a sheet about the person. */
  private async show(changed: Promise<boolean>): Promise<void> {
    // Held before the wait, so the contact that is told is the one the sheet was opened for.
    const { contact } = this;
    if (await changed) {
      contact.changed?.();
    }
  }
}
