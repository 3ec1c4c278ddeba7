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
