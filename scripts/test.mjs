// npm test                       everything
// npm test -- unit navigation    the unit tests of files with such a name
// npm test -- journeys sign-in   likewise; "sandbox" is the third kind
import { spawn } from 'node:child_process';
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { stripVTControlCharacters } from 'node:util';
import { needBrowser } from './browser.mjs';
import { angular, buildApp, root } from './build.mjs';

const [only, word = ''] = process.argv.slice(2);

const filesOf = (folder, end) =>
  readdirSync(join(root, folder), { recursive: true })
    .filter((file) => file.endsWith(end) && file.includes(word))
    .map((file) => join(folder, file));

/**
 * Without files Node would look for tests by itself and run whatever it finds, so an empty list
 * counts as nothing run instead.
 */
const nodeTests = (files, env) =>
  files.length ? run(['--import', 'tsx', '--test', '--test-reporter=spec', ...files], env) : nothing;

const nothing = { passed: 0, failed: 0 };

const kinds = {
  unit: () => run([angular, 'test', '--progress=false', ...(word ? ['--include', `**/*${word}*.spec.ts`] : [])]),
  sandbox: () => nodeTests(filesOf('sandbox', '.test.ts')),
  journeys: () => {
    const files = filesOf('tests', '.e2e.ts');
    const CHROME_PATH = needBrowser();
    // With no matching file this is 0, not undefined: the build is skipped and nodeTests returns
    // zero counts. Undefined means that the build gave no folder, which counts as one failure.
    const APP_FOLDER = files.length && buildApp();
    return APP_FOLDER === undefined ? { passed: 0, failed: 1 } : nodeTests(files, { CHROME_PATH, APP_FOLDER });
  },
};

/** Runs Node, shows what it prints and reads the runner's own count from it. */
function run(args, env) {
  const FORCE_COLOR = process.stdout.isTTY ? '1' : undefined;
  const child = spawn(process.execPath, args, {
    cwd: root,
    env: { ...process.env, ...(FORCE_COLOR && { FORCE_COLOR }), ...env },
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  let text = '';
  child.stdout.on('data', (data) => {
    process.stdout.write(data);
    text += data;
  });
  return new Promise((resolve) =>
    child.on('close', (code) => {
      const summary = stripVTControlCharacters(text);
      // Adds up the first number that each pattern finds; a pattern without a match adds 0. So the
      // patterns of both runners can stand side by side, and "ℹ fail 2" with "ℹ cancelled 1" gives
      // 3.
      const count = (...patterns) =>
        patterns.reduce((sum, pattern) => sum + Number(summary.match(pattern)?.[1] ?? 0), 0);
      const passed = count(/^ℹ pass (\d+)/m, /^ *Tests .*?(\d+) passed/m);
      const failed = count(/^ℹ fail (\d+)/m, /^ℹ cancelled (\d+)/m, /^ *Tests .*?(\d+) failed/m);
      // A runner that broke off has counted nothing.
      resolve({ passed, failed: failed || (code === 0 ? 0 : 1) });
    }),
  );
}

if (only && !(only in kinds)) {
  console.error(`There are ${Object.keys(kinds).join(', ')} to test, and no "${only}".`);
  process.exit(1);
}
process.once('SIGINT', () => process.exit(130));
/**
 * A copy, since the loop adds to it while nothing is also what nodeTests returns for an empty
 * list.
 */
const total = { ...nothing };
// One kind after the other, as each is awaited; a failure in one doesn't keep the next from
// running.
for (const kind of only ? [only] : Object.keys(kinds)) {
  const { passed, failed } = await kinds[kind]();
  total.passed += passed;
  total.failed += failed;
}
console.log(`\n${total.passed} passed, ${total.failed} failed`);
// A run in which nothing passed fails too, so a word that matches no file doesn't look like
// success.
process.exitCode = total.failed || !total.passed ? 1 : 0;
