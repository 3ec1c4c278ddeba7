// Installs the packages that are missing. Every command of package.json begins with this, in a process of its own:
// what a script imports is looked for before the script can do anything.
import { spawnSync } from 'node:child_process';
import { readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

const read = (file) => JSON.parse(readFileSync(new URL(`../${file}`, import.meta.url), 'utf8'));

/** Whether this Node is one of a range like "^20.19.0 || >=24.0.0". */
function fits(range) {
  const [major, minor] = process.versions.node.split('.').map(Number);
  return range.split(' || ').some((part) => {
    const [, sign, first, least] = part.match(/^(\^|>=)(\d+)\.(\d+)/);
    return major === Number(first) ? minor >= Number(least) : sign === '>=' && major > Number(first);
  });
}

/** Whether every package of the lock file is there, in its version. */
function complete() {
  try {
    const installed = read('node_modules/.package-lock.json').packages;
    return Object.entries(read('package-lock.json').packages).every(
      ([path, { version, optional }]) => !path || (installed[path] ? installed[path].version === version : optional),
    );
  } catch {
    return false;
  }
}

const { node } = read('package.json').engines;
if (!fits(node)) {
  console.error(`This needs Node ${node}; here is ${process.versions.node}.`);
  process.exit(1);
}
if (!complete()) {
  console.log('Installing the packages. This takes a minute the first time.');
  const cwd = fileURLToPath(new URL('..', import.meta.url));
  // One command line, since npm is a batch file on Windows. Its warnings are about packages that do without what is missing.
  const { status } = spawnSync('npm ci --include=dev --no-audit --no-fund --loglevel=error', { cwd, shell: true, stdio: 'inherit' });
  process.exitCode = status ?? 1;
}
