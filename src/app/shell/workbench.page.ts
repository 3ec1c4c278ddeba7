import { Component, inject } from '@angular/core';
import { CallAudio, type Sound } from '../core/live/call-audio';
import { Pictures } from '../core/modals/pictures/pictures';
import { PrivateHeaderTopBar } from '../core/page/bars';
import { SignedInPage } from '../core/page/signed-in-page';
import { ReadMore } from '../core/ui/read-more';
import { parts } from '../core/ui/parts';

/**
 * For developers: shared parts whose own pages are still to come. Each goes from here when its page is there.
 * How rewards work is told of the person opened last.
 */
@Component({
  selector: 'app-workbench',
  imports: [parts, PrivateHeaderTopBar, ReadMore],
  template: `
    <ion-header>
      <ion-toolbar class="top-bar"><private-header-top-bar page_title="Workbench" /></ion-toolbar>
    </ion-header>
    <ion-content>
      <ion-card><read-more [text]="text" [maxLength]="scope.show_character_count" [showToggleButton]="true" /></ion-card>
      <ion-card class="spread">
        <ion-button fill="outline" (click)="pictures.view('assets/imgs/dash.svg')">Picture</ion-button>
      </ion-card>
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
    </ion-content>
  `,
})
export class WorkbenchPage extends SignedInPage {
  protected readonly audio = inject(CallAudio);
  protected readonly pictures = inject(Pictures);
  protected readonly sounds: Sound[] = ['ringtone', 'speaker'];
  protected readonly text =
    'The front left tire loses air over the week, the radio keeps its own time, and since last Thursday there is a smell of <b>burnt toast</b> whenever the heater runs.';
}
