import type { Adapters } from './adapters.token';

/** Stand-ins that the sandbox plays over its web socket; they take the place of `adapters.ts`. */
export const adapters: Adapters = {
  connectChat: async (token) => (await import('./sandbox/chat')).connectChat(token),
  openVoiceDevice: async (token) => (await import('./sandbox/voice')).openVoiceDevice(token),
  promptForMicrophoneAccess: async () => (await import('./sandbox/voice')).promptForMicrophoneAccess(),
  phonePush: async () => null,
  openBrowserPush: async (events) => (await import('./sandbox/browser-push')).openBrowserPush(events),
};
