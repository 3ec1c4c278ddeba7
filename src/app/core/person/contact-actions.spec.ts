/*
 * Drives PersonContact and the real classes below it as a user would, by opening a sheet and
 * tapping its buttons. The doubles sit at the outer edge: dialler, device, server, navigation and
 * modals. What is checked is the text on the sheet and what reaches those doubles after a tap.
 * `choose` keeps the latest sheet and `tap` picks from it, so taps have to follow the order in
 * which sheets open.
 */
import { TestBed } from '@angular/core/testing';
import { Api } from '../api/api';
import { Common } from '../common/common';
import { Device } from '../device/device';
import { Calls } from '../live/calls';
import { Mail } from '../modals/mail/mail';
import { AreaModals } from '../modals/area-modals';
import { Modals } from '../modals/modals';
import { Navigation } from '../navigation/navigation';
import { Overlays, type MenuEntry } from '../overlays/overlays';
import { Actions } from '../page/actions';
import { contactOf } from './contact';
import { PersonContact } from './person-contact';
import type { PersonRecord } from './records';
import { RelatedSearch } from './related-search';

/**
 * Marketing is on and no preference is set, so there is no objection to any channel. The Overlays
 * double has no `ask`, and a question would make the test fail.
 */
const rosa = { customer_id: '1', subscriber_id: '2', subs_fname: 'Rosa', subs_lname: 'Diaz', cust_marketing_permission: '1' };
const number = { phone: '614-555-0142', label: 'Mobile', is_primary: '1', cell_phone_status: 'stop', type: 'cell' } as const;

describe('the ways to a person', () => {
  const nav = { go: vi.fn() };
  const calls = { open_outgoing_dailer: vi.fn() };
  const device = { openLink: vi.fn() };
  const request = vi.fn();
  const open = vi.fn();
  let sheet: string[];
  let buttons: MenuEntry[];
  let common: Common;
  let reach: PersonContact;

  // Each new sheet replaces the one before. An action that opens none leaves its own sheet in
  // place, ready for a second tap.
  const choose = (actions: MenuEntry[]) => {
    buttons = actions;
    sheet = actions.map(({ text }) => text);
  };
  // A text that is not on the sheet finds no button and throws, which fails the test.
  const tap = async (text: string) => {
    buttons.find((button) => button.text === text)!.does!();
    // A timer runs only after the promises already settled have been worked off, so the action's
    // awaited steps are through by then.
    await new Promise((resolve) => setTimeout(resolve));
  };
  const contact = (more: Partial<PersonRecord> = {}) => contactOf({ ...rosa, ...more }, () => {});

  beforeEach(() => {
    vi.resetAllMocks();
    TestBed.configureTestingModule({
      providers: [
        { provide: Navigation, useValue: nav },
        { provide: Calls, useValue: calls },
        { provide: Device, useValue: device },
        { provide: Api, useValue: { request } },
        { provide: Overlays, useValue: { choose } },
        { provide: Mail, useValue: {} },
        { provide: Actions, useValue: {} },
        { provide: RelatedSearch, useValue: {} },
        { provide: AreaModals, useValue: {} },
        { provide: Modals, useValue: { open } },
      ],
    });
    common = TestBed.inject(Common);
    // With "1" the user may call through the app. Without it the number would go to the device as
    // a `tel:` link and the dialler would see nothing.
    common.user_data = { authorize_outbound_calls: '1' } as Common['user_data'];
    reach = TestBed.inject(PersonContact);
    sheet = [];
  });

  it('names a number with all that matters before it is dialled', async () => {
    reach.confirm_open_call_options_new(contact({ new_subs_cust_phone_list: [number] }));
    // The label, the star for a primary number and the stopped mark are joined in this order; the
    // last entry is the one that lets the user type a number.
    expect(sheet).toEqual(['614-555-0142 (Mobile) ★ (STOPPED)', 'Dial a different number']);

    await tap(sheet[0]);
    // The number is already stopped, so the sheet offers to undo that instead of adding it.
    expect(sheet).toContain('Undo STOPPED status');
    await tap('Call');
    expect(calls.open_outgoing_dailer).toHaveBeenCalledWith('614-555-0142', 'Rosa Diaz', {
      customer_id: '1',
      subscriber_id: '2',
      is_customer_followup_case: true,
      is_direct_call: true,
    });
  });

  it('drafts an e-mail to the address and to nobody else', async () => {
    reach.open_customer_email_options('a%40b.example?bcc=c@d.example', contact());
    await tap('Draft Email');
    // The question mark is encoded as %3F, so no further recipient can be read from the address.
    // The percent sign becomes %25, and only an encoded @ is turned back.
    expect(device.openLink).toHaveBeenCalledWith('mailto:a%2540b.example%3Fbcc%3Dc@d.example');
  });

  it('starts a text to nobody when there is no number', () => {
    reach.confirm_open_sms_options_new(contact());
    expect(nav.go).toHaveBeenCalledWith('create-chat', {}, { backHere: true });
  });

  it('files a text under its own person, and mere reading under nobody', async () => {
    request.mockResolvedValue({ chat_id: '5' });
    reach.open_customer_phone_options(number, contact());
    await tap('Send Text Message');
    const filed = { send_text_msg_fromType: 'customer_profile', send_text_msg_CustomerID: '1', send_text_msg_SubscriberID: '2' };
    expect(open).toHaveBeenLastCalledWith(undefined, { chat_id: '5', filed });
    // The first tap opened no new sheet, so this button comes from the same one.
    await tap('View Message History');
    expect(open).toHaveBeenLastCalledWith(undefined, { chat_id: '5' });
  });

  it('shows a conversation over the page that wants it so, and else in its place', async () => {
    request.mockResolvedValue({ chat_id: '5' });
    reach.open_customer_phone_options(number, contact());
    await tap('View Message History');
    expect(open).toHaveBeenCalled();
    expect(nav.go).not.toHaveBeenCalled();

    // Only `overPage` differs from the contact above, and the same tap now leads to a page of its
    // own with a way back.
    reach.open_customer_phone_options(number, { ...contact(), overPage: false });
    await tap('View Message History');
    expect(nav.go).toHaveBeenCalledWith('chat-details', { chat_id: '5' }, { backHere: true });
  });
});
