import { Component, input, output } from '@angular/core';
import { parts } from '../ui/parts';

/** Somebody's photo; a tap offers another one. As large as its page makes it. */
@Component({
  selector: 'photo-button',
  imports: [parts],
  styles: `
    :host {
      display: block;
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
    ion-avatar {
      width: 100%;
      height: 100%;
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
      <ion-avatar>
        @if (image()) {
          <img [src]="image()" alt="" />
        } @else {
          <i class="fas fa-user" aria-hidden="true"></i>
        }
      </ion-avatar>
      <i class="fas fa-camera" aria-hidden="true"></i>
    </button>
  `,
})
export class PhotoButton {
  readonly image = input<string>();
  readonly pressed = output();
}
