/*
 * Describes the membership program and how a person stands in it. Nothing is stored: a person's
 * place in the list of members decides whether he is enrolled, whether his membership runs, and
 * which dates and past terms he shows. Reordering that list therefore changes everybody's answers.
 */
import { day, shortDay } from '../days';
import { invoices, statusOf } from '../invoices/invoices';
import type { Person } from '../people/model';
import type { Shop } from '../shop';
import { memberOffers } from './coupons';
import { members } from './loyalty';

const fee = 'Annual Fee: $49.00';

const offer = {
  status: '1',
  membership_id: '81',
  tour_step_header: 'VIP Membership',
  tour_step_title: 'Join our VIP program',
  tour_step_sub_title: 'Save on every visit, all year long.',
  module_image: '',
  membership_title: 'Gold Membership',
  membership_annual_fee_title: fee,
  is_coupons_assigned: true,
};

/** What a person's record says of his membership. The second of the members has let his run out. */
export function membershipOf(person: Person, shop: Shop): object {
  // Compared by identity, so the person must be the very object in the shop's list; anybody else
  // gets -1 and counts as not enrolled.
  const place = members(shop).indexOf(person);
  const isActive = place >= 0 && place !== 1;
  // The first paid invoice that belongs to this person, if there is one; without it the text falls
  // back to enrollment with the app.
  const paid = invoices(shop).find((invoice) => statusOf(invoice) === 'paid' && shop.findPerson(invoice) === person);
  // The second member stays enrolled but gets no active id and an empty data object. For the
  // others the two dates lie 365 days apart: place 0 enrolled 100 days ago and has 265 left.
  return {
    is_membership_program_enrolled: place >= 0,
    is_user_have_active_membership: isActive,
    user_active_membership_id: isActive ? '81' : '',
    subscriber_active_membership_data: isActive
      ? {
          membership_discount: '10',
          membership_applies: 'Off labor and parts, up to $100 a visit',
          membership_promocode: 'GOLD-10',
          membership_title: 'Gold Membership',
          membership_annual_fee_title: fee,
          enrolled_with_title: paid ? `Enrolled with invoice ${paid.number}` : 'Enrolled with the app',
          invoice_id: paid?.id ?? '',
          promo_paid_amount_line_text: 'Promo: SPRING, Paid: $39.00',
          active_membership_auto_renew_status_display: place % 2 ? 'Off' : 'On',
          membership_enroll_date_display: shortDay(day(-100 - place)),
          membership_expire_date_display: shortDay(day(265 - place)),
        }
      : {},
    membership_module_data: offer,
  };
}

/** Memberships that have run out, latest first. */
export const pastMemberships = (person: Person, shop: Shop): object[] => {
  const place = members(shop).indexOf(person);
  // Nobody outside the members has any, the first member has 24, the others two. Each ends 365
  // days before the one above it, and the newest ends on the day given by membershipOf as the
  // enrollment of an active member.
  return Array.from({ length: place < 0 ? 0 : place ? 2 : 24 }, (_, n) => ({
    membership_id: n % 2 ? '82' : '81',
    annual_fee: '49.00',
    expire_in_title: 'Expired',
    membership_title: n % 2 ? 'Silver Membership' : 'Gold Membership',
    enrolled_with_title: 'Enrolled at the counter',
    membership_expire_text: `Expired on ${shortDay(day(-100 - place - 365 * n))}`,
    promo_paid_amount_line_text: 'Paid: $49.00',
  }));
};

/**
 * An id other than 82 gets the Gold title, but the coupon flag is set for 81 alone.
 */
export const programDetails = (id: string) => ({
  ...offer,
  membership_title: id === '82' ? 'Silver Membership' : 'Gold Membership',
  is_coupons_assigned: id === '81',
  membership_perks_data: [
    { status: '1', icon: 'fas fa-percent', title: '10% off labor and parts', desc: 'Up to $100 a visit.' },
    { status: '1', icon: 'fas fa-car', title: 'Loaner car', desc: 'Whenever a repair takes longer than a day.' },
    { status: '0', icon: '', title: 'Not offered any more', desc: '' },
  ],
  assigned_coupon_list_data: memberOffers.map(({ id, picture = '', amount, title, count }) => {
    // The count stays a number here, while sampleRecord gives it as text. The id is the offer's
    // and hides the parameter.
    return { coupon_id: id, coupon_image_src: picture, coupon_qty: amount, coupon_title: title, coupon_count: count };
  }),
  terms_list: ['One membership a household.', 'Good for a year from the day of purchase.'],
  additional_terms: 'Not with other offers.',
});
