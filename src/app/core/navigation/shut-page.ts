const parts = 'ion-header > ion-toolbar:not(.top-bar), ion-content, ion-footer > [foot]';

/** Takes the page on screen, and what it has opened, out of use or back into it. The bars stay in use. */
export function shutPage(isShut: boolean): void {
  const shown = isShut ? ':not(.ion-page-hidden)' : '';
  const all = `#mainContent > .ion-page${shown} :is(${parts}), ion-modal, ion-action-sheet, .question`;
  document.querySelectorAll<HTMLElement>(all).forEach((part) => (part.inert = isShut));
}
