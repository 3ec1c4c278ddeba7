/*
 * Lets a touch drag a row to the left to uncover what lies behind it, and lets it glide open or
 * shut on release. `touch` begins a gesture and attaches `move` and `leave`; `move` places the
 * row, `leave` decides where it ends and `settle` takes it there. Create it in an injection
 * context, as its fields call `inject`.
 */
import { ElementRef, inject, NgZone, signal } from '@angular/core';

/** Moves the row of its component aside under a finger. */
export class Slide {
  /** What lies behind the row is drawn only while there is something to see of it. */
  readonly isAside = signal(false);

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly zone = inject(NgZone);
  /**
   * The row's offset in pixels: 0 when shut, negative when aside.
   */
  private left = 0;
  private start = { x: 0, left: 0 };
  private last = { x: 0, at: 0, speed: 0 };
  private isMoving = false;

  /** `front` is what moves, `behind` what comes to light; `may` tells whether there is anything. */
  constructor(
    private readonly front: string,
    private readonly behind: string,
    private readonly may: () => boolean,
  ) {
    // Outside the zone, the stream of pointer moves causes no change detection; `show` goes back
    // in to set the signal.
    this.zone.runOutsideAngular(() => this.host.addEventListener('pointerdown', this.touch));
  }

  close(): void {
    if (this.isAside()) {
      this.settle(0);
    }
  }

  private readonly touch = ({ pointerType, isPrimary, clientX: x }: PointerEvent) => {
    if (pointerType !== 'mouse' && isPrimary && this.may()) {
      this.start = { x, left: this.left };
      this.host.addEventListener('pointermove', this.move);
      this.host.addEventListener('pointerup', this.leave);
      this.host.addEventListener('pointercancel', this.leave);
    }
  };

  private readonly move = ({ clientX: x, timeStamp: at }: PointerEvent) => {
    const by = x - this.start.x;
    const left = Math.min(0, this.start.left + by);
    // Up to 8 pixels still count as a tap. A shut row pulled to the right stays at 0 and never
    // starts to move.
    if (!this.isMoving && left !== this.left && Math.abs(by) > 8) {
      this.isMoving = true;
      // For the kit, the row would still be pressed.
      document.dispatchEvent(new CustomEvent('ionGestureCaptured'));
      this.show(true);
    }
    if (this.isMoving) {
      this.last = { x, at, speed: (x - this.last.x) / (at - this.last.at || 1) };
      // Past its end, the finger only pulls at it.
      this.place(Math.max(left, (left - this.width) / 2));
    }
  };

  private readonly leave = ({ timeStamp }: Event) => {
    this.host.removeEventListener('pointermove', this.move);
    this.host.removeEventListener('pointerup', this.leave);
    this.host.removeEventListener('pointercancel', this.leave);
    const { speed, at } = this.last;
    const isSwipe = Math.abs(speed) > 0.3 && timeStamp - at < 50;
    // A swipe goes by its direction, a slow release by whether more than half is uncovered. A mere
    // tap on an open row closes it, as nothing has moved.
    const isOpening = this.isMoving && (isSwipe ? speed < 0 : this.left < -this.width / 2);
    this.isMoving = false;
    if (isOpening) {
      this.settle(-this.width);
      // Must come after `settle`, which removes this listener.
      document.addEventListener('pointerdown', this.touchElsewhere, { capture: true });
    } else {
      this.close();
    }
  };

  private readonly touchElsewhere = ({ target }: Event) => {
    if (!this.host.contains(target as Node)) {
      this.close();
    }
  };

  private settle(left: number): void {
    document.removeEventListener('pointerdown', this.touchElsewhere, { capture: true });
    this.place(left, 'transform 300ms ease-out');
    const arrivals = this.row.getAnimations().map(({ finished }) => finished);
    // An interrupted transition rejects its promise, hence `allSettled`. By then the row may have
    // been opened or seized again, and what lies behind it has to stay.
    void Promise.allSettled(arrivals).then(() => !this.left && !this.isMoving && this.show(false));
  }

  private show(isAside: boolean): void {
    this.zone.run(() => this.isAside.set(isAside));
  }

  private place(left: number, transition = 'none'): void {
    this.left = left;
    Object.assign(this.row.style, { transition, transform: left ? `translateX(${left}px)` : '' });
  }

  private get row(): HTMLElement {
    return this.host.querySelector<HTMLElement>(this.front)!;
  }

  private get width(): number {
    return this.host.querySelector<HTMLElement>(this.behind)?.offsetWidth ?? 0;
  }
}
