import type { ApptDraft } from '../../core/common/state/drafts.state';

/** The vehicle that an appointment is about, wherever it comes from. Each part may be missing. */
const about = ([vehicle_year = '', vehicle_make = '', vehicle_model = '']: string[]) => ({
  vehicle_year,
  vehicle_make,
  vehicle_model,
  ymm: [vehicle_year, vehicle_make, vehicle_model].filter(Boolean).join(' '),
});

const nonePicked = { appt_year: '', appt_make: '', appt_model: '' };
const noneTyped = { custom_year: '', custom_make: '', custom_model: '' };
const noneSaved = { search_vehicle: '', search_vehicle_display: '' };

/** Takes the vehicle that was picked from the lists, or typed, in place of any other. */
export function enterVehicle(draft: ApptDraft, vehicle_option: 'select_vehicle' | 'custom_vehicle'): void {
  const { appt_year, appt_make, appt_model, custom_year, custom_make, custom_model } = draft;
  const entered =
    vehicle_option === 'select_vehicle'
      ? { ...about([appt_year, appt_make, appt_model]), ...noneTyped }
      : { ...about([custom_year, custom_make, custom_model]), ...nonePicked };
  Object.assign(draft, { vehicle_option, ...entered, ...noneSaved });
}

/** A saved vehicle that was picked takes the place of one that was entered. */
export function takeSavedVehicle(draft: ApptDraft): void {
  if (draft.search_vehicle_display) {
    Object.assign(draft, { vehicle_option: '', ...about(draft.search_vehicle_display.split('/')), ...nonePicked, ...noneTyped });
  }
}

/** A saved vehicle goes with its owner. What the customer's request named takes its place again. */
export function dropForeignVehicle(draft: ApptDraft): void {
  const [kind, , owner] = draft.search_vehicle.split('_');
  const owners: Record<string, string> = { subs: draft.subscriber_id, cust: draft.customer_id };
  if (!draft.search_vehicle || (draft.cust_subs_data && owner === (owners[kind] ?? owner))) {
    return;
  }
  const { year = '', make = '', model = '' } = draft.appt_form_vehicle ?? {};
  const typed = { vehicle_option: 'custom_vehicle', custom_year: year, custom_make: make, custom_model: model };
  Object.assign(draft, { ...about([year, make, model]), ...noneSaved, ...(draft.appt_form_vehicle && typed) });
}
