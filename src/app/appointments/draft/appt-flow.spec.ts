/*
 * Tests where `next`, `back` and `edit` lead in an appointment, and what is restored when an edit
 * is cancelled. `TestFlow` notes the step it is told to show instead of drawing it, and `led`
 * makes one move and reads that note. Flow and tests share the draft from `Common`, so a test
 * changes it directly between two moves, as a form would. What `back` restores is the state at the
 * time of `edit`, so the changes come after that call.
 */
import { Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Common } from '../../core/common/common';
import { newApptDraft, type ApptDraft } from '../../core/common/state/drafts.state';
import { Overlays } from '../../core/overlays/overlays';
import { ApptFlow } from './appt-flow';
import type { Step } from './steps';

@Injectable()
class TestFlow extends ApptFlow {
  /**
   * `left` is no step; it tells that the flow was left altogether.
   */
  shown = '' as Step | 'left' | '';
  show(step: Step): void {
    this.shown = step;
  }
  protected leave(): void {
    this.shown = 'left';
  }
}

const person = { cust_name: 'Rosa' };
/**
 * Complete enough to reach the review. The date is far ahead because one in the past is refused,
 * as the row with `2020-01-06` shows.
 */
const whole = {
  b_name: 'Rosa',
  ymm: '2019 Ford F-150',
  already_added_common_symptom_tag: [{ id: '1', name: 'Noise' }],
  selected_more_service_tag_list: [{ id: '2', tag_name: 'Brakes' }],
  appt_date: '2099-01-05',
  appt_time: '9:00 AM',
  my_location: 'Waits',
};

