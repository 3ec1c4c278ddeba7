import { Component, inject, input, output } from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';
import { Common } from '../common/common';
import { PageFrame } from '../page/page-frame';
import { parts } from '../ui/parts';
import { PageCustSubsMenu } from './section-menu';
import { get_cust_subs_sub_page_title } from './title';

/** A page of the open person: his sections, and a bar with the way back, what the page is about and its `ion-buttons`. */
@Component({
  selector: 'person-frame',
  imports: [parts, PageCustSubsMenu, PageFrame],
  styles: `:host { display: contents; }`,
  template: `
    <page-frame [title]="title" [pullText]="pullText()" (pulled)="pulled.emit($event)">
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
  private readonly common = inject(Common);

  protected get title(): string {
    return get_cust_subs_sub_page_title(this.common.single_cust_subs_data);
  }
}
