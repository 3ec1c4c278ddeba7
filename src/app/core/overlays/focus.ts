/** What can hold the focus: the page on screen, and whatever lies over it. */
const screens = '#mainContent > .ion-page:not(.ion-page-hidden), ion-modal:not(.closing), ion-action-sheet, ion-alert, ion-loading';

const field = 'form input:read-write, ion-searchbar input';

const isLost = () => !document.activeElement || document.activeElement === document.body;

let names = 0;

/** A page is called by its title and by what stands beside its way back, such as the step of a piece of work. */
function name(page: Element): void {
  const titles = [...page.querySelectorAll('h1, ion-header ion-title')].slice(0, 2);
  titles.forEach((title) => (title.id ||= `title-${++names}`));
  page.role = 'group';
  page.setAttribute('aria-labelledby', titles.map(({ id }) => id).join(' '));
}

/**
 * Keeps the keyboard, and whoever listens, where the user is. It begins in each new page, and comes back from what lay
 * over it to where it was. Where that is gone, as a button that has done its work, it goes on from the title.
 */
export function followFocus(): void {
  /** What has the focus, and had it last on each screen. */
  let here: HTMLElement | undefined;
  const last = new WeakMap<Element, HTMLElement>();
  const onTop = () => [...document.querySelectorAll(screens)].at(-1);

  const comeBack = () => {
    const screen = onTop();
    // The kit lets the focus go nowhere else until a closing modal is gone; that calls again.
    if (screen && isLost() && !document.querySelector('ion-modal.closing')) {
      const had = last.get(screen);
      const title = screen.querySelector('h1') ?? screen.shadowRoot?.querySelector<HTMLElement>('[role=dialog]');
      (had?.isConnected && had.checkVisibility() ? had : title)?.focus({ preventScroll: true });
    }
  };

  const begin = (page: Element) => {
    if (page.matches('#mainContent > *')) {
      name(page);
      if (!page.contains(document.activeElement)) {
        // Where one types, else at the title. On phones the keyboard would cover the page.
        const first = (matchMedia('(pointer: fine)').matches && page.querySelector<HTMLElement>(field)) || page.querySelector('h1');
        first?.focus({ preventScroll: true });
        if (first) {
          // What still lies over the page may keep the focus.
          last.set(page, first);
        }
      }
    }
  };
  // The kit tells the page itself alone, so this listens on the way there.
  document.addEventListener('ionViewDidEnter', ({ target }) => begin(target as Element), { capture: true });
  // The first page is there already.
  document.querySelectorAll(screens).forEach(begin);

  document.addEventListener('focusin', (event) => {
    here = event.composedPath()[0] as HTMLElement;
    const screen = (event.target as Element).closest(screens);
    if (screen) {
      last.set(screen, here);
    }
  });
  // Who points needs no keyboard, unless he points at what takes it.
  const point = ({ target }: Event) => {
    here = undefined;
    last.delete((target as Element).closest(screens) ?? document.body);
  };
  document.addEventListener('pointerdown', point, { capture: true });

  for (const kind of ['ionLoading', 'ionModal', 'ionAlert', 'ionActionSheet', 'ionPopover']) {
    // The kit has its turn first.
    document.addEventListener(`${kind}DidDismiss`, () => setTimeout(comeBack));
  }
  new MutationObserver(() => {
    if (here?.isConnected === false && isLost()) {
      comeBack();
    }
  }).observe(document.body, { childList: true, subtree: true });
}
