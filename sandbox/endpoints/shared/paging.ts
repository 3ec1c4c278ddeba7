import type { Data } from '../../http/data';

/** The page that was asked for. A refresh in the background or a return to the list gets all rows up to it. */
export function pageOf<T>(all: T[], data: Data, row: (one: T) => object, size = 20) {
  const page = Math.max(1, Math.floor(Number(data.text('page'))) || 1);
  const withEarlier = data.on('is_background_load') || data.on('is_back_from_detail_page');
  const from = withEarlier ? 0 : (page - 1) * size;
  return { rows: all.slice(from, page * size).map(row), more: all.length > page * size, next: page + 1 };
}
