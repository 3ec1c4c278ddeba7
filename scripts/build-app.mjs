import { spawnSync } from 'node:child_process';
import { rmSync } from 'node:fs';
import { join } from 'node:path';
import { root } from './packages.mjs';

export const angular = join(root, 'node_modules/@angular/cli/bin/ng.js');

/** Builds the app for the sandbox, into a folder that goes when this process ends. */
export function buildApp() {
  // Of its own, so that runs side by side don't take each other's files away.
  const folder = join(root, `dist/sandbox-${process.pid}`);
  process.once('exit', () => rmSync(folder, { recursive: true, force: true }));
  const options = ['build', '--configuration', 'sandbox', '--output-path', folder, '--progress=false'];
  const { status, stdout, stderr } = spawnSync(process.execPath, [angular, ...options], { cwd: root, encoding: 'utf8' });
  if (status) {
    console.error(stdout, stderr);
    return undefined;
  }
  return join(folder, 'browser');
}
