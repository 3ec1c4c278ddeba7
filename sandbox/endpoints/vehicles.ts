/*
 * Lists, shows and edits a person's vehicles and their service visits. A vehicle can be on file
 * with the shop, be a profile of the subscriber's own, or both, when the profile's linked holds
 * the id of the vehicle on file. The asked… functions find the garage, vehicle, profile or visit a
 * request means and refuse if there is none; the handlers then change these objects in place or
 * turn them into rows and records. Services belong to a vehicle by being tied to the same object,
 * so a vehicle is edited, not replaced.
 */
import { area, Refusal } from '../http/area';
import type { Data } from '../http/data';
import { nextOf, vehicleText } from '../shop/appointments/appointment-record';
import { serviceTags } from '../shop/appointments/tags';
import { day, daysUntil, iso, shortDay } from '../shop/days';
import { addEntry, historyOf } from '../shop/history';
import { earnedWith } from '../shop/loyalty/points';
import type { Person, Vehicle } from '../shop/people/model';
import { reviews, visitOf } from '../shop/reviews/reviews';
import type { Shop } from '../shop/shop';
import { dollars, garageOf, type Garage, type Service, type VehicleOnFile, type VehicleProfile } from '../shop/vehicles/garage';
import { askedPerson } from './customers';
import { pageOf } from './shared/paging';

/**
 * The answers carry such switches as text, not as booleans.
 */
const flag = (on: boolean) => (on ? '1' : '0');

/** One of a person's vehicles: on file, a profile of the customer's own, or both tied together. */
interface Found {
  person: Person;
  garage: Garage;
  vehicle: Vehicle;
  /**
   * At least one of file and profile is set; the functions below count on it when they write (file
   * ?? profile)!. If both are, vehicle is the one on file.
   */
  file?: VehicleOnFile;
  profile?: VehicleProfile;
}

/**
 * The value that comes back as vehicle_filter: vehicle 12 on file for customer 7 gives
 * 'cust_12_7'. A tied pair goes by its file, so it needs a customer; a profile alone needs a
 * subscriber.
 */
const keyOf = ({ person, vehicle, file }: Found): string =>
  file ? `cust_${vehicle.id}_${person.customer!.id}` : `subs_${vehicle.id}_${person.subscriber!.id}`;

/** By its key; elsewhere in the shop a vehicle is named by its id alone. Without either, the first one. */
function askedVehicle(data: Data, shop: Shop): Found {
  const person = askedPerson(data, shop);
  const garage = garageOf(person, shop);
  const key = data.text('vehicle_filter');
  // 'cust_12_7' gives kind 'cust' and id '12', and the last part is dropped because the person is
  // already known. A bare '12' gives an empty kind and the id '12'.
  const [kind, id] = key.includes('_') ? key.split('_') : ['', key];
  // An empty id fits the first vehicle that comes along.
  const isIt = ({ vehicle }: { vehicle: Vehicle }) => !id || vehicle.id === id;
  // A 'subs' key passes over the files, so a vehicle on file with the same id can't take the
  // profile's place.
  const file = kind === 'subs' ? undefined : garage.onFile.find(isIt);
  // With a file, the profile is the one linked to it, if there is one; without, the profile itself
  // has to match.
  const profile = file ? garage.profiles.find(({ linked }) => linked === file.vehicle.id) : garage.profiles.find(isIt);
  const vehicle = (file ?? profile)?.vehicle;
  if (!vehicle) {
    throw new Refusal('Sorry! This vehicle could not be found.');
  }
  return { person, garage, vehicle, file, profile };
}

/**
 * Goes by the profile's own id, not the vehicle's. It hands back person and garage as well, so
 * that callers needn't look them up again.
 */
function askedProfile(data: Data, shop: Shop): { person: Person; garage: Garage; profile: VehicleProfile } {
  const person = askedPerson(data, shop);
  const garage = garageOf(person, shop);
  const profile = garage.profiles.find(({ id }) => id === data.text('vehicle_profile_id'));
  if (!profile) {
    throw new Refusal('Sorry! This vehicle could not be found.');
  }
  return { person, garage, profile };
}

