import { hasCome } from '../core/ui/just-come';
import { stopSecondTaps } from './second-taps';

describe('stopSecondTaps', () => {
  let now = 0;
  const tapped: string[] = [];

  beforeAll(() => {
    vi.spyOn(performance, 'now').mockImplementation(() => now);
    Element.prototype.getAnimations = () => [];
    stopSecondTaps();
    document.addEventListener('click', ({ target }) => tapped.push((target as Element).id));
  });
  afterAll(() => void vi.restoreAllMocks());

  const at = (x: number) => ({ clientX: x, clientY: 700, bubbles: true, cancelable: true });
  const dispatch = (target: Element, event: Event) => {
    Object.defineProperty(event, 'timeStamp', { value: now });
    target.dispatchEvent(event);
  };
  const moveMouse = (x: number) => dispatch(document.body, new MouseEvent('pointermove', at(x)));
  const tap = (id: string, x = 100, detail = 1) =>
    dispatch(document.getElementById(id)!, new MouseEvent('click', { ...at(x), detail }));

  beforeEach(async () => {
    tapped.length = 0;
    document.body.innerHTML = '<main><button id="next"></button><button id="send"></button></main>';
    // The watcher of what comes has its turn first.
    await new Promise((resolve) => setTimeout(resolve));
    now += 10_000;
  });

  /** "next" is tapped, "send" comes to its place after 100 ms, and is tapped at a time. */
  it.each<[string, number, boolean, (() => void)?]>([
    ['a second tap on the same place', 400, false],
    ['one that had time to look', 600, true],
    ['a mouse that has been elsewhere', 250, true, () => [900, 100].forEach(moveMouse)],
    ['a key', 150, true, () => tap('send', 0, 0)],
  ])('judges what has come to the place of a tap: %s', (_case, time, counts, aim) => {
    const begun = now;
    tap('next');
    now = begun + 100;
    hasCome(document.getElementById('send')!);
    now = begun + time;
    aim?.();
    tap('send');
    expect(tapped.includes('send')).toBe(counts);
  });

  it('holds off all that follow quickly on one tap, until there was a pause', () => {
    tap('next');
    for (const pause of [100, 280, 280, 280, 600]) {
      now += pause;
      tap('send');
    }
    expect(tapped).toEqual(['next', 'send']);
  });

  it('takes every tap on one button, and quick ones on others that were there', () => {
    for (const [id, x] of [['next', 100], ['next', 100], ['send', 300], ['next', 100]] as const) {
      tap(id, x);
      now += 120;
    }
    expect(tapped).toEqual(['next', 'next', 'send', 'next']);
  });

  it('lets nobody tap elsewhere on what he cannot have seen, but for the bars that every page has', () => {
    const main = document.querySelector('main')!;
    main.insertAdjacentHTML('beforeend', '<ion-tab-bar><ion-tab-button id="inbox"></ion-tab-button></ion-tab-bar>');
    hasCome(main);
    now += 200;
    tap('send', 300);
    tap('inbox', 200);
    now += 200;
    tap('send', 300);
    expect(tapped).toEqual(['inbox', 'send']);
  });
});
