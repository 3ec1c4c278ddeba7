/*
 * Runs PersonSettings with the real Actions behind it, while the server, the overlays, the
 * navigation and the page reload are doubles. The tests follow a change through its whole course:
 * the question, the request, the record taking over the value and the reload. They also cover
 * where that course ends early, by a "no", a refusal or a page left meanwhile.
 */
import { TestBed } from '@angular/core/testing';
import { Api, type RequestOptions } from '../../../api/api';
import type { Reply } from '../../../api/records';
import { Common } from '../../../common/common';
import { Navigation } from '../../../navigation/navigation';
import { Overlays } from '../../../overlays/overlays';
import type { PersonRecord } from '../../records';
import { ProfileRefresh } from '../profile-refresh';
import { PersonSettings } from './person-settings';

describe('PersonSettings', () => {
  const request = vi.fn();
  const overlays = { ask: vi.fn(), show_toast_success_error_msg: vi.fn() };
  const refresh = vi.fn();
  const go = vi.fn();
  let settings: PersonSettings;
  let person: PersonRecord;

  beforeEach(() => {
    // Resetting also drops the answers that a test has given to the doubles, so the usual
    // successful reply has to be set again after it.
    vi.resetAllMocks();
    request.mockResolvedValue({ status: 'success', message: 'Saved.' });
    TestBed.configureTestingModule({
      providers: [
        PersonSettings,
        { provide: Api, useValue: { request } },
        { provide: Overlays, useValue: overlays },
        { provide: Navigation, useValue: { go } },
        { provide: ProfileRefresh, useValue: { refresh_cust_subs_profile_page: refresh } },
      ],
    });
    settings = TestBed.inject(PersonSettings);
    // Made anew for each test, because an accepted change is written into this very object.
    person = { customer_id: '12', subscriber_id: '34', cust_marketing_permission: true, customer_followup_preference: 'phone' };
  });

  it('saves the preference of the side it belongs to', async () => {
    await settings.save_cust_subs_followup_data(person, 'customer', 'text');
    // Only the id of the side concerned is filled in; the other one goes out empty, though the
    // person has both.
    expect(request.mock.lastCall![1]).toMatchObject({ user_type: 'customer', customer_id: '12', subscriber_id: '' });
    await settings.save_cust_subs_followup_data(person, 'subscriber', 'do_not');
    expect(request.mock.lastCall![1]).toMatchObject({ user_type: 'subscriber', customer_id: '', subscriber_id: '34' });
    expect(person).toMatchObject({ customer_followup_preference: 'text', subscriber_followup_preference: 'do_not' });
  });

  it('changes the marketing permission only when the user is sure', async () => {
    // The queue answers the first question with no and the second with yes, so the same call is
    // first dropped and then carried out.
    overlays.ask.mockResolvedValueOnce(false).mockResolvedValueOnce(true);
    expect(await settings.change_customer_marketing_permission(person, false)).toBe(false);
    expect(request).not.toHaveBeenCalled();
    expect(person.cust_marketing_permission).toBe(true);

    expect(await settings.change_customer_marketing_permission(person, false)).toBe(true);
    expect(overlays.ask.mock.lastCall![0].message).toMatch(/^Are you sure you want to turn Off all/);
    expect(request.mock.lastCall![1]).toMatchObject({ cust_marketing_permission: '0' });
    // This change is sent with `toast: false`, so even its success is not announced.
    expect(overlays.show_toast_success_error_msg).not.toHaveBeenCalled();
  });

  it('keeps the record as it is when a change was refused', async () => {
    // A reply of null stands for a request that failed or was refused.
    request.mockResolvedValue(null);
    expect(await settings.save_customer_status(person, 'lost')).toBe(false);
    expect(await settings.save_cust_subs_followup_data(person, 'customer', 'text')).toBe(false);
    expect(person.customer_followup_preference).toBe('phone');
    expect(person.customer_visit_status_data).toBeUndefined();
    expect(refresh).not.toHaveBeenCalled();
  });

  it('opens the customer when somebody has linked the record meanwhile', async () => {
    // Plays the part of Api on a refusal: it calls the `refused` handler from the request's
    // options, then gives null.
    request.mockImplementation(async (_endpoint, _data, { refused }: RequestOptions<Reply>) => {
      refused!({ status: 'customer_already_connected', message: 'Already connected.' });
      return null;
    });
    expect(await settings.change_tolvane_customerTypeId(person, '2')).toBe(false);
    expect(go).toHaveBeenCalledExactlyOnceWith('cust-subs-profile', { customer_id: '12' });
  });

  it('tells of a person who is not open any more, and reloads nothing of the next', async () => {
    request.mockImplementation(async () => {
      // Replacing the page's params while the request is under way stands for the user moving on.
      // The change still counts as done and is announced, but the reload would hit the wrong
      // person.
      TestBed.inject(Common).current_page_params = {};
      return { status: 'success', message: 'Saved.' };
    });
    expect(await settings.save_customer_status(person, 'lost')).toBe(true);
    expect(overlays.show_toast_success_error_msg).toHaveBeenCalledOnce();
    expect(refresh).not.toHaveBeenCalled();
  });
});
