/*
 * Lists the app's sounds, each with a choice of the audio output it is played on and a button to
 * try it. CallAudio holds the outputs and the choices; the page keeps no state of its own.
 */
import { Component, inject } from '@angular/core';
import { CallAudio, type Sound } from '../core/live/call-audio';
import { PageFrame } from '../core/page/page-frame';
import { SignedInPage } from '../core/page/signed-in-page';
import { parts } from '../core/ui/parts';

/** For developers: what the app can do and no page offers. */
@Component({
  selector: 'app-workbench',
  imports: [parts, PageFrame],
  template: `
    <page-frame title="Workbench">
      <ion-list inset>
        @for (sound of sounds; track sound) {
          <ion-item>
            <ion-select [label]="sound" [value]="audio.selected(sound)" (ionChange)="audio.select(sound, $event.detail.value)">
              @for (output of audio.outputs; track output.id) {
                <ion-select-option [value]="output.id">{{ output.label }}</ion-select-option>
              }
            </ion-select>
            <ion-button slot="end" fill="outline" (click)="audio.test(sound)">Test</ion-button>
          </ion-item>
        }
      </ion-list>
    </page-frame>
  `,
})
export class WorkbenchPage extends SignedInPage {
  protected readonly audio = inject(CallAudio);
  /**
   * Each name serves as the row's label and as the key given to CallAudio, so a further sound
   * needs only an entry here that the type Sound allows.
   */
  protected readonly sounds: Sound[] = ['ringtone', 'speaker'];
}
