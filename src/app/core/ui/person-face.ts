/*
 * Shows a round picture that fills its circle by being cropped, or a user icon when there is none.
 * Both are hidden from screen readers, so the name has to stand beside it.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** Somebody's picture, or what stands for him without one. */
@Component({
  selector: 'person-face',
  changeDetection: ChangeDetectionStrategy.OnPush,
  styles: `
    :host {
      display: inline-grid;
      flex: none;
      place-items: center;
      overflow: hidden;
      width: 24px;
      height: 24px;
      border-radius: 50%;
      background: var(--line);
      color: var(--muted);
      vertical-align: middle;
    }
    img {
      width: 100%;
      height: 100%;
      object-fit: cover;
    }
  `,
  template: `
    @if (picture()) {
      <img [src]="picture()" alt="" loading="lazy" />
    } @else {
      <i class="fas fa-user" aria-hidden="true"></i>
    }
  `,
})
export class PersonFace {
  /**
   * Left out, null and an empty string all give the icon.
   */
  readonly picture = input<string | null>();
}
