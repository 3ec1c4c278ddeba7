/*
 * Draws a percentage as a ring and lets it bounce up from 0 in one second. ngOnInit starts a chain
 * of animation frames; each turns the elapsed time into a share of the value and writes it to
 * shown, which feeds both the arc and the number in the middle. The accessible label reads value
 * directly, so it has the final figure from the start.
 */
import { ChangeDetectionStrategy, Component, inject, input, NgZone, signal, type OnDestroy, type OnInit } from '@angular/core';

/**
 * In milliseconds, like the frame timestamps.
 */
const duration = 1000;

/** Where each bounce ends, where it turns, and how high it comes. */
const bounces = [
  { end: 1, turn: 0, height: 0 },
  { end: 2, turn: 1.5, height: 0.75 },
  { end: 2.5, turn: 2.25, height: 0.9375 },
  { end: Infinity, turn: 2.625, height: 0.984375 },
];

/**
 * Takes a time from 0 to 1 and returns the share reached. At 0.5 the scaled time is 1.375, which
 * falls in the second bounce: (1.375 - 1.5) ** 2 + 0.75 = 0.765625. Neighbouring bounces both give
 * 1 where they meet, so the curve has no jumps.
 */
function easeOutBounce(time: number): number {
  const { turn, height } = bounces.find(({ end }) => time * 2.75 < end)!;
  return (time * 2.75 - turn) ** 2 + height;
}

/** A ring that fills up to a percentage, with the running number in its middle. */
@Component({
  selector: 'pie-chart',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'img', '[attr.aria-label]': 'value() + "% " + label()' },
  styles: `
    :host { display: grid; place-items: center; }
    :host > * { grid-area: 1 / 1; }
    svg { width: 280px; max-width: 100%; transform: rotate(-90deg); }
    circle { fill: none; stroke-width: 45; }
    .scale { stroke-width: 5; }
    .track { stroke: var(--line); }
    .bar { stroke: var(--signal); }
    p { text-align: center; }
    b { display: block; font-size: 2.25rem; line-height: 1.1; font-variant-numeric: tabular-nums; }
  `,
  template: `
    <svg viewBox="0 0 280 280" aria-hidden="true">
      <circle class="scale" cx="140" cy="140" r="137.5" pathLength="240" stroke-dasharray="0.3 9.7" [style.stroke]="scaleColor()" />
      <circle class="track" cx="140" cy="140" r="110.5" [style.stroke]="trackColor()" />
      <circle class="bar" cx="140" cy="140" r="110.5" pathLength="100" [attr.stroke-dasharray]="shown() + ' 100'" [style.stroke]="barColor()" />
    </svg>
    <p aria-hidden="true"><b>{{ round(shown()) }}%</b>{{ label() }}</p>
  `,
})
export class PieChart implements OnInit, OnDestroy {
  readonly value = input.required<number>();
  readonly label = input('');
  readonly trackColor = input<string>();
  readonly barColor = input<string>();
  readonly scaleColor = input<string>();

  protected readonly shown = signal(0);
  protected readonly round = Math.round;
  private readonly zone = inject(NgZone);
  private frame = 0;

  ngOnInit(): void {
    // Whoever asked the system for less motion gets the final value at once, with no frame
    // requested.
    if (matchMedia('(prefers-reduced-motion: reduce)').matches) {
      this.shown.set(this.value());
      return;
    }
    const start = performance.now();
    const step = (now: number) => {
      // A frame's timestamp can lie slightly before start, hence the lower bound of 0. After 500
      // ms time is 0.5, and a value of 80 shows as 61.25.
      const time = Math.min(Math.max(now - start, 0) / duration, 1);
      this.shown.set(time < 1 ? this.value() * easeOutBounce(time) : this.value());
      if (time < 1) {
        this.frame = requestAnimationFrame(step);
      }
    };
    // Outside the zone the frames don't each set off change detection for the whole app; writing
    // the signal is enough to mark this view.
    this.zone.runOutsideAngular(() => (this.frame = requestAnimationFrame(step)));
  }

  ngOnDestroy(): void {
    // Stops a frame still waiting, so the chain doesn't go on after the chart is gone. With the
    // initial 0 this does nothing.
    cancelAnimationFrame(this.frame);
  }
}
