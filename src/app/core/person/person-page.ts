import { Directive, inject } from '@angular/core';
import { Overlays } from '../overlays/overlays';
import { SignedInPage } from '../page/signed-in-page';
import { OpenPerson } from './open-person';
import type { PersonRecord } from './records';
import { get_cust_subs_sub_page_title } from './title';

/** A page about one person, whom its address names. */
@Directive()
export abstract class PersonPage extends SignedInPage {
  protected readonly open = inject(OpenPerson);
  private readonly overlays = inject(Overlays);
  protected override readonly tab = 'customers';
  /** The section of the person that this page belongs to. */
  protected readonly section: string = 'profile_page';

  protected get person(): PersonRecord | null {
    return this.common.single_cust_subs_data;
  }

  protected get title(): string {
    return get_cust_subs_sub_page_title(this.person);
  }

  protected override enter(): Promise<void> {
    // Before anything is drawn, so that nothing of the last person shows.
    this.scope.page_name_type = this.section;
    this.open.open(this.query['customer_id'], this.query['subscriber_id']);
    return super.enter();
  }

  protected override load(): void {
    if (!this.common.customer_id && !this.common.subscriber_id) {
      this.overlays.show_toast_success_error_msg({ message: 'Customer OR Subscriber not found.', status: 'error' });
      void this.nav.go('customers');
      return;
    }
    if (this.person) {
      this.shown(this.person);
    }
    void this.reload();
  }

  /** Loads the record anew; covered, the page hides what it shows until then. */
  protected async reload(how?: { cover: boolean }): Promise<void> {
    const record = await this.open.load(how);
    if (record) {
      this.shown(record);
    }
  }

  /** The record is there: first as it was last seen, then fresh. */
  protected shown(_record: PersonRecord): void {}

  protected override back(): void {
    const { customer_id, subscriber_id } = this.common;
    void this.nav.go('cust-subs-profile', { customer_id, subscriber_id });
  }
}
