// npm run phones
// Builds the release, brings it into the projects in android/ and ios/, and makes sure that these lack nothing.
import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { register } from 'tsx/esm/api';
import { buildRelease, root } from './build.mjs';

register();
const { default: config } = await import('../capacitor.config.ts');
const { constant } = await import('../src/app/core/constant.ts');

const read = (path) => (existsSync(join(root, path)) ? readFileSync(join(root, path), 'utf8') : '');

const permission = (name) => `<uses-permission android:name="android.permission.${name}" />`;
const reason = (name) => new RegExp(`<key>NS${name}UsageDescription</key>\\s*<string>[^<]+</string>`);
const plistList = (key, item) => new RegExp(`<key>${key}</key>\\s*<array>(?:(?!</array>)[^])*<string>${item}</string>`);

/** What the app and its plugins need, file by file. */
const needs = () => ({
  'android/app/build.gradle': [`applicationId "${config.appId}"`],
  'android/app/src/main/AndroidManifest.xml': [
    ...['INTERNET', 'POST_NOTIFICATIONS', 'RECORD_AUDIO', 'MODIFY_AUDIO_SETTINGS'].map(permission),
    ...['FOREGROUND_SERVICE', 'FOREGROUND_SERVICE_MICROPHONE', 'WAKE_LOCK'].map(permission),
    'android:foregroundServiceType="microphone"',
    `<data android:scheme="${constant.custom_scheme}" />`,
  ],
  'android/app/src/main/assets/public/index.html': [read('dist/app/index.html')],
  'ios/App/App.xcodeproj/project.pbxproj': [
    `PRODUCT_BUNDLE_IDENTIFIER = ${config.appId};`,
    'CODE_SIGN_ENTITLEMENTS = App/App.entitlements;',
    '/* PrivacyInfo.xcprivacy in Resources */,',
  ],
  // Apple takes no app that doesn't say why it keeps settings, as the push plugin does.
  'ios/App/App/PrivacyInfo.xcprivacy': ['<string>NSPrivacyAccessedAPICategoryUserDefaults</string>'],
  'ios/App/App/App.entitlements': ['<key>aps-environment</key>'],
  'ios/App/App/Info.plist': [
    ...['Camera', 'FaceID', 'Microphone', 'PhotoLibrary', 'PhotoLibraryAdd'].map(reason),
    plistList('UIBackgroundModes', 'audio'),
    plistList('UIBackgroundModes', 'remote-notification'),
    plistList('CFBundleURLSchemes', constant.custom_scheme),
  ],
  'ios/App/App/public/index.html': [read('dist/app/index.html')],
});

/** Capacitor's command line needs a newer Node than all the rest. Where this one is older, npm brings another. */
function node() {
  const { arch, platform, versions } = process;
  if (parseInt(versions.node) >= 22) {
    return 'node';
  }
  const system = `${platform === 'win32' ? 'win' : platform}-${arch}`;
  return `npx --yes --package=node-${system === 'darwin-arm64' ? 'bin-' : ''}${system}@24 -- node`;
}

await buildRelease();

const { status, stdout, stderr } = spawnSync(`${node()} node_modules/@capacitor/cli/bin/capacitor sync`, { cwd: root, shell: true, encoding: 'utf8' });
// Among much else, it asks for settings that are there.
if (status !== 0) {
  console.error(stdout, stderr);
  process.exit(status ?? 1);
}

const missing = Object.entries(needs()).flatMap(([file, parts]) => {
  const text = read(file);
  return parts
    .filter((part) => !text || (typeof part === 'string' ? !text.includes(part) : !part.test(text)))
    .map((part) => `${file} lacks ${String(part).length > 200 ? 'the web build' : part}`);
});
if (missing.length) {
  console.error(missing.join('\n'));
  process.exit(1);
}

if (!existsSync(join(root, 'android/app/google-services.json'))) {
  console.warn('android/app has no google-services.json from Firebase: there are no notifications on Android phones.');
}
if (process.platform === 'darwin' && !existsSync(join(root, 'ios/App/Pods'))) {
  console.warn('Xcode needs CocoaPods: install it, and run this again.');
}
console.log('\nOpen android in Android Studio, and ios/App/App.xcworkspace in Xcode.');
