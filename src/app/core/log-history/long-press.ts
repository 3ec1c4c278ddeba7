import { DestroyRef, Directive, ElementRef, inject, input, NgZone, output } from '@angular/core';

/** How far a finger that rests may move, in pixels. */
const slack = 15;

/** Lifting the finger after a press must not click what lies below it, least of all what the press has opened. */
function ignoreRelease(): void {
  const release = new AbortController();
  const ignore = (click: MouseEvent) => {
    // The keyboard's clicks count none.
    if (click.detail) {
      click.preventDefault();
      click.stopPropagation();
    }
  };
  addEventListener('click', ignore, { capture: true, signal: release.signal });
  addEventListener('pointerdown', () => release.abort(), { capture: true, once: true });
}

/** Tells a finger that rests on the element from one that touches it shortly. */
@Directive({ selector: '[long-press]' })
export class LongPress {
  /** Milliseconds from touch-down to the decision. */
  readonly delay = input(300);
  readonly tap = output();
  readonly press = output();

  private readonly zone = inject(NgZone);
  private drop = () => {};

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // Many of these share a page, which needn't be checked for each move of a finger.
    this.zone.runOutsideAngular(() => host.addEventListener('pointerdown', (down) => this.begin(down)));
    inject(DestroyRef).onDestroy(() => this.drop());
  }

  private begin(down: PointerEvent): void {
    this.drop();
    if (down.button) {
      return;
    }
    let last = down;
    let active = true;
    const watch = new AbortController();
    const { signal } = watch;
    const timer = setTimeout(() => {
      this.drop();
      if (Math.abs(last.clientX - down.clientX) <= slack && Math.abs(last.clientY - down.clientY) <= slack) {
        if (active) {
          ignoreRelease();
        }
        this.zone.run(() => (active ? this.press : this.tap).emit());
      }
    }, this.delay());
    this.drop = () => {
      watch.abort();
      clearTimeout(timer);
    };
    addEventListener('pointermove', (move) => (last = move), { signal });
    addEventListener('pointerup', () => (active = false), { signal });
    // The finger scrolls the page.
    addEventListener('pointercancel', () => this.drop(), { signal });
  }
}