function askedService(data: Data, shop: Shop): { garage: Garage; service: Service } {
  const garage = garageOf(askedPerson(data, shop), shop);
  const [id, ro] = [data.text('manual_service_id'), data.text('ronumber')];
  // The service id decides if there is one, else the repair order number. A manual entry has an
  // empty number, so without the test of ro a request with neither would find the first manual
  // entry.
  const service = garage.services.find((one) => (id ? one.id === id : !!ro && one.ro === ro));
  if (!service) {
    throw new Refusal('Sorry! This visit could not be found.');
  }
  return { garage, service };
}

/**
 * The texts a request may set as a status.
 */
const statuses: Vehicle['status'][] = ['active', 'inactive', 'sold'];

export const vehicles = area({
  get_subs_cust_vehicle_list: ({ data }, shop) => {
    const person = askedPerson(data, shop);
    const garage = garageOf(person, shop);
    // A linked profile is shown in the row of its file, and the profiles added below are the
    // unlinked ones, so no pair appears twice. Two vehicles on file and three profiles, one of
    // them linked, make four rows.
    const onFile = garage.onFile.map((file): Found => {
      return { person, garage, vehicle: file.vehicle, file, profile: garage.profiles.find(({ linked }) => linked === file.vehicle.id) };
    });
    const own = garage.profiles.filter(({ linked }) => !linked).map((profile): Found => ({ person, garage, vehicle: profile.vehicle, profile }));
    const rows = [...onFile, ...own].map((found) => listRow(found, shop));
    return { vehicle_list_data: rows, message: rows.length ? '' : 'No vehicles found.' };
  },

  get_single_vehicle_details: ({ data }, shop) => ({ vehicle_details: details(askedVehicle(data, shop), shop) }),
  // The key has to be the same one that save_vehicle_status and update_tolvane_vehicle write their
  // entries under.
  get_vehicle_log_history: ({ data }, shop) => ({ log_history_list_data: historyOf(shop, `vehicle${askedVehicle(data, shop).vehicle.id}`) }),

  save_vehicle_status: ({ data, session }, shop) => {
    // Looks through the vehicles of all people by id alone; no person is asked for here.
    const vehicle = shop.people.flatMap(({ vehicles }) => vehicles).find(({ id }) => id === data.text('vehicle_id'));
    // Finding the text in the list both checks it and gives it the narrower type. An unknown
    // status is refused just like an unknown vehicle.
    const status = statuses.find((status) => status === data.text('vehicle_status'));
    if (!vehicle || !status) {
      throw new Refusal('Sorry! This vehicle could not be found.');
    }
    vehicle.status = status;
    const fields = { is_vehicle_add_edit_update_case: true, log_history_name: `Vehicle status: ${status}` };
    addEntry(shop, `vehicle${vehicle.id}`, { user: session.user, fields });
    return { message: 'Vehicle status saved successfully.' };
  },

  update_tolvane_vehicle: ({ data, session }, shop) => {
    // Takes vehicles on file; a subscriber's own profile is edited through update_vehicle_profile.
    const file = garageOf(askedPerson(data, shop), shop).onFile.find(({ vehicle }) => vehicle.id === data.text('vehicle_id'));
    if (!file) {
      throw new Refusal('Sorry! This vehicle could not be found.');
    }
    const [year, make, model] = ['nVehicleYear', 'strVehicleMake', 'strVehicleModel'].map((name) => data.text(name));
    // Checked before the first assignment, so a refused year leaves the record as it was.
    if (!/^\d{4}$/.test(year)) {
      throw new Refusal('Please enter a valid vehicle year.');
    }
    // The year, make, model and trim belong to the vehicle, the VIN and license to its file. The
    // object itself has to stay, since visits are matched to it by identity.
    Object.assign(file.vehicle, { year, make, model, trim: data.text('strEngine') });
    Object.assign(file, { vin: data.text('strVehicleVIN'), license: data.text('strVehicleLicense') });
    const fields = { is_vehicle_add_edit_update_case: true, log_history_name: 'Vehicle record was edited.' };
    addEntry(shop, `vehicle${file.vehicle.id}`, { user: session.user, fields });
    return { message: 'Vehicle updated successfully.' };
  },

  get_cust_subs_service_history_list: ({ data }, shop) => {
    const { garage, vehicle } = askedVehicle(data, shop);
    const mode = data.text('service_history_mode');
    // A visit without a repair order number is a manual entry. Mode 'manual' keeps those, 'all'
    // keeps both kinds, and another mode, an empty one included, keeps the visits with a number.
    const all = garage.services.filter((one) => one.vehicle === vehicle && (mode === 'all' || !one.ro === (mode === 'manual')));
    const { rows, more, next } = pageOf(all, data, (service) => visitRow(service, shop));
    return { service_history_data_list: rows, is_more_service_history: more, next_page: next };
  },
  get_cust_subs_single_service_details: ({ data }, shop) => ({
    single_service_details: serviceRecord(askedService(data, shop).service, askedPerson(data, shop), shop),
  }),
  get_roheader_log_history: ({ data }, shop) => ({ log_history_list_data: historyOf(shop, `ro${askedService(data, shop).service.ro}`) }),
  save_service_tags: ({ data }, shop) => {
    const { service } = askedService(data, shop);
    // Replaces the whole list, so tags that aren't sent are taken off.
    service.tags = data.texts('tag_id');
    return { message: 'Tags saved successfully.' };
  },
  toggle_service_rebate_eligibility: ({ data }, shop) => {
    const { service } = askedService(data, shop);
    // Set first, because the message is worded by the new value.
    service.isEligible = data.on('is_rebate_eligible');
    return { message: `This invoice ${service.isEligible ? 'counts' : 'no longer counts'} for the rebate program.` };
  },

  get_subscriber_vehicle_list: ({ data }, shop) => {
    const person = askedPerson(data, shop);
    // The refusal carries a code of its own, which sets a customer without an account apart from
    // one who has no vehicles yet; the latter gets an empty list and a message.
    if (!person.subscriber) {
      throw new Refusal('This customer has no app account, so there are no vehicle profiles.', 'stand_alone_cust');
    }
    const { profiles } = garageOf(person, shop);
    return {
      vehicle_list_data: profiles.map(({ id, vehicle, license, vin, fleet_number, linked }) => ({
        vehicle_profile_id: id,
        vehicle_display: vehicleText(vehicle),
        make_logo_img: '',
        trim: vehicle.trim,
        license,
        vin,
        fleet_number,
        is_connected_to_vehicle: flag(!!linked),
      })),
      message: profiles.length ? '' : 'No vehicles added yet.',
    };
  },
  get_subscriber_single_vehicle_details: ({ data }, shop) => {
    const { person, garage, profile } = askedProfile(data, shop);
    return { subscriber_vehicle_details: profileRecord(profile, person, garage) };
  },
  update_vehicle_profile: ({ data }, shop) => {
    const { profile } = askedProfile(data, shop);
    const [license, vin, fleet_number] = ['license', 'vehicle_vin', 'fleet_number'].map((name) => data.text(name));
    // All three are overwritten, so a field sent empty clears what was there.
    Object.assign(profile, { license, vin, fleet_number, updated: day() });
    return { message: 'Vehicle profile updated successfully.' };
  },
  save_vehicle_profile_mileage: ({ data }, shop) => {
    const { profile } = askedProfile(data, shop);
    const mileage = data.text('mileage');
    // An empty mileage keeps the last reading together with its date. The daily miles and the day
    // of the update are written either way.
    if (mileage) {
      Object.assign(profile, { mileage, mileage_date: day() });
    }
    Object.assign(profile, { daily_miles: data.text('daily_miles'), updated: day() });
    return { message: 'Mileage updated successfully.' };
  },

  // Offers the profiles that connect_vehicleprofile still accepts, as it refuses one that is
  // linked already.
  get_subs_notconnected_vehicle_profile_list: ({ data }, shop) => ({
    subs_notconnected_vehicle_profile_list: garageOf(askedPerson(data, shop), shop)
      .profiles.filter(({ linked }) => !linked)
      .map(({ id, vehicle }) => ({ id, ymm: vehicleText(vehicle) })),
  }),
  get_customer_notconnected_vehicle_list: ({ data }, shop) => {
    const { onFile, profiles } = garageOf(askedPerson(data, shop), shop);
    // A file doesn't know of its profile, so a vehicle is free if no profile's linked names it.
    // The plain id that connect_vehicleprofile looks for is in lVehicleExtID; id has an 'f' before
    // it.
    const free = onFile.filter(({ vehicle }) => !profiles.some(({ linked }) => linked === vehicle.id));
    return { customer_notconnceted_vehicle_list: free.map(({ vehicle }) => ({ id: `f${vehicle.id}`, ymm: vehicleText(vehicle), lVehicleExtID: vehicle.id })) };
  },
  connect_vehicleprofile: ({ data }, shop) => {
    const { garage, profile } = askedProfile(data, shop);
    const file = garage.onFile.find(({ vehicle }) => vehicle.id === data.text('vehicle_id'));
    if (!file || profile.linked) {
      throw new Refusal('Sorry! This vehicle is connected already.');
    }
    // The tie is kept on the profile alone, as the id of the vehicle on file.
    profile.linked = file.vehicle.id;
    return { message: 'Vehicle connected successfully.' };
  },
  disconnect_vehicle_profile: ({ data }, shop) => {
    // An empty text means not linked, and the lists test for just that.
    askedProfile(data, shop).profile.linked = '';
    return { message: 'Vehicle disconnected successfully.' };
  },
});

