import type { Injector } from '@angular/core';
import { followFocus } from '../core/overlays/focus';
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
}
