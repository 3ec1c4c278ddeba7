/*
 * Wraps a person's face in a round button with a small camera mark, and reports a press to the
 * page without choosing or uploading anything itself. Button and face fill the host element, so
 * its width and height set the size of both, while the mark stays 24 pixels wide.
 */
import { Component, input, output } from '@angular/core';
import { PersonFace } from '../ui/person-face';

/** Somebody's photo; a tap offers another one. As large as its page makes it. */
@Component({
  selector: 'photo-button',
  imports: [PersonFace],
  styles: `
    :host {
      display: block;
      flex: none;
      width: 72px;
      height: 72px;
      font-size: 1.75rem;
    }
    button {
      position: relative;
      width: 100%;
      height: 100%;
      padding: 0;
      border: 0;
      border-radius: 50%;
      background: none;
      font: inherit;
      cursor: pointer;
    }
    person-face {
      width: 100%;
      height: 100%;
      background: var(--field);
    }
    button > i {
      position: absolute;
      right: 0;
      bottom: 0;
      width: 24px;
      border-radius: 50%;
      background: var(--surface);
      color: var(--ion-text-color);
      font-size: 0.75rem;
      line-height: 24px;
    }
  `,
  template: `
    <button type="button" [attr.aria-label]="image() ? 'Change photo' : 'Add photo'" (click)="pressed.emit()">
      <person-face [picture]="image()" />
      <i class="fas fa-camera" aria-hidden="true"></i>
    </button>
  `,
})
export class PhotoButton {
  /**
   * Unset or empty, it makes the button's spoken label "Add photo" instead of "Change photo".
   */
  readonly image = input<string>();
  readonly pressed = output();
}
