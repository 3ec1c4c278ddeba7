import { Component, input } from '@angular/core';
import type { ToggleCustomEvent } from '@ionic/angular';
import { parts } from './parts';

/** A switch that is saved at once, and goes back when it was not. */
@Component({
  selector: 'saved-toggle',
  imports: [parts],
  styles: `
    :host { display: flex; flex: 1; }
    ion-toggle { flex: 1; }
  `,
  template: `
    <ion-toggle justify="space-between" [checked]="on()" (ionChange)="change($event)"><ng-content /></ion-toggle>
  `,
})
export class SavedToggle {
  readonly on = input.required<boolean>();
  /** Answers whether it was saved. */
  readonly save = input.required<(on: boolean) => Promise<boolean>>();

  protected async change({ target, detail: { checked } }: ToggleCustomEvent): Promise<void> {
    if (!(await this.save()(checked))) {
      target.checked = this.on();
    }
  }
}
