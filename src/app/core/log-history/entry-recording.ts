import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { isOn } from '../api/records';
import type { ModalLook } from '../modals/modal';
import { Recordings } from '../modals/recording/recordings';
import { parts } from '../ui/parts';
import type { EntryContent } from './log-history-entry';

/** Whether it holds a recording that the user may hear. */
export const isRecorded = (e: EntryContent): boolean => !!(e.is_able_show_recording && e.call_recording_url);

/** The server fetches a recording before it can be heard. */
export const isFetched = (e: EntryContent): boolean => isOn(e.call_is_media_downloaded);

/** Lets the recording of a call be heard, or says that it is still on its way. */
@Component({
  selector: 'entry-recording',
  imports: [parts],
  changeDetection: ChangeDetectionStrategy.OnPush,
  styles: `
    ion-button { --color: currentColor; --border-color: currentColor; display: flex; width: fit-content; margin-block: 8px 4px; }
    p { opacity: 0.75; }
  `,
  template: `
    @let e = entry();
    @if (ready()) {
      <ion-button fill="outline" (click)="recordings.play(e, player())">
        <i slot="start" [class]="e.recording_type === 'voicemail' ? 'fas fa-voicemail' : 'fas fa-play'" aria-hidden="true"></i>
        {{ e.recording_type === 'voicemail' ? 'Play voicemail' : 'Play call recording' }}
      </ion-button>
    } @else if (e.call_recording_processing_text) {
      <p>{{ e.call_recording_processing_text }}</p>
    }
  `,
})
export class EntryRecording {
  readonly entry = input.required<EntryContent>();
  readonly ready = input.required<boolean>();
  /** How its player lies over this page, if not as elsewhere. */
  readonly player = input<ModalLook>();
  protected readonly recordings = inject(Recordings);
}
