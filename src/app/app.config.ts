import { inject, provideAppInitializer, provideZoneChangeDetection, type ApplicationConfig } from '@angular/core';
import {
  provideRouter,
  RedirectCommand,
  Router,
  RouteReuseStrategy,
  withDisabledInitialNavigation,
  withHashLocation,
  withNavigationErrorHandler,
  withRouterConfig,
} from '@angular/router';
import { AngularDelegate, ConfigToken, provideComponentInputBinding } from '@ionic/angular/common';
import { IonicRouteStrategy } from '@ionic/angular/ionic-route-strategy';
import { initialize } from '@ionic/core/components';
import { smsChatDetails } from './chat/open';
import { Common } from './core/common/common';
import { AreaModals } from './core/modals/area-modals';
import { MissingFile } from './core/overlays/missing-file';
import { routes } from './routes';
import { startAnewSoon } from './shell/start-anew';

const kit = {
  mode: 'ios',
  useSetInputAPI: true,
  animated: !matchMedia('(prefers-reduced-motion: reduce)').matches,
  // In a phone's shell, the whole app makes room for the keyboard.
  scrollPadding: !('Capacitor' in globalThis),
} as const;

export const appConfig: ApplicationConfig = {
  providers: [
    provideZoneChangeDetection({ eventCoalescing: true }),
    { provide: RouteReuseStrategy, useClass: IonicRouteStrategy },
    // As provideIonicAngular() does, which would bring modals and popovers along before the first page.
    { provide: ConfigToken, useValue: kit },
    provideAppInitializer(() => {
      document.documentElement.classList.add('ion-ce');
      initialize(kit);
    }),
    provideComponentInputBinding(),
    AngularDelegate,
    {
      provide: AreaModals,
      useValue: { sms_chat_details: smsChatDetails } satisfies AreaModals,
    },
    provideRouter(
      routes,
      withHashLocation(),
      // The start-up opens the first page, once the app data and the session are there.
      withDisabledInitialNavigation(),
      withRouterConfig({
        onSameUrlNavigation: 'reload',
        resolveNavigationPromiseOnError: true,
        // Who stays on a page keeps the browser's list of pages as it was.
        canceledNavigationResolution: 'computed',
      }),
      // A new release takes away the files of the pages that an open app hasn't shown yet: it starts anew, with the page.
      withNavigationErrorHandler(({ url, error }) => {
        const common = inject(Common);
        if (!/import/i.test(String(error))) {
          console.error(error);
          // A first page that fails would leave nothing but the splash.
          const isLost = !common.current_page_name && !url.startsWith('/app-issue');
          return isLost ? new RedirectCommand(inject(Router).parseUrl('/app-issue')) : undefined;
        }
        if (common.current_page_name) {
          // Nobody wants to hang up on a customer for that.
          const isCalling = !!common.outgoing_call_obj || !!common.accepted_incoming_call_data;
          void inject(MissingFile).explain(url, { ask: isCalling });
        } else {
          startAnewSoon(url);
        }
        return undefined;
      }),
    ),
  ],
};
