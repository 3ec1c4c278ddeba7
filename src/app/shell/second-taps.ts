/** Eye and hand need so long to answer to what has come. */
const glance = 250;
/** Whoever taps on one place without such a pause means the same all the time. */
const pause = 700;
const near = 24;

/** What can't be taken back. All else can be used again in no time, and takes every tap but the second of a double one. */
const deeds = 'ion-button[color]:not([color=light], .onward), bulk-deeds, prompt-frame, .behind, .alert-button, .action-sheet-button';

/** No deed is done by a tap that was meant for what stood in its place before. */
export function stopSecondTaps(): void {
  const times = new WeakMap<EventTarget, number>();
  /** What is in it has come, or moved. */
  const change = ({ target }: { target: EventTarget | null }) => times.set(target!, performance.now());
  /** `begun` is when the finger set out for the first of all taps that quickly followed each other on one place. */
  let last = { at: -Infinity, x: 0, y: 0, detail: 0, begun: 0 };

  const stop = (event: MouseEvent) => {
    const { timeStamp: at, clientX: x, clientY: y, detail } = event;
    // A click on a label comes again for its field.
    if (at === last.at && detail === last.detail) {
      return;
    }
    const gap = Math.hypot(x - last.x, y - last.y) < near ? at - last.at : Infinity;
    const begun = gap < pause ? last.begun : at - glance;
    last = { at, x, y, detail, begun };
    const isNew = event.composedPath().some((node) => times.get(node)! > begun);
    // Keys, aids and scripts have no hurry.
    if (detail && isNew && (gap < glance || (event.target as Element).closest(deeds))) {
      event.stopPropagation();
      event.preventDefault();
    }
  };
  document.addEventListener('click', stop, { capture: true });

  new MutationObserver((changes) => changes.forEach(change)).observe(document.body, {
    childList: true,
    subtree: true,
    // A modal may show one step after the other.
    attributeFilter: ['data-step'],
  });
  // A page that was kept is shown again, and a modal that nobody has asked for has slid in.
  for (const shown of ['ionViewWillEnter', 'ionModalDidPresent']) {
    document.addEventListener(shown, change, { capture: true });
  }
}
