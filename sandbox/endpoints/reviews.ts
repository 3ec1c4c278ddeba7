import { area } from '../http/area';
import { inbox } from '../shop/inbox/inbox';

export const reviews = area({
  save_review_reply_status: ({ data }, shop) => {
    const isOn = data.on('review_reply_status');
    for (const { facts } of inbox(shop).filter(({ facts }) => facts['review_id'] === data.text('review_id'))) {
      facts['review_reply_status'] = isOn ? '1' : '0';
    }
    return { message: `Your reply is ${isOn ? 'published' : 'no longer published'}.` };
  },
});
