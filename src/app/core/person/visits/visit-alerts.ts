import { inject, Injectable } from '@angular/core';
import { Api } from '../../api/api';
import { isOn, listOf, type Flag, type Listed, type Reply } from '../../api/records';
import { Common } from '../../common/common';
import { OpenPerson } from '../open-person';

/** A repair order, or an appointment that is booked. */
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

  /** Of a visit that is over. */
  dtTransactionDate_display?: string;
  fTransactionTotal?: string;

  /** Of a visit in progress. */
  ro_added_full_datetime?: string;
  tolvane_ro_status?: string;
  ro_updated_full_datetime?: string;
  final_customer_concern_data?: string;
  vehicle_last_visit_date_display?: string;

  /** Of an appointment. */
  appt_date?: string;
  appt_time?: string;
  lScheduleExtID?: string;
  tolvane_schedule_id?: string;
  tekmetric_appointment_url?: string;
}

interface VisitsReply extends Reply {
  is_red_alert_data?: Flag;
  red_alert_service_data?: VisitAlert;
  is_gray_alert_data?: Flag;
  gray_alert_service_data_list?: Listed<VisitAlert>;
  is_yellow_alert_data?: Flag;
  yellow_alert_appt_data_list?: Listed<VisitAlert>;
  is_green_alert_data?: Flag;
  green_alert_ro_data_list?: Listed<VisitAlert>;
}

export interface VisitCard {
  kind: 'red' | 'gray' | 'yellow' | 'green';
  visit: VisitAlert;
}

/** What the server is asked about, and what keeps the answer apart from others. */
interface VisitsAbout {
  key: string;
  ids: object;
}

/** The recent visits of a person or of a task's vehicle, those that are going on, and those that are booked. */
@Injectable()
export class VisitAlerts {
  private readonly api = inject(Api);
  private readonly common = inject(Common);
  private readonly person = inject(OpenPerson);
  private readonly removed = new Set<VisitCard>();
  private latest = 0;

  /** By default the open person; a page about something else says so. */
  about = (): VisitsAbout => ({
    key: this.person.key,
    ids: { customer_id: this.common.customer_id, from: 'customer_detail' },
  });

  get cards(): VisitCard[] {
    const known = (this.common.cust_subs_visits[this.about().key] ?? []) as VisitCard[];
    return known.filter((card) => !this.removed.has(card));
  }

  async load(): Promise<void> {
    const { key, ids } = this.about();
    const asked = ++this.latest;
    const reply = await this.api.request<VisitsReply>(
      'get_cust_vehicle_recent_service_history',
      { ...ids },
      { overlay: false, lasting: true, other: 'ignore' },
    );
    if (reply && asked === this.latest) {
      const cards = (kind: VisitCard['kind'], visits: Listed<VisitAlert>): VisitCard[] =>
        isOn(reply[`is_${kind}_alert_data`]) ? listOf(visits).map((visit) => ({ kind, visit })) : [];
      this.common.cust_subs_visits[key] = [
        ...cards('red', reply.red_alert_service_data && [reply.red_alert_service_data]),
        ...cards('gray', reply.gray_alert_service_data_list),
        ...cards('yellow', reply.yellow_alert_appt_data_list),
        ...cards('green', reply.green_alert_ro_data_list),
      ];
    }
  }

  /** Until the next load brings it back. */
  remove(card: VisitCard): void {
    this.removed.add(card);
  }
}
