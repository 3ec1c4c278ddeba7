import { equals } from '../common/equals';
import { merge, type Bond } from '../common/merge';

/** For each field what is wrong with it; nothing when it may go out like that. Server verdicts are looked up in here too. */
export type Rules<T> = { [K in keyof T]?: (values: T) => string | false | undefined };

/** What is still wrong in a record that is being filled in, such as a draft that several pages share. */
export class Checks<T extends object> {
  /** Fields that the user has been in. */
  protected readonly visited = new Set<string>();

  constructor(
    readonly values: T,
    private readonly rules: Rules<T> = {},
  ) {}

  /** Nothing is wrong, and it can go out. */
  get isReady(): boolean {
    return Object.keys(this.rules).every((field) => !this.faultOf(field));
  }

  faultOf(field: string): string {
    return this.rules[field as keyof T]?.(this.values) || '';
  }

  /** The first thing to put right in a group; what the user has been at goes before what he has yet to come to. */
  fault(fields: (string & keyof T)[]): { field: string; text: string; isMade: boolean } | undefined {
    const faults = fields
      .map((field) => ({ field, text: this.faultOf(field), isMade: this.visited.has(field) }))
      .filter(({ text }) => text);
    return faults.find(({ isMade }) => isMade) ?? faults[0];
  }

  /** The user has gone on to another field. */
  leave(field: string): void {
    this.visited.add(field);
  }
}

/**
 * What the user changes of a record. A field shows the record's value until it is changed, so a record that comes late or
 * anew never takes anything typed away.
 */
export class Form<T extends object> extends Checks<T> {
  /** The record as it was at his last change, and as he wants it. */
  private change?: { seen: T; mine: T };

  /** `held` names every field, also those without a value. */
  constructor(
    private readonly held: () => T,
    rules?: Rules<T>,
    private readonly bonds?: Bond<T>[],
  ) {
    super({} as T, rules);
    for (const field of Object.keys(held()) as (keyof T)[]) {
      Object.defineProperty(this.values, field, {
        enumerable: true,
        get: () => this.merged[field],
        set: (value: T[typeof field]) => {
          this.change = { seen: { ...this.held() }, mine: { ...this.merged, [field]: value } };
        },
      });
    }
  }

  get isChanged(): boolean {
    return !equals(this.merged, this.held());
  }

  /** Shows the record again, as it has been saved or another one is open. */
  reset(): void {
    this.change = undefined;
    this.visited.clear();
  }

  private get merged(): T {
    const { change } = this;
    return change ? merge(change.seen, change.mine, this.held(), this.bonds) : this.held();
  }
}

/** Any of them, for its frame. */
export type AnyChecks = Pick<Checks<object>, 'isReady' | 'faultOf' | 'leave'>;

/** Texts of a record for a form; what it lacks is empty. */
export const textsOf = <K extends string>(record: { [key in K]?: unknown } | null, ...fields: K[]): Record<K, string> =>
  Object.fromEntries(fields.map((field) => [field, String(record?.[field] ?? '')])) as Record<K, string>;
