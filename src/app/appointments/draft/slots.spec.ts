/*
 * Checks how Slots deals with answers that come late, in the wrong order or not at all. Each
 * request is kept in the order it was made, and the test answers it by its index; the outcome is
 * read from the shared draft and Common once the waiting promises have run.
 */
import { TestBed } from '@angular/core/testing';
import { Api } from '../../core/api/api';
import { Common } from '../../core/common/common';
import { keepComparison, newApptDraft } from '../../core/common/state/drafts.state';
import { Slots } from './slots';

describe('Slots', () => {
  const asked: { endpoint: string; data: Record<string, string>; answer: (reply: object | null) => void }[] = [];
  let common: Common;
  let slots: Slots;

  beforeEach(() => {
    // Emptied for each test, so that index 0 is its own first request.
    asked.length = 0;
    const request = (endpoint: string, data: Record<string, string>) =>
      new Promise((answer) => asked.push({ endpoint, data, answer }));
    TestBed.configureTestingModule({ providers: [{ provide: Api, useValue: { request } }] });
    common = TestBed.inject(Common);
    slots = TestBed.inject(Slots);
  });

  // A timeout comes after the queued promise callbacks, so Slots has handled an answer by then.
  const settle = () => new Promise((resolve) => setTimeout(resolve));

  it('offers the times of the day chosen last, whichever come first', async () => {
    slots.chooseDay(new Date(2027, 0, 4));
    slots.chooseDay(new Date(2027, 0, 5));
    asked[1].answer({ appt_time_data: ['9:00 AM'] });
    // Overtaken by the request for the 5th, so this answer is dropped.
    asked[0].answer({ appt_time_data: ['8:00 AM'] });
    await settle();
    expect(asked.map(({ data }) => data['appt_date'])).toEqual(['2027-01-04', '2027-01-05']);
    expect(common.appt_time_data?.map(({ time }) => time)).toEqual(['9:00 AM']);
  });

  it('chooses the first day that can be booked, and asks for no times of no day', async () => {
    common.ApptScheduleData.appt_date = '0000-00-00';
    // Without a day no times are requested, so the first request is the one for the days.
    void slots.enter({ chooses: true });
    asked[0].answer({
      appt_start_date: '2027-01-03',
      appt_end_date: '2027-02-03',
      exclude_appt_date_final_array: ['', null, 'null', '2027-01-03'],
    });
    await settle();
    // The empty entries and 'null' are sifted out; the 3rd is taken, so the search moves on to the
    // 4th.
    expect(common.ApptScheduleData).toMatchObject({ appt_date: '2027-01-04', disabledDates: ['2027-01-03'] });
    expect(asked.map(({ endpoint }) => endpoint)).toEqual(['get_appt_date_time_list', 'get_appt_time_list']);
  });

  it('saves no time with a day that does not offer it, or may not', async () => {
    const draft = common.ApptScheduleData;
    Object.assign(draft, { appt_date: '2027-01-04', appt_time: '9:00 AM' });
    slots.chooseDay(new Date(2027, 0, 5));
    asked[0].answer(null);
    await settle();
    // A failure empties the time but keeps the wish for it, which the next attempt takes up again.
    expect([draft.appt_time, slots.times.failed]).toEqual(['', true]);
    void slots.loadTimes();
    asked[1].answer({ appt_time_data: ['8:00 AM'] });
    await settle();
    expect([draft.appt_time, slots.missed, slots.choices.length]).toEqual(['', '9:00 AM', 1]);
    slots.chooseDay(new Date(2027, 0, 4));
    asked[2].answer({ appt_time_data: ['8:00 AM', '9:00 AM'] });
    await settle();
    expect([draft.appt_time, slots.missed]).toEqual(['9:00 AM', '']);
  });

  it('leaves an appointment that is changed its own time, whatever else is under way or has failed', async () => {
    slots.chooseDay(new Date(2027, 0, 5));
    asked[0].answer(null);
    await settle();
    Object.assign(common.ApptScheduleData, newApptDraft(), { is_edit_appt_case: true, appt_date: '2027-01-04', appt_time: '9:00 AM' });
    slots.takeTimes({ appt_time_data: ['8:00 AM'] });
    // The own time is found by comparing day and drop-off location with what is kept here, so 9:00
    // AM comes before the free 8:00 AM.
    keepComparison(common);
    expect([slots.times.failed, ...slots.choices.map(({ time }) => time)]).toEqual([false, '9:00 AM', '8:00 AM']);
    // Left unanswered on purpose: the time has to hold while the list is still on its way.
    void slots.loadTimes();
    expect(common.ApptScheduleData.appt_time).toBe('9:00 AM');
    // Only what is on the schedule holds its time.
    common.ApptScheduleData.is_draft_appt = true;
    slots.takeTimes({ appt_time_data: ['8:00 AM'] });
    expect([slots.choices.length, slots.missed]).toEqual([1, '9:00 AM']);
  });

  it('asks for the days of a drop-off location, and names the own one only there', async () => {
    common.ApptScheduleData.appt_date = '2027-01-04';
    void slots.chooseDropOff('own');
    expect(common.appt_time_data).toBeNull();
    // The times are asked for before the days, and there 'own' is sent as an empty string.
    asked[0].answer({});
    await settle();
    expect(asked.map(({ data }) => data['drop_off_location_id'])).toEqual(['', 'own']);
  });
});
