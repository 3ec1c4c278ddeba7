import { afterNextRender, Component, DestroyRef, ElementRef, inject, input, linkedSignal } from '@angular/core';
import { GestureController } from '@ionic/angular/gesture-controller';

/** Says that somebody talks with the person right now. Can be dragged out of the way until the record is fresh. */
@Component({
  selector: 'call-bar',
  host: { role: 'status', '[style.translate]': 'place().x + "px " + place().y + "px"' },
  styles: `
    :host {
      position: absolute;
      right: 12px;
      bottom: 12px;
      z-index: 15;
      display: flex;
      align-items: center;
      gap: 12px;
      max-width: min(22rem, calc(100% - 24px));
      padding: 10px 14px;
      border-radius: var(--radius);
      background: var(--shop);
      color: #ffffff;
      box-shadow: 0 6px 20px rgba(23, 20, 18, 0.24);
      cursor: grab;
      touch-action: none;
      user-select: none;
    }
    p {
      font-size: 0.875rem;
    }
  `,
  template: `
    <i class="fas fa-phone" aria-hidden="true"></i>
    <div>
      <b>Call in progress</b>
      <p>{{ text() }}</p>
    </div>
    <i class="fas fa-grip-vertical" aria-hidden="true"></i>
  `,
})
export class CallBar {
  readonly text = input.required<string>();
  protected readonly place = linkedSignal({ source: this.text, computation: () => ({ x: 0, y: 0 }) });

  constructor() {
    const el = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const gestures = inject(GestureController);
    const destroyed = inject(DestroyRef);
    let start = { x: 0, y: 0 };
    afterNextRender(() => {
      const drag = gestures.create(
        {
          el,
          gestureName: 'drag',
          // Before the page takes it for a pull; and the kit's own threshold knows one direction only.
          gesturePriority: 100,
          threshold: 0,
          onStart: () => void (start = this.place()),
          onMove: ({ deltaX, deltaY }) => {
            if (Math.hypot(deltaX, deltaY) > 10) {
              this.place.set({ x: start.x + deltaX, y: start.y + deltaY });
            }
          },
        },
        true,
      );
      drag.enable();
      // The call may end during a drag, which would shut out every other gesture for good.
      destroyed.onDestroy(() => drag.destroy());
    });
  }
}
