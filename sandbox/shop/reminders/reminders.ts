/*
 * Builds the five reminders a shop starts with from its first appointment, its first two people
 * and its first task. Under `perShop` the table is worked out once for each shop, at the first
 * call, and later callers share those same objects, with their `unread` and `dismissed` states.
 * That call also seeds the tasks, so people and appointments have to be in the shop before it.
 */
import { apptIds, whoseName } from '../appointments/appointment-record';
import { happened, iso, moment } from '../days';
import { idsOf, nameOf } from '../people/people';
import { perShop } from '../per-shop';
import { tasks } from '../tasks/tasks';

export interface Reminder {
  id: string;
  day: string;
  time: string;
  icon: string;
  /** Who, what, and what was noted. */
  lines: [string, string, string];
  unread: boolean;
  dismissed: boolean;
  /** Where it leads: the page and the ids it needs. Nothing, when what it was about is gone. */
  page?: { redirect_page_type: string } & Record<string, unknown>;
}

const noted =
  'Wants the winter tires that we keep for him: they are in the rack by the wall, behind the blue van.\nPlease check https://www.example.org/tires?size=225-45&sort=price first, as he saw them there.';

export const reminders = perShop((shop): Reminder[] => {
  const [first] = shop.appointments;
  const [person, other] = shop.people;
  // A shop without tasks gives undefined here, and the row about the task then carries an
  // undefined `task_id`.
  const task = tasks(shop)[0];
  const about: [Date, string, Reminder['lines'], Reminder['page']?][] = [
    [happened(0, 1, 45), 'fa-calendar', [whoseName(first, shop), 'Appointment reminder', ''], { redirect_page_type: 'schedule_detail_page', ...apptIds(first) }],
    [happened(0, 1), 'fa-user', [nameOf(person), 'Follow-up note', noted], {
      redirect_page_type: 'cust_subs_profile', ...idsOf(person), followup_shows_user_type: 'customer', show_followup_details: true,
    }],
    [happened(0, 0, 15), 'fa-trash', [nameOf(other), 'Call back about the estimate', '']],
    [happened(-1, 16), 'fa-list-ul', [nameOf(person), 'Task due', ''], { redirect_page_type: 'task_detail_page', task_id: task?.id }],
    [happened(-5, 11), 'fa-user', [nameOf(other), 'Follow-up note', 'Ask about the noise.'], { redirect_page_type: 'cust_subs_profile', ...idsOf(other) }],
  ];
  // The place in the table decides what is unread: rows 0 to 2 are, rows 3 and 4 are not.
  return about.map(([at, icon, lines, page], index) => ({
    id: shop.newId(),
    day: iso(at),
    time: moment(at).split(', ')[1],
    icon,
    lines,
    unread: index < 3,
    dismissed: false,
    page,
  }));
});
