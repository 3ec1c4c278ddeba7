import { day, daysUntil, local, longDay, minutes } from '../days';
import type { Shop } from '../shop';
import type { Appointment } from './model';

const horizon = 60;

/** Where a customer can be while the car is worked on. */
export const places = ['Waits in the lobby', 'Leaves the vehicle', 'Needs a ride home, to work or to the Columbus airport'];

/** Half hours from 7:30 AM to 4:30 PM. */
const hours = Array.from({ length: 19 }, (_, i) => {
  const [hour, half] = [Math.floor((i + 15) / 2), (i + 15) % 2];
  return `${hour % 12 || 12}:${half ? '30' : '00'} ${hour < 12 ? 'AM' : 'PM'}`;
});

/** The shop is closed on Sundays, and nobody takes in cars at the key drop on Saturdays. */
const isOpen = (date: string, dropOff: string): boolean =>
  ![0, ...(dropOff === '2' ? [6] : [])].includes(local(date).getDay());

/** The days that can be booked. */
export function bookableDays(dropOff = '') {
  const all = Array.from({ length: horizon + 1 }, (_, ahead) => day(ahead));
  return {
    appt_start_date: all[0],
    appt_end_date: all.at(-1),
    // The real server sends such gaps, too.
    exclude_appt_date_final_array: ['', null, 'null', ...all.filter((date) => !isOpen(date, dropOff))],
    my_locations: places.map((name) => ({ name })),
    appt_date_data: all
      .filter((date) => isOpen(date, dropOff))
      .map((date) => ({ date_value: date, date_display: longDay(date) })),
  };
}

/** The times of a day and whether each is free; the one of the appointment itself is. */
export function timesOf(shop: Shop, date: string, own = '', dropOff = '') {
  if (!isOpen(date, dropOff) || daysUntil(date) < 0 || daysUntil(date) > horizon) {
    return [];
  }
  const now = new Date();
  const isAhead = (time: string) => date > day() || minutes(time) > now.getHours() * 60 + now.getMinutes();
  return hours.filter(isAhead).map((time) => ({ time, isFree: !isTaken(shop, { id: own, date, time }) }));
}

export const isTaken = (shop: Shop, { id, date, time }: Pick<Appointment, 'id' | 'date' | 'time'>): boolean =>
  shop.appointments.some(
    (other) =>
      other.id !== id && other.state === 'scheduled' && other.date === date && minutes(other.time) === minutes(time),
  );
