import { equals } from './equals';

/** What belongs together, as a day and its time: it comes from one side when both name different things. */
export interface Bond<T> {
  fields: (keyof T)[];
  /** Whether two records name the same by it. */
  isSame: (one: T, other: T) => boolean;
}

/** Names the same when all of these fields are the same; `more` says something of that alone. */
export const bond = <T>(named: (keyof T)[], more: (keyof T)[] = []): Bond<T> => ({
  fields: [...named, ...more],
  isSame: (one, other) => named.every((field) => equals(one[field], other[field])),
});

const idOf = (one: unknown): unknown => (one as { id?: unknown } | null)?.id ?? one;

const has = (list: unknown[], one: unknown): boolean => list.some((other) => equals(idOf(other), idOf(one)));

/** The latest value, unless the user has made something else of the one that he has seen. To a list he has added, or taken away, single entries. */
function mergeValue<T>(seen: T, mine: T, latest: T): T {
  if (equals(mine, seen)) {
    return latest;
  }
  if (!Array.isArray(seen) || !Array.isArray(mine) || !Array.isArray(latest)) {
    return mine;
  }
  const kept = latest.filter((one) => has(mine, one) || !has(seen, one));
  const added = mine.filter((one) => !has(seen, one) && !has(latest, one));
  return [...kept, ...added] as T;
}

/** What a save sends: the record as the server has it by now, with what the user has changed since he saw it. */
export function merge<T extends object>(seen: T, mine: T, latest: T, bonds: Bond<T>[] = []): T {
  const merged = { ...latest };
  for (const field of Object.keys({ ...latest, ...mine }) as (keyof T)[]) {
    merged[field] = mergeValue(seen[field], mine[field], latest[field]);
  }
  for (const { fields, isSame } of bonds) {
    const side = isSame(mine, latest) ? merged : isSame(mine, seen) ? latest : mine;
    fields.forEach((field) => (merged[field] = side[field]));
  }
  return merged;
}
