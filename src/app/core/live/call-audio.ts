import { inject, Injectable } from '@angular/core';
import { report } from './report';
import { VoiceDevices } from './voice-devices';

/** What rings, and what the other side is heard from. */
export type Sound = 'ringtone' | 'speaker';

/** Lets the user choose where calls are heard, for both lines alike. */
@Injectable({ providedIn: 'root' })
export class CallAudio {
  private readonly lines = inject(VoiceDevices);

  get outputs(): { id: string; label: string }[] {
    const devices = [...(this.lines.audio[0]?.availableOutputDevices.values() ?? [])];
    // Browsers name none before the microphone was allowed.
    return devices.filter(({ deviceId }) => deviceId).map(({ deviceId: id, label }) => ({ id, label }));
  }

  selected(sound: Sound): string {
    return [...(this.lines.audio[0]?.[`${sound}Devices`].get() ?? [])].at(-1)?.deviceId ?? '';
  }

  async select(sound: Sound, id: string): Promise<void> {
    try {
      if (await this.lines.promptForMicrophoneAccess()) {
        for (const audio of this.lines.audio) {
          await audio[`${sound}Devices`].set(id);
        }
      }
    } catch (error) {
      report('The sound device was refused', error);
    }
  }

  /** Plays a sound on what is selected. */
  async test(sound: Sound): Promise<void> {
    await this.lines.audio[0]?.[`${sound}Devices`].test().catch((error) => report('There is no sound', error));
  }
}
