/** Letters beyond ASCII that an address may hold. */
const more = '\\u00A0-\\uD7FF\\uF900-\\uFDCF\\uFDF0-\\uFFEF';
const atom = `[a-z\\d!#$%&'*+\\-/=?^_{|}~\`${more}]+`;
const blanks = '(?:(?:[ \\t]*\\r\\n)?[ \\t]+)?';
const quoted = `"(?:${blanks}(?:[\\x01-\\x08\\x0B\\x0C\\x0E-\\x1F\\x7F\\x21\\x23-\\x5B\\x5D-\\x7E${more}]|\\\\[\\x01-\\x09\\x0B-\\x7F${more}]))*${blanks}"`;
// May hold dots itself, so the pattern asks for two only: more of them would take for ever on a long domain.
const label = (edge: string) => `(?:${edge}|${edge}[a-z\\d\\-._~${more}]*${edge})`;
const emailPattern = new RegExp(
  `^(?:${atom}(?:\\.${atom})*|${quoted})@${label(`[a-z\\d${more}]`)}\\.${label(`[a-z${more}]`)}$`,
  'i',
);

export const isEmail = (text: string): boolean => emailPattern.test(text);

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value) && !(value instanceof Date);

/** Deep equality; the order of a record's keys doesn't count. */
export function equals(a: unknown, b: unknown): boolean {
  if (Object.is(a, b) || (a === 0 && b === 0)) {
    return true;
  }
  if (a instanceof Date && b instanceof Date) {
    return a.getTime() === b.getTime();
  }
  if (Array.isArray(a) && Array.isArray(b)) {
    return a.length === b.length && a.every((item, at) => equals(item, b[at]));
  }
  if (isRecord(a) && isRecord(b)) {
    const keys = Object.keys(a);
    return keys.length === Object.keys(b).length && keys.every((key) => Object.hasOwn(b, key) && equals(a[key], b[key]));
  }
  return false;
}

/** A random id for a chat message. */
export function guid(): string {
  const digits = Array.from(crypto.getRandomValues(new Uint8Array(16)), (byte) => byte.toString(16).padStart(2, '0'));
  return digits.join('').replace(/^(.{8})(.{4})(.{4})(.{4})/, '$1-$2-$3-$4-');
}

export function dataURItoBlob(url: string): Blob {
  const [head, data] = url.split(',');
  const bytes = Uint8Array.from(atob(data), (letter) => letter.charCodeAt(0));
  return new Blob([bytes], { type: head.slice(head.indexOf(':') + 1, head.indexOf(';')) });
}

export const wait = (milliseconds: number): Promise<void> =>
  new Promise((resolve) => setTimeout(resolve, milliseconds));

export const readAsDataURL = (blob: Blob): Promise<string> =>
  new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(reader.result as string);
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(blob);
  });
