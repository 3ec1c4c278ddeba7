import { inject, Injectable } from '@angular/core';
import { Api } from '../api/api';
import { isOn, type Reply } from '../api/records';
import { Common } from '../common/common';
import { Navigation } from '../navigation/navigation';
import type { PersonRecord } from './records';

interface PersonReply extends Reply {
  single_cust_subs_data: PersonRecord;
}

/** Loads the person that a page is about, and keeps everybody who was open. */
@Injectable({ providedIn: 'root' })
export class OpenPerson {
  private readonly api = inject(Api);
  private readonly common = inject(Common);
  private readonly nav = inject(Navigation);
  private latest = 0;
  private underWay: { key: string; reply: Promise<PersonRecord | null> } | null = null;

  /** The page waits for the record, or hides it until it is fresh. */
  covered = false;

  /** Takes over whom a page is about. What is held of somebody else goes; what is kept of this one shows at once. */
  open(customer_id = '', subscriber_id = ''): void {
    Object.assign(this.common, { customer_id, subscriber_id });
    if (!this.isHeld()) {
      this.show(this.common.cust_subs_profile_data[this.key] ?? null);
    }
  }

  /** Loads the record anew. Answers it, unless another person is open by then. */
  async load({ cover = !this.common.single_cust_subs_data } = {}): Promise<PersonRecord | null> {
    const asked = ++this.latest;
    this.covered = cover;
    const reply = this.fetch(() => asked === this.latest);
    this.underWay = { key: this.key, reply };
    const record = await reply;
    if (asked === this.latest) {
      this.covered = false;
      this.underWay = null;
    }
    return record;
  }

  /** For those who need the record but may be late: asks the server only when nobody has. */
  async ensure(): Promise<void> {
    const { customer_id, subscriber_id } = this.common;
    if ((customer_id || subscriber_id) && !this.isHeld() && this.underWay?.key !== this.key) {
      this.open(customer_id, subscriber_id);
      await this.load();
    }
  }

  private get key(): string {
    return `cust_${this.common.customer_id}subs_${this.common.subscriber_id}-cust_subs_detail`;
  }

  private isHeld(): boolean {
    const { single_cust_subs_data: held, customer_id, subscriber_id } = this.common;
    return (
      !!held &&
      (!customer_id || customer_id === held.customer_id) &&
      (!subscriber_id || subscriber_id === held.subscriber_id)
    );
  }

  private show(record: PersonRecord | null): void {
    this.common.single_cust_subs_data = record;
    this.common.custSubsProfileSegmentValue = isOn(record?.is_standalone_subs) ? 'subscriber' : 'customer';
  }

  private async fetch(isLatest: () => boolean): Promise<PersonRecord | null> {
    const { customer_id, subscriber_id, user_data } = this.common;
    const key = this.key;
    const wanted = () => isLatest() && key === this.key;
    const reply = await this.api.request<PersonReply>(
      'get_single_customer_details',
      { location_id: user_data?.location_id, customer_id, subscriber_id },
      { overlay: false, wanted, refused: () => void this.nav.go('customers') },
    );
    const record = reply?.single_cust_subs_data;
    if (!record) {
      return null;
    }
    if (!customer_id && isOn(record.is_connected_cust)) {
      // The subscriber has a record on file, which is the person's page.
      if (wanted()) {
        void this.nav.go('cust-subs-profile', { customer_id: record.customer_id });
      }
      return null;
    }
    this.common.cust_subs_profile_data[key] = record;
    if (!wanted()) {
      return null;
    }
    this.show(record);
    return record;
  }
}
