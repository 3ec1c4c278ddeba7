import { spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, renameSync, rmSync, statSync, utimesSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { register } from 'tsx/esm/api';

export const root = join(import.meta.dirname, '..');
export const angular = join(root, 'node_modules/@angular/cli/bin/ng.js');

/** Runs `ng build`, and joins the many small files it would make of what pages share. */
const build = (options, stdio) =>
  spawnSync(process.execPath, [angular, 'build', '--progress=false', ...options], {
    cwd: root,
    env: { ...process.env, NG_BUILD_OPTIMIZE_CHUNKS: '1' },
    encoding: 'utf8',
    stdio,
  });

/** Tells the app which files there are that it loads as it needs them: it fetches them ahead. */
function listFiles(folder) {
  const files = readdirSync(folder).filter((name) => /^chunk-.*\.js$/.test(name));
  writeFileSync(join(folder, 'files.json'), JSON.stringify(files));
}

/** Names the state of everything that goes into a build. */
function sources() {
  const hash = createHash('sha256');
  const files = ['src', 'public'].flatMap((folder) =>
    readdirSync(join(root, folder), { recursive: true, withFileTypes: true })
      .filter((entry) => entry.isFile())
      .map(({ parentPath, name }) => join(parentPath, name)),
  );
  const settings = ['angular.json', 'package-lock.json', 'tsconfig.json', 'tsconfig.app.json'].map((name) => join(root, name));
  for (const file of [...files.sort(), ...settings]) {
    hash.update(file).update(readFileSync(file));
  }
  return hash.digest('hex').slice(0, 16);
}

/** Builds the app for the sandbox, unless the last build was of the same sources. */
export function buildApp() {
  const builds = join(root, 'dist/sandbox');
  const built = join(builds, sources());
  if (existsSync(built)) {
    // In use again: others remove what is old.
    utimesSync(built, new Date(), new Date());
    return join(built, 'browser');
  }
  // Under a name of its own until it is whole, so that runs side by side don't take each other's files away.
  const folder = `${built}-${process.pid}`;
  process.once('exit', () => rmSync(folder, { recursive: true, force: true }));
  const { status, stdout, stderr } = build(['--configuration', 'sandbox', '--output-path', folder], 'pipe');
  if (status) {
    console.error(stdout, stderr);
    return undefined;
  }
  listFiles(join(folder, 'browser'));
  const hour = 3_600_000;
  for (const name of readdirSync(builds)) {
    const old = join(builds, name);
    if (old !== folder && Date.now() - statSync(old).mtimeMs > hour) {
      rmSync(old, { recursive: true, force: true });
    }
  }
  try {
    renameSync(folder, built);
  } catch {
    // Somebody else has just built the same.
  }
  return join(built, 'browser');
}

/** Builds the release, and says what it can't do for want of an address or id. */
export async function buildRelease(options = []) {
  const { status } = build(options, 'inherit');
  if (status !== 0) {
    process.exit(status ?? 1);
  }
  listFiles(join(root, 'dist/app'));
  register();
  const { environment } = await import('../src/environments/environment.ts');
  const madeUp = Object.keys(environment).filter((name) => /\.example(\/|$)/.test(environment[name]));
  if (madeUp.length) {
    console.warn(`src/environments/environment.ts has made-up addresses, where nobody answers: ${madeUp.join(', ')}.`);
  }
  const uses = {
    PUSHWOOSH_APP_ID: 'there are no notifications',
    GOOGLE_PROJECT_NUMBER: 'there are none on Android phones',
    WEBSITE_PUSH_ID: 'there are none in Safari',
  };
  for (const [id, lack] of Object.entries(uses).filter(([id]) => !environment[id])) {
    console.warn(`src/environments/environment.ts has no ${id}: ${lack}.`);
  }
}

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  await buildRelease(process.argv.slice(2));
}
