import { Component, inject, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { IonApp } from '@ionic/angular/ion-app';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { filter, take } from 'rxjs';
import { Common } from '../core/common/common';
import { Overlays } from '../core/overlays/overlays';
import { TwilioDialer } from './calls/twilio-dialer';
import { SideMenu } from './side-menu';
import { SidePanel } from './side-panel';
import { StartUp } from './start-up';

/** The frame in which every page is shown. */
@Component({
  selector: 'app-root',
  imports: [IonApp, IonRouterOutlet, SideMenu, SidePanel, TwilioDialer],
  template: `
    <side-panel />
    <ion-app>
      @defer (when common.user_data) {
        <side-menu />
      }
      <ion-router-outlet id="mainContent" [animated]="false" />
      @defer (when common.is_open_outgoing_call_dialer || common.incoming_all_calls_obj.length || common.task_floating_back_page_url) {
        <app-twilio-dialer />
      }
      @if (!common.is_internet_available) {
        <div id="no_internet"></div>
      }
    </ion-app>
  `,
})
export class AppRoot implements OnInit {
  protected readonly common = inject(Common);
  private readonly startUp = inject(StartUp);
  private readonly overlays = inject(Overlays);

  constructor() {
    inject(Router)
      .events.pipe(filter((event) => event instanceof NavigationEnd), take(1), takeUntilDestroyed())
      .subscribe(() => this.uncover());
    // The kit tells the page itself alone, so this listens on the way there.
    document.addEventListener('ionViewDidEnter', ({ target }) => this.begin(target as HTMLElement), { capture: true });
  }

  ngOnInit(): void {
    void this.startUp.run();
  }

  /** The keyboard goes on in the new page: where one types, else at the title. On phones it would cover the page. */
  private begin(page: HTMLElement): void {
    if (page.matches('#mainContent > *') && !page.contains(document.activeElement)) {
      const field = matchMedia('(pointer: fine)').matches && page.querySelector<HTMLElement>('form input:read-write, ion-searchbar input');
      (field || page.querySelector('h1'))?.focus({ preventScroll: true });
    }
  }

  /** The host page's splash covers everything until the first page is there; what that page didn't need follows. */
  private uncover(): void {
    document.head.append(Object.assign(document.createElement('link'), { rel: 'stylesheet', href: 'icons.css' }));
    void this.overlays.kit();
    const splash = document.getElementById('app_root_outside');
    splash?.classList.add('fade-out');
    setTimeout(() => splash?.remove(), 400);
  }
}
