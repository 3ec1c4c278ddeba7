import { spawnSync } from 'node:child_process';
import { readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

export const root = fileURLToPath(new URL('..', import.meta.url));

const packagesOf = (lockFile) => JSON.parse(readFileSync(new URL(`../${lockFile}`, import.meta.url), 'utf8')).packages;

/** Whether every package of the lock file is there, in its version. */
function complete() {
  try {
    const installed = packagesOf('node_modules/.package-lock.json');
    return Object.entries(packagesOf('package-lock.json')).every(
      ([path, { version, optional }]) =>
        !path || (installed[path] ? installed[path].version === version : optional),
    );
  } catch {
    return false;
  }
}

/** Installs the packages when some are missing or outdated. */
export function installPackages() {
  const [major, minor] = process.versions.node.split('.').map(Number);
  if (major < 20 || (major === 20 && minor < 19)) {
    console.error(`This needs Node 20.19 or later; here is ${process.versions.node}.`);
    process.exit(1);
  }
  if (complete()) {
    return;
  }
  console.log('Installing the packages. This takes a minute the first time.');
  // One command line, since npm is a batch file on Windows.
  const { status } = spawnSync('npm ci --include=dev --no-audit --no-fund', { cwd: root, shell: true, stdio: 'inherit' });
  if (status) {
    process.exit(status);
  }
}

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  installPackages();
}
