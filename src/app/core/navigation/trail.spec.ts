/*
 * Checks how the way back is worked out from plain lists of addresses, without a router or the
 * browser's history. The expected results also depend on the step flags in the catalogue.
 */
import { pagesBefore, placeOf } from './trail';

describe('The pages before the next one', () => {
  const [list, record, other] = ['/inbox-list?', '/inbox-message-detail?inbox_msg_id=1', '/dashboard?'];
  // These three are steps in the catalogue and the three above are not; changing a flag there
  // changes the results here.
  const [answer, preview, vehicle] = ['/inbox-quote-reply?', '/quote-reply-preview?', '/choose-or-custom-vehicle-inbox?'];

  // In order: the pages with the one on screen last, the next page, whether the last is done with,
  // and what stays behind. An empty last page stands for a reload.
  it.each<[string, string[], string, boolean, string[]]>([
    ['opened from there', [list, record], other, false, [list, record]],
    ['opened again', [other, list], list, false, [other]],
    ['left by its own way back', [other, list, record], list, true, [other]],
    ['gone, and come upon by another way', [other, record], list, true, [other]],
    ['led back to from further on', [other, list, record, answer], list, true, [other]],
    ['led back to where it was twice', [list, record, list, record], list, true, [list, record]],
    ['a step leads on', [record, answer], preview, false, [record, answer]],
    ['a step leads back to the one before', [record, answer, vehicle], answer, false, [record]],
    ['the work is done, and leads back to where it was begun', [list, record, answer, preview], record, true, [list]],
    ['the work is left for something else', [list, record, answer, vehicle], other, false, [list, record]],
    ['the work is all there was', [answer, preview], list, false, []],
    ['reloaded in the middle of it', [list, answer, preview, ''], answer, true, [list]],
  ])('%s', (_, pages, next, isDone, before) => {
    expect(pagesBefore(pages, next, isDone)).toEqual(before);
  });

  it('know a page by what it shows, and not by when it was opened', () => {
    // The owner goes too, because 'all' is what a page shows anyway.
    expect(placeOf('/task-list?task_filter_type=current&task_filter_owner_id=all&tstamp=17')).toBe('/task-list?task_filter_type=current');
    expect(placeOf('/task-list?b=2&a=1')).toBe(placeOf('/task-list?a=1&b=2'));
  });
});
