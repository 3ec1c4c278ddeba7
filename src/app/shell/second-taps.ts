/** An impatient finger's second tap is for what the first has hit, not for what has come to its place since. */
export function stopSecondTaps(): void {
  let last = { at: 0, x: 0, y: 0, screen: null as Element | null };
  const stop = (event: MouseEvent) => {
    const { timeStamp: at, clientX: x, clientY: y, detail } = event;
    // Keys and scripts have no place.
    if (!detail) {
      return;
    }
    const isAgain = at - last.at < 300 && Math.hypot(x - last.x, y - last.y) < 20;
    const screen = (event.target as Element).closest('ion-alert, ion-action-sheet, .ion-page');
    if (isAgain && screen !== last.screen) {
      event.stopPropagation();
      event.preventDefault();
    }
    last = { at, x, y, screen: isAgain ? last.screen : screen };
  };
  document.addEventListener('click', stop, { capture: true });
  // Whoever has typed since means the tap.
  document.addEventListener('input', () => (last.at = -Infinity), { capture: true });
}
