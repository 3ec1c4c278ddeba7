/*
 * Opens a reminder notification and checks two things: which pages the app goes to, and whether
 * the reminder is marked as read. The target comes from the real `pushTarget`, and
 * `ReminderRedirect` is not replaced; the server, the navigation and the toasts are faked. Each
 * row sets the page that is open and the server's answer, and the recorded calls are compared once
 * `open` has finished.
 */
import { TestBed } from '@angular/core/testing';
import { Api } from '../api/api';
import type { UserData } from '../api/records';
import { Common } from '../common/common';
import { Navigation } from '../navigation/navigation';
import { Overlays } from '../overlays/overlays';
import { PushOpener } from './push-opener';
import { pushTarget } from './push-target';

describe('PushOpener', () => {
  const task = { redirect_page_state: 'x', redirect_page_type: 'task_detail_page', task_id: '5' };
  const unknown = { ...task, redirect_page_type: 'news' };
  const gone = { redirect_page_state: '', error_msg: 'Gone.' };

  it.each([
    ['the record it is about', 'InboxListPage', task, ['task-details']],
    ['the list when the record is gone', 'InboxListPage', gone, ['reminder-alert-list']],
    ['nothing without an answer', 'InboxListPage', null, []],
    ['the list when the app would stay empty', '', null, ['reminder-alert-list']],
    ['the list when the app would stay empty with an unknown page', '', unknown, ['reminder-alert-list']],
  ])('opens for a reminder %s', async (_, page, reminder_redirect_page_data, opened) => {
    // A null answer passes through `&&` as null itself, so the caller gets no reply object; other
    // endpoints answer an empty one.
    const request = vi.fn(async (endpoint: string) =>
      endpoint === 'get_reminder_redirect_data' ? reminder_redirect_page_data && { reminder_redirect_page_data } : {},
    );
    const nav = { go: vi.fn(async (_target: string) => true) };
    TestBed.configureTestingModule({
      providers: [
        { provide: Api, useValue: { request } },
        { provide: Navigation, useValue: nav },
        { provide: Overlays, useValue: { show_toast_success_error_msg: vi.fn() } },
      ],
    });
    const common = TestBed.inject(Common);
    common.user_data = { location_id: '7' } as UserData;
    common.current_page_name = page;
    await TestBed.inject(PushOpener).open(pushTarget({ push_type: 'reminder_alert', reminder_id: '4' }));
    expect(nav.go.mock.calls.map(([target]) => target)).toEqual(opened);
    const marked = request.mock.calls.filter(([endpoint]) => endpoint === 'reminder_mark_as_read');
    // A record that is gone still counts as an answer, so its reminder is marked too.
    expect(marked).toHaveLength(reminder_redirect_page_data ? 1 : 0);
  });
});
