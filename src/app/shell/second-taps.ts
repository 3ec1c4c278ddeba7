/** Eye and hand need so long to answer to what has come. */
const glance = 250;
/** Whoever taps on one place without such a pause means the same all the time. */
const pause = 600;
const near = 24;

/** A button that is outlined or has a colour does something. What is plain or light only leads somewhere, and back in no time. */
const deeds = [
  'ion-button:is([color], [fill=outline]):not([color=light], .onward)',
  'prompt-frame ion-button',
  '.behind > button',
  '.alert-button:not(.alert-button-role-cancel)',
  '.action-sheet-button:not(.action-sheet-cancel)',
].join();
const controls = 'a, button, ion-button, ion-item, ion-segment-button, ion-tab-button, tap-row';

/**
 * A second tap on one place is for what the first one has hit, or for what says the same there and only leads on, as the
 * next page's "Next". And no deed is done that has come just as the finger did. All else takes each tap at once.
 */
export function stopSecondTaps(): void {
  const times = new WeakMap<Node, number>();
  let last = { at: -Infinity, x: 0, y: 0, detail: 0 };
  /** What was hit by the first of all taps that quickly followed each other on one place. */
  let meant = { control: null as Element | null, text: '' };

  const stop = (event: MouseEvent) => {
    const { timeStamp: at, clientX: x, clientY: y, detail } = event;
    // A click on a label comes again for its field.
    if (at === last.at && detail === last.detail) {
      return;
    }
    const target = event.target as Element;
    const control = target.closest(controls) ?? target;
    const text = control.textContent.trim();
    const isDeed = control.matches(deeds);
    const gap = Math.hypot(x - last.x, y - last.y) < near ? at - last.at : Infinity;
    last = { at, x, y, detail };
    // Keys, aids and scripts have no hurry.
    const isSecond = !!detail && gap < pause;
    const isSame = text === meant.text && (control === meant.control || (!!text && !isDeed && gap > glance));
    const hasCome = () => event.composedPath().some((node) => times.get(node as Node)! > at - glance);
    if (isSecond ? !isSame : detail && isDeed && hasCome()) {
      event.stopPropagation();
      event.preventDefault();
    }
    meant = isSecond ? meant : { control, text };
  };
  document.addEventListener('click', stop, { capture: true });

  const follow = (changes: MutationRecord[]) => {
    const now = performance.now();
    for (const { target, addedNodes, nextSibling } of changes) {
      addedNodes.forEach((node) => times.set(node, now));
      // What comes or goes moves all that stands after it, unless it lies over the page.
      const isOver = (target as Element).localName === 'ion-app';
      for (let node = isOver ? null : nextSibling; node && times.get(node) !== now; node = node.nextSibling) {
        times.set(node, now);
      }
    }
  };
  new MutationObserver(follow).observe(document.body, { childList: true, subtree: true });
  // A page that was kept is shown again, and a modal that nobody has asked for has slid in.
  for (const shown of ['ionViewWillEnter', 'ionModalDidPresent']) {
    document.addEventListener(shown, ({ target }) => times.set(target as Node, performance.now()), { capture: true });
  }
}
