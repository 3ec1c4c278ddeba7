import { Component, inject, input, output } from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';
import { PageFrame } from '../page/page-frame';
import { parts } from '../ui/parts';
import { OpenPerson } from './open-person';
import { PageCustSubsMenu } from './section-menu';

/** A page of the open person: his sections, and a bar with the way back, what the page is about and its `ion-buttons`. */
@Component({
  selector: 'person-frame',
  imports: [parts, PageCustSubsMenu, PageFrame],
  styles: `:host { display: contents; }`,
  template: `
    <page-frame [title]="person.title" [pullText]="pullText()" (pulled)="pulled.emit($event)">
      <ion-toolbar class="sections-bar"><page-cust-subs-menu /></ion-toolbar>
      <ion-toolbar>
        @if (back()) {
          <ion-buttons slot="start">
            <ion-button (click)="left.emit()"><i slot="start" class="fas fa-chevron-left" aria-hidden="true"></i>{{ back() }}</ion-button>
          </ion-buttons>
        }
        @if (heading()) {
          <ion-title><span>{{ heading() }}</span></ion-title>
        }
        <ng-content select="ion-buttons" />
      </ion-toolbar>
      <ng-content select="ion-toolbar" ngProjectAs="ion-toolbar" />
      <ng-content />
      <ng-content select="[foot]" ngProjectAs="[foot]" />
    </page-frame>
  `,
})
export class PersonFrame {
  readonly heading = input('');
  /** Empty for a page that a section opens with. */
  readonly back = input('Back');
  readonly pullText = input<string>();
  readonly left = output();
  readonly pulled = output<RefresherCustomEvent>();
  protected readonly person = inject(OpenPerson);
}
