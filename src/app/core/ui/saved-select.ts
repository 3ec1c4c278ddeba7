import { booleanAttribute, Component, input } from '@angular/core';
import type { SelectCustomEvent } from '@ionic/angular';
import { parts } from './parts';
import { SavedControl } from './saved-control';

/** A choice that is saved at once, and goes back when it was not. Its options are put inside. */
@Component({
  selector: 'saved-select',
  imports: [parts],
  styles: `:host { display: block; }`,
  template: `
    <ion-select
      class="field"
      labelPlacement="stacked"
      placeholder="Select"
      [label]="headed() ? undefined : label()"
      [attr.aria-label]="headed() ? label() : null"
      [interface]="kind()"
      [interfaceOptions]="{ header: header() ?? label() }"
      [selectedText]="text()"
      [value]="shown"
      (ionChange)="change($event)"
    >
      <ng-content />
    </ion-select>
  `,
})
export class SavedSelect<Value extends string | undefined> extends SavedControl<Value> {
  readonly label = input.required<string>();
  readonly value = input.required<Value>();
  protected readonly held = this.value;
  /** Its label stands over it already. */
  readonly headed = input(false, { transform: booleanAttribute });
  readonly header = input<string>();
  readonly kind = input<'alert' | 'action-sheet'>('alert');
  /** What it shows for a value that is no option. */
  readonly text = input<string>();

  protected async change({ target, detail }: SelectCustomEvent<Value>): Promise<void> {
    if (!(await this.choose(detail.value))) {
      target.value = this.shown;
    }
  }
}
