/**
 * Tells browser and system by trying each table from the top and taking the first pattern that
 * fits. Order counts: Edge, Opera and Samsung also carry Chrome's mark, so Chrome must stand after
 * them.
 */
const browsers: [name: string, pattern: RegExp][] = [
  ['Edge', /Edg(?:e|A|iOS)?\/([\d.]+)/],
  ['Opera', /OPR\/([\d.]+)/],
  ['Samsung', /SamsungBrowser\/([\d.]+)/],
  ['Firefox', /(?:Firefox|FxiOS)\/([\d.]+)/],
  ['Chrome', /(?:Chrome|CriOS)\/([\d.]+)/],
  ['Safari', /Version\/([\d.]+).*Safari/],
];

/**
 * Android agents name Linux too, so Android comes first. The empty group of Linux gives `find` an
 * empty version instead of undefined.
 */
const systems: [name: string, pattern: RegExp][] = [
  ['iOS', /(?:iPhone|iPad).*OS ([\d_]+)/],
  ['Android', /Android ([\d.]+)/],
  ['Windows', /Windows NT ([\d.]+)/],
  ['Mac', /Mac OS X ([\d_.]+)/],
  ['Linux', /Linux()/],
];

const find = (table: typeof browsers, agent: string) => {
  for (const [name, pattern] of table) {
    const found = pattern.exec(agent);
    if (found) {
      // Apple's 10_15_7 becomes 10.15.7.
      return { name, version: found[1].replaceAll('_', '.') };
    }
  }
  return { name: 'unknown', version: '' };
};

/** Browser and system, as far as the browser says so. */
export function browserFacts(agent: string) {
  const browser = find(browsers, agent);
  const system = find(systems, agent);
  return { browser: browser.name, browser_version: browser.version, os: system.name, os_version: system.version };
}
