import { constant } from '../constant';
import type { Adapters } from './adapters.token';

/** Without an id, the push clients would only fail. */
const hasPush = !!constant.PUSHWOOSH_APP_ID;

/** The services themselves. The sandbox's stand-ins are in `adapters.sandbox.ts`. */
export const adapters: Adapters = {
  connectChat: async (token) => (await import('./vendor/chat')).connectChat(token),
  openVoiceDevice: async (token) => (await import('./vendor/voice')).openVoiceDevice(token),
  promptForMicrophoneAccess: async () => (await import('./vendor/voice')).promptForMicrophoneAccess(),
  phonePush: async () => (hasPush ? (await import('./vendor/phone-push')).phonePush : null),
  openBrowserPush: async (events) => (hasPush ? (await import('./vendor/browser-push')).openBrowserPush(events) : null),
};
