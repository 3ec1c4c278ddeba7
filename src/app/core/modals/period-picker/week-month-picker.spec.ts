/*
 * Renders the real calendar and works it through the DOM, so that the picker's filters and
 * Material's own limits are tested together. The helper feeds the inputs, clicks cells and buttons
 * by their text, and reads the answer from the mocked close. That mock is shared by all tests, so
 * a test looks at the last call only. Dates are built from local parts, as the picker does it.
 */
import { TestBed } from '@angular/core/testing';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { Modals } from '../modals';
import WeekMonthPicker, { type PickerLimits, type PeriodMode } from './week-month-picker';

describe('WeekMonthPicker', () => {
  const close = vi.fn();

  /** Renders the calendar itself, as its limits are partly its own. */
  const open = (type: PeriodMode, selectedDate: Date | null, objConfig: PickerLimits = {}) => {
    TestBed.configureTestingModule({
      providers: [
        { provide: IonModalToken, useValue: null },
        { provide: Modals, useValue: { close, work: new Map() } },
      ],
    });
    // The inputs must be set before the first detectChanges, which runs ngOnInit: there the
    // selected day is taken over.
    const fixture = TestBed.createComponent(WeekMonthPicker);
    fixture.componentRef.setInput('type', type);
    fixture.componentRef.setInput('selectedDate', selectedDate);
    fixture.componentRef.setInput('objConfig', objConfig);
    fixture.detectChanges();
    // Looked up anew on each use, as a click may make the calendar draw other cells.
    const cells = () =>
      [...fixture.nativeElement.querySelectorAll('.mat-calendar-body-cell:not([aria-disabled="true"])')] as HTMLElement[];
    const text = (cell: HTMLElement) => cell.textContent.trim();
    return {
      offered: () => cells().map(text),
      pick(name: string) {
        cells().find((cell) => text(cell) === name)!.click();
        fixture.detectChanges();
      },
      press(name: string) {
        const buttons = [...fixture.nativeElement.querySelectorAll('ion-button')] as HTMLElement[];
        buttons.find((button) => text(button) === name)!.click();
        // The answer is the second argument of close; the first is null.
        return close.mock.lastCall![1];
      },
      buttons: () => [...fixture.nativeElement.querySelectorAll('ion-button')].map(text),
    };
  };

  // November 2023 begins on a Wednesday, so the 1st stands for that first week, before the Sundays
  // from the 5th. January 2023 begins on a Sunday and has no extra day. January 2022 begins on a
  // Saturday and shows six weeks.
  it.each([
    ['2023-11', new Date(2023, 10, 8), ['1', '5', '12', '19', '26']],
    ['2023-01', new Date(2023, 0, 8), ['1', '8', '15', '22', '29']],
    ['2022-01', new Date(2022, 0, 8), ['1', '2', '9', '16', '23', '30']],
  ])('offers one day for each week of %s', (_, day, days) => {
    expect(open('week', day, { toDate: new Date(2024, 0, 1) }).offered()).toEqual(days);
  });

  // A Sunday that is the limit itself still counts: the 12th is offered, the 19th is not.
  it('offers no week that begins after the limit', () => {
    expect(open('week', new Date(2023, 10, 8), { toDate: new Date(2023, 10, 12) }).offered()).toEqual(['1', '5', '12']);
  });

  // The 15th is a Wednesday. It stays the answered date, while the week runs from Sunday the 12th
  // to Saturday the 18th.
  it('answers the day that was clicked and the week around it', () => {
    const picker = open('week', new Date(2023, 2, 8));
    picker.pick('15');
    expect(picker.press('OK')).toEqual({
      date: '03-15-2023',
      selected_date_week_start_date: new Date(2023, 2, 12),
      selected_date_week_end_date: new Date(2023, 2, 18),
    });
  });

  it('takes a week from the year before', () => {
    const picker = open('week', new Date(2022, 0, 1));
    expect(picker.press('OK')).toMatchObject({ date: '01-01-2022', selected_date_week_start_date: new Date(2021, 11, 26) });
  });

  it('has no OK while no week is chosen', () => {
    expect(open('week', null).buttons()).toEqual(['CLOSE']);
  });

  it('keeps to the days between the limits that are not disabled', () => {
    // The disabled day carries a time, 15:30, and must still rule out the whole 10th.
    const picker = open('day', new Date(2023, 2, 9), {
      fromDate: new Date(2023, 2, 8),
      toDate: new Date(2023, 2, 12),
      disabledDates: [new Date(2023, 2, 10, 15, 30)],
    });
    expect(picker.offered()).toEqual(['8', '9', '11', '12']);
  });

  // 2024 is a leap year, so February has to end on the 29th. Empty strings as limits mean no
  // limit.
  it('closes with the month that is picked, to its last day', () => {
    open('month', new Date(2024, 5, 1), { fromDate: '', toDate: '' }).pick('FEB');
    expect(close).toHaveBeenLastCalledWith(null, {
      date: '02-01-2024',
      selected_date_month_start_date: new Date(2024, 1, 1),
      selected_date_month_end_date: new Date(2024, 1, 29),
    });
  });

  it('answers no date when none was chosen', () => {
    expect(open('day', null).press('OK')).toEqual({ date: 'Invalid date' });
  });
});
