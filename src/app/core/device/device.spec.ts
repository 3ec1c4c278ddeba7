/*
 * Checks how `Device` treats addresses, server styles and plugins, and how `browserFacts` reads
 * user agents. `Overlays` is an empty object, as no test here gets as far as a toast. The first
 * group runs as a browser; the phone test has to pretend its platform before it injects `Device`,
 * which reads the platform once, when it is built.
 */
import { TestBed } from '@angular/core/testing';
import { Capacitor } from '@capacitor/core';
import { Common } from '../common/common';
import { Overlays } from '../overlays/overlays';
import { browserFacts } from './browser-facts';
import { Device } from './device';

describe('Device', () => {
  let device: Device;

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [{ provide: Overlays, useValue: {} }] });
    device = TestBed.inject(Device);
  });

  it('opens addresses of the web only', () => {
    const open = vi.spyOn(window, 'open').mockReturnValue(null);
    const bad = ['javascript:alert(1)', ' java\nscript:alert(1)', 'data:text/html,x', 'file:///etc/hosts', 'https://', 'intent:x', ''];
    for (const address of [...bad, undefined]) {
      device.openLink(address);
      device.open_link_in_new_tab(address);
    }
    expect(open).not.toHaveBeenCalled();

    device.openLink('https://shop.example/a?b=c');
    expect(open).toHaveBeenCalledWith('https://shop.example/a?b=c', '_system', 'noopener');
    device.open_link_in_new_tab('http://shop.example/');
    expect(open).toHaveBeenCalledWith('http://shop.example/', '_blank', 'noopener');
  });

  it("takes the server's styles as text, and skips what is broken", () => {
    // Looks for every element with the id, to catch a second one that `getElementById` would hide.
    const styles = () => [...document.querySelectorAll('#custom_style')].map((style) => style.innerHTML);
    device.applyCss('color%3A+red');
    device.applyCss('a%7Bcolor%3A+red%7D%3C/style%3E%3Cscript%3E');
    // One element is left, with the second rules: each call replaces the last. The closing tag
    // stays text within the style and starts no script.
    expect(styles()).toEqual(['a{color: red}</style><script>']);
    // A lone percent sign can't be decoded, so the rules applied before stay in place.
    device.applyCss('100%');
    expect(styles()).toHaveLength(1);
  });
});

it('reaches the plugins of a phone, and does without what they refuse', async () => {
  vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValue(true);
  vi.spyOn(Capacitor, 'getPlatform').mockReturnValue('android');
  TestBed.configureTestingModule({ providers: [{ provide: Overlays, useValue: {} }] });
  const device = TestBed.inject(Device);
  const resumed = vi.fn();
  await device.onResume(resumed);
  // The app plugin's web side takes a visible document for a return to the foreground.
  document.dispatchEvent(new Event('visibilitychange'));
  expect(resumed).toHaveBeenCalled();

  // Outside a phone there is no app information, but the rest is known.
  await device.readFacts();
  // The id is read apart from the app information, so the failure of one leaves the other.
  expect(TestBed.inject(Common).custom_uuid).not.toBe('');
  // The spies sit on the shared `Capacitor` object and would outlast this test.
  vi.restoreAllMocks();
});

it.each([
  ['Mozilla/5.0 (Windows NT 10.0; Win64; x64) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/140.0.0.0 Safari/537.36 Edg/140.0.1.2', 'Edge', 'Windows'],
  ['Mozilla/5.0 (Linux; Android 15) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/140.0.0.0 Mobile Safari/537.36', 'Chrome', 'Android'],
  ['Mozilla/5.0 (X11; Linux x86_64; rv:140.0) Gecko/20100101 Firefox/140.0', 'Firefox', 'Linux'],
  ['Mozilla/5.0 (iPhone; CPU iPhone OS 18_1 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko) Version/18.1 Mobile/15E148 Safari/604.1', 'Safari', 'iOS'],
  ['Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7) AppleWebKit/605.1.15 (KHTML, like Gecko) Version/18.1 Safari/605.1.15', 'Safari', 'Mac'],
  ['', 'unknown', 'unknown'],
])('knows %s', (agent, browser, os) => expect(browserFacts(agent)).toMatchObject({ browser, os }));
