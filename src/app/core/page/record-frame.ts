import { Component, inject, input } from '@angular/core';
import { Navigation } from '../navigation/navigation';
import { parts } from '../ui/parts';
import { PageFrame } from './page-frame';
import type { RecordPage } from './record-page';
import { RecordState } from './record-state';

/**
 * What all pages of a record look like. Its content says what the record is and what can be done with it, its
 * `log-history` what has happened; both show once the record is there. `ion-buttons` and `ion-text` go beside "Back", a
 * toolbar over that, and what is marked `above` or `below` takes the whole width.
 */
@Component({
  selector: 'record-frame',
  imports: [parts, PageFrame, RecordState],
  styles: `
    :host { display: contents; }
    /* Half of a tablet is as much as the buttons of a record need. */
    @media (min-width: 48em) and (max-width: 64em) {
      .beside { grid-template-columns: minmax(0, 1fr) minmax(0, 1fr); }
    }
  `,
  template: `
    @let page = this.page();
    <page-frame [title]="page.title" [heading]="page.heading" [pullText]="pullText()" (pulled)="page.refresh($event)">
      <ng-content select="ion-toolbar" ngProjectAs="ion-toolbar" />
      <ion-toolbar>
        <ion-buttons slot="start">
          <ion-button (click)="leave()"><i slot="start" class="fas fa-chevron-left" aria-hidden="true"></i>Back</ion-button>
        </ion-buttons>
        <ng-content select="ion-text" />
        <ng-content select="ion-buttons" />
      </ion-toolbar>
      <record-state [of]="page.shown" (again)="page.reload()" />
      <ng-content select="[above]" />
      <div class="beside" [style.display]="page.shown.visible ? null : 'none'">
        <div><ng-content /></div>
        <div><ng-content select="log-history" /></div>
      </div>
      <ng-content select="[below]" />
    </page-frame>
  `,
})
export class RecordFrame<T extends object> {
  private readonly nav = inject(Navigation);
  readonly page = input.required<RecordPage<T>>();
  readonly pullText = input.required<string>();

  protected leave(): void {
    this.nav.instead(() => this.page().leave());
  }
}
