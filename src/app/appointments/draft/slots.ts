import { inject, Injectable } from '@angular/core';
import { Api } from '../../core/api/api';
import { isOn, listOf, type Flag, type Listed, type Reply } from '../../core/api/records';
import { Common } from '../../core/common/common';
import { samePage } from '../../core/common/same-page';
import type { ApptTime } from '../../core/common/state/drafts.state';
import { formatDay, parseDay } from '../../core/text/days';
import { isOnSchedule } from './review-tests';

interface DaysReply extends Reply {
  appt_start_date?: string;
  appt_end_date?: string;
  exclude_appt_date_final_array?: Listed<string | null>;
  my_locations?: Listed<{ name: string }>;
}

interface TimesReply extends Reply {
  appt_time_data?: Listed<string>;
  appt_time_data_list_new?: Listed<ApptTime & { is_disable?: Flag }>;
}

/** The days that can be booked, the free times of the chosen one, and the places to choose from. */
@Injectable({ providedIn: 'root' })
export class Slots {
  private readonly api = inject(Api);
  private readonly common = inject(Common);
  private readonly draft = this.common.ApptScheduleData;

  /** Each list on its way, or why it isn't there. */
  readonly days = { loading: false, failed: false };
  readonly times = { loading: false, failed: false };
  private readonly newest = new Map<object, symbol>();
  /** The time that the user wants, also while it is not known whether the day offers it. */
  private wish = { entry: {}, time: '' };

  get day(): Date | null {
    return parseDay(this.draft.appt_date);
  }

  /** The free times of the day, and the one that an appointment has there already. */
  get choices(): ApptTime[] {
    const free = this.common.appt_time_data ?? [];
    const time = this.ownTime;
    return !time || free.some((slot) => slot.time === time) ? free : [{ time, time_display: time }, ...free];
  }

  /** The time that was wanted and that the day doesn't offer. */
  get missed(): string {
    const { entry, appt_time } = this.draft;
    const wanted = appt_time || (this.wish.entry === entry ? this.wish.time : '');
    return this.common.appt_time_data && !this.choices.some(({ time }) => time === wanted) ? wanted : '';
  }

  /** Of an appointment that was made here and is changed, the server knows time and request. */
  private get isKnown(): boolean {
    return this.draft.is_edit_appt_case && this.draft.appt_api_case === 'normal';
  }

  /** An appointment on the schedule keeps its time, whatever is offered by now. That of a draft, or of a removed one, may be taken. */
  private get ownTime(): string {
    const { appt_date, drop_off_location_id } = this.draft;
    const before = this.common.main_scope_data.before_edited_appt_data;
    const isThere = before.appt_date === appt_date && before.drop_off_location_id === drop_off_location_id;
    return (isOnSchedule(this.draft) && isThere && before.appt_time) || '';
  }

  readonly canBook = (day: Date): boolean => !this.draft.disabledDates.includes(formatDay(day));

  /** Loads what the step of day and time shows; where a day is always chosen, the first one if there is none yet. */
  async enter({ chooses = false } = {}): Promise<void> {
    void this.loadTimes();
    if ((await this.loadDays()) && chooses && !this.day) {
      const { min_date, max_date, disabledDates } = this.draft;
      const day = parseDay(min_date);
      const last = parseDay(max_date);
      while (day && disabledDates.includes(formatDay(day)) && !(last && day > last)) {
        day.setDate(day.getDate() + 1);
      }
      if (day && !(last && day > last)) {
        this.chooseDay(day);
      }
    }
  }

  /** For the shop or, where one is chosen, for the drop-off location. Answers whether the days came. */
  async loadDays(): Promise<boolean> {
    const { drop_off_location_id, manual_schedule_id, schedule_id } = this.draft;
    const reply = drop_off_location_id
      ? await this.ask<DaysReply>(this.days, 'get_drop_off_location_appt_date_list', {
          manual_schedule_id,
          schedule_id,
          drop_off_location_id,
        })
      : await this.ask<DaysReply>(this.days, 'get_appt_date_time_list', { manual_schedule_id: '', schedule_id: '' });
    if (reply) {
      this.takeDays(reply);
    }
    return !!reply;
  }

  /** Keeps what a list of days, or an appointment that is edited, says of them. */
  takeDays({ appt_start_date, appt_end_date, exclude_appt_date_final_array, my_locations }: Omit<DaysReply, 'status'>): void {
    Object.assign(this.draft, {
      min_date: appt_start_date,
      max_date: appt_end_date,
      disabledDates: listOf(exclude_appt_date_final_array).filter((day) => parseDay(day)),
    });
    this.common.my_locations_list = listOf(my_locations);
    this.drop(this.days);
  }

  /** Until they are there, no time is chosen that could be saved with a day which doesn't offer it. */
  async loadTimes(): Promise<void> {
    const { entry, appt_date, appt_time, drop_off_location_id, manual_schedule_id, schedule_id } = this.draft;
    if (appt_time || this.wish.entry !== entry) {
      this.wish = { entry, time: appt_time };
    }
    this.draft.appt_time = appt_time && appt_time === this.ownTime ? appt_time : '';
    this.common.appt_time_data = null;
    if (!this.day) {
      this.drop(this.times);
      return;
    }
    const reply = await this.ask<TimesReply>(this.times, 'get_appt_time_list', {
      manual_schedule_id,
      schedule_id,
      appt_date,
      ...(!this.isKnown && { appt_time: this.wish.time }),
      drop_off_location_id: drop_off_location_id === 'own' ? '' : drop_off_location_id,
    });
    if (reply) {
      this.takeTimes(reply);
      const { time } = this.wish;
      this.draft.appt_time ||= this.choices.some((slot) => slot.time === time) ? time : '';
    }
  }

  takeTimes({ appt_time_data, appt_time_data_list_new }: Omit<TimesReply, 'status'>): void {
    this.common.appt_time_data =
      this.draft.appt_api_case === 'tekmetric'
        ? listOf(appt_time_data_list_new).filter(({ is_disable }) => !isOn(is_disable))
        : listOf(appt_time_data).map((time) => ({ time, time_display: time }));
    this.drop(this.times);
  }

  chooseDay(day: Date): void {
    this.draft.appt_date = formatDay(day);
    void this.loadTimes();
  }

  /** The day stays, though it may no longer be offered. */
  chooseDropOff(drop_off_location_id: string): Promise<void> {
    this.draft.drop_off_location_id = drop_off_location_id;
    return this.enter();
  }

  /** Only the newest answer of its kind counts, and only for the appointment that it was asked for. */
  private async ask<R extends Reply>(list: typeof this.days, endpoint: string, data: object): Promise<R | null> {
    const { entry, appt_request_id } = this.draft;
    const request = this.isKnown ? data : { appt_request_id, ...data };
    const stillHere = samePage(this.common);
    const asked = this.drop(list);
    const isNewest = () => asked === this.newest.get(list);
    const isMeant = () => isNewest() && entry === this.draft.entry;
    list.loading = true;
    const reply = await this.api.request<R>(
      endpoint,
      request,
      { overlay: false, lasting: true, wanted: () => isMeant() && stillHere() },
    );
    if (isNewest()) {
      Object.assign(list, { loading: false, failed: !reply });
    }
    return isMeant() ? reply : null;
  }

  /** Waits no longer for what was asked before. */
  private drop(list: typeof this.days): symbol {
    const next = Symbol();
    this.newest.set(list, next);
    Object.assign(list, { loading: false, failed: false });
    return next;
  }
}
