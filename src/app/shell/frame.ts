import type { Injector } from '@angular/core';
import { Router } from '@angular/router';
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
  void fetchPages(injector.get(Router), injector.get(Common));
}

/** Fetches one page after the other ahead, so that no visit has to wait for it. Whoever goes somewhere comes first. */
async function fetchPages({ config }: Router, common: Common): Promise<void> {
  await wait(3000);
  for (const { loadComponent } of config) {
    await common.leaving;
    // What doesn't come now does so with the visit.
    await Promise.resolve(loadComponent?.()).catch(() => undefined);
  }
}
