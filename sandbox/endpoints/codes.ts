import { area, Refusal } from '../http/area';
import type { Data } from '../http/data';
import { pageOf } from './shared/paging';

const codes = (data: Data) =>
  data.text('deal_id') === '71' ? Array.from({ length: 25 }, (_, index) => ({ id: String(88001 + index), code: `WT-${index + 101}` })) : [];

/** The codes that tell where a customer has come from. */
export const codeArea = area({
  get_unassigned_voucher_code_list_based_on_dealId: ({ data }) => {
    const { rows, more, next } = pageOf(codes(data), data, (code) => code);
    return { unassigned_voucher_list_data: rows, is_more_unassigned_voucher: more, unassigned_voucher_next_page: next };
  },

  assign_tracking_id_to_customer: ({ data }) => {
    const ids = [data.text('tracking_id'), ...data.texts('selected_tracking_id')].filter(Boolean);
    if (!ids.length) {
      throw new Refusal('Please choose a tracking ID.');
    }
    return { message: `Assigned: ${ids.join(', ')}.` };
  },
});
