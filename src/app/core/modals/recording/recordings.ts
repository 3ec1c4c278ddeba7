import { inject, Injectable } from '@angular/core';
import { awakeUntil } from '../../device/awake';
import type { ModalLook } from '../modal';
import { Modals } from '../modals';

/** A call or voicemail that was recorded. */
export interface Recorded {
  call_recording_url?: string;
  /** Who called whom. */
  call_to_text?: string;
}

/** Lets the user hear calls and voicemails. */
@Injectable({ providedIn: 'root' })
export class Recordings {
  private readonly modals = inject(Modals);

  async play({ call_recording_url = '', call_to_text: title = '' }: Recorded, look?: ModalLook): Promise<void> {
    const player = this.modals.open(() => import('./play-audio.modal'), { call_recording_url, artist: 'Call Recording', title }, look);
    await awakeUntil(player);
  }
}
