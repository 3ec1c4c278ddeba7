/*
 * Starts AppData twice over one storage, first with an answer from the server and then with a
 * failing one, and checks that the second start still ends up with the settings of the first.
 */
import { TestBed } from '@angular/core/testing';
import { Api } from '../api/api';
import { memoryStorage } from '../common/application-storage.fake';
import { Common } from '../common/common';
import { Device } from '../device/device';
import { AppData } from './app-data';

it('goes on with the settings of the last start when none come', async () => {
  const settings = { android_app_status: 'connected', reminder_time_array: ['8:00 AM'] };
  const getAPIData = vi.fn(async () => settings);
  const start = () => {
    TestBed.resetTestingModule().configureTestingModule({
      providers: [storage, { provide: Api, useValue: { getAPIData } }, { provide: Device, useValue: { type: 'android' } }],
    });
    return TestBed.inject(AppData).fetch();
  };
  // Made once, outside start, so that it outlives the reset of the test module, which discards the
  // injector.
  const storage = memoryStorage();
  expect(await start()).toBe('ok');
  getAPIData.mockRejectedValue(new Error('No answer'));
  expect(await start()).toBe('technical_issue');
  expect(TestBed.inject(Common).basic_info).toEqual(settings);
});
