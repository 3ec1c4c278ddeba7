import { InjectionToken } from '@angular/core';
import { adapters } from './adapters';
import type { ConnectChat } from './chat-service';
import type { OpenBrowserPush, PhonePush } from './push-service';
import type { OpenVoiceDevice } from './voice-service';

/** The ways to the live services; each loads its client with the first use. */
export interface Adapters {
  connectChat: ConnectChat;
  openVoiceDevice: OpenVoiceDevice;
  /** Whether a call can hear the user; asks him when he has not been asked. */
  promptForMicrophoneAccess(): Promise<boolean>;
  /** Null in an app without push. */
  phonePush(): Promise<PhonePush | null>;
  openBrowserPush: OpenBrowserPush;
}

export const Adapters = new InjectionToken<Adapters>('adapters', { providedIn: 'root', factory: () => adapters });
