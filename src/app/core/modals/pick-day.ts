import { inject, Injectable } from '@angular/core';
import { parseDay } from '../text/days';
import { Modals } from './modals';
import type { PeriodMode } from './period-picker/week-month-picker';

export interface PickOptions {
  /** Shown as chosen at first. */
  selected?: Date | null;
  /** The first and the last day that can be picked. */
  from?: Date | null;
  to?: Date | null;
  disabled?: Date[];
}

interface Period {
  /** The day that stands for the period when the picker opens again. */
  day: Date;
  start: Date;
  end: Date;
}

/** Lets the user pick a day or a longer period from a calendar; null when nothing was picked. */
@Injectable({ providedIn: 'root' })
export class PickDay {
  private readonly modals = inject(Modals);

  async pickDay(options: PickOptions = {}): Promise<Date | null> {
    return (await this.open('day', options)).day;
  }

  async pickPeriod(mode: Exclude<PeriodMode, 'day'>, options: PickOptions = {}): Promise<Period | null> {
    const { day, result } = await this.open(mode, options);
    const start = result?.[`selected_date_${mode}_start_date`];
    const end = result?.[`selected_date_${mode}_end_date`];
    return day && start && end ? { day, start, end } : null;
  }

  private async open(type: PeriodMode, { selected, from, to, disabled }: PickOptions) {
    const result = await this.modals.open(() => import('./period-picker/week-month-picker'), {
      type,
      selectedDate: selected ?? null,
      objConfig: { fromDate: from ?? '', toDate: to ?? '', disabledDates: disabled },
    });
    return { day: parseDay(result?.date), result };
  }
}
