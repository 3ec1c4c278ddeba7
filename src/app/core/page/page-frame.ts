import { Component, input, output } from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';
import { parts } from '../ui/parts';
import { PrivateBottomBar, PrivateHeaderTopBar } from './bars';
import { StaleRecords } from './load-again';

/**
 * A signed-in page: the bars, its own toolbars under the upper one, and its content, which may be pulled down.
 * What is marked `foot` stands over the tabs. Its bars and content have to lie in the page itself: a component that
 * draws it for several pages has `display: contents`.
 */
@Component({
  selector: 'page-frame',
  imports: [parts, PrivateBottomBar, PrivateHeaderTopBar, StaleRecords],
  styles: `:host { display: contents; }`,
  template: `
    <!-- With this class the kit looks for no second header below, which it does anew for each row that comes into a list. -->
    <ion-header class="header-collapse-main">
      <ion-toolbar class="top-bar"><private-header-top-bar [page_title]="title()" [said]="heading()" /></ion-toolbar>
      <ng-content select="ion-toolbar, .strip:not([foot])" />
    </ion-header>
    <ion-content>
      @if (pullText()) {
        <ion-refresher slot="fixed" (ionRefresh)="pulled.emit($event)">
          <ion-refresher-content [pullingText]="pullText()" />
        </ion-refresher>
      }
      <ng-content />
    </ion-content>
    <ion-footer>
      <stale-records />
      <ng-content select="[foot]" />
      @if (tabs()) {
        <private-bottom-bar />
      }
    </ion-footer>
  `,
})
export class PageFrame {
  readonly title = input.required<string>();
  /** Said in place of the title, where that is the one of a list from which the page was opened. */
  readonly heading = input('');
  readonly pullText = input<string>();
  /** Off for the last step before something goes out. */
  readonly tabs = input(true);
  readonly pulled = output<RefresherCustomEvent>();
}
