import { spawnSync } from 'node:child_process';
import { rmSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { root } from './packages.mjs';

export const angular = join(root, 'node_modules/@angular/cli/bin/ng.js');

/** Runs `ng build`, and joins the many small files it would make of what pages share. */
const build = (options, stdio) =>
  spawnSync(process.execPath, [angular, 'build', '--progress=false', ...options], {
    cwd: root,
    env: { ...process.env, NG_BUILD_OPTIMIZE_CHUNKS: '1' },
    encoding: 'utf8',
    stdio,
  });

/** Builds the app for the sandbox, into a folder that goes when this process ends. */
export function buildApp() {
  // Of its own, so that runs side by side don't take each other's files away.
  const folder = join(root, `dist/sandbox-${process.pid}`);
  process.once('exit', () => rmSync(folder, { recursive: true, force: true }));
  const { status, stdout, stderr } = build(['--configuration', 'sandbox', '--output-path', folder], 'pipe');
  if (status) {
    console.error(stdout, stderr);
    return undefined;
  }
  return join(folder, 'browser');
}

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  process.exitCode = build(process.argv.slice(2), 'inherit').status ?? 1;
}
