import { Component, inject } from '@angular/core';
import { Common } from '../../common/common';
import { Device } from '../../device/device';
import { Navigation } from '../../navigation/navigation';
import { parts } from '../../ui/parts';
import { VisitAlerts, type VisitAlert, type VisitCard } from './visit-alerts';

type Facts = [name: string, value?: string][];

const titles: Record<VisitCard['kind'], (visit: VisitAlert) => string> = {
  red: () => 'Vehicle in since task created',
  gray: ({ dtTransactionDate_display: date }) => `Recent Visit (${date})`,
  yellow: ({ appt_date: date }) => `Vehicle already booked (${date})`,
  green: () => 'Visit in progress',
};

const bill = (visit: VisitAlert): Facts => [
  ['Amount:', visit.fTransactionTotal],
  ['Date:', visit.dtTransactionDate_display],
];

const facts: Record<VisitCard['kind'], (visit: VisitAlert) => Facts> = {
  red: bill,
  gray: bill,
  yellow: (visit) => [
    ['Time:', visit.appt_time],
    ['Date:', visit.appt_date],
  ],
  green: (visit) => [
    ['Time In:', visit.ro_added_full_datetime],
    ['Status:', visit.tolvane_ro_status],
    ['Last Updated:', visit.ro_updated_full_datetime],
  ],
};

/**
 * A card for each visit that whoever opens the page should know of; one at a time shows more. It comes last on its
 * page and floats at the foot of the screen, so that it moves nothing when it comes.
 */
@Component({
  selector: 'visit-panel',
  imports: [parts],
  templateUrl: './visit-panel.html',
  styleUrl: './visit-panel.scss',
})
export class VisitPanel {
  protected readonly visits = inject(VisitAlerts);
  protected readonly common = inject(Common);
  protected readonly device = inject(Device);
  private readonly nav = inject(Navigation);
  protected readonly titles = titles;
  protected readonly facts = facts;
  /** By its number, as a card is another one after each load, or by its place until it has one. */
  protected expanded = '';

  protected idOf({ kind, visit }: VisitCard, place: number): string {
    return `${kind} ${visit.RONumber || visit.tolvane_schedule_id || place}`;
  }

  protected go_to_cust_subs_single_service_details_page({ customer_id, vehicle_filter, RONumber }: VisitAlert): void {
    void this.nav.go('cust-subs-single-service-details', { customer_id, vehicle_filter, ronumber: RONumber });
  }

  protected openAppointment({ tolvane_schedule_id: schedule_id }: VisitAlert): void {
    void this.nav.go('single-appt-details', { schedule_id }, { backHere: true });
  }
}
