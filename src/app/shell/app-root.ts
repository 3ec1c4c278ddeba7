import { NgComponentOutlet } from '@angular/common';
import { Component, inject, Injector, signal, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { IonApp } from '@ionic/angular/ion-app';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { filter, take } from 'rxjs';
import { Common } from '../core/common/common';
import { Overlays } from '../core/overlays/overlays';
import { SidePanel } from './side-panel';
import { startedWell } from './start-anew';
import { StartUp } from './start-up';

/** The frame in which every page is shown. */
@Component({
  selector: 'app-root',
  imports: [IonApp, IonRouterOutlet, NgComponentOutlet, SidePanel],
  template: `
    <side-panel />
    <ion-app>
      @if (frame(); as frame) {
        <ng-container *ngComponentOutlet="frame.SideMenu" />
      }
      <ion-router-outlet id="mainContent" [animated]="false" />
      @if (frame(); as frame) {
        <ng-container *ngComponentOutlet="frame.TwilioDialer" />
      }
      @if (!common.is_internet_available) {
        <div id="no_internet"></div>
      }
    </ion-app>
  `,
})
export class AppRoot implements OnInit {
  protected readonly common = inject(Common);
  /** The menu and the call screen. */
  protected readonly frame = signal<typeof import('./frame') | null>(null);
  private readonly startUp = inject(StartUp);
  private readonly overlays = inject(Overlays);
  private readonly injector = inject(Injector);

  constructor() {
    inject(Router)
      .events.pipe(filter((event) => event instanceof NavigationEnd), take(1), takeUntilDestroyed())
      .subscribe(() => this.uncover());
  }

  ngOnInit(): void {
    void this.startUp.run();
  }

  /** Not left until a call or a notification needs them: a new release may have taken the files away by then. */
  private async loadFrame(): Promise<void> {
    const files = Promise.all([import('./frame'), import('./live/push-taps'), import('./live/push-setting')]);
    const frame = await files.then(([frame]) => frame).catch(() => null);
    this.frame.set(frame);
    if (frame) {
      frame.goOn(this.injector);
    } else {
      setTimeout(() => this.loadFrame(), 2000);
    }
  }

  /** The host page's splash covers everything until the first page is there; what that page didn't need follows. */
  private uncover(): void {
    document.head.append(Object.assign(document.createElement('link'), { rel: 'stylesheet', href: 'icons.css' }));
    void this.overlays.kit();
    void this.loadFrame();
    startedWell();
    const splash = document.getElementById('app_root_outside');
    splash?.classList.add('fade-out');
    setTimeout(() => splash?.remove(), 400);
  }
}
