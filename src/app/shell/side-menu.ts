/*
 * Shows the menu that slides in from the end side while somebody is signed in, and ends the
 * session from there. A tap on a row closes the menu first and then runs that row's open function,
 * which goes to a page, leaves for the shop's web site or asks about signing out. What the rows
 * show comes from the shared Common state, so the menu holds no copy of the user. Signing out
 * passes from the question to the server, and only a "success" is announced to the rest of the app
 * by an event.
 */
import { Component, inject } from '@angular/core';
import { IonMenu } from '@ionic/angular/ion-menu';
import { Api, reasonOf } from '../core/api/api';
import { Common } from '../core/common/common';
import { Events } from '../core/common/events';
import { constant } from '../core/constant';
import { Navigation } from '../core/navigation/navigation';
import { OpenWork } from '../core/navigation/open-work';
import { Overlays } from '../core/overlays/overlays';
import { Session } from '../core/session/session';
import { parts } from '../core/ui/parts';

/**
 * One row of the menu. The title is also the key by which the template tracks rows, so two rows
 * must not share one.
 */
interface AppPage {
  title: string;
  icon: string;
  /**
   * The row is coloured while this equals common.activeBarName, so it has to be spelled exactly as
   * the value set there.
   */
  activeBarName?: string;
  /**
   * Asked anew whenever the template is checked, so a row can come and go with the user's data. A
   * row without it is shown.
   */
  when?: () => boolean;
  open: () => void;
}

/** The signed-in user's own menu: account, figures, invoices, web site, sign-out. */
@Component({
  selector: 'side-menu',
  imports: [parts, IonMenu],
  styles: `
    .name { display: block; color: var(--muted); font-size: 0.875rem; }
    .active { color: var(--ion-color-primary); }
    ion-item > i { margin-inline-end: 12px; }
    .logo { display: block; width: 140px; margin: 24px auto 8px; }
    .links { display: flex; flex-wrap: wrap; justify-content: center; gap: 8px; }
  `,
  template: `
    <ion-menu #menu menuId="loggedInMenu" side="end" contentId="mainContent" [swipeGesture]="false" [disabled]="!common.user_data" (ionDidClose)="closed()">
      <ion-header>
        <ion-toolbar class="on-black">
          <ion-button slot="end" fill="clear" aria-label="Close menu" (click)="menu.close()">
            <i class="fas fa-times" aria-hidden="true"></i>
          </ion-button>
        </ion-toolbar>
      </ion-header>
      <ion-content>
        <ion-list inset>
          <ion-item button [detail]="false" (click)="menu.close(); nav.go('user-account', {}, { guarded: true })">
            <ion-avatar slot="start">
              @if (scope.profile_img) {
                <img [src]="scope.profile_img" alt="" />
              } @else {
                <i class="fas fa-user-circle" aria-hidden="true"></i>
              }
            </ion-avatar>
            <ion-label><b>Profile</b><span class="name">{{ scope.firstname }} {{ scope.lastname }}</span></ion-label>
          </ion-item>
        </ion-list>
        <ion-list inset>
          @for (entry of appPages; track entry.title) {
            @if (entry.when?.() ?? true) {
              <ion-item button [detail]="false" [class.active]="entry.activeBarName === common.activeBarName" (click)="menu.close(); entry.open()">
                <i slot="start" [class]="entry.icon" aria-hidden="true"></i>
                <ion-label>{{ entry.title }}</ion-label>
              </ion-item>
            }
          }
        </ion-list>
        <img class="logo" src="assets/imgs/logo.svg" alt="Trellisor" />
        <div class="links">
          <ion-button fill="clear" size="small" [href]="constant.support_url" target="_blank" rel="noopener">
            <i class="fas fa-life-ring" slot="start" aria-hidden="true"></i>Support
          </ion-button>
          <ion-button fill="clear" size="small" [href]="constant.training_url" target="_blank" rel="noopener">
            <i class="fas fa-headphones" slot="start" aria-hidden="true"></i>Training
          </ion-button>
        </div>
      </ion-content>
    </ion-menu>
  `,
})
export class SideMenu {
  protected readonly common = inject(Common);
  /**
   * Taken once, when the menu is created: the template sees later changes only if they are made on
   * this same object.
   */
  protected readonly scope = this.common.main_scope_data;
  protected readonly constant = constant;
  protected readonly nav = inject(Navigation);
  private readonly api = inject(Api);
  private readonly events = inject(Events);
  private readonly overlays = inject(Overlays);
  private readonly session = inject(Session);
  private readonly work = inject(OpenWork);

