/*
 * Shows one button that unfolds the actions a page offers. Whether they are unfolded is kept in
 * `Common`, not here, so `toggle`, the template and the clean-up all work on that one shared flag.
 * Choosing an action folds them first and then runs it.
 */
import { Component, ElementRef, inject, input, viewChild, type AfterViewChecked, type OnDestroy } from '@angular/core';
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
      <ion-fab vertical="bottom" horizontal="start" (keydown.escape)="close()">
        @if (common.is_fab_buttons_open) {
          @for (action of offered; track action.text) {
            <ion-fab-button (click)="toggle(); action.does?.()">{{ action.text }}</ion-fab-button>
          }
        }
        <ion-fab-button #opener (click)="toggle()">
          {{ common.is_fab_buttons_open ? 'Close' : 'Actions' }}
        </ion-fab-button>
      </ion-fab>
    }
  `,
})
export class FloatingActions implements AfterViewChecked, OnDestroy {
  readonly actions = input.required<MenuEntry[]>();
  protected readonly common = inject(Common);
  /**
   * Read as an element, since the component's own instance wouldn't give access to its shadow
   * root. Undefined while nothing is offered, because the button is then not drawn.
   */
  private readonly opener = viewChild('opener', { read: ElementRef<HTMLElement> });

  /**
   * Inside, the bare name is the imported function, not this getter. The entries belong to no row,
   * hence undefined.
   */
  protected get offered(): MenuEntry[] {
    return offered<void>(this.actions(), undefined);
  }

  protected toggle(): void {
    this.common.is_fab_buttons_open = !this.common.is_fab_buttons_open;
  }

  /**
   * Does nothing when already folded, so Escape can't unfold. Focus goes back to the opener
   * because the action button that may have held it disappears.
   */
  protected close(): void {
    if (this.common.is_fab_buttons_open) {
      this.toggle();
      this.button?.focus();
    }
  }

  /** The kit passes on to its own button only what was there at first. */
  ngAfterViewChecked(): void {
    // Repeated after each check, so it follows the flag; if the inner button isn't there yet, a
    // later check sets it.
    this.button?.setAttribute('aria-expanded', `${this.common.is_fab_buttons_open}`);
  }

  private get button(): HTMLElement | null | undefined {
    return this.opener()?.nativeElement.shadowRoot?.querySelector('button');
  }

  ngOnDestroy(): void {
    // The flag outlives this component: left on, the next page with actions would start unfolded.
    this.common.is_fab_buttons_open = false;
  }
}
