/*
 * Lets staff answer an appointment request with a day and a time. The choices hang together in a
 * chain: the drop-off location decides the days, and the day decides the times, so a change higher
 * up asks for what is below it again. What can be chosen is kept in the message, and what has been
 * chosen in the draft. In the message null marks a list that has been asked for and hasn't come,
 * while an empty one means there is nothing to wait for.
 */
import { formatDate } from '@angular/common';
import { Component } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonChip } from '@ionic/angular/ion-chip';
import { listOf } from '../../core/api/records';
import { parseDay } from '../../core/text/days';
import { parts } from '../../core/ui/parts';
import { DropOffField } from '../../core/vehicle/drop-off-field';
import { ReplyComposer } from '../replies/reply-composer';
import { appointmentReply } from '../replies/reply-kinds';
import { ReplyPage } from '../replies/reply-page';
import { ReplyVehicle } from '../replies/reply-vehicle';

/**
 * The value is what the draft keeps and the server is sent; the display text is just for reading.
 */
interface ApptDate {
  date_value: string;
  date_display: string;
}

/** What is offered, and what is chosen even if it no longer is: it would be sent. */
const withChosen = (offered: string[], chosen: string): string[] =>
  chosen && !offered.includes(chosen) ? [chosen, ...offered] : offered;

/** Confirms an appointment as it was asked for, or offers another time. */
@Component({
  selector: 'app-appointment-reply',
  imports: [parts, FormsModule, DropOffField, IonChip, ReplyComposer, ReplyVehicle],
  templateUrl: './appointment-reply.page.html',
  styles: `
    ion-chip { gap: 4px; }
    .names { margin-inline: 12px; }
  `,
})
export class AppointmentReplyPage extends ReplyPage {
  override readonly kind = appointmentReply;

  /**
   * A function, so that the message is read when a request is made and not when the page is
   * created.
   */
  private readonly about = () => ({
    manual_schedule_id: '',
    schedule_id: '',
    appt_request_id: this.message?.appt_request_id,
  });

  /** The days that can be booked at the chosen drop-off location, and where one can be meanwhile. */
  protected readonly days = this.record<ApptDate[]>({
    endpoint: 'get_drop_off_location_appt_date_list',
    ids: () => ({
      ...this.about(),
      drop_off_location_id: this.draft.selected_drop_off_location_id,
      my_location: this.draft.my_location,
    }),
    field: 'appt_date_data',
    none: [],
    // The days go into the message first, then the times are asked for, since they depend on the
    // day in the draft.
    taken: (appt_date_data, reply) => {
      Object.assign(this.message!, { appt_date_data, my_locations_list: reply?.['my_locations'] });
      this.loadTimes();
    },
  });

  protected readonly times = this.record<string[]>({
    endpoint: 'get_appt_time_list',
    // The location 'own' is sent as an empty string here, whereas the request for the days sends
    // it as it is.
    ids: () => ({
      ...this.about(),
      appt_date: this.draft.appt_date,
      drop_off_location_id: this.draft.selected_drop_off_location_id === 'own' ? '' : this.draft.selected_drop_off_location_id,
    }),
    field: 'appt_time_data',
    none: [],
    // Those of the place before are of no use while its days are replaced.
    taken: (appt_time_data) => !this.days.covered && Object.assign(this.message!, { appt_time_data }),
  });

  /** Each keeps its row while it is loaded anew: what stands below must not move when the reply comes. */
  protected get slots() {
    // A chosen value that is no longer offered is put first: with 9:00 and 10:00 offered and 11:00
    // chosen, the options are 11:00, 9:00, 10:00. With nothing chosen the offered list stays as it
    // is.
    const { appt_date, appt_time } = this.draft;
    const offered = listOf(this.message!.appt_date_data);
    return [
      {
        label: 'Appt date',
        header: 'Select Date',
        from: this.days,
        loading: this.days.covered,
        awaited: !!this.days.value,
        chosen: appt_date,
        options: withChosen(offered.map(({ date_value }) => date_value), appt_date).map((value) => ({
          value,
          name: offered.find(({ date_value }) => date_value === value)?.date_display ?? shown(value),
        })),
        // A new day makes the times be fetched again, while a new time below just goes into the
        // draft.
        choose: (day: string) => this.chooseDay(day),
      },
      {
        label: 'Appt Time',
        header: 'Select Time',
        from: this.times,
        loading: this.days.covered || this.times.covered,
        awaited: !!appt_date,
        chosen: appt_time,
        options: withChosen(listOf(this.message!.appt_time_data), appt_time).map((value) => ({ value, name: value })),
        choose: (time: string) => (this.draft.appt_time = time),
      },
    ];
  }

  /**
   * The chosen place stays in the list even when the latest reply doesn't name it.
   */
  protected get places(): string[] {
    return withChosen(listOf(this.message!.my_locations_list).map(({ name }) => name), this.draft.my_location);
  }

  /**
   * The constant assertion keeps the names of the notes fields as literal types instead of plain
   * strings.
   */
  protected get wanted() {
    const { appt_service, appt_symptoms } = this.message!;
    return [
      { title: 'SERVICES', names: appt_service, notes: 'appt_optional_service_notes', hint: '*Optional Service Notes' },
      { title: 'SYMPTOMS', names: appt_symptoms, notes: 'appt_optional_symptom_notes', hint: '*Optional Symptom Notes' },
    ] as const;
  }

  /** What was asked for, and hadn't come when the user left, is asked for again. */
  protected override load(): void {
    // Compared strictly with null, so a list that was never asked for (undefined) starts nothing.
    // The days come first, and the times are left out then, because the arrival of the days loads
    // them anyway.
    super.load();
    if (this.message?.appt_date_data === null) {
      void this.days.enter();
    } else if (this.message?.appt_time_data === null) {
      void this.times.enter();
    }
  }

  protected chooseDropOff(id: string): void {
    this.draft.selected_drop_off_location_id = id;
    // With a location both lists become null, as awaited; without one both are emptied and no
    // request is made. The day and time in the draft are left alone.
    const choices = id ? null : [];
    Object.assign(this.message!, { appt_date_data: choices, appt_time_data: choices });
    if (id) {
      void this.days.enter();
    }
  }

  private chooseDay(day: string): void {
    this.draft.appt_date = day;
    this.loadTimes();
  }

  private loadTimes(): void {
    // Marked before the request starts, so that leaving the page meanwhile lets load take it up
    // again. Without a day there is nothing to ask for.
    this.message!.appt_time_data = this.draft.appt_date ? null : [];
    if (this.draft.appt_date) {
      void this.times.enter();
    }
  }
}

/**
 * Names a chosen day that is missing from the offered ones and so has no display text from the
 * server. A text that can't be parsed is shown unchanged.
 */
function shown(day: string): string {
  const date = parseDay(day);
  return date ? formatDate(date, 'EEEE, MMMM d', 'en-US') : day;
}
