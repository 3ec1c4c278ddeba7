/**
 * Checks values of unknown type before use, so that handlers can read a request without tests of
 * their own. A missing or wrong value becomes an empty text, list or record, and nothing here
 * throws. Nested records come back as Data again.
 */
export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && !!value && !Array.isArray(value);

export const recordOf = (value: unknown) => (isRecord(value) ? value : {});

/** What a request carries, read safely: nothing that the app sends has to be there, or to be of the right kind. */
export class Data {
  constructor(private readonly fields: Record<string, unknown>) {}

  text(name: string): string {
    const value = this.fields[name];
    return typeof value === 'string' || typeof value === 'number' ? String(value) : '';
  }

  on(name: string): boolean {
    const value = this.fields[name];
    // The text "true" counts as off, as does the number 2.
    return value === true || value === 1 || value === '1';
  }

  has(name: string): boolean {
    // Tells a field that was sent empty from one left out: an empty text, 0 and false are all
    // present.
    return this.fields[name] !== undefined && this.fields[name] !== null;
  }

  texts(name: string): string[] {
    const value = this.fields[name];
    const list = Array.isArray(value) ? value : [];
    return list.filter((item) => typeof item === 'string' || typeof item === 'number').map(String);
  }

  list(name: string): Data[] {
    return this.records(name).map((item) => new Data(item));
  }

  records(name: string): Record<string, unknown>[] {
    const value = this.fields[name];
    return Array.isArray(value) ? value.filter(isRecord) : [];
  }

  record(name: string): Data {
    return new Data(recordOf(this.fields[name]));
  }
}
