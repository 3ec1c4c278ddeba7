import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';

const { env, platform } = process;

// The headless one needs far less time for the same.
const names = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'microsoft-edge', 'brave-browser'];

const places = {
  darwin: ['Google Chrome', 'Chromium', 'Microsoft Edge', 'Brave Browser'].flatMap((name) =>
    ['', env.HOME].map((home) => `${home}/Applications/${name}.app/Contents/MacOS/${name}`),
  ),
  win32: [env.PROGRAMFILES, env['PROGRAMFILES(X86)'], env.LOCALAPPDATA].flatMap((folder) =>
    ['Google\\Chrome\\Application\\chrome.exe', 'Chromium\\Application\\chrome.exe', 'Microsoft\\Edge\\Application\\msedge.exe'].map(
      (program) => `${folder}\\${program}`,
    ),
  ),
};

/** The path of a Chromium-like browser: the one that CHROME_PATH names, or what is installed. */
export function findBrowser() {
  if (env.CHROME_PATH) {
    return existsSync(env.CHROME_PATH) ? env.CHROME_PATH : undefined;
  }
  const folders = (env.PATH ?? '').split(delimiter).filter(Boolean);
  return [...names.flatMap((name) => folders.map((folder) => join(folder, name))), ...(places[platform] ?? [])].find(existsSync);
}

/** Finds a browser, or installs Debian's when this may be done without a question. */
export function needBrowser() {
  const isRoot = process.getuid?.() === 0;
  if (!findBrowser() && !env.CHROME_PATH && isRoot && existsSync('/usr/bin/apt-get')) {
    console.log("There is no browser for the journeys: installing Debian's Chromium with apt-get.");
    const options = { stdio: ['ignore', 'ignore', 'inherit'], env: { ...env, DEBIAN_FRONTEND: 'noninteractive' } };
    spawnSync('apt-get', ['update', '-qq'], options);
    spawnSync('apt-get', ['install', '-qq', '--no-install-recommends', 'chromium-headless-shell'], options);
  }
  const browser = findBrowser();
  if (!browser) {
    console.error('The journeys need a browser: install Chrome or Chromium, or set CHROME_PATH to the program of one.');
    process.exit(1);
  }
  return browser;
}
