/*
 * Reports how many customers signed up over a period and clears the popup flags in the shop's
 * settings once their cause is dealt with. The report's counts aren't read from stored orders:
 * each day draws its numbers from a Random of its own, and the days are then summed. The two
 * senders just answer with a message.
 */
import type { UserData } from '../../src/app/core/api/records';
import { area, Refusal } from '../http/area';
import type { Data } from '../http/data';
import { day, daysUntil, iso, local, shortDay } from '../shop/days';
import { Random } from '../shop/random';
import type { Shop } from '../shop/shop';

/**
 * What each finished action clears in the settings.
 */
const solved: Record<string, (keyof UserData)[]> = {
  membership_renew: ['is_apple_membership_expired'],
  terms_accepted: ['is_push_certificate_expired', 'is_outdated_quib'],
  invited: ['is_quib5_version'],
};

export const shell = area({
  get_engagement_tracking_report: ({ data }, shop) => engagement(data, shop),

  send_app_alert_to_owner: (_, shop) => ({ message: `The alert was sent to ${ownerOf(shop)}.` }),
  clientDoneAppleActions: ({ data }, { settings }) => {
    // An unknown type clears nothing, yet the popup flag below is still worked out afresh.
    for (const fact of solved[data.text('type')] ?? []) {
      Object.assign(settings, { [fact]: '' });
    }
    // The popup stays while one of the facts under another action is set: after membership_renew,
    // a filled is_quib5_version still keeps it at '1'.
    const left = Object.values(solved).flat().some((fact) => settings[fact]);
    settings.is_urgent_apple_popup_case = left ? '1' : '';
  },
  send_tolvane_instructions_email: ({ session }) => ({
    message: `The instructions were sent to ${session.user.profile.email}.`,
  }),
  client_done_tolvane_actions: (_, { settings }) => {
    settings.is_urgent_tolvane_popup_case = '';
  },
});

const ownerOf = (shop: Shop): string =>
  shop.users.find(({ profile }) => profile.user_type === 'owner')?.profile.email ?? '';

/** Repair orders of the period, by whether their customers had signed up before, did then, or didn't. */
function engagement(data: Data, shop: Shop) {
  const type = [...(shop.settings.report_type_array ?? [])].find(({ value }) => value === data.text('type'));
  const interval = data.text('report_type');
  // The field name follows the interval: 'weekly' loses its 'ly' and reads
  // selected_date_week_start_date. A daily report begins and ends on the same field.
  const [from, to] =
    interval === 'daily'
      ? [data.text('daily_filter_date'), data.text('daily_filter_date')]
      : ['start', 'end'].map((end) => data.text(`selected_date_${interval.replace('ly', '')}_${end}_date`));
  // The loop compares dates as text, which gives the right order just for this fixed form.
  if (!type || !/^\d{4}-\d\d-\d\d$/.test(from) || !/^\d{4}-\d\d-\d\d$/.test(to)) {
    throw new Refusal('Please choose a type and a period.');
  }
  const sum = { previous: 0, joined: 0, none: 0 };
  const date = local(from);
  // Stops after the last day asked for or before today, whichever comes first. A period that ends
  // before it starts gives zero counts.
  for (; iso(date) <= to && daysUntil(iso(date)) < 0; date.setDate(date.getDate() + 1)) {
    // The number is built from location, type and day, not from the period, so a day has the same
    // seed in a daily and a monthly report.
    const random = new Random(Number(shop.location_id) + type.value.length * 1000 + date.getTime() / 60_000);
    // Sundays add nothing.
    const open = date.getDay() !== 0;
    sum.previous += open ? 4 + random.below(7) : 0;
    sum.joined += open ? random.below(5) : 0;
    sum.none += open ? 1 + random.below(5) : 0;
  }
  const total = sum.previous + sum.joined + sum.none;
  const engaged = sum.previous + sum.joined;
  // Rounded up: of 11 orders the goal is 8. With 6 engaged, final_goal_result is 2 and
  // is_achieved_goal is false; with 10 it's 2 again, but true.
  const goal = Math.ceil(total * 0.7);
  return {
    engagement_type_text: type.name,
    total_found_roheader_count: total,
    previous_count: sum.previous,
    new_count: sum.joined,
    none_count: sum.none,
    total_goal_count: goal,
    final_goal_result: Math.abs(engaged - goal),
    is_achieved_goal: engaged >= goal,
    perc_member_enroll: total ? Math.round((engaged / total) * 100) : 0,
    last_report_date_display: shortDay(day()),
  };
}
