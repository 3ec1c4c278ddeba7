/*
 * Hands out the tracking codes of deals and memberships, lists them, and follows what became of
 * them: activation, sharing with a friend, and the referral reward. free, assign and assigned each
 * build a handler for one kind, so both kinds go through the same steps; they are constants called
 * while codeArea is being built and must stand above it. Ownership is recorded by setting or
 * deleting owner on the objects that codes(shop) returns. The entry number given out with a code's
 * history is what the reward request sends back.
 */
import { area, Refusal, type Handler } from '../http/area';
import type { Data } from '../http/data';
import { iso, shortDay } from '../shop/days';
import { reward } from '../shop/loyalty/coupons';
import { codes, pools, type Code, type Pool } from '../shop/loyalty/codes';
import { idsOf, nameOf } from '../shop/people/people';
import type { Shop } from '../shop/shop';
import { askedPerson } from './customers';
import { pageOf } from './shared/paging';

type Kind = Pool['kind'];

const free =
  (kind: Kind): Handler =>
  ({ data }, shop) => {
    // The kind also names the request field: 'deal' reads deal_id, 'membership' reads
    // membership_id. A code without a pool fails this test, so one that was typed in by hand does
    // not show up here after its assignment is undone.
    const found = codes(shop).filter(({ owner, pool }) => !owner && pool?.kind === kind && pool.id === data.text(`${kind}_id`));
    const { rows, more, next } = pageOf(found, data, ({ id, code }) => ({ id, code }));
    return { unassigned_voucher_list_data: rows, is_more_unassigned_voucher: more, unassigned_voucher_next_page: next };
  };

const assign =
  (kind: Kind): Handler =>
  ({ data }, shop) => {
    const owner = askedPerson(data, shop);
    const typed = data.text('tracking_id');
    // One typed ID and several selected ones may come together; empty texts are dropped, so a
    // blank field does not count as a choice.
    const ids = [typed, ...data.texts('selected_tracking_id')].filter(Boolean);
    if (!ids.length) {
      throw new Refusal('Please choose a tracking ID.');
    }
    const all = codes(shop);
    // Checked for the whole batch before any owner is set, so one taken code leaves the others
    // unassigned. A code that this same person owns counts as taken too.
    const taken = all.find(({ id, owner }) => owner && ids.includes(id));
    if (taken) {
      throw new Refusal(`${taken.id} is assigned to ${nameOf(taken.owner!)} already.`);
    }
    // A typed ID that is not known yet becomes a new code without a pool: 77 gets the code C-77.
    // It has to be added before the loop below, which finds it by ID and gives it its owner.
    if (typed && !all.some(({ id }) => id === typed)) {
      all.push({ id: typed, code: `C-${typed}`, kind, history: [] });
    }
    for (const code of all.filter(({ id }) => ids.includes(id))) {
      code.owner = owner;
    }
    return { message: `Assigned: ${ids.join(', ')}.` };
  };

const assigned =
  (kind: Kind): Handler =>
  ({ data }, shop) => {
    const owner = askedPerson(data, shop);
    const isUsed = data.on('tracking_activated_mode');
    // Goes by the code's own kind and not by its pool, so codes typed in by hand are listed as
    // well. The mode splits the list in two: activated codes or those still waiting.
    const found = codes(shop).filter((code) => code.owner === owner && code.kind === kind && !!code.activated === isUsed);
    const { rows, more, next } = pageOf(found, data, row);
    return { tracking_id_list_data: rows, is_more_tracking_id: more, next_page: next };
  };

/**
 * The title's key follows the kind, deal_title or membership_title. A code not yet activated can
 * be undone; after activation only an even number can, so 12 may be undone and 13 may not.
 */
const row = ({ id, code, kind, pool, activated }: Code) => ({
  id,
  code,
  [`${kind}_title`]: pool?.title ?? '',
  voucher_code_image: '',
  is_code_activated: !!activated,
  last_activation_date: activated ? shortDay(iso(activated)) : '',
  is_able_to_undo_assignment: !activated || Number(id) % 2 === 0,
});

