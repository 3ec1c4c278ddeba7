import { inject, Injectable, NgZone } from '@angular/core';
import { ActionSheetController } from '@ionic/angular/action-sheet-controller';
import { AlertController } from '@ionic/angular/alert-controller';
import { LoadingController } from '@ionic/angular/loading-controller';
import { ModalController } from '@ionic/angular/modal-controller';
import { ToastController } from '@ionic/angular/toast-controller';
import type { ToastOptions } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { closeCircleOutline } from 'ionicons/icons';

addIcons({ closeCircleOutline });

const messages = () => [...document.querySelectorAll<HTMLIonToastElement>('ion-toast:not(.closing)')];

const wrapperOf = (toast: HTMLIonToastElement) => toast.shadowRoot?.querySelector<HTMLElement>('.toast-wrapper');

/** The head of the screen that is on top. */
function head(): Element | null | undefined {
  const screens = document.querySelectorAll('#mainContent > .ion-page:not(.ion-page-hidden), ion-modal:not(.closing)');
  return [...screens].at(-1)?.querySelector('ion-header');
}

function lowest(elements: (Element | null | undefined)[]): HTMLElement | undefined {
  const bottom = (element: Element) => element.getBoundingClientRect().bottom;
  return elements
    .filter((element) => element instanceof HTMLElement)
    .sort((a, b) => bottom(a) - bottom(b))
    .at(-1);
}

/** A message covers no button that one taps next: it lies under the head of the screen, ringing calls and other messages. */
const lowestAbove = (others = messages()) => lowest([head(), ...document.querySelectorAll('.calls.at-head > *'), ...others.map(wrapperOf)]);

/** Brings a message into the top bar of the page, beside the way back, if it fits there. */
function intoBar(toast: HTMLIonToastElement): boolean {
  const bar = head()?.querySelector('.top-bar');
  toast.classList.remove('in-bar');
  if (!bar || messages().some(({ classList }) => classList.contains('in-bar'))) {
    return false;
  }
  const start = bar.querySelector('.back')?.getBoundingClientRect().right ?? 0;
  toast.style.setProperty('--beside-back', `${Math.max(10, start - bar.getBoundingClientRect().left)}px`);
  toast.classList.add('in-bar');
  // What is hidden has no height.
  toast.classList.replace('overlay-hidden', 'measured');
  const fits = wrapperOf(toast)!.offsetHeight <= bar.clientHeight - 10;
  toast.classList.replace('measured', 'overlay-hidden');
  return toast.classList.toggle('in-bar', fits);
}

/** Moves a message that is there under the others, as the kit has placed it for the page before. */
function place(toast: HTMLIonToastElement, others: HTMLIonToastElement[]): void {
  if (toast.matches('.in-bar') && intoBar(toast)) {
    return;
  }
  const [wrapper, above] = [wrapperOf(toast), lowestAbove(others)];
  if (wrapper && above) {
    const moved = Number(wrapper.dataset['moved'] ?? 0) + above.getBoundingClientRect().bottom + 10 - wrapper.getBoundingClientRect().top;
    wrapper.dataset['moved'] = String(moved);
    wrapper.style.translate = `0 ${moved}px`;
  }
}

function isOver(toast: HTMLIonToastElement, field: Element): boolean {
  const [over, under] = [wrapperOf(toast)!, field].map((element) => element.getBoundingClientRect());
  return over.top < under.bottom && over.bottom > under.top;
}

const placed = () => messages().filter(({ classList }) => classList.contains('there'));

/** What went well isn't worth more than what is being written under it. */
function giveWay(): void {
  const field = document.activeElement;
  if (field?.matches('input, textarea')) {
    placed()
      .filter((toast) => toast.matches('.success') && isOver(toast, field))
      .forEach((toast) => void toast.dismiss());
  }
}

/** A message outlives the page on which it came: the next one may have its buttons there. */
function moveMessages(): void {
  placed().forEach((toast, index, all) => place(toast, all.slice(0, index)));
  giveWay();
}

/** What the kit shows over a page. No first page needs it, so it is loaded on its own. */
@Injectable({ providedIn: 'root' })
export class Kit {
  readonly alerts = inject(AlertController);
  readonly loadings = inject(LoadingController);
  readonly modals = new ModalController();
  readonly sheets = inject(ActionSheetController);
  readonly toasts = inject(ToastController);

  constructor() {
    // A modal goes only after it has said so.
    const after = (change: string, does: () => void) => document.addEventListener(change, () => setTimeout(does), { capture: true });
    inject(NgZone).runOutsideAngular(() => {
      after('ionViewDidEnter', moveMessages);
      after('ionModalDidDismiss', moveMessages);
      // Nothing moves here: what gets the focus may be what a finger is on.
      after('focusin', giveWay);
    });
  }

  /** Shows a message where it covers neither what one taps next nor what it is about. */
  async say(options: ToastOptions): Promise<HTMLIonToastElement> {
    const same = messages().find(({ message }) => message === options.message);
    if (same && !same.duration) {
      return same;
    }
    same?.classList.add('closing');
    void same?.dismiss();
    const toast = await this.toasts.create({
      ...options,
      position: 'top',
      buttons: [{ icon: 'close-circle-outline', role: 'cancel', htmlAttributes: { 'aria-label': 'Close' } }],
    });
    // It goes away over the buttons in the head.
    toast.addEventListener('ionToastWillDismiss', () => {
      toast.inert = true;
      toast.classList.remove('there');
    });
    // Below, what has gone well would cover the very thing that has changed.
    if (options.cssClass !== 'success' || !intoBar(toast)) {
      toast.positionAnchor = lowestAbove();
    }
    await toast.present();
    toast.classList.add('there');
    place(
      toast,
      messages().filter((other) => other !== toast),
    );
    return toast;
  }
}