function statusOf({ garage, vehicle }: Found, shop: Shop): object {
  // Takes the first match as the latest visit, so garage.services has to be ordered from newest to
  // oldest.
  const last = garage.services.find((one) => one.vehicle === vehicle);
  const next = nextOf(vehicle, shop);
  // A vehicle without a status counts as active.
  const status = vehicle.status ?? 'active';
  // Past days count as negative: a visit 100 days ago gives -100 and counts as recently serviced,
  // one 400 days ago gives -400 and doesn't.
  return {
    vehicle_service_status_text: last ? `Last serviced ${shortDay(last.date)}` : 'Not serviced yet',
    is_vehicle_last_serviced: !!last && daysUntil(last.date) > -365,
    is_vehicle_inactive: status !== 'active',
    upcoming_appt_text: next ? `Booked for ${shortDay(next.date)}` : 'No appointment booked',
    is_upcoming_appt: !!next,
    vehicle_status: status,
    tolvane_vehicle_id: vehicle.id,
  };
}

function listRow(found: Found, shop: Shop): object {
  const { person, vehicle, file, profile } = found;
  // A visit still in progress on this very vehicle means that it's in the shop.
  const visit = person.visits.find(({ progress, vehicle: other }) => progress && other === vehicle);
  // vehicle_id stays empty for a profile without a file. is_connected_to_vehicle_profile needs
  // both halves in the row, while is_connected_to_vehicle goes by the profile's own link.
  return {
    vehicle_value: keyOf(found),
    vehicle_type: file ? 'cust' : 'subs',
    vehicle_display: [vehicle.year, vehicle.make, vehicle.model].join('/'),
    make_logo_img: '',
    trim: vehicle.trim,
    license: (file ?? profile)!.license,
    vin: (file ?? profile)!.vin,
    is_deleted: !!file?.deleted,
    is_visit_in_progress: !!visit,
    visit_in_progress_text: visit ? 'Is in the shop now' : '',
    vehicle_service_status_data: statusOf(found, shop),
    vehicle_id: file ? vehicle.id : '',
    vehicle_profile_id: profile?.id ?? '',
    is_connected_to_vehicle_profile: flag(!!file && !!profile),
    is_connected_to_vehicle: flag(!!profile?.linked),
  };
}

