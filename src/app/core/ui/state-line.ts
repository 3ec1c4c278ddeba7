/*
 * Renders a short status text with icons and a colour, both derived from two flags, and nothing at
 * all while the text is empty. For the colour, good wins over at rest, and with neither the line
 * turns to the danger colour.
 */
import { Component, computed, input } from '@angular/core';
import { isOn, type Flag } from '../api/records';
import { parts } from './parts';

/** Says how something stands: well, at rest, or waiting for somebody. */
@Component({
  selector: 'state-line',
  imports: [parts],
  styles: `:host { display: block; }`,
  template: `
    @if (text()) {
      <ion-text [color]="isGood() ? 'success' : atRest() ? undefined : 'danger'">
        <small>
          @for (icon of icons(); track icon) {
            <i class="fas {{ icon }}" aria-hidden="true"></i>
          }
          {{ text() }}
        </small>
      </ion-text>
    }
  `,
})
export class StateLine {
  readonly text = input.required<string | undefined>();
  readonly isGood = input.required({ transform: (flag: Flag) => isOn(flag) });
  readonly atRest = input(false, { transform: (flag: Flag) => isOn(flag) });

  /**
   * Both flags set give two icons, check first and info second; the exclamation mark stands in
   * only when neither is set.
   */
  protected readonly icons = computed(() => {
    const icons = [this.isGood() && 'fa-check-circle', this.atRest() && 'fa-info-circle'].filter((icon) => !!icon);
    return icons.length ? icons : ['fa-exclamation-circle'];
  });
}
