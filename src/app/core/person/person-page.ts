import { Directive, inject } from '@angular/core';
import { Overlays } from '../overlays/overlays';
import type { Refreshed } from '../page/page-records';
import { SignedInPage } from '../page/signed-in-page';
import { OpenPerson, type PersonIds } from './open-person';
import type { PersonRecord } from './records';

/** A page about one person, whom its address names and the frame fetches. */
@Directive()
export abstract class PersonPage extends SignedInPage {
  protected readonly openPerson = inject(OpenPerson);
  protected readonly overlays = inject(Overlays);
  /** His name and his sections stand over whatever the page shows of him. */
  protected override readonly records: Refreshed[] = [this.openPerson];
  protected override readonly tab: string = 'customers';
  /** The section of the person that this page belongs to. */
  protected readonly section: string = 'profile_page';

  protected get person(): PersonRecord | null {
    return this.openPerson.value;
  }

  protected get title(): string {
    return this.openPerson.title;
  }

  /** Whom the address names: what the page asks and sends is about him, whoever is opened next. */
  protected get ids(): PersonIds {
    const { customer_id = '', subscriber_id = '' } = this.query;
    return { customer_id, subscriber_id };
  }

  protected override enter(): Promise<void> {
    // Before anything is drawn, so that nothing of the last person shows.
    this.scope.page_name_type = this.section;
    const { customer_id, subscriber_id } = this.ids;
    this.openPerson.open(customer_id, subscriber_id);
    return super.enter();
  }

  protected override load(): void {
    if (!this.ids.customer_id && !this.ids.subscriber_id) {
      this.findNobody();
      return;
    }
    void this.reload();
    // For title and sections, unless the page has just asked for him.
    void this.openPerson.fetch({ aside: false });
  }

  /** The address names nobody, or nothing of his. */
  protected findNobody(): void {
    this.overlays.show_toast_success_error_msg({ message: 'Customer OR Subscriber not found.', status: 'error' });
    void this.nav.go('customers');
  }

  /** Loads what the page shows: on entry, and again after a change. */
  protected async reload(): Promise<void> {
    await this.openPerson.reload();
  }

  protected override back(): void {
    void this.nav.go('cust-subs-profile', this.ids);
  }
}
