/*
 * Derives from the person's record what the subscriber's side offers: his name, the web chats he
 * is connected to, whether his apps are shown and which accounts are linked. Each getter starts
 * from a fixed list or a set of flags and reads the person anew, so nothing has to be reset when
 * the record changes.
 */
import { Component } from '@angular/core';
import type { WebChatKind } from '../../person-contact';
import { isDormant, subscriberName } from '../../records';
import { ContactBlock } from './contact-block';
import { EmailRow } from './email-row';
import { InstalledApps } from './installed-apps';
import { PhoneRow } from './phone-row';
import { QuickContact } from './quick-contact';
import { parts } from '../../../ui/parts';

/** The person's account in the shop's consumer app. */
@Component({
  selector: 'subscriber-block',
  imports: [parts, EmailRow, InstalledApps, PhoneRow, QuickContact],
  templateUrl: './subscriber-block.html',
  styleUrl: './side-block.scss',
})
export class SubscriberBlock extends ContactBlock {
  protected get name(): string {
    return subscriberName(this.person());
  }

  protected get webChats(): { kind: WebChatKind; name: string; text: string; icon: string }[] {
    const person = this.person();
    // The order here is the order shown: someone connected by Google and Facebook gets Facebook
    // first. Without 'as const' each kind would widen to string and no longer fit WebChatKind, as
    // the filter comes between the list and the return type.
    return [
      { kind: 'facebook' as const, name: 'Facebook Message', text: 'Message', icon: 'fab fa-facebook', on: person.is_fb_public_chat_connected },
      { kind: 'live_chat' as const, name: 'Live Chat', text: 'Live Chat', icon: 'fas fa-comments', on: person.is_live_public_chat_connected },
      { kind: 'google' as const, name: 'Google Message', text: 'Message', icon: 'fab fa-google', on: person.is_google_public_chat_connected },
    ].filter(({ on }) => this.isOn(on));
  }

  protected get hasApps(): boolean {
    const person = this.person();
    // All three must hold: an app status that is on, a person who isn't dormant, and no standalone
    // customer.
    return this.isOn(person.mobileapp_status) && !isDormant(person) && !this.isOn(person.is_standalone_cust);
  }

  protected get linkedAccounts(): { name: string; icon: string }[] {
    const { facebook_user_id, google_user_id, apple_user_id } = this.person();
    // The ids only decide what stays; with just a google_user_id the list is Google alone.
    return [
      { name: 'Facebook', icon: 'fab fa-facebook', id: facebook_user_id },
      { name: 'Google', icon: 'fab fa-google', id: google_user_id },
      { name: 'Apple', icon: 'fab fa-apple', id: apple_user_id },
    ].filter(({ id }) => id);
  }
}
