/*
 * Lists and shows the shop's people and gathers the recent visits and next appointment that bear
 * on a follow-up task. It also holds askedPerson, through which other endpoints turn the IDs of a
 * request into a person or a refusal. Lists go through pageOf, with listItem giving the short form
 * of a person.
 */
import { area, Refusal } from '../http/area';
import type { Data } from '../http/data';
import { nextOf, vehicleText } from '../shop/appointments/appointment-record';
import { daysUntil, happened, moment, shortDay } from '../shop/days';
import type { Person, Visit } from '../shop/people/model';
import { idsOf, nameOf } from '../shop/people/people';
import type { Shop } from '../shop/shop';
import { tasks } from '../shop/tasks/tasks';
import { pageOf } from './shared/paging';
import { personRecord } from './shared/person-record';
import { isSearched, requestedIds } from './shared/search';

export const customers = area({
  get_all_customer_list: ({ data }, shop) => {
    const { rows, more, next } = pageOf(shop.people.filter((person) => isSearched(person, data)), data, listItem);
    return { subsc_cust_list_data: rows, is_more_subsc_cust_list: more, next_page: next };
  },

  get_single_customer_details: ({ data }, shop) => ({
    single_cust_subs_data: personRecord(askedPerson(data, shop), shop),
  }),

  get_cust_vehicle_recent_service_history: ({ data }, shop) => {
    const task = tasks(shop).find(({ id }) => id === data.text('task_id'));
    // A known task decides whose visits are shown; without one, the IDs in the request do. If
    // nobody is found, the visit lists stay empty and no refusal is thrown.
    const person = shop.findPerson(task ?? requestedIds(data));
    // Past days count as negative, so a visit three days ago is kept and one four days ago is
    // dropped.
    const visits = person?.visits.filter(({ date }) => daysUntil(date) >= -3) ?? [];
    const running = visits.filter(({ progress }) => progress);
    // The first finished visit on or after the day the task was added. With a task added
    // yesterday, a visit finished today is red and one finished two days ago is gray; a visit with
    // progress is green whatever its date. Leaving since out of past keeps a visit from being
    // shown twice.
    const since = visits.find(({ date, progress }) => !!task && !progress && date >= task.added);
    const past = visits.filter((visit) => !visit.progress && visit !== since);
    const next = nextOf(task?.vehicle, shop);
    const booked = next ? [next] : [];
    return {
      is_red_alert_data: !!since,
      red_alert_service_data: since && visitAlert(since, person!),
      is_yellow_alert_data: booked.length > 0,
      yellow_alert_appt_data_list: booked.map((appointment) => ({
        ymm: vehicleText(appointment.vehicle),
        make_logo_img: '',
        appt_date: shortDay(appointment.date),
        appt_time: appointment.time,
        lScheduleExtID: appointment.id,
        tolvane_schedule_id: appointment.id,
        tekmetric_appointment_url: '',
      })),
      is_gray_alert_data: past.length > 0,
      gray_alert_service_data_list: past.map((visit) => visitAlert(visit, person!)),
      is_green_alert_data: running.length > 0,
      green_alert_ro_data_list: running.map((visit) => visitAlert(visit, person!)),
    };
  },
});

/** The person that a request is about. */
export function askedPerson(data: Data, shop: Shop): Person {
  // Callers use the result without a check of their own, so this must throw rather than return
  // nothing.
  const person = shop.findPerson(requestedIds(data));
  if (!person) {
    throw new Refusal('Sorry! This customer could not be found.');
  }
  return person;
}

/**
 * A person has a customer side, a subscriber side or both, and exactly one of the three flags is
 * true for him. The connected name is filled only when both sides exist.
 */
export function listItem(person: Person) {
  const { id, customer, subscriber } = person;
  return {
    id,
    name: nameOf(person),
    ...idsOf(person),
    is_connceted_subs: !!customer && !!subscriber,
    is_standalone_subs: !customer,
    is_standalone_cust: !subscriber,
    connected_cust_name: subscriber ? (customer?.name ?? '') : '',
    last_visit_display_line: customer?.last_visit ? `Last visit ${shortDay(customer.last_visit)}` : '',
    is_deleted_cust: !!customer?.deleted,
  };
}

/**
 * A running visit carries its progress and concerns, a finished one its date and total. The two
 * times of a running visit come from fixed arguments to happened and not from the visit itself.
 */
function visitAlert(visit: Visit, { customer }: Person): object {
  const { vehicle, progress } = visit;
  return {
    customer_id: customer?.id ?? '',
    vehicle_filter: vehicle.id,
    RONumber: visit.ro,
    ymm: `${vehicle.year} ${vehicle.make} ${vehicle.model}`,
    make_logo_img: '',
    tekmetric_RO_url: '',
    service_advisor_employee_name: visit.advisor,
    service_advisor_employee_role: 'Service Advisor',
    technician_employee_name: visit.technician,
    technician_employee_role: 'Technician',
    ...(progress
      ? {
          ro_added_full_datetime: moment(happened(0, 1, 15)),
          tolvane_ro_status: progress,
          ro_updated_full_datetime: moment(happened(0, 0, 50)),
          final_customer_concern_data: visit.concerns,
          vehicle_last_visit_date_display: '',
        }
      : { dtTransactionDate_display: shortDay(visit.date), fTransactionTotal: visit.total }),
  };
}
