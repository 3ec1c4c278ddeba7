import { equals } from './equals';

/** What is only named together, as a day and its time, and further `fields` that say something of that alone. */
export interface Bond<T> {
  of: (keyof T)[];
  fields?: (keyof T)[];
}

const idOf = (one: unknown): unknown => (one as { id?: unknown } | null)?.id ?? one;

const has = (list: unknown[], one: unknown): boolean => list.some((other) => equals(idOf(other), idOf(one)));

/** The latest value, or what the user has made of the one that he has seen. Of a list, he has added and taken away single entries. */
export function mergeValue<T>(seen: unknown, mine: T, latest: T): T {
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

/** The same for each field of a record. What is bound together comes from one side when the two name different things. */
export function merge<T extends object>(seen: T, mine: T, latest: T, bonds: Bond<T>[] = []): T {
  const merged = { ...latest };
  for (const field of Object.keys(latest) as (keyof T)[]) {
    merged[field] = mergeValue(seen[field], mine[field], latest[field]);
  }
  for (const { of, fields = [] } of bonds) {
    const isMine = (record: T) => of.every((field) => equals(record[field], mine[field]));
    const side = isMine(latest) ? merged : isMine(seen) ? latest : mine;
    [...of, ...fields].forEach((field) => (merged[field] = side[field]));
  }
  return merged;
}
