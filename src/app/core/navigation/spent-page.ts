const parts = 'ion-header > ion-toolbar:not(.top-bar), ion-content, ion-footer > [foot]';

let spent: HTMLElement[] = [];

const revive = () => spent.forEach((part) => (part.inert = false));

/**
 * What has done its work takes no further tap while the next page is on its way: it would be done once more. The bars
 * stay in use.
 */
export function spendPage(): void {
  revive();
  spent = [...document.querySelectorAll<HTMLElement>(`#mainContent > .ion-page:not(.ion-page-hidden) :is(${parts})`)];
  spent.forEach((part) => (part.inert = true));
}

/** The page stays after all, unless another one has done its work until then. */
export function revivePage(after: number): void {
  const before = spent;
  setTimeout(() => before === spent && revive(), after);
}
