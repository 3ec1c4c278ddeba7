import type { VehicleStatus } from '../../vehicle/vehicle-status';
import type { Flag, Listed } from '../../api/records';
import type { Score, VisitStatus } from '../records';

/** One thing that a customer gets points for. */
export interface ScoreCardItem {
  name: string;
  achieved_score?: string | number | null;
  total_score?: string | number;
  /** Only somebody who has signed up can get them. */
  based_on_subscriber?: Flag;
}

export interface ScoreCardVehicle {
  vehicle_id: string;
  vehicle_status: VehicleStatus;
  ymm?: string;
  vehicle_trim?: string;
  vin?: string;
  vehicle_make_logo_img?: string;
  vehicle_filter_for_service?: string;
  vehicle_service_status_text?: string;
  is_vehicle_last_serviced?: Flag;
  is_vehicle_inactive?: Flag;
  upcoming_appt_text?: string;
  is_upcoming_appt?: Flag;
}

/** How loyal a customer on file is, and what that is made of. */
export interface ScoreCard extends Score, VisitStatus {
  customer_id: string;
  subscriber_id: string;
  customer_name?: string;
  customer_added_date?: string;
  customer_avtar?: string;
  is_deleted_cust?: Flag;
  customer_tolvane_vehicle_list_data?: Listed<ScoreCardVehicle>;

  achieved_score_card_point?: string | number;
  total_score_card_point?: string | number;
  customer_record_section?: Listed<ScoreCardItem>;
  subscriber_account_section?: Listed<ScoreCardItem>;
  vehicles_section?: Listed<ScoreCardItem>;
  offers_section?: Listed<ScoreCardItem>;
  /** Nobody has signed up for the customer. */
  is_stand_alone_customer?: Flag;
  /** The parts are told on the card itself. */
  show_loyalty_score_details?: Flag;
}
