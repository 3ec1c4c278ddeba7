/*
 * Loads one message by the id in the page's query and shows how the shop was notified and where
 * the sender came from. The methods for deliveries and origin turn the loaded message into display
 * rows and drop those with nothing to show. Both toggles, for the IP address and for the e-mail
 * domain, go through allow, which asks first, sends the change, updates the message and reloads
 * it. They and the domain getter need a loaded message.
 */
import { Component, inject } from '@angular/core';
import { isOn } from '../../core/api/records';
import { accept } from '../../core/page/accepted';
import { Actions } from '../../core/page/actions';
import { LoadFailed } from '../../core/page/load-failed';
import { PageFrame } from '../../core/page/page-frame';
import { SignedInPage } from '../../core/page/signed-in-page';
import { parts } from '../../core/ui/parts';
import { SavedToggle } from '../../core/ui/saved-toggle';
import type { InboxMessage } from '../inbox-message';
import { InboxWays } from '../inbox-ways';

/**
 * A status that is not a key here, the empty one included, gives undefined and so shows no state.
 * The rejected entry serves text messages only, because deliveries passes over it for e-mail.
 */
const states: Record<string, { text: string; color: string } | undefined> = {
  delivered: { text: 'Delivered', color: 'success' },
  pending: { text: 'Pending', color: 'warning' },
  failed: { text: 'Failed', color: 'danger' },
  rejected: { text: 'Rejected', color: 'dark' },
};

/** How the shop was told of a message, and where it came from; its sender can be blocked here. */
@Component({
  selector: 'app-inbox-msg-more-details',
  imports: [parts, LoadFailed, PageFrame, SavedToggle],
  templateUrl: './inbox-msg-more-details.page.html',
})
export class InboxMsgMoreDetailsPage extends SignedInPage {
  protected override readonly tab = 'inbox';
  protected readonly isOn = isOn;
  private readonly deeds = inject(Actions);
  private readonly ways = inject(InboxWays);

  protected readonly message = this.record<InboxMessage>({
    endpoint: 'get_single_inbox_message_details',
    ids: () => ({ inbox_msg_id: this.query['inbox_msg_id'] ?? '' }),
    field: 'single_inbox_message_data',
    cache: () => this.common.inbox_folder_main_list,
  });

  /** The ways it went, each with what became of it. */
  protected deliveries({ to_email, opens, clicks, email_status = '', sms_phone, sms_status = '' }: InboxMessage) {
    // Counts are strings, so '0' still shows. Opens '3' with clicks '1' gives "Open (3) Clicked
    // (1)"; an empty or absent count drops out together with its space.
    const counts = [opens && `Open (${opens})`, clicks && `Clicked (${clicks})`].filter(Boolean).join(' ');
    return [
      { line: `To: ${to_email ?? ''}`, counts, state: email_status === 'rejected' ? undefined : states[email_status] },
      { line: sms_phone, counts: '', state: states[sms_status] },
    ].filter(({ line, state }) => line || state);
  }

  protected origin({ leadsource, message_title, visitor_ip, sender_country }: InboxMessage) {
    return [
      { name: 'Source', value: leadsource },
      { name: 'Type', value: message_title },
      { name: 'IP Address', value: visitor_ip },
      { name: 'Country', value: sender_country },
    ].filter(({ value }) => value);
  }

  protected get domain(): string {
    const [, domain = '', ...more] = (this.message.value!.email ?? '').split('@');
    return more.length ? '' : domain;
  }

  /**
   * An arrow function keeps its this when it is handed over as a value, which a method would lose.
   */
  protected readonly allowAddress = (on: boolean) => {
    const { visitor_ip: ip_address = '' } = this.message.value!;
    return this.allow(on, [ip_address, 'address'], { endpoint: 'safe_unsafe_ip_address', data: { ip_address } }, { is_safe_ip_address: on });
  };

  protected readonly allowDomain = (on: boolean) => {
    const { email } = this.message.value!;
    // The question names the domain alone, but the server is sent the full e-mail address.
    return this.allow(on, [this.domain, 'domain'], { endpoint: 'safe_unsafe_domain', data: { email } }, { is_safe_domain: on });
  };

  protected override load(): void {
    void this.message.enter();
  }

  protected override back(): void {
    // Leads to the message itself; the list to return to from there stays the one already
    // remembered in the shared scope.
    void this.ways.go_to_inbox_message_detail_page(this.query['inbox_msg_id'] ?? '');
  }

  private allow(
    on: boolean,
    [name, what]: [string, string],
    { endpoint, data }: { endpoint: string; data: object },
    values: Partial<InboxMessage>,
  ): Promise<boolean> {
    // Held from before the question is asked, so the new flag goes to the message that was asked
    // about even if another value has been loaded meanwhile.
    const message = this.message.value!;
    // On means allowed: switching on sends 'unblock', switching off sends 'block'.
    const type = on ? 'unblock' : 'block';
    return this.deeds.do({
      ask: {
        message: [{ text: `Are you sure you want to ${type} this ` }, { text: name, style: 'bold' }, { text: ` ${what}?` }],
      },
      endpoint,
      name: `${name} (${type})`,
      data: { ...data, type },
      saved: () => accept(message, values),
      done: () => void this.message.reload(),
    });
  }
}
