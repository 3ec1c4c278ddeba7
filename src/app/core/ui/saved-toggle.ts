/*
 * Shows a boolean of the record as a switch and passes each flip to `choose` of the base class,
 * which saves it.
 */
import { Component, input } from '@angular/core';
import type { ToggleCustomEvent } from '@ionic/angular';
import { parts } from './parts';
import { SavedControl } from './saved-control';

/** A switch that is saved at once, and goes back when it was not. */
@Component({
  selector: 'saved-toggle',
  imports: [parts],
  styles: `
    :host { display: flex; flex: 1; }
    ion-toggle { flex: 1; }
  `,
  template: `
    <ion-toggle justify="space-between" [checked]="shown" [disabled]="disabled()" (ionChange)="change($event)"><ng-content /></ion-toggle>
  `,
})
export class SavedToggle extends SavedControl<boolean> {
  readonly on = input.required<boolean>();
  readonly disabled = input(false);
  protected readonly held = this.on;

  protected async change({ target, detail }: ToggleCustomEvent): Promise<void> {
    if (!(await this.choose(detail.checked))) {
      // The switch has already flipped by itself. When `choose` refuses at once because a save is
      // under way, `shown` never changes, so its binding would not turn the switch back.
      target.checked = this.shown;
    }
  }
}
