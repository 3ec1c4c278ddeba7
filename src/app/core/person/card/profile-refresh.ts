import { inject, Injectable } from '@angular/core';
import { OpenPerson } from '../open-person';
import type { PersonRecord } from '../records';

/** Brings a page about the person up to date: for its blocks to call when something about him has changed. */
@Injectable()
export class ProfileRefresh {
  private readonly person = inject(OpenPerson);

  /** Hides what is shown until it is fresh on "show_icon", else exchanges it. */
  refresh_cust_subs_profile_page(trigger?: 'show_icon'): Promise<PersonRecord | null> {
    return this.person.load({ cover: trigger === 'show_icon' });
  }
}
