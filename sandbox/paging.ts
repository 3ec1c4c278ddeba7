import type { Data } from './data';

/** The page that was asked for. A refresh in the background gets all rows up to it, as they replace those shown. */
export function pageOf<T>(all: T[], data: Data, row: (one: T) => object, size = 20) {
  const page = Math.max(1, Math.floor(Number(data.text('page'))) || 1);
  const from = data.on('is_background_load') ? 0 : (page - 1) * size;
  return { rows: all.slice(from, page * size).map(row), more: all.length > page * size, next: page + 1 };
}
