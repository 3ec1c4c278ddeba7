import { Component, inject, input, output } from '@angular/core';
import { Common } from '../common/common';
import { samePage } from '../common/same-page';
import { parts } from '../ui/parts';
import type { AnyChecks } from './form';
import { FormFields } from './form-fields';
import { PageFrame } from './page-frame';
import type { RecordLoader } from './record-loader';

/**
 * A page on which something is filled in: a way back, its title and the one button that saves, off until it can work.
 * What stands in it is its form; toolbars go under the upper bar.
 */
@Component({
  selector: 'edit-frame',
  imports: [parts, FormFields, PageFrame],
  styles: `
    :host { display: contents; }
    .hint { margin: 8px auto; padding-inline: 26px; }
    .hint:empty { display: none; }
  `,
  template: `
    <page-frame [title]="title()" [tabs]="tabs()">
      <ng-content select="ion-toolbar" ngProjectAs="ion-toolbar" />
      <ion-toolbar>
        <ion-buttons slot="start">
          <ion-button (click)="left.emit()">
            @if (back() !== 'Cancel') {
              <i slot="start" class="fas fa-chevron-left" aria-hidden="true"></i>
            }
            {{ back() }}
          </ion-button>
        </ion-buttons>
        @if (heading()) {
          <ion-title><span role="heading" aria-level="2">{{ heading() }}</span></ion-title>
        }
        @if (save()) {
          <ion-buttons slot="end">
            <ion-button fill="solid" color="primary" [class.onward]="leadsOn()" [disabled]="!isReady" (click)="finish()">
              <i [attr.slot]="leadsOn() ? 'end' : 'start'" [class]="leadsOn() ? 'fas fa-chevron-right' : icon()" aria-hidden="true"></i>
              {{ save() }}
            </ion-button>
          </ion-buttons>
        }
      </ion-toolbar>
      <p foot class="hint narrow" role="status">{{ save() ? lack() : '' }}</p>
      <form class="narrow" [fields]="form()" (finished)="finish()"><ng-content /></form>
    </page-frame>
  `,
})
export class EditFrame {
  readonly title = input.required<string>();
  /** Names the page beside the way back, where the upper bar names something else. */
  readonly heading = input('');
  readonly back = input('Back');
  /** Empty as long as there is nothing to save. */
  readonly save = input('Done');
  readonly icon = input('fas fa-pen');
  /** Nothing is saved yet: the button leads to the next page. */
  readonly leadsOn = input(false);
  readonly form = input<AnyChecks>();
  /** What the form is filled in over: saved is what the user has changed, over the record as it is by then. */
  readonly over = input<Pick<RecordLoader<object>, 'latest'>>();
  readonly tabs = input(true);
  /** Whether saving can work; by default when nothing in the form is wrong. */
  readonly ready = input<boolean>();
  /** What has to be given before saving can work. It stands where it pushes nothing away. */
  readonly lack = input('');
  readonly left = output();
  readonly saved = output();
  private readonly common = inject(Common);

  protected get isReady(): boolean {
    return this.ready() ?? this.form()?.isReady ?? !this.lack();
  }

  protected async finish(): Promise<void> {
    const over = this.over();
    const stillHere = samePage(this.common);
    // What comes may lack something.
    if (this.save() && this.isReady && (!over || ((await over.latest()) && stillHere() && this.isReady))) {
      this.saved.emit();
    }
  }
}
