/*
 * Plays timed pointer events on a paragraph and compares what the directive emits with what each
 * case expects. Fake timers stand in for the 300 ms it waits, so a case runs without real delay.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { LongPress } from './long-press';

@Component({
  imports: [LongPress],
  template: `<p long-press (tap)="heard.push('tap')" (press)="heard.push('press')"></p>`,
})
class Row {
  readonly heard: string[] = [];
}

/**
 * Times count from the start of the case, not from the step before.
 */
type Step = [time: number, type: 'down' | 'move' | 'up' | 'cancel', x?: number, y?: number];

describe('LongPress', () => {
  beforeEach(() => void vi.useFakeTimers());
  afterEach(() => {
    vi.useRealTimers();
    // The next touch ends what a press has left in the window, which other tests share.
    dispatchEvent(new Event('pointerdown'));
  });

  it.each<[string, Step[], string[]]>([
    ['a finger that rests', [[0, 'down'], [900, 'up']], ['press']],
    ['a short touch', [[0, 'down'], [100, 'up']], ['tap']],
    ['15 px are still', [[0, 'down'], [50, 'move', 15, -15]], ['press']],
    ['16 px are not', [[0, 'down'], [50, 'move', 0, 16], [100, 'up']], []],
    ['away and back', [[0, 'down'], [50, 'move', 90, 0], [99, 'move', 2, 0]], ['press']],
    ['the page scrolls', [[0, 'down'], [80, 'cancel']], []],
    ['the second touch counts', [[0, 'down'], [50, 'up'], [200, 'down']], ['press']],
  ])('%s', (_name, steps, heard) => {
    const row = TestBed.createComponent(Row);
    row.detectChanges();
    const target: HTMLElement = row.nativeElement.querySelector('p');
    document.body.append(target);
    let now = 0;
    for (const [time, type, clientX = 0, clientY = 0] of steps) {
      // The clock moves before the event goes out, so a timer due in between fires first: with
      // steps at 0 and 900, the press comes at 300, before the finger lifts.
      vi.advanceTimersByTime(time - now);
      now = time;
      target.dispatchEvent(new PointerEvent(`pointer${type}`, { bubbles: true, clientX, clientY }));
    }
    // Lets the last decision fall: a second touch at 200 is decided at 500.
    vi.advanceTimersByTime(1000);
    expect(row.componentInstance.heard).toEqual(heard);
    target.remove();
  });
});