function details(found: Found, shop: Shop): object {
  const { garage, vehicle, file, profile } = found;
  // return_vehicle_filter leads back to this same vehicle when sent as vehicle_filter. Color, body
  // and the like are known just from a file and stay empty for a profile. The odometer comes from
  // the file, and from the profile's mileage if there is no file; an empty reading on file isn't
  // replaced, as ?? passes over just null and undefined.
  return {
    vehicle_id: file ? vehicle.id : '',
    vehicle_type: file ? 'cust' : 'subs',
    is_connected_to_vehicle_profile: flag(!!file && !!profile),
    vehicle_profile_id: profile?.id ?? '',
    return_vehicle_filter: keyOf(found),
    ymm: vehicleText(vehicle),
    nVehicleYear: vehicle.year,
    strVehicleMake: vehicle.make,
    strVehicleModel: vehicle.model,
    strEngine: vehicle.trim,
    strVehicleVIN: (file ?? profile)!.vin,
    strVehicleLicense: (file ?? profile)!.license,
    color: file?.color ?? '',
    bodyType: file?.body ?? '',
    transmission: file?.transmission ?? '',
    driveType: file?.drive ?? '',
    last_odometer: file?.odometer ?? profile?.mileage ?? '',
    dtTransactionDate: shortDay(garage.services.find((one) => one.vehicle === vehicle)?.date ?? ''),
    notes: file?.notes ?? '',
    is_deleted: !!file?.deleted,
    vehicle_service_status_data: statusOf(found, shop),
  };
}

