import { stopSecondTaps } from './second-taps';

describe('stopSecondTaps', () => {
  let now = 0;
  let taken = 0;

  beforeAll(() => {
    vi.spyOn(performance, 'now').mockImplementation(() => now);
    stopSecondTaps();
    document.addEventListener('click', () => taken++);
  });
  afterAll(() => void vi.restoreAllMocks());

  /** The watcher of what comes has its turn, too. */
  const show = async (look: string) => {
    document.body.innerHTML = `<main><ion-button color="primary" ${look}></ion-button></main>`;
    await new Promise((resolve) => setTimeout(resolve));
  };
  const tap = (detail = 1) => {
    const event = new MouseEvent('click', { clientX: 100, clientY: 700, bubbles: true, cancelable: true, detail });
    Object.defineProperty(event, 'timeStamp', { value: now });
    document.querySelector('ion-button')!.dispatchEvent(event);
  };

  const next = 'class="onward"';
  const send = '';
  it.each<[string, string, number[], number]>([
    ['"Next" once more, as it only leads on', next, [160], 1],
    ['nothing by the second half of a double tap', next, [50], 0],
    ['nothing that is sent unseen', send, [160], 0],
    ['nor by a finger that taps on and on', send, [430, 260, 600], 0],
    ['what was sent after a pause', send, [800], 1],
    ['all that is meant twice', send, [800, 100], 2],
  ])('does %s where "Next" was tapped before', async (_case, look, pauses, times) => {
    await show(next);
    now += 10_000;
    tap();
    now += 100;
    await show(look);
    taken = 0;
    for (const gap of pauses) {
      now += gap;
      tap();
    }
    expect(taken).toBe(times);
  });

  it('does nothing that comes just as it is tapped, but for a key', async () => {
    now += 10_000;
    await show(send);
    taken = 0;
    tap();
    expect(taken).toBe(0);
    tap(0);
    expect(taken).toBe(1);
  });
});
