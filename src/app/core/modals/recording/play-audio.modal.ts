/*
 * Plays one recording through a plain audio element, with a button, a slider and a download.
 * Control goes one way: the button and slider act on the element, and its events write the signals
 * that the template shows. So the display also follows when playing stops for another reason, such
 * as the end of the recording. A loading error swaps the player for a retry, which loads the same
 * element again.
 */
import { Component, computed, type ElementRef, inject, input, type OnDestroy, type OnInit, signal, viewChild } from '@angular/core';
import { constant } from '../../constant';
import { Device } from '../../device/device';
import { LoadFailed } from '../../page/load-failed';
import { formatTime } from '../../text/formats';
import { parts } from '../../ui/parts';
import { Modal } from '../modal';
import { ModalHead } from '../modal-head';

/** Plays a call recording or voicemail. */
@Component({
  selector: 'app-play-audio',
  imports: [parts, LoadFailed, ModalHead],
  styles: `
    .player {
      display: flex;
      align-items: center;
      gap: 14px;
    }
    .player > div {
      flex: 1;
      min-width: 0;
    }
    .player ion-button {
      flex: none;
      width: 56px;
      height: 56px;
    }
    input {
      width: 100%;
      height: 44px;
      margin: 0;
      accent-color: var(--chosen);
    }
    p {
      color: var(--muted);
      font-variant-numeric: tabular-nums;
    }
  `,
  template: `
    <modal-head [name]="artist()">
      @if (call_recording_url()) {
        <ion-button fill="outline" aria-label="Download" (click)="download_audio()"><i class="fas fa-download" aria-hidden="true"></i></ion-button>
      }
    </modal-head>
    <ion-content>
      <audio
        #audio
        preload="metadata"
        [src]="call_recording_url()"
        (loadedmetadata)="duration.set(audio.duration)"
        (timeupdate)="currentTime.set(audio.currentTime)"
        (play)="isPlaying.set(true)"
        (pause)="isPlaying.set(false)"
        (ended)="audio.currentTime = 0"
        (error)="isBroken.set(true)"
      ></audio>
      @if (isBroken()) {
        <load-failed (again)="isBroken.set(false); audio.load()" />
      } @else {
        <ion-card class="player">
          <ion-button color="primary" [attr.aria-label]="isPlaying() ? 'Pause' : 'Play'" (click)="togglePlayPause()">
            @if (isLoading()) {
              <ion-spinner aria-label="Loading" />
            } @else {
              <i [class]="isPlaying() ? 'fas fa-pause' : 'fas fa-play'" aria-hidden="true"></i>
            }
          </ion-button>
          <div>
            <b>{{ title() }}</b>
            @if (!isLoading()) {
              <input
                type="range"
                aria-label="Position"
                step="any"
                [max]="duration()"
                [value]="currentTime()"
                #slider
                (input)="audio.currentTime = +slider.value"
              />
              <p>{{ formatTime(currentTime()) }} / {{ formatTime(duration()) }}</p>
            }
          </div>
        </ion-card>
      }
    </ion-content>
  `,
})
export default class PlayAudioModal extends Modal implements OnInit, OnDestroy {
  static override readonly look = { stops: [0.6] };

  readonly call_recording_url = input.required<string>();
  readonly artist = input.required<string>();
  readonly title = input.required<string>();

  private readonly device = inject(Device);
  /**
   * The audio element stands outside the template's conditions, so it exists even while the error
   * is shown, and the retry can reach it.
   */
  private readonly player = viewChild.required<ElementRef<HTMLAudioElement>>('audio');
  protected readonly formatTime = formatTime;
  protected readonly isPlaying = signal(false);
  /**
   * Set by the element's error event and cleared by the retry before it loads again.
   */
  protected readonly isBroken = signal(false);
  protected readonly currentTime = signal(0);
  protected readonly duration = signal(0);
  /**
   * The duration is 0 until the metadata has arrived, and NaN would count as loading, too. Until
   * then the slider is left out, as it has no maximum yet.
   */
  protected readonly isLoading = computed(() => !this.duration());

  ngOnInit(): void {
    // What a phone shows on its locked screen.
    const { mediaSession } = navigator as Partial<Navigator>;
    // Not every browser or web view has a media session; playing works without it.
    if (mediaSession) {
      mediaSession.metadata = new MediaMetadata({ title: this.title(), artist: this.artist() });
    }
  }

  ngOnDestroy(): void {
    const audio = this.player().nativeElement;
    // Stops the sound before the source is taken away.
    audio.pause();
    // Ends the download, too.
    audio.removeAttribute('src');
    // Removing the attribute alone doesn't stop the element; load() makes it drop the old source.
    audio.load();
  }

  protected togglePlayPause(): void {
    const audio = this.player().nativeElement;
    // The signal follows the element's play and pause events, so this asks what the element last
    // reported, not what was last clicked.
    if (this.isPlaying()) {
      audio.pause();
    } else {
      // The play event may come before the browser finds that it can't play. The promise then
      // rejects, and the button has to go back to "Play".
      audio.play().catch(() => this.isPlaying.set(false));
    }
  }

  protected download_audio(): void {
    // Encoded, as the recording's address may have its own "?" and "&", which would otherwise be
    // read as parameters of the download request.
    this.device.openLink(`${constant.APP_DATA_API_URL}download_file.php?url=${encodeURIComponent(this.call_recording_url())}`);
  }
}
