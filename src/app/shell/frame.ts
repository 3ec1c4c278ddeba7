import type { Injector } from '@angular/core';
import { Common } from '../core/common/common';
import { followFocus } from '../core/overlays/focus';
import { wait } from '../core/wait';
import { contactGap } from '../core/wizard/contact-rules';
import { DraftGuard } from './draft-guard/draft-guard';
import { LiveRefresh } from './live/live-refresh';

export { TwilioDialer } from './calls/twilio-dialer';
export { SideMenu } from './side-menu';

/** Begins what the first page didn't need. */
export function goOn(injector: Injector): void {
  followFocus();
  injector.get(LiveRefresh).subscribe();
  injector.get(DraftGuard).gapOf = contactGap;
  void fetchAhead(injector.get(Common));
}

/** Fetches what any page or modal needs ahead, so that nobody has to wait for it. Whoever goes somewhere comes first. */
async function fetchAhead(common: Common): Promise<void> {
  await wait(3000);
  const files = (await fetch('files.json').then((list) => list.json(), () => [])) as string[];
  let pause = 5000;
  const fetchSome = async () => {
    for (let file = files.shift(); file; file = files.shift()) {
      await common.leaving;
      if (!(await isFetched(file))) {
        // The connection is lost, or a new release has taken it away.
        files.push(file);
        await Promise.race([wait((pause *= 2)), new Promise((back) => addEventListener('online', back, { once: true }))]);
      }
    }
  };
  await Promise.all([fetchSome(), fetchSome(), fetchSome()]);
}

const isFetched = (href: string): Promise<boolean> =>
  new Promise((done) => {
    const end = (isHere: boolean) => () => {
      link.remove();
      done(isHere);
    };
    const link = Object.assign(document.createElement('link'), {
      ...{ rel: 'modulepreload', href, fetchPriority: 'low' },
      ...{ onload: end(true), onerror: end(false) },
    });
    document.head.append(link);
  });
