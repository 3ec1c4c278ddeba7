import { inject, Injectable } from '@angular/core';
import type { PersonRecord } from '../records';
import { ProfileRefresh } from '../card/profile-refresh';
import { VisitAlerts } from './visit-alerts';

/** The profile shows the person's visits, too, which come by themselves. */
@Injectable()
export class VisitsRefresh extends ProfileRefresh {
  private readonly visits = inject(VisitAlerts);

  override refresh_cust_subs_profile_page(): Promise<PersonRecord | null> {
    void this.visits.load();
    return super.refresh_cust_subs_profile_page();
  }
}