function profileRecord({ id, vehicle, linked, ...profile }: VehicleProfile, { customer, subscriber }: Person, garage: Garage): object {
  // Compared by id, as linked is an id and the profile has a vehicle object of its own.
  const last = garage.services.find((one) => one.vehicle.id === linked);
  // est_miles shows the mileage if there is one, '0' if just daily miles are known, and the prompt
  // if neither is. A linked profile gets the key of its file, so following it opens the pair; that
  // needs a customer record. The fields from subscriber need an account in any case.
  return {
    vehicle_profile_id: id,
    ymm: vehicleText(vehicle),
    vehicle_profile_img: '',
    make_logo_img: '',
    est_miles: profile.mileage || profile.daily_miles ? profile.mileage || '0' : 'Add your mileage',
    added_date: shortDay(profile.added),
    updated_date: shortDay(profile.updated),
    vehicle_engine: vehicle.trim,
    vehicle_vin: profile.vin,
    license: profile.license,
    fleet_number: profile.fleet_number,
    is_connected_to_vehicle: flag(!!linked),
    return_vehicle_filter: linked ? `cust_${linked}_${customer!.id}` : `subs_${vehicle.id}_${subscriber!.id}`,
    dtTransactionDate: shortDay(last?.date ?? ''),
    mileage: profile.mileage,
    mileage_updated_date: profile.mileage && shortDay(profile.mileage_date),
    daily_miles: profile.daily_miles,
    subs_fname: subscriber!.first,
    subs_lname: subscriber!.last,
    subs_email: subscriber!.email,
    subs_profile_phone: subscriber!.profile_phone,
    subs_phone: subscriber!.phones[0]?.phone ?? '',
  };
}

/**
 * Follows the order of serviceTags, not that in which they were chosen; an id not found there is
 * dropped.
 */
const tagsOf = ({ tags }: Service) => serviceTags.filter(({ id }) => tags.includes(id)).map(({ id, tag_name }) => ({ id, tag_name }));