/**
 * Finds a code by the request field called name. A free code is refused just like an unknown one,
 * so callers may count on owner being set, and undoing an assignment twice ends in a refusal.
 */
function askedCode(data: Data, shop: Shop, name: string): Code {
  const code = codes(shop).find(({ id, owner }) => owner && id === data.text(name));
  if (!code) {
    throw new Refusal('Sorry! This code is not assigned to anybody.');
  }
  return code;
}

/** The codes that tell where a customer has come from. */
export const codeArea = area({
  get_live_deal_list: () => ({ deal_list: pools.filter(({ kind }) => kind === 'deal').map(({ id, title }) => ({ id, title })) }),
  get_membership_list_for_assign_voucher_code: () => ({
    membership_list: pools.flatMap(({ kind, id, title }) => (kind === 'membership' ? [{ membership_id: id, membership_title: title }] : [])),
  }),
  get_unassigned_voucher_code_list_based_on_dealId: free('deal'),
  get_unassigned_voucher_code_list_based_on_membership_id: free('membership'),
  assign_tracking_id_to_customer: assign('deal'),
  assign_membership_tracking_id_to_customer: assign('membership'),
  get_cust_subs_tracking_id_list: assigned('deal'),
  get_cust_subs_membership_tracking_id_list: assigned('membership'),

  undo_tracking_id_assignment: ({ data }, shop) => {
    delete askedCode(data, shop, 'tracking_id').owner;
    return { message: 'The code is free again.' };
  },

  get_voucher_code_data: ({ data }, shop) => {
    const code = askedCode(data, shop, 'voucher_id');
    // deal_title is set for both kinds, so a membership code carries its title under two keys.
    return { voucher_code_data: { ...row(code), deal_title: code.pool?.title ?? '', header_image: '' } };
  },
  get_voucher_code_history_list: ({ data }, shop) => {
    const code = askedCode(data, shop, 'voucher_id');
    // An entry with by is an activation and one with friend is a share; the names, IDs and dates
    // of the side that is missing stay empty.
    const { rows, more, next } = pageOf(code.history, data, ({ at, by, friend, reward }) => {
      const { customer_id = '', subscriber_id = '' } = by ? idsOf(by) : {};
      const day = shortDay(iso(at));
      return {
        is_reward_added_case: !!reward?.added,
        is_activation_case: !!by,
        is_shared_case: !!friend,
        code_activated_by_name: by ? nameOf(by) : '',
        activation_date: by ? day : '',
        reward_added_date: reward?.added ? shortDay(iso(reward.added)) : '',
        coupon_id: reward?.coupon ?? '',
        this_customer: by === code.owner,
        activated_by_customer_id: customer_id,
        activated_by_subscriber_id: subscriber_id,
        friend_name: friend?.name ?? '',
        friend_email: friend?.email ?? '',
        friend_phone: friend?.phone ?? '',
        sent_date: friend ? day : '',
        status: 'delivered',
        sms_status: 'pending',
        need_to_send_referrals: !!reward?.due,
        voucher_id: code.id,
        voucher_act_id: String(code.history.findIndex((one) => one.at === at)),
      };
    });
    return { voucher_code_history_data: rows, is_more_voucher_code_history: more, next_page: next };
  },
  send_referral_reward_coupon_from_tracking_id_pages: ({ data }, shop) => {
    const { owner, history } = askedCode(data, shop, 'voucher_id');
    // voucher_act_id is a position in the whole history, not on the page, so entries must keep
    // their order between the two requests.
    const happening = history[Number(data.text('voucher_act_id'))];
    if (!happening?.by || !happening.reward?.due) {
      throw new Refusal('This reward has been sent already.');
    }
    // Clearing due makes a second request for the same entry end in the refusal above. The
    // coupon's ID is kept so that the history can show it.
    happening.reward = { due: false, added: new Date(), coupon: reward(owner!, happening.by, shop).id };
    return { message: 'The referral reward was sent.' };
  },
});
