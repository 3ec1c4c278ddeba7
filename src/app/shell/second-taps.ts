/** An impatient finger's second tap is for what the first has hit, not for what has come to its place since. */
export function stopSecondTaps(): void {
  let last = { at: 0, x: 0, y: 0, screen: null as Element | null, step: undefined as string | undefined };
  const stop = (event: MouseEvent) => {
    const { timeStamp: at, clientX: x, clientY: y, detail } = event;
    // Keys and scripts have no place.
    if (!detail) {
      return;
    }
    const isAgain = at - last.at < 300 && Math.hypot(x - last.x, y - last.y) < 20;
    const screen = (event.target as Element).closest('ion-alert, ion-action-sheet, .ion-page');
    // A modal may show one step after the other.
    const step = (event.target as Element).closest<HTMLElement>('[data-step]')?.dataset['step'];
    if (isAgain && (screen !== last.screen || step !== last.step)) {
      event.stopPropagation();
      event.preventDefault();
    }
    last = { at, x, y, ...(isAgain ? { screen: last.screen, step: last.step } : { screen, step }) };
  };
  document.addEventListener('click', stop, { capture: true });
  // Whoever has typed since means the tap.
  document.addEventListener('input', () => (last.at = -Infinity), { capture: true });
}