function visitRow(service: Service, shop: Shop): object {
  const { id, ro, date, total, status, odometer, lines } = service;
  // The total and the odometer go into different fields by kind: a manual entry fills price_total
  // and mileage, a visit with a repair order fTransactionTotal and nOdometer. The other pair stays
  // empty.
  return {
    manual_service_id: id,
    RONumber: ro,
    is_manual: flag(!ro),
    service_date: shortDay(date),
    dtTransactionDate: shortDay(date),
    price_total: ro ? '' : dollars(total),
    is_show_dollars: '1',
    fTransactionTotal: ro ? dollars(total) : '',
    tolvane_ro_status: status,
    tolvane_ro_status_class: status === 'Posted' ? 'delivered' : 'pending',
    thumb_down_count: lines.filter(({ mark }) => mark === 'declined').length,
    mileage: ro ? '' : odometer,
    nOdometer: ro ? odometer : '',
    serviced_by_text: shop.name,
    already_added_tag_data: tagsOf(service),
  };
}

function serviceRecord(service: Service, person: Person, shop: Shop): object {
  const { ro, vehicle, total, lines, odometer, concerns, advisor, technician, isEligible } = service;
  const isTekmetric = shop.settings.is_tekmetric_live_api === '1';
  // Matches an imported appointment by day and vehicle. The underscores around the id keep vehicle
  // 12 from matching a key with 112 in it.
  const appointment = shop.appointments.find(
    ({ imported, date, vehicle: booked }) => imported && date === service.date && booked.key.includes(`_${vehicle.id}_`),
  );
  // Reviews are tied to a visit by its repair order number, so a manual entry has none.
  const review = ro ? reviews(shop).find((one) => visitOf(one)?.ro === ro) : undefined;
  // Amounts stay empty for a manual entry and for a total of zero.
  const charge = (amount: number) => (ro && total ? dollars(amount) : '');
  // More than two lines make a visit full; the extra charges, the discount, the lead source and
  // the rating are filled in just for those.
  const isFull = lines.length > 2;
  // visitRow comes first, so fields written after it win; earnedWith likewise gives way to those
  // below it. The total includes the tax: 107.50 / 1.075 leaves a subtotal of 100 and a tax of
  // 7.50. An approved line is both a green and a normal case, and without a technician the role
  // stays empty too.
  return {
    ...visitRow(service, shop),
    page_title: 'Manual Entry',
    tags_data_list: serviceTags.map(({ id, tag_name }) => ({ id, tag_name })),
    tolvane_schedule_id: appointment?.id ?? '',
    tekmetric_RO_url: isTekmetric ? `https://shop.tekmetric.example/repair-orders/${ro}` : '',
    service_item: lines.map(({ name, price, mark }) => ({
      service_name: name,
      service_price: price,
      is_red_case: mark === 'declined',
      is_gray_case: mark === 'hidden',
      is_green_case: mark === 'approved',
      is_normal_case: mark === 'done' || mark === 'approved',
    })),
    fShopSuppliesAmount: isFull ? charge(12.4) : '',
    fHazardWasteAmount: isFull ? charge(3.5) : '',
    discount_type_name: 'Member Discount',
    fDiscountAmount: isFull ? charge(10) : '',
    final_other_service_total: '',
    manual_counted_sub_total_tolvane: charge(total / 1.075),
    fTaxAmount: charge(total - total / 1.075),
    mileage: ro ? '' : odometer,
    nOdometer: ro ? odometer : '',
    shop_name: shop.name,
    service_advisor_employee_role: 'Service Advisor',
    service_advisor_employee_name: advisor,
    technician_employee_role: technician && 'Technician',
    technician_employee_name: technician,
    tolvane_leadsource: isFull ? 'Google' : '',
    review_id: review?.id ?? '',
    review_date: review ? shortDay(iso(review.at)) : '',
    review_type: flag(!!review),
    ...earnedWith(service, person, shop),
    vehicle_checkout_rating: isFull ? 'exceeded' : '',
    is_rebate_eligible: isEligible,
    customer_concern_list: ro ? concerns : [],
    lVehicleExtID: vehicle.id,
  };
}
