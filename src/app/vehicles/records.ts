import { listOf, type Flag, type Listed } from '../core/api/records';
import type { VehicleStatus } from '../core/vehicle/vehicle-status';
import type { VehicleVisits } from '../core/vehicle/vehicle-visits';

/** How a vehicle stands in the shop's own software. */
interface VehicleState extends VehicleVisits {
  vehicle_status?: VehicleStatus;
  tolvane_vehicle_id?: string;
}

type Texts<Name extends string> = { [name in Name]?: string };

/** One vehicle of a person, by the key that the server has made for it. */
export interface VehicleDetails
  extends Texts<'vehicle_id' | 'vehicle_profile_id' | 'ymm' | 'last_odometer' | 'dtTransactionDate' | 'notes'>,
    Texts<'nVehicleYear' | 'strVehicleMake' | 'strVehicleModel' | 'strEngine' | 'strVehicleVIN' | 'strVehicleLicense'>,
    Texts<'color' | 'bodyType' | 'transmission' | 'driveType'> {
  /** "cust" for one on file, "subs" for a profile that the customer keeps himself. */
  vehicle_type?: string;
  is_connected_to_vehicle_profile?: string;
  return_vehicle_filter: string;
  is_deleted?: Flag;
  vehicle_service_status_data?: VehicleState;
}

/** A vehicle in the list of all that a person has. */
export interface PersonVehicle
  extends Texts<'vehicle_type' | 'vehicle_display' | 'make_logo_img' | 'trim' | 'license' | 'vin' | 'visit_in_progress_text'>,
    Texts<'vehicle_id' | 'vehicle_profile_id' | 'is_connected_to_vehicle_profile' | 'is_connected_to_vehicle'> {
  vehicle_value: string;
  is_deleted?: Flag;
  is_visit_in_progress?: Flag;
  vehicle_service_status_data?: VehicleState;
}

/** A vehicle as its owner describes it in the shop's app, in the list of these. */
export interface ProfileItem
  extends Texts<'vehicle_display' | 'make_logo_img' | 'trim' | 'license' | 'vin' | 'fleet_number' | 'is_connected_to_vehicle'> {
  vehicle_profile_id: string;
}

/** The same, whole. */
export interface VehicleProfile
  extends Texts<'ymm' | 'vehicle_profile_img' | 'make_logo_img' | 'est_miles' | 'added_date' | 'updated_date' | 'vehicle_engine'>,
    Texts<'vehicle_vin' | 'license' | 'fleet_number' | 'is_connected_to_vehicle' | 'return_vehicle_filter' | 'dtTransactionDate'>,
    Texts<'mileage' | 'mileage_updated_date' | 'daily_miles'>,
    Texts<'subs_fname' | 'subs_lname' | 'subs_email' | 'subs_profile_phone' | 'subs_phone'> {
  vehicle_profile_id: string;
}

export interface ServiceTag {
  id: string;
  tag_name: string;
}

/** A visit in a vehicle's history: a repair order, or what somebody has typed in. */
export interface Visit
  extends Texts<'manual_service_id' | 'RONumber' | 'service_date' | 'dtTransactionDate' | 'price_total' | 'fTransactionTotal'>,
    Texts<'tolvane_ro_status' | 'tolvane_ro_status_class' | 'mileage' | 'nOdometer' | 'serviced_by_text'> {
  is_manual?: string;
  is_show_dollars?: string;
  thumb_down_count?: number | string;
  already_added_tag_data?: Listed<ServiceTag>;
}

/** What was done at a visit, or offered. */
export interface ServiceLine {
  service_name: string;
  service_price?: string;
  /** Declined. */
  is_red_case?: Flag;
  /** Not shown to the customer. */
  is_gray_case?: Flag;
  /** Agreed to. */
  is_green_case?: Flag;
  is_normal_case?: Flag;
}

interface Concern {
  concern?: string;
  tech_comment?: string;
}

/** One visit, whole. */
export interface ServiceDetails
  extends Visit,
    Texts<'page_title' | 'tolvane_schedule_id' | 'tekmetric_RO_url' | 'shop_name' | 'tolvane_leadsource' | 'lVehicleExtID'>,
    Texts<'fShopSuppliesAmount' | 'fHazardWasteAmount' | 'discount_type_name' | 'fDiscountAmount' | 'final_other_service_total'>,
    Texts<'manual_counted_sub_total_tolvane' | 'fTaxAmount'>,
    Texts<'service_advisor_employee_role' | 'service_advisor_employee_name' | 'technician_employee_role' | 'technician_employee_name'>,
    Texts<'review_id' | 'review_date' | 'review_type' | 'added_reward_star' | 'reward_added_date' | 'checkout_reward_star_count'>,
    Texts<'unlocked_rebate_percentage' | 'unlocked_rebate_balance' | 'unlocked_rebate_date_display'> {
  tags_data_list?: Listed<ServiceTag>;
  service_item?: Listed<ServiceLine>;
  vehicle_checkout_rating?: 'below' | 'met' | 'exceeded' | '';
  is_rebate_eligible?: Flag;
  customer_concern_list?: Listed<Concern>;
}

/** It came from the shop's own software, and not from somebody's keyboard. */
export const isSynced = ({ is_manual }: Visit): boolean => is_manual === '0';

export const showsDollars = ({ is_show_dollars, is_manual }: Visit): boolean => is_show_dollars === '1' || is_manual === '1';

export const visitDate = ({ service_date, dtTransactionDate }: Visit): string => service_date || dtTransactionDate || '';

export const tagsOf = ({ already_added_tag_data }: Visit): string => listOf(already_added_tag_data).map(({ tag_name }) => tag_name).join(', ');

/** A VIN as it is typed or pasted, without its blanks. */
export const typedVin = (text: string): string => text.replace(/\s/g, '');

/** "0" and nothing are no reading. */
export const odometerOf = (visit: Visit): string => {
  const reading = String((isSynced(visit) ? visit.nOdometer : visit.mileage) ?? '');
  return reading > '0' ? reading : 'No data entered';
};

/** Whom and which vehicle its requests are about. */
export type VehicleIds = Record<'customer_id' | 'subscriber_id' | 'vehicle_filter', string>;
