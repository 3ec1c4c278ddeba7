export { LiveRefresh } from './live/live-refresh';
export { followFocus } from '../core/overlays/focus';
export { TwilioDialer } from './calls/twilio-dialer';
export { SideMenu } from './side-menu';
