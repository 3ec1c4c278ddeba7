import { Component, inject } from '@angular/core';
import { Common } from '../../common/common';
import { Device } from '../../device/device';
import { Navigation } from '../../navigation/navigation';
import { VisitAlerts, type VisitAlert, type VisitCard } from './visit-alerts';
import { parts } from '../../ui/parts';

/** A card for each visit that whoever opens the person should know of; one at a time shows more. */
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
  protected readonly hasDetails = this.nav.exists('cust-subs-single-service-details');
  /** By its number, as a card is another one after each load. */
  protected expanded = '';

  protected titleOf({ visit, in_progress }: VisitCard): string {
    return in_progress ? 'Visit in progress' : `Recent Visit (${visit.dtTransactionDate_display})`;
  }

  protected factsOf({ visit, in_progress }: VisitCard): { name: string; value?: string }[] {
    return in_progress
      ? [
          { name: 'Time In:', value: visit.ro_added_full_datetime },
          { name: 'Status:', value: visit.tolvane_ro_status },
          { name: 'Last Updated:', value: visit.ro_updated_full_datetime },
        ]
      : [
          { name: 'Amount:', value: visit.fTransactionTotal },
          { name: 'Date:', value: visit.dtTransactionDate_display },
        ];
  }

  protected go_to_cust_subs_single_service_details_page({ customer_id, vehicle_filter, RONumber }: VisitAlert): void {
    void this.nav.go('cust-subs-single-service-details', { customer_id, vehicle_filter, ronumber: RONumber });
  }
}
