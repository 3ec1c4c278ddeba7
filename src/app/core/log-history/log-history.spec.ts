/*
 * Tests the options of history entries from the gesture to the request. Each case renders a
 * LogHistory with one entry, opens its menu by a contextmenu event, and picks an option from what
 * the mocked overlay was given. Actions is not replaced here, so a removal runs through it to the
 * mocked question and request. Children are rendered for real, which lets the last case read marks
 * and text from the page.
 */
import { TestBed } from '@angular/core/testing';
import { Api } from '../api/api';
import { Device } from '../device/device';
import { Notes } from '../modals/notes/notes';
import { Overlays, type MenuEntry } from '../overlays/overlays';
import { LogHistory, type HistoryExtras } from './log-history';
import type { LogHistoryEntry } from './log-history-entry';

describe('LogHistory', () => {
  const request = vi.fn();
  const ask = vi.fn();
  const reload = vi.fn();
  const copy_content = vi.fn();
  const edit = vi.fn();
  // What the menu offered last. It is emptied before each case, so an entry that opens no menu
  // leaves it empty.
  let options: MenuEntry[];

  // An option without a `when` counts as offered. That is how "Edit" and "Copy" drop out for a
  // logged call, whose `when` is false.
  const choose = (actions: MenuEntry[]) => {
    options = actions.filter(({ when = true }) => when);
  };
  const texts = () => options.map(({ text }) => text);
  // Throws if the option is not on offer. The timeout lets the promises started by the option
  // settle, since nothing here awaits what it returns.
  const pick = async (text: string) => {
    options.find((option) => option.text === text)!.does!();
    await new Promise((resolve) => setTimeout(resolve));
  };

  // The defaults matter: without a staff name or date the entry would show its picture only.
  // `latest` holds what the server would answer by the time of an edit.
  const press = (entry: Partial<LogHistoryEntry>, extras: HistoryExtras = {}, latest: Partial<LogHistoryEntry> = {}): HTMLElement => {
    const history = TestBed.createComponent(LogHistory);
    const entries = [{ log_id: '5', log_table_name: 'notes', staff_name: 'Denise', ...entry }];
    // Meanwhile a colleague has written on.
    const latestComes = async () => !!Object.assign(of, { value: entries.map((one) => ({ ...one, ...latest })) });
    // Plays the record loader. Asking for the latest swaps `value` for changed copies and answers
    // true, so the component finds the new note by its id and table.
    const of = { value: entries, reload, latest: latestComes };
    // `of` is a required input, so it has to be set before the first detectChanges reads it.
    history.componentRef.setInput('of', of);
    history.componentRef.setInput('extras', extras);
    history.detectChanges();
    // A plain MouseEvent has no pointerType, so it is not taken for touch and opens the menu at
    // once.
    history.nativeElement.querySelector('log-entry').dispatchEvent(new MouseEvent('contextmenu', { cancelable: true }));
    return history.nativeElement;
  };

  beforeEach(() => {
    // Drops the answers set by the case before as well as the recorded calls, so the usual answers
    // are set anew below.
    vi.resetAllMocks();
    options = [];
    ask.mockResolvedValue(true);
    request.mockResolvedValue({ status: 'success', message: 'Done.' });
    TestBed.configureTestingModule({
      providers: [
        { provide: Api, useValue: { request } },
        { provide: Device, useValue: { copy_content } },
        { provide: Notes, useValue: { edit } },
        { provide: Overlays, useValue: { ask, choose, show_toast_success_error_msg: () => {} } },
      ],
    });
  });

  // Answers undefined for other entries, which then fall back to the usual removal; the last row
  // of the table checks that.
  const customStatus = {
    removal: (entry: LogHistoryEntry) =>
      entry.is_task_custom_status_case
        ? { text: 'Delete', question: 'Are you sure you want to delete this log?', action_type: 'delete' as const }
        : undefined,
  };

  // Each row holds the entry, the options in order, the question that the first one asks, and the
  // screen's extras. With both is_called and is_emailed set, the question speaks of the call.
  it.each<[Partial<LogHistoryEntry>, string[], string?, HistoryExtras?]>([
    [{ is_internal_note: true }, ['Remove', 'Edit', 'Copy'], 'Are you sure you want to remove this internal note?'],
    [{ is_called: true, is_emailed: true }, ['Remove'], 'Are you sure you want to remove this logged call?'],
    [{ is_emailed: true }, ['Remove'], 'Are you sure you want to remove this logged email?'],
    [{ is_internal_note: true, is_deleted: true }, ['Undo']],
    [{ is_staff_reply: true }, []],
    [{ is_posted_on_facebook: true }, []],
    [{ is_task_custom_status_case: true }, ['Delete'], 'Are you sure you want to delete this log?', customStatus],
    [{ is_called: true }, ['Remove'], 'Are you sure you want to remove this logged call?', customStatus],
  ])('%j offers %j', async (entry, offered, question, extras) => {
    press(entry, extras);
    expect(texts()).toEqual(offered);
    if (offered.length) {
      await pick(offered[0]);
      // "Undo" has no question, so it must go ahead without asking.
      expect(ask.mock.calls).toEqual(question ? [[{ message: question }]] : []);
      // Works because the texts match the action types: "Remove" is sent as "remove", "Undo" as
      // "undo".
      const sent = { log_id: '5', log_table_name: 'notes', internal_note: '', action_type: offered[0].toLowerCase() };
      expect(request.mock.lastCall!.slice(0, 2)).toEqual(['save_log_history_action', sent]);
      expect(reload).toHaveBeenCalledOnce();
    }
  });

  it('keeps an entry whose removal is refused', async () => {
    // Null plays the refusal, after which the history must not be loaded again.
    request.mockResolvedValue(null);
    const page = press({ is_internal_note: true, note: 'Call back' });
    await pick('Remove');
    expect(reload).not.toHaveBeenCalled();
    expect(page.textContent).toContain('Call back');
  });

  // A note is copied just as written, tags and line break included. An empty one gives way to the
  // title, stripped of its tags and with "&amp;" turned into "&".
  it.each([
    [{ note: 'a <b>\nb', log_history_name: 'Note' }, 'a <b>\nb'],
    [{ note: '', log_history_name: '<b>Fish &amp; chips</b>' }, 'Fish & chips'],
  ])('copies the text of %j', async (entry, copied) => {
    press({ is_internal_note: true, ...entry });
    await pick('Copy');
    expect(copy_content).toHaveBeenCalledWith(copied);
  });

  it('opens the latest note for editing, and loads anew after that, saved or not', async () => {
    // The modal closes without a result, as when nothing was saved; the reload is still due.
    edit.mockResolvedValue(undefined);
    press({ is_internal_note: true, note: 'Call back' }, {}, { note: 'Call back at 5' });
    await pick('Edit');
    expect(edit.mock.lastCall![0]).toMatchObject({ log_id: '5', note: 'Call back at 5' });
    expect(reload).toHaveBeenCalledOnce();
  });

  it('a removed note shows neither its kind nor its reminder', () => {
    const reminder = { is_note_reminder: true, reminder_alert_display_date: 'Tue, Dec 23' };
    // Takes only icons directly in the bubble, so the bell of the reminder, deeper inside the
    // note, is not counted.
    const marks = (page: HTMLElement) => [...page.querySelectorAll('.bubble > i')].map((mark) => mark.getAttribute('aria-label'));
    const kept = press({ is_internal_note: true, ...reminder });
    const removed = press({ is_internal_note: true, is_deleted: true, ...reminder });
    expect([marks(kept), marks(removed)]).toEqual([['Internal note'], ['Removed']]);
    expect([kept, removed].map((page) => page.textContent.includes('Dec 23'))).toEqual([true, false]);
  });
});
