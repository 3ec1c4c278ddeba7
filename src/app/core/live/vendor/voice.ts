import { Device } from '@twilio/voice-sdk';
import type { VoiceDevice } from '../voice-service';

export function openVoiceDevice(token: string): VoiceDevice {
  const device = new Device(token, {
    logLevel: 'error',
    tokenRefreshMs: 20_000,
    // Who calls during a call rings on; the service would drop him unheard.
    allowIncomingWhileBusy: true,
    // A call outlasts the way from one network to another.
    maxCallSignalingTimeoutMs: 30_000,
    // Else, some tokens are refused as if the connection were lost.
    enableImprovedSignalingErrorPrecision: true,
  });
  return Object.assign(device, { sound: Device.audioContext });
}

/** The service itself would ask too late: refused, it ends the call. */
export async function promptForMicrophoneAccess(): Promise<boolean> {
  try {
    const stream = await navigator.mediaDevices.getUserMedia({ audio: true });
    stream.getTracks().forEach((track) => track.stop());
    return true;
  } catch {
    return false;
  }
}
