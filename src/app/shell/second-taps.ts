import { hasCome, hereSince } from '../core/ui/just-come';

/** Eye and hand need so long to answer to what has come. */
const glance = 300;
/** A second tap comes so soon after the first, and so near to it. */
const second = { soon: 500, near: 24 };

const controls = 'button, a, ion-button, ion-item, tap-row, ion-checkbox, ion-toggle, ion-radio, ion-tab-button, ion-segment-button';
/** They look the same on the next page, and are used without a look. */
const bars = 'ion-tab-bar, .top-bar';

/** Whether it is on its way still. The last bit, which takes long, can't be seen. */
const isMoving = (element: Element) =>
  element
    .getAnimations()
    .filter(({ playState, effect }) => playState === 'running' && effect!.getComputedTiming().progress! < 0.95)
    .some(({ effect }) => (effect as KeyframeEffect).getKeyframes().some((frame) => 'transform' in frame));

/**
 * A tap is for what was there when the finger set out. What has just come, or moved, takes none until it has come to
 * rest and could be seen; and a second tap is for what the first one has hit, not for what is in its place since.
 */
export function stopSecondTaps(): void {
  let last = { at: -Infinity, x: 0, y: 0, detail: 0, control: null as Element | null, step: undefined as string | undefined };
  /** Where the mouse is, and since when. A finger comes from nowhere. */
  let mouse = { at: -Infinity, x: 0, y: 0 };
  const isNear = (one: { x: number; y: number }, { x, y }: MouseEvent) => Math.hypot(x - one.x, y - one.y) < second.near;

  const couldBeSeen = (control: Element, path: Element[], at: number) => {
    const around = path.slice(path.indexOf(control));
    const since = Math.max(...around.map(hereSince));
    // Who has come to it with the mouse since then has seen it.
    const isKnown = at - since > glance || mouse.at > since || !!control.closest(bars);
    return isKnown && !around.slice(1).some(isMoving);
  };

  const stop = (event: MouseEvent) => {
    const { timeStamp: at, clientX: x, clientY: y, detail } = event;
    // Keys, aids and scripts have no place, and no hurry. A click on a label comes again for its field.
    if (!detail || (at === last.at && detail === last.detail)) {
      return;
    }
    const target = event.target as Element;
    const control = target.closest(controls) ?? target;
    // A modal may show one step after the other.
    const step = target.closest<HTMLElement>('[data-step]')?.dataset['step'];
    const isSecond = at - last.at < second.soon && isNear(last, event);
    const path = event.composedPath().filter((node) => node instanceof Element);
    if (isSecond ? control === last.control && step === last.step : couldBeSeen(control, path, at)) {
      last = { at, x, y, detail, control, step };
    } else {
      event.stopPropagation();
      event.preventDefault();
      // Whoever taps on and on means the same all the time.
      last.at = isSecond ? at : last.at;
    }
  };
  document.addEventListener('click', stop, { capture: true });

  const move = (event: PointerEvent) => {
    // Whoever has been elsewhere meanwhile has aimed anew.
    last.at = isNear(last, event) ? last.at : -Infinity;
    if (!isNear(mouse, event)) {
      mouse = { at: event.timeStamp, x: event.clientX, y: event.clientY };
    }
  };
  document.addEventListener('pointermove', move, { capture: true, passive: true });
  const touch = ({ pointerType }: PointerEvent) => (mouse.at = pointerType === 'mouse' ? mouse.at : -Infinity);
  document.addEventListener('pointerdown', touch, { capture: true, passive: true });
  // Whoever has typed since means the tap.
  document.addEventListener('input', () => (last.at = -Infinity), { capture: true });

  new MutationObserver((changes) => changes.forEach(({ addedNodes }) => addedNodes.forEach(hasCome))).observe(document.body, {
    childList: true,
    subtree: true,
  });
  // A page that was kept is shown again.
  document.addEventListener('ionViewWillEnter', ({ target }) => hasCome(target as Element), { capture: true });
}
