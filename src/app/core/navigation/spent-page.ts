const parts = 'ion-header > ion-toolbar:not(.top-bar), ion-content, ion-footer > [foot]';

let spent: HTMLElement[] = [];

/**
 * What has done its work takes no further tap while the next page is on its way: it would be done once more. The bars
 * stay in use.
 */
export function spendPage(): void {
  revivePage();
  spent = [...document.querySelectorAll<HTMLElement>(`#mainContent > .ion-page:not(.ion-page-hidden) :is(${parts})`)];
  spent.forEach((part) => (part.inert = true));
}

/** The page stays after all. */
export function revivePage(): void {
  spent.forEach((part) => (part.inert = false));
  spent = [];
}
