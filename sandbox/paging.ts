import type { Data } from './data';

/** The page that was asked for. A refresh in the background gets all rows up to it, as they replace those shown. */
export function pageOf<T>(rows: T[], data: Data, size = 20): { rows: T[]; more: boolean; next: number } {
  const page = Math.max(1, Math.floor(Number(data.text('page'))) || 1);
  const from = data.on('is_background_load') ? 0 : (page - 1) * size;
  return { rows: rows.slice(from, page * size), more: rows.length > page * size, next: page + 1 };
}
