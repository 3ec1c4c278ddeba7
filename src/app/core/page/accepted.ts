/**
 * What the server has accepted, in order. A reply that was on its way meanwhile may hold older values: whoever takes it
 * makes the changes since its request again.
 */
export class Accepted<Change> {
  private readonly changes: Change[] = [];

  add(change: Change): void {
    this.changes.push(change);
  }

  /** Answers later what has been accepted since now. */
  since(): () => Change[] {
    const from = this.changes.length;
    return () => this.changes.slice(from);
  }
}

/** The loads of one record, whichever pages they are for. */
interface Loads {
  latest: symbol;
  /** What the latest one has brought. */
  record?: object;
  accepted: Accepted<object>;
}

const loadsOf = new WeakMap<object, Map<string, Loads>>();
const loadsBehind = new WeakMap<object, Loads>();
const askedAt = new WeakMap<object, number>();

/** When a loaded record was asked for: it tells nothing of what was done since. */
export const readAt = (record: object): number => askedAt.get(record) ?? 0;

/** Begins to load a record, which may be changed or loaded anew before the reply comes. It is known by its cache and its key there. */
export function beginLoad(cache: object, key: string) {
  const records = loadsOf.get(cache) ?? new Map<string, Loads>();
  loadsOf.set(cache, records);
  const loads = records.get(key) ?? { latest: Symbol(), accepted: new Accepted() };
  records.set(key, loads);
  const latest = (loads.latest = Symbol());
  const asked = performance.now();
  const changes = loads.accepted.since();
  return {
    /** Whether nobody has asked for the record since: what comes now may be older than what he got. */
    isLatest: () => latest === loads.latest,
    /** Brings what has come up to date, in place. */
    take: (record: object) => {
      Object.assign(record, ...changes());
      loadsBehind.set(record, loads);
      askedAt.set(record, asked);
      if (latest === loads.latest) {
        loads.record = record;
      }
    },
  };
}

/**
 * The server has accepted new values of a record that was loaded. They hold at once wherever it shows, also when it has
 * been loaded anew since, and no load that began before brings the old ones back.
 */
export function accept<T extends object>(record: T, values: Partial<T>): void {
  const loads = loadsBehind.get(record);
  loads?.accepted.add(values);
  Object.assign(record, values);
  Object.assign(loads?.record ?? record, values);
}
