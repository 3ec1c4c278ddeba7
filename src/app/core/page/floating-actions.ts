import { Component, inject, input, type OnDestroy } from '@angular/core';
import { IonFab } from '@ionic/angular/ion-fab';
import { IonFabButton } from '@ionic/angular/ion-fab-button';
import { Common } from '../common/common';
import { offered, type MenuEntry } from '../overlays/overlays';

/** What one can do on a page, behind one button at its foot. Goes into `ion-content` with `slot="fixed"`. */
@Component({
  selector: 'floating-actions',
  imports: [IonFab, IonFabButton],
  styles: `:host { display: contents; }`,
  template: `
    @if (common.is_fab_buttons_open) {
      <button class="dim" aria-label="Close actions" (click)="toggle()"></button>
    }
    @if (offered.length) {
      <ion-fab vertical="bottom" horizontal="start">
        @if (common.is_fab_buttons_open) {
          @for (action of offered; track action.text) {
            <ion-fab-button (click)="toggle(); action.does?.()">{{ action.text }}</ion-fab-button>
          }
        }
        <ion-fab-button [attr.aria-expanded]="common.is_fab_buttons_open" (click)="toggle()">
          {{ common.is_fab_buttons_open ? 'Close' : 'Actions' }}
        </ion-fab-button>
      </ion-fab>
    }
  `,
})
export class FloatingActions implements OnDestroy {
  readonly actions = input.required<MenuEntry[]>();
  protected readonly common = inject(Common);

  protected get offered(): MenuEntry[] {
    return offered<void>(this.actions(), undefined);
  }

  protected toggle(): void {
    this.common.is_fab_buttons_open = !this.common.is_fab_buttons_open;
  }

  ngOnDestroy(): void {
    this.common.is_fab_buttons_open = false;
  }
}
