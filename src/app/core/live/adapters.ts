import type { Adapters } from './adapters.token';

/** The services themselves. The sandbox's stand-ins are in `adapters.sandbox.ts`. */
export const adapters: Adapters = {
  connectChat: async (token) => (await import('./vendor/chat')).connectChat(token),
  openVoiceDevice: async (token) => (await import('./vendor/voice')).openVoiceDevice(token),
  promptForMicrophoneAccess: async () => (await import('./vendor/voice')).promptForMicrophoneAccess(),
  phonePush: async () => (await import('./vendor/phone-push')).phonePush,
  openBrowserPush: async (events) => (await import('./vendor/browser-push')).openBrowserPush(events),
};
