/*
 * Plays taps on buttons that replace each other and checks which of them still come through. Time
 * is a number that the tests move by hand, and a tap counts as done when its click reaches the
 * document. One clock and one set of listeners serve all tests, so each begins well after the
 * last.
 */
import { stopSecondTaps } from './second-taps';

const next = '<ion-button color="primary" class="onward">Next</ion-button>';
const back = '<ion-button>Back</ion-button>';
const send = '<ion-button color="primary">Send</ion-button>';
const archive = '<ion-button fill="outline"><i></i></ion-button>';
const tab = '<ion-segment-button>Completed</ion-segment-button>';

describe('stopSecondTaps', () => {
  let now = 0;
  let taken = 0;

  beforeAll(() => {
    // Stands before stopSecondTaps, so that it reads the tests' clock from the start.
    vi.spyOn(performance, 'now').mockImplementation(() => now);
    stopSecondTaps();
    document.addEventListener('click', () => taken++);
  });
  afterAll(() => void vi.restoreAllMocks());

  /** The watcher of what comes has its turn, too. */
  const change = async (does: () => void) => {
    does();
    await new Promise((resolve) => setTimeout(resolve));
  };
  const show = (button: string) => change(() => (document.body.innerHTML = `<main>${button}</main>`));
  // Answers whether the click came through. Each tap hits the same point of the screen, and a
  // detail of 0 stands for a key instead of a finger.
  const tap = ({ detail = 1, on = 'main > *' } = {}) => {
    const event = new MouseEvent('click', { clientX: 100, clientY: 700, bubbles: true, cancelable: true, detail });
    // An event's own timeStamp is read-only and comes from the real clock, so it is covered by one
    // that agrees with now.
    Object.defineProperty(event, 'timeStamp', { value: now });
    taken = 0;
    document.querySelector(on)!.dispatchEvent(event);
    return taken === 1;
  };

  // Ten seconds apart, a tap of one test can't pass for the first half of a double tap in the
  // next.
  beforeEach(() => (now += 10_000));

  // Each pause is in milliseconds and counts from the tap before it: 260, 430, 360 and 550 mean
  // taps at 260, 690, 1050 and 1600 after the first. All four are stopped, though the last comes
  // long after the button did, while a single pause of 900 lets the tap through.
  it.each<[string, string, string, number[], boolean[]]>([
    ['"Next" once more, as it only leads on', next, next, [260], [true]],
    ['nothing by the second half of a double tap', next, next, [150], [false]],
    ['nothing that is sent unseen, however long one taps on', next, send, [260, 430, 360, 550], [false, false, false, false]],
    ['what is sent after a pause, and again', next, send, [900, 100], [true, true]],
    ['nothing that says the same and can\'t be taken back', send, send, [400], [false]],
    ['no deed without a colour', back, archive, [400], [false]],
    ['nothing but what was meant', back, tab, [300, 260, 800], [false, false, true]],
  ])('does %s', async (_case, first, second, pauses, does) => {
    await show(first);
    now += 1000;
    tap();
    now += 100;
    await show(second);
    // The second button comes 100 ms after the first tap. Setting the clock back lets the pauses
    // count from that tap, so 260 means 160 ms after the button came.
    now -= 100;
    expect(
      pauses.map((pause) => {
        now += pause;
        return tap();
      }),
    ).toEqual(does);
  });

  it('takes a button for another one when it says something else', async () => {
    await show(send);
    now += 1000;
    tap();
    now += 100;
    // The very same button takes a second tap after 100 ms, unlike the table's new one with the
    // same words.
    expect(tap()).toBe(true);
    // Only the words change and nothing is awaited before the tap, so the element alone doesn't
    // make it the same button.
    document.querySelector('ion-button')!.textContent = 'Delete';
    now += 300;
    expect(tap()).toBe(false);
  });

  it('does nothing that comes, or is moved, just as it is tapped, but for a key', async () => {
    await show(`<p></p>${send}`);
    const on = 'ion-button';
    expect(tap({ on })).toBe(false);
    expect(tap({ on, detail: 0 })).toBe(true);
    now += 1000;
    // Taking away what stands before the button counts as moving it, so a tap 100 ms later is
    // stopped.
    await change(() => document.querySelector('p')!.remove());
    now += 100;
    expect(tap({ on })).toBe(false);
  });

  it('does what was there all the time, whatever comes and goes after or over it', async () => {
    await show(send);
    await change(() => document.body.insertAdjacentHTML('beforeend', '<ion-toast></ion-toast>'));
    now += 5000;
    await change(() => document.querySelector('ion-toast')!.remove());
    expect(tap()).toBe(true);

    await change(() => (document.body.innerHTML = `<ion-app><ion-action-sheet></ion-action-sheet><main>${send}</main></ion-app>`));
    now += 5000;
    // The sheet stands before the button just as the paragraph did, but it lies over the page, so
    // its going doesn't count as a move.
    await change(() => document.querySelector('ion-action-sheet')!.remove());
    expect(tap()).toBe(true);
  });
});
