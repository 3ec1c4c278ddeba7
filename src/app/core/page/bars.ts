/*
 * Draws the bar at the top and the tab bar at the foot of a signed-in page. Both read their state
 * from `Common`: `activeBarName` picks the highlighted entry, and `main_scope_data` holds the
 * numbers, which go through the `count` pipe and get a badge only if something comes out. A tap is
 * handed to `Navigation`, so neither bar keeps a record of where the user is.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonBadge } from '@ionic/angular/ion-badge';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonMenuToggle } from '@ionic/angular/ion-menu-toggle';
import { IonTabBar } from '@ionic/angular/ion-tab-bar';
import { IonTabButton } from '@ionic/angular/ion-tab-button';
import { Common } from '../common/common';
import { barTabs, headerItems, profileItem, type BarItem } from '../navigation/bar-items';
import { Navigation } from '../navigation/navigation';
import { CountPipe } from '../ui/count.pipe';
import { parts } from '../ui/parts';

/** The black bar over every signed-in page: its title, the way back, chats, reminders and the menu. */
@Component({
  selector: 'private-header-top-bar',
  imports: [parts, CountPipe, IonMenuToggle],
  styleUrl: './header-top-bar.scss',
  template: `
    @if (scope.is_show_action_back) {
      <ion-button fill="clear" class="back" (click)="nav.go_back_action_url({ asks: true })">
        <i class="fas fa-chevron-left" slot="start" aria-hidden="true"></i>Back&nbsp;
      </ion-button>
    } @else {
      <ion-button fill="clear" class="profile" aria-hidden="true" tabindex="-1" (click)="nav.goToBarItem(profile)" />
    }
    <h1 class="cut" tabindex="-1" [attr.aria-label]="said() || (page_title() ? null : unnamed())">{{ page_title() }}</h1>
    @for (item of items; track item.name) {
      @let unread = scope[item.counter!] | count;
      <ion-button
        fill="clear"
        [class.active]="item.name === common.activeBarName"
        [attr.aria-label]="unread ? item.label + ' ' + unread : item.label"
        (click)="nav.goToBarItem(item)"
      >
        @if (item.name === 'live_chats') {
          <span class="labelled"><i [class]="item.icon" aria-hidden="true"></i>{{ item.label }}</span>
        } @else {
          <i [class]="item.icon" aria-hidden="true"></i>
        }
        @if (unread) {
          <ion-badge class="count">{{ unread }}</ion-badge>
        }
      </ion-button>
    }
    <ion-menu-toggle menu="loggedInMenu">
      <ion-button fill="clear" aria-label="Menu" class="me">
        <ion-avatar>
          @if (scope.profile_img) {
            <img [src]="scope.profile_img" alt="" />
          } @else {
            <i class="fas fa-user-circle" aria-hidden="true"></i>
          }
        </ion-avatar>
        <i class="fas fa-bars" aria-hidden="true"></i>
      </ion-button>
    </ion-menu-toggle>
  `,
})
export class PrivateHeaderTopBar {
  /**
   * Undefined and empty differ: both draw an empty heading, but undefined is read out as "Home"
   * and an empty string as "Customer". With a real title the label is null, which removes the
   * attribute, so the heading's own text is read.
   */
  readonly page_title = input<string>();
  readonly said = input('');
  /** Said in place of the title: only a person's name comes late, and only the home page has none. */
  protected readonly unnamed = computed(() => (this.page_title() === undefined ? 'Home' : 'Customer'));

  /**
   * Has to stand before `scope`, since fields are initialised in order and the next one reads it.
   */
  protected readonly common = inject(Common);
  /**
   * Taken once, when the bar is created: changes to its fields show up, but another object put in
   * its place would not.
   */
  protected readonly scope = this.common.main_scope_data;
  protected readonly nav = inject(Navigation);
  /**
   * The template asserts that each of these has a `counter`, while the tabs below are checked for
   * one first.
   */
  protected readonly items = headerItems;
  /**
   * Behind the button that fills the place of "Back" when there is no way back. That button is
   * hidden from screen readers and left out of the tab order.
   */
  protected readonly profile = profileItem;
}

/** The six main lists, at the foot of every signed-in page. */
@Component({
  selector: 'private-bottom-bar',
  imports: [CountPipe, IonBadge, IonLabel, IonTabBar, IonTabButton],
  template: `
    <ion-tab-bar [selectedTab]="common.activeBarName" aria-label="Main lists">
      @for (item of tabs; track item.name) {
        <ion-tab-button
          [tab]="item.name"
          [href]="'#/' + item.target"
          [selected]="item.name === common.activeBarName"
          (click)="open(item)"
          (keyup.space)="open(item)"
        >
          <i [class]="item.icon" aria-hidden="true"></i>
          <ion-label>{{ item.label }}</ion-label>
          @if (item.counter && (scope[item.counter] | count); as unread) {
            <ion-badge class="count" [class.quiet]="item.name === 'tasks'">{{ unread }}</ion-badge>
          }
        </ion-tab-button>
      }
    </ion-tab-bar>
  `,
})
export class PrivateBottomBar {
  protected readonly common = inject(Common);
  protected readonly scope = this.common.main_scope_data;
  /**
   * An item's `name` is matched against `activeBarName`, while its `target` makes the link and is
   * what `open` compares.
   */
  protected readonly tabs = barTabs;
  protected readonly nav = inject(Navigation);

  /** The tab of the list on screen leads back to its beginning. */
  protected open(item: BarItem): void {
    // The url has a leading slash and the target has none, so a target `tasks` matches `/tasks`
    // but not `/tasks/5`. Pages left behind can stay in the document with `ion-page-hidden`, so
    // the selector passes over them; a page without `ion-content` is simply not scrolled.
    if (this.common.current_page_url === `/${item.target}`) {
      void document.querySelector<HTMLIonContentElement>('#mainContent > .ion-page:not(.ion-page-hidden) ion-content')?.scrollToTop();
    }
    // Runs in both cases, also when the list is already on screen, and doesn't wait for the
    // scrolling to end.
    void this.nav.goToBarItem(item);
  }
}
