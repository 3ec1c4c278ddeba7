import { inject, Injectable } from '@angular/core';
import { contactOf, type Contact } from '../contact';
import { OpenPerson } from '../open-person';
import type { PageName } from '../page-behind';
import type { PersonRecord } from '../records';

/** Brings a page about the person up to date: for its blocks to call when something about him has changed. */
@Injectable()
export class ProfileRefresh {
  private readonly person = inject(OpenPerson);
  readonly name: PageName = 'customer_profile';

  /** How the person is reached from this page. */
  contactOf(person: PersonRecord): Contact {
    return contactOf(person, () => void this.refresh_cust_subs_profile_page());
  }

  /** What is shown stays until the fresh record is there. */
  refresh_cust_subs_profile_page(): Promise<PersonRecord | null> {
    return this.person.reload();
  }
}
