/*
 * Checks how a look into the history judges a change whose answer was lost, by moving a fake
 * `changedAt` between calls of one and the same look.
 */
import { TestBed } from '@angular/core/testing';
import { Api } from '../api/api';
import { Actions } from '../page/actions';
import { recordKey } from '../page/record-loader';
import { HistoryTrace } from './history-trace';

it('What had no answer is seen in the history, unless the user has done something else since', async () => {
  const actions = { changedAt: 0 };
  const request = vi.fn(async () => ({ status: 'success', log_history_list_data: [{ log_id: '1', is_appt_updated: true }] }));
  TestBed.configureTestingModule({
    providers: [
      { provide: Api, useValue: { request } },
      { provide: Actions, useValue: actions },
    ],
  });
  const source = { endpoint: 'history', ids: () => ({}), cache: () => ({ [recordKey('history', {})]: [] }) };
  const seen = { status: 'success' };
  const look = TestBed.inject(HistoryTrace).look(source, ['is_appt_updated'], seen)!;
  // The first call fixes 1 as the moment of loss, so the look made at 0 still counts.
  actions.changedAt = 1;
  request.mockResolvedValueOnce({ status: 'success', log_history_list_data: [] });
  expect(await look({})).toBeNull();
  expect(await look({})).toBe(seen);
  // 2 no longer matches the 1 that was held, so it gives null although the entry is there.
  actions.changedAt = 2;
  expect(await look({})).toBeNull();
});
