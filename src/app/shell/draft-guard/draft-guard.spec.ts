/*
 * Checks what becomes of unsaved work when the user leaves through Navigation. The router, the
 * device, the server and the action sheet are stubs that record their calls, while the guard and
 * the shared state are real. A typical test fills the draft, leaves, presses a button of the sheet
 * by its text, then looks at where the user went, what was sent and what is left of the draft. The
 * last tests skip the sheet and publish the events that empty the drafts.
 */
import { TestBed } from '@angular/core/testing';
import type { ActionSheetOptions } from '@ionic/angular';
import { NavController } from '@ionic/angular/nav-controller';
import { Api } from '../../core/api/api';
import type { Reply, UserData } from '../../core/api/records';
import { Common } from '../../core/common/common';
import { Events } from '../../core/common/events';
import { keepComparison, type ApptDraft } from '../../core/common/state/drafts.state';
import { Device } from '../../core/device/device';
import { Navigation } from '../../core/navigation/navigation';
import type { Opening } from '../../core/navigation/trail';
import type { Kit } from '../../core/overlays/kit';
import { Overlays } from '../../core/overlays/overlays';
import { contactGap } from '../../core/wizard/contact-rules';
import { DraftGuard } from './draft-guard';

const site = 'https://shop.example.com';

describe('DraftGuard', () => {
  const sheets = { create: vi.fn(async (_: ActionSheetOptions) => ({ present: async () => undefined })) };
  /** The next page is there at once. */
  const arrive = async (_url: string, { info }: { queryParams: object; info?: Opening }) => {
    // Reports the old page as left before the move resolves, so whatever waits for that can go on
    // within the test.
    info?.left?.();
    return true;
  };
  const controller = { navigateRoot: vi.fn(arrive) };
  const device = { openLink: vi.fn() };
  const api = { request: vi.fn<(endpoint: string, data: object) => Promise<Reply | null>>() };
  let common: Common;
  let draft: ApptDraft;
  let events: Events;
  let nav: Navigation;

  // What asks comes on demand.
  beforeAll(() => import('../../appointments/open'));

  beforeEach(() => {
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [
        { provide: NavController, useValue: controller },
        { provide: Device, useValue: device },
        { provide: Api, useValue: api },
      ],
    });
    common = TestBed.inject(Common);
    common.user_data = { location_id: '31' } as UserData;
    // This reference stays good through a test, since emptying the draft refills the same object,
    // as the test of clear_schedule_data demands.
    draft = common.ApptScheduleData;
    events = TestBed.inject(Events);
    nav = TestBed.inject(Navigation);
    const overlays = TestBed.inject(Overlays);
    vi.spyOn(overlays, 'kit').mockResolvedValue({ sheets } as unknown as Kit);
    vi.spyOn(overlays, 'show_toast_success_error_msg').mockReturnValue();
    const guard = TestBed.inject(DraftGuard);
    // The rules are handed in from outside; a test below makes a guard that has not got them yet.
    guard.gapOf = contactGap;
    guard.subscribe();
  });

  const opened = () => controller.navigateRoot.mock.calls.map(([url]) => url);
  const buttons = () => sheets.create.mock.lastCall![0].buttons as { text: string; handler: () => unknown }[];
  // A timer runs after the promise callbacks already queued, so what a handler starts on the stubs
  // can finish first.
  const settle = () => new Promise((resolve) => setTimeout(resolve));
  const asked = (times = 1) => vi.waitFor(() => expect(sheets.create).toHaveBeenCalledTimes(times), 4000);
  const press = async (text: string) => {
    await asked();
    const answer = buttons().find((button) => button.text === text)!.handler();
    await settle();
    return answer;
  };
  const leave = () => nav.go('inbox-list', {}, { guarded: true });

  it('lets go at once when nothing would be lost', async () => {
    await leave();
    Object.assign(draft, { b_name: 'Rosa', is_edit_appt_case: true });
    keepComparison(common);
    await leave();
    // The name now differs from the kept comparison, yet with this appt_api_case the guard still
    // asks nothing and leaves the change in the draft.
    Object.assign(draft, { b_name: 'Rosa Delgado', appt_api_case: 'tekmetric' });
    await leave();
    expect(opened()).toEqual(['/inbox-list', '/inbox-list', '/inbox-list']);
    expect(draft.b_name).toBe('Rosa Delgado');
    expect(sheets.create).not.toHaveBeenCalled();
  });

  it('asks nothing on the first page, before the rules for drafts are there', async () => {
    TestBed.runInInjectionContext(() => new DraftGuard()).subscribe();
    await leave();
    expect(opened()).toEqual(['/inbox-list']);
  });

  it('sees a tag that was added to a list of the loaded appointment', async () => {
    Object.assign(draft, { b_name: 'Rosa', is_edit_appt_case: true });
    keepComparison(common);
    // The push changes the list in place, so the difference shows only if keepComparison has kept
    // a copy and not the list itself.
    draft.selected_more_symptom_tag_list.push({ id: '4', name: 'Noise' });
    await leave();
    await asked();
    expect(opened()).toEqual([]);
  });

  it('asks once, however often one taps', async () => {
    draft.b_name = 'Rosa';
    // Both moves start before either is answered, and together they may bring up one sheet. After
    // Cancel the question must come again, hence the count of two below.
    await Promise.all([leave(), leave()]);
    await asked();
    expect(buttons().map(({ text }) => text)).toEqual(['Yes', 'No', 'Cancel']);
    await press('Cancel');
    expect(draft.b_name).toBe('Rosa');
    await leave();
    await asked(2);
    expect(opened()).toEqual([]);
  });

  it('"No" goes on and ends the draft and the way back', async () => {
    draft.b_name = 'Rosa';
    common.main_scope_data.is_show_action_back = true;
    await nav.go('inbox-list', { template_id: '4' }, { guarded: true });
    await press('No');
    expect(controller.navigateRoot).toHaveBeenCalledWith(
      '/inbox-list',
      expect.objectContaining({ queryParams: expect.objectContaining({ template_id: '4' }) }),
    );
    expect(draft.b_name).toBe('');
    expect(common.main_scope_data.is_show_action_back).toBe(false);
  });

  it('"No" on the way out of the app keeps the draft', async () => {
    draft.b_name = 'Rosa';
    nav.leaveFor(site);
    await press('No');
    expect(device.openLink).toHaveBeenCalledWith(site);
    expect(draft.b_name).toBe('Rosa');
  });

  it('saves, then goes on without the draft', async () => {
    Object.assign(draft, {
      b_name: 'Rosa',
      b_email: 'rosa@example.com',
      email_spam_ignore: true,
      cell_spam_ignore: '0',
      already_added_common_symptom_tag: [{ id: '4', name: 'Noise' }],
      selected_more_service_tag_list: [{ id: '7', tag_name: 'Brakes' }],
    });
    api.request.mockResolvedValue({ status: 'success' });
    await leave();
    // Ionic keeps a sheet open when a handler returns false; undefined lets it close.
    expect(await press('Yes')).toBeUndefined();
    const [endpoint, data] = api.request.mock.lastCall!;
    expect(endpoint).toBe('save_manual_draft_appointment');
    // Flags go out as strings: true becomes '1' and '0' stays '0'. Tags are reduced to their
    // names, taken from name or tag_name, whichever of the two lists of their kind they are in.
    expect(data).toMatchObject({
      action_type: 'update_draft_or_schedule',
      b_name: 'Rosa',
      email_spam_ignore: '1',
      cell_spam_ignore: '0',
      symptom_item_name: ['Noise'],
      service_item_name: ['Brakes'],
      commu_email_type: 'custom',
      commu_phone_type: '',
      manual_schedule_id: '',
      schedule_id: '',
    });
    expect(opened()).toEqual(['/inbox-list']);
    expect(draft.b_name).toBe('');
  });

  it('stays with all that was typed when the save is refused', async () => {
    Object.assign(draft, { b_name: 'Rosa', schedule_id: '8', is_edit_appt_case: true });
    // The first request is answered with the appointment, each later one with null, which has to
    // count as a refused save.
    api.request.mockResolvedValueOnce({ status: 'success', single_appt_data: { schedule_id: '8' } } as Reply).mockResolvedValue(null);
    await leave();
    await press('Yes');
    expect(api.request.mock.lastCall![0]).toBe('save_tolvane_draft_appointment');
    expect(opened()).toEqual([]);
    expect(draft).toMatchObject({ b_name: 'Rosa', schedule_id: '8' });
  });

  it.each([
    [false, ['/single-appt-details']],
    [true, []],
  ])('saved as a draft: %s, leaves for the site from %j', async (is_draft_appt, pages) => {
    draft.b_name = 'Rosa';
    // is_draft_appt decides the way: false opens the appointment's page besides the site, true
    // opens the site alone. The draft is emptied in both cases.
    api.request.mockResolvedValue({ status: 'success', manual_schedule_id: '57', is_draft_appt } as Reply);
    nav.leaveFor(site);
    await press('Yes');
    expect(opened()).toEqual(pages);
    expect(device.openLink).toHaveBeenCalledWith(site);
    expect(draft.b_name).toBe('');
  });

  it('does not drag the user back who was led elsewhere during the save', async () => {
    draft.b_name = 'Rosa';
    api.request.mockImplementation(async () => {
      // New page params while the request runs stand for a user who has moved on. The save still
      // counts, so the draft is emptied, but the page first asked for is not opened.
      common.current_page_params = { task_id: '3' };
      return { status: 'success' };
    });
    await leave();
    await press('Yes');
    expect(opened()).toEqual([]);
    expect(draft.b_name).toBe('');
  });

  it('empties a draft in place, with new lists, and keeps the limits of its days', () => {
    const tags = draft.selected_more_service_tag_list;
    tags.push({ id: '7', tag_name: 'Brakes' });
    Object.assign(draft, { min_date: '2027-01-04', contact_method: 'text' });
    events.publish('clear_schedule_data');
    expect(common.ApptScheduleData).toBe(draft);
    expect(draft).toMatchObject({ min_date: '2027-01-04', contact_method: 'none', selected_more_service_tag_list: [] });
    // The old array still has its one tag, so the draft got a new list and whoever holds the old
    // one keeps its content.
    expect(tags).toHaveLength(1);
  });

  it('starts an invoice by e-mail and text, and a reply empty', () => {
    // Both values differ from the starting ones, so the check below can tell that the event has
    // reset them.
    Object.assign(common.CreateInvoiceData, { contact_method: 'none', amount: '80' });
    common.message_inbox_reply_data.question_reply = 'Yes, we do.';
    events.publish('clear_create_invoice_data');
    events.publish('clear_message_inbox_reply_data');
    expect(common.CreateInvoiceData).toMatchObject({ contact_method: 'email_text', amount: '' });
    expect(common.message_inbox_reply_data.question_reply).toBe('');
  });
});
