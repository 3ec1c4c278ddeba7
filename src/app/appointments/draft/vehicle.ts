import type { ApptDraft } from '../../core/common/state/drafts.state';

/** Takes the vehicle that was picked from the lists, or typed, in place of any other. */
export function enterVehicle(draft: ApptDraft, vehicle_option: 'select_vehicle' | 'custom_vehicle'): void {
  const isPicked = vehicle_option === 'select_vehicle';
  const [year, make, model] = isPicked
    ? [draft.appt_year, draft.appt_make, draft.appt_model]
    : [draft.custom_year, draft.custom_make, draft.custom_model];
  Object.assign(draft, {
    vehicle_option,
    vehicle_year: year,
    vehicle_make: make,
    vehicle_model: model,
    ymm: [year, make, model].join(' '),
    search_vehicle: '',
    search_vehicle_display: '',
    ...(isPicked
      ? { custom_year: '', custom_make: '', custom_model: '' }
      : { appt_year: '', appt_make: '', appt_model: '' }),
  });
}

/** A saved vehicle goes with its owner. What the customer's request named takes its place again. */
export function dropForeignVehicle(draft: ApptDraft): void {
  const [kind, , owner] = draft.search_vehicle.split('_');
  const owners: Record<string, string> = { subs: draft.subscriber_id, cust: draft.customer_id };
  if (!draft.search_vehicle || (draft.cust_subs_data && owner === (owners[kind] ?? owner))) {
    return;
  }
  const { year, make, model } = draft.appt_form_vehicle ?? { year: '', make: '', model: '' };
  Object.assign(draft, {
    search_vehicle: '',
    search_vehicle_display: '',
    vehicle_year: year,
    vehicle_make: make,
    vehicle_model: model,
    ymm: [year, make, model].filter(Boolean).join(' '),
    ...(draft.appt_form_vehicle && {
      vehicle_option: 'custom_vehicle',
      custom_year: year,
      custom_make: make,
      custom_model: model,
    }),
  });
}
