const parts = 'ion-header > ion-toolbar:not(.top-bar), ion-content, ion-footer > [foot]';

/**
 * What has done its work takes no further tap while the next page is on its way: it would be done once more. The bars
 * stay in use. Answers what ends that, should the page stay after all.
 */
export function spendPage(): () => void {
  const spent = document.querySelectorAll<HTMLElement>(`#mainContent > .ion-page:not(.ion-page-hidden) :is(${parts})`);
  spent.forEach((part) => (part.inert = true));
  return () => spent.forEach((part) => (part.inert = false));
}