describe('ApptFlow', () => {
  let flow: TestFlow;
  let draft: ApptDraft;
  const say = vi.fn();

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [TestFlow, { provide: Overlays, useValue: { show_toast_success_error_msg: say } }],
    });
    flow = TestBed.inject(TestFlow);
    draft = TestBed.inject(Common).ApptScheduleData;
  });

  const led = (way: () => void) => {
    way();
    return flow.shown;
  };

  // Each row gives a step, the draft's values, and where `next` and then `back` lead on that same
  // draft. The contact step is on the way only with a person and a method other than `none`. From
  // the last step before the review, `next` goes to whichever step still lacks something: without
  // `ymm` that is the vehicle.
  it.each<[Step, Partial<ApptDraft>, string, string]>([
    ['create_appt_basic_detail', {}, 'create_appt_vehicle_options', 'left'],
    ['create_appt_basic_detail', { cust_subs_data: person, contact_method: 'text' }, 'create_appt_commu_preference', 'left'],
    ['create_appt_vehicle_options', {}, 'create_appt_symptoms', 'create_appt_basic_detail'],
    [
      'create_appt_vehicle_options',
      { cust_subs_data: person, contact_method: 'phone' },
      'create_appt_symptoms',
      'create_appt_commu_preference',
    ],
    ['appt_custom_vehicle', {}, 'create_appt_vehicle_options', 'create_appt_vehicle_options'],
    ['create_appt_datetime', whole, 'create_appt_last_review', 'create_appt_services'],
    ['create_appt_datetime', { ...whole, appt_date: '0000-00-00' }, 'create_appt_datetime', 'create_appt_services'],
    ['create_appt_datetime', { ...whole, appt_date: '2020-01-06' }, 'create_appt_datetime', 'create_appt_services'],
    ['create_appt_datetime', { ...whole, ymm: '' }, 'create_appt_vehicle_options', 'create_appt_services'],
  ])('%s with %j leads on to %s and back to %s', (step, values, next, before) => {
    Object.assign(draft, values);
    expect(led(() => flow.next(step))).toBe(next);
    expect(led(() => flow.back(step))).toBe(before);
  });

  it.each<[Step, string]>([
    ['create_appt_basic_detail', 'text'],
    ['create_appt_commu_preference', 'none'],
  ])('takes back what %s has changed, whatever it was; the way to confirm is then %s', (step, contact_method) => {
    Object.assign(draft, whole, { cust_subs_data: person, contact_method: 'text', search_vehicle: 'cust_1_7' });
    // Cloned deeply, since a tag is pushed into one of the draft's lists below and a shallow copy
    // would share that list.
    const before = structuredClone(draft);
    flow.edit(step);
    expect([flow.shown, flow.backText(step)]).toEqual([step, 'Cancel']);
    draft.already_added_common_symptom_tag.push({ id: '3', name: 'Leak' });
    Object.assign(draft, { cust_subs_data: '', search_vehicle: '', ymm: '', contact_method: 'none' });
    expect(led(() => flow.back(step))).toBe('create_appt_last_review');
    // Cancelling the first step brings `text` back, but cancelling the contact step leaves the
    // method at `none`; all else is as before in both cases.
    expect(draft).toEqual({ ...before, contact_method });
  });

  it('takes back whom it was changed to, also after a look at his addresses', () => {
    Object.assign(draft, whole, { cust_subs_data: person });
    flow.edit('create_appt_basic_detail');
    draft.cust_subs_data = { cust_name: 'Tom' };
    // The second argument names the step to return to, so `next` leads there and not to the
    // review. What the first `edit` has kept must outlast this second one.
    flow.edit('create_appt_commu_preference', 'create_appt_basic_detail');
    expect(led(() => flow.next('create_appt_commu_preference'))).toBe('create_appt_basic_detail');
    expect(led(() => flow.back('create_appt_basic_detail'))).toBe('create_appt_last_review');
    expect(draft.cust_subs_data).toEqual(person);
  });

  it('keeps what is done, and asks for nothing else again', () => {
    Object.assign(draft, whole, { is_create_appt_datetime_passed: true });
    flow.edit('create_appt_basic_detail');
    draft.ymm = '';
    // The mock is shared by the tests of this block, so earlier calls must not count.
    say.mockClear();
    expect(led(() => flow.next('create_appt_basic_detail'))).toBe('create_appt_vehicle_options');
    // The step asks for it itself, and a message would lie over what one taps there.
    expect(say).not.toHaveBeenCalled();
    expect(flow.lacks('create_appt_vehicle_options')).toBe('Please Choose Vehicle OR Enter Custom Vehicle Details.');
    // `ymm` is not set by hand: it is made from this text, with spaces for the slashes, and that
    // completes the step.
    draft.search_vehicle_display = '2014/Honda/Civic';
    expect(led(() => flow.next('create_appt_vehicle_options'))).toBe('create_appt_last_review');
    expect(draft.ymm).toBe('2014 Honda Civic');
  });

  it('takes nothing back that was written since in another modal', () => {
    Object.assign(draft, whole, { cust_subs_data: person });
    flow.edit('create_appt_basic_detail');
    // `TestBed.inject` would return the same flow again. A second one has to be built here, inside
    // an injection context, because its constructor calls `inject`.
    const next = TestBed.runInInjectionContext(() => new TestFlow());
    draft.cust_subs_data = { cust_name: 'Tom' };
    next.back('create_appt_basic_detail');
    // The second flow has begun no edit, so `back` leaves instead of restoring what the first one
    // kept.
    expect([next.shown, draft.cust_subs_data.cust_name]).toEqual(['left', 'Tom']);
  });

  it('forgets with the draft what it would take back', () => {
    Object.assign(draft, whole);
    flow.edit('create_appt_symptoms');
    // The new draft fills the same object, yet the kept state must no longer apply: `back` goes
    // the usual way to the vehicle and not to the review, and Tom stays.
    Object.assign(draft, newApptDraft(), { b_name: 'Tom' });
    expect(led(() => flow.back('create_appt_symptoms'))).toBe('create_appt_vehicle_options');
    expect(draft.b_name).toBe('Tom');
  });
});