  /**
   * Built once, so whatever may change later stands inside a function. The web site, for instance,
   * is read when the row is checked and again when it is tapped, not when this list is made.
   */
  protected readonly appPages: AppPage[] = [
    { title: 'Conversions', icon: 'fas fa-bullseye', activeBarName: 'dashboard', open: () => this.nav.go('dashboard', {}, { guarded: true, begins: true }) },
    { title: 'User Account', icon: 'fas fa-lock', activeBarName: 'usermenu', open: () => this.nav.go('user-account', {}, { guarded: true, begins: true }) },
    { title: 'Invoicing', icon: 'fas fa-credit-card', activeBarName: 'invoice', open: () => this.openInvoices() },
    { title: 'My Website', icon: 'fas fa-external-link-alt', when: () => !!this.website, open: () => this.nav.leaveFor(this.website) },
    { title: 'Signout', icon: 'fas fa-sign-out-alt', open: () => this.confirm_logout() },
  ];

  /**
   * Empty when nobody is signed in or the user has no address. An empty string is falsy, so the
   * row "My Website" is then left out.
   */
  private get website(): string {
    return this.common.user_data?.my_website ?? '';
  }

  /** The keyboard goes on at the button that opened the menu, unless another page or a question has it by now. */
  protected closed(): void {
    // The body is the active element when nothing else has the focus. If a page or a question has
    // taken it in the meantime, it must not be pulled away.
    if (document.activeElement === document.body) {
      // Ionic keeps earlier pages in the document, marked as hidden, so without the :not() the
      // button of a page that nobody sees could be found first.
      const button = document.querySelector('.ion-page:not(.ion-page-hidden) ion-header .me');
      // The element that can take the focus is the native button within the component's shadow
      // root. If the page has no such button, nothing happens.
      button?.shadowRoot?.querySelector('button')?.focus();
    }
  }

  private openInvoices(): void {
    void this.nav.go('invoice-list', {}, { guarded: true, begins: true, title: 'Invoicing' });
  }

  private async confirm_logout(): Promise<void> {
    // The warning is added only if there is open work that leaving the whole app would discard,
    // and it is worked out before the question is put.
    const lost = this.work.wouldGo('app') ? ' *Unsaved changes will be lost' : '';
    if (await this.overlays.ask({ message: `Are you sure you want to log out?${lost}` })) {
      await this.logout();
    }
  }

  /** Whatever the server says but "success", the user stays signed in. */
  private async logout(): Promise<void> {
    // Remembered before the wait, to tell afterwards whether the reply still concerns the session
    // that was asked to end.
    const session = this.api.session;
    const reply = await this.api.waitFor(() => this.api.post('logout', {}, { changes: true }), { changes: true });
    // Another session began or this one ended while the request was under way. The late reply must
    // then neither show a message nor sign out whoever is there now.
    if (session !== this.api.session) {
      return;
    }
    if (!reply) {
      // He may be signed out, and would learn it only from what he does next.
      await this.session.get_logged_in_user_data();
    } else if (reply.status === 'success') {
      this.overlays.show_toast_success_error_msg({ message: reply.message, status: 'success' });
      // Nothing is cleared in this method: what has to happen after a sign-out is left to those
      // who subscribe to this event.
      this.events.publish('on_logout', {});
    } else {
      this.overlays.show_toast_success_error_msg({ message: reasonOf(reply), status: 'error' });
    }
  }
}
