import { inject, Injectable } from '@angular/core';
import { OpenPerson } from '../../core/person/open-person';
import type { PersonRecord } from '../../core/person/records';
import { VisitAlerts } from './visits/visit-alerts';

/** Brings the whole profile up to date: for its blocks to call when something about the person has changed. */
@Injectable()
export class ProfileRefresh {
  private readonly person = inject(OpenPerson);
  private readonly visits = inject(VisitAlerts);

  /** Hides the profile until it is fresh on "show_icon", else exchanges what it shows. */
  refresh_cust_subs_profile_page(trigger?: 'show_icon'): Promise<PersonRecord | null> {
    void this.visits.load();
    return this.person.load({ cover: trigger === 'show_icon' });
  }
}
