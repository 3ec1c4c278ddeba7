import { inject, Injectable } from '@angular/core';
import { Api } from '../../api/api';
import { isOn, listOf, type Flag, type Listed, type Reply } from '../../api/records';
import { Common } from '../../common/common';
import { OpenPerson } from '../open-person';
import { wait } from '../../wait';

/** A repair order of the person. */
export interface VisitAlert {
  customer_id: string;
  vehicle_filter: string;
  RONumber: string;
  /** Year, make and model. */
  ymm: string;
  make_logo_img?: string;
  tekmetric_RO_url?: string;
  service_advisor_employee_name?: string;
  service_advisor_employee_role?: string;
  technician_employee_name?: string;
  technician_employee_role?: string;

  /** Of a recent visit. */
  dtTransactionDate_display?: string;
  fTransactionTotal?: string;

  /** Of a visit in progress. */
  ro_added_full_datetime?: string;
  tolvane_ro_status?: string;
  ro_updated_full_datetime?: string;
  final_customer_concern_data?: string;
  vehicle_last_visit_date_display?: string;
}

interface VisitsReply extends Reply {
  is_gray_alert_data?: Flag;
  gray_alert_service_data_list?: Listed<VisitAlert>;
  is_green_alert_data?: Flag;
  green_alert_ro_data_list?: Listed<VisitAlert>;
}

export interface VisitCard {
  visit: VisitAlert;
  in_progress: boolean;
}

/** The open person's recent visits, and the vehicles that are in the shop now. */
@Injectable()
export class VisitAlerts {
  private readonly api = inject(Api);
  private readonly common = inject(Common);
  private readonly person = inject(OpenPerson);
  private readonly removed = new Set<VisitCard>();
  private latest = 0;
  private awaitedFor = '';

  get cards(): VisitCard[] {
    return (this.known ?? []).filter((card) => !this.removed.has(card));
  }

  /** The cards push the profile down, so it waits for them a moment rather than slip away under a finger. */
  get awaited(): boolean {
    return !this.known && this.awaitedFor === this.person.key;
  }

  async load(): Promise<void> {
    const { customer_id, user_data } = this.common;
    const of = this.person.key;
    const asked = ++this.latest;
    this.awaitedFor = this.person.covered ? of : '';
    const settle = () => asked === this.latest && (this.awaitedFor = '');
    void wait(2000).then(settle);
    const reply = await this.api.request<VisitsReply>(
      'get_cust_vehicle_recent_service_history',
      { location_id: user_data?.location_id, customer_id, from: 'customer_detail' },
      { overlay: false, other: 'ignore' },
    );
    settle();
    if (reply && asked === this.latest) {
      const recent = isOn(reply.is_gray_alert_data) ? reply.gray_alert_service_data_list : [];
      const running = isOn(reply.is_green_alert_data) ? reply.green_alert_ro_data_list : [];
      this.common.cust_subs_visits[of] = [
        ...listOf(recent).map((visit) => ({ visit, in_progress: false })),
        ...listOf(running).map((visit) => ({ visit, in_progress: true })),
      ] satisfies VisitCard[];
    }
  }

  /** Until the next load brings it back. */
  remove(card: VisitCard): void {
    this.removed.add(card);
  }

  private get known(): VisitCard[] | undefined {
    return this.common.cust_subs_visits[this.person.key] as VisitCard[] | undefined;
  }
}
