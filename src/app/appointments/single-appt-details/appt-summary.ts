/*
 * Lays out one appointment and hands taps on the name, email and phone up to its parent. The
 * computed values derive from the appt input, so they are worked out again when another record is
 * passed in, but not when a field of the same object changes.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { Common } from '../../core/common/common';
import { Device } from '../../core/device/device';
import { PreferredWay } from '../../core/person/preferred-way';
import { EmailText } from '../../core/ui/email-text';
import { parts } from '../../core/ui/parts';
import type { ApptRecord } from '../appointment';

/** Who comes when, with what, and what the shop's own software says of it. The next step to take stands in it. */
@Component({
  selector: 'appt-summary',
  imports: [parts, EmailText, PreferredWay],
  templateUrl: './appt-summary.html',
  styles: `
    ion-card {
      display: grid;
      gap: 16px;
    }
    .shop {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(100%, 12rem), 1fr));
      gap: 12px;
      align-content: start;
      min-width: 0;
    }
    .told {
      grid-column: 1 / -1;
      padding: 10px 12px;
      border-radius: var(--radius-control);
      background: var(--field);
      white-space: pre-line;
    }
    .color {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: 12px;
    }
    .color > i {
      flex: none;
      width: 2rem;
      height: 2rem;
      border-radius: 8px;
    }
    .logo {
      height: 20px;
    }
  `,
})
export class ApptSummary {
  readonly appt = input.required<ApptRecord>();
  /**
   * The three outputs carry no value; the parent already has the record.
   */
  readonly nameTapped = output();
  readonly emailTapped = output();
  readonly phoneTapped = output();

  protected readonly common = inject(Common);
  protected readonly device = inject(Device);

  /**
   * "text" and "email_text" give true. A missing method becomes an empty text, which is not in the
   * list, and gives false.
   */
  protected readonly prefersText = computed(() => ['text', 'email_text'].includes(this.appt().appt_contact_method ?? ''));

  protected readonly when = computed(() => {
    const { appt_date, appt_time, appt_date_display } = this.appt();
    // "9:30 am" and "Monday" give "9:30 AM on Monday". An empty part is filtered out before
    // joining, so without a time it is just "Monday" and no stray "on" is left. Without appt_date
    // the result is that empty value, even if a time is set.
    return appt_date && [appt_time?.toUpperCase(), appt_date_display].filter(Boolean).join(' on ');
  });

  protected readonly times = computed(() => {
    const { end_datetime, dropoff_time, pickup_time } = this.appt();
    // Empty times are dropped along with their labels: a record with only a pickup time gives one
    // row, and one with none gives an empty list.
    return [
      { label: 'End Time', value: end_datetime },
      { label: 'Dropoff Time', value: dropoff_time },
      { label: 'Pickup Time', value: pickup_time },
    ].filter(({ value }) => value);
  });

  /** Only told here; they are changed in the shop's own software. */
  protected readonly choices = computed(() => {
    // Filtered like the times, so a record with only tolvane_leadsource gives the single row "Lead
    // Source".
    const appt = this.appt();
    return [
      { label: 'Ride Option', value: appt.ride_option_name },
      { label: 'Appointment option', value: appt.appointment_option_name },
      { label: 'Lead Source', value: appt.tolvane_leadsource },
    ].filter(({ value }) => value);
  });
}
