import { inject, Injectable, type Type } from '@angular/core';
import type { ModalOptions } from '@ionic/angular';
import { Common } from '../common/common';
import { samePage } from '../common/same-page';
import { Device } from '../device/device';
import { MissingFile } from '../overlays/missing-file';
import { Overlays, type Question } from '../overlays/overlays';
import { wait } from '../wait';
import { underWay } from '../ui/under-way';
import type { Handed, Modal, ModalFile, ModalLook, ResultOf } from './modal';

export const leavingMeans = (what: string): string => `Are you sure you want to leave this current page? *${what}`;

/** Comes before anything that takes away what is being written. */
export const leaving: Question = {
  message: leavingMeans('Unsaved changes will be lost'),
  no: 'No, Stay On This Page',
  yes: 'Yes, Leave This Page',
};

export interface ModalWork {
  isOpen(): boolean;
  /** Whether the modal may be closed without a button of its own; asks if need be. */
  mayLeave(): boolean | Promise<boolean>;
}

/** It dims the page from the first pixel on: else the kit would leave that open to the keyboard and to screen readers. */
const sheetOf = (stops: number[]): Partial<ModalOptions> => ({
  breakpoints: [0, ...[...stops].sort()],
  initialBreakpoint: stops[0],
});

/** What is scrolled goes back to its top first: only from there does a finger on it pull the sheet down, unless that loads a list anew. */
function scrollFirst(event: Event): void {
  const content = (event.target as Element).closest('ion-content');
  if (content?.querySelector('ion-refresher') || content?.shadowRoot?.querySelector('.inner-scroll')?.scrollTop) {
    event.stopPropagation();
  }
}

/** Opens modals and knows which are open, and in which of them something is being written. */
@Injectable({ providedIn: 'root' })
export class Modals {
  private readonly common = inject(Common);
  private readonly device = inject(Device);
  private readonly missingFile = inject(MissingFile);
  private readonly overlays = inject(Overlays);
  /** The last one that was asked for: of two taps the later one counts while nothing has come yet. */
  private asked?: object;
  /** One is about to cover the page: whoever taps on that doesn't see it yet. */
  private isComing = false;
  /** What is being written in each modal. */
  readonly work = new WeakMap<HTMLIonModalElement, ModalWork>();

  /** Opens the modal of a file, loaded on demand, and answers with what it closes with. */
  async open<M extends Modal<unknown>>(file: ModalFile<M>, ...[inputs, otherLook]: Handed<M>): Promise<ResultOf<M> | undefined> {
    const stillHere = samePage(this.common);
    const asked = (this.asked = {});
    const isLate = this.isComing;
    // All that it needs, as the user may be elsewhere once that is there.
    const load = async () => (await Promise.all([file(), this.overlays.kit()]))[0];
    const loaded = await underWay(load().catch(load)).catch(() => null);
    await this.common.leaving;
    if (!loaded) {
      void this.missingFile.explain();
      return undefined;
    }
    const { default: component } = loaded;
    const look = otherLook ?? component.look;
    // Meanwhile the user may have tapped again, or gone to another page.
    const isWanted = () => !isLate && !this.isComing && asked === this.asked && stillHere();
    if (!(look.lasting ? this.common.user_data : isWanted())) {
      return undefined;
    }
    this.isComing = true;
    const modal = await this.present(component, inputs, look).finally(() => (this.isComing = false));
    const { data } = await modal.onWillDismiss<ResultOf<M>>();
    if (!look.stops) {
      this.device.set_white_status_bar();
    }
    this.common.openModelArray = this.common.openModelArray.filter((open) => open !== modal);
    return data;
  }

  /** Something is being written in a modal. */
  get holdsWork(): boolean {
    return this.common.openModelArray.some((modal) => this.work.get(modal)?.isOpen());
  }

  /** Closes a modal at the tap of a button in it, which is seen to react first. */
  async close(modal: HTMLIonModalElement, result?: unknown): Promise<void> {
    modal.classList.add('closing');
    this.work.delete(modal);
    // A second tap would close what lies below.
    modal.addEventListener('click', (event) => event.stopPropagation(), { capture: true });
    await wait(100);
    await modal.dismiss(result);
  }

  /** Closes a modal by its cross or a key that leads back: what is written in it goes only if the user agrees. */
  async leave(modal: HTMLIonModalElement): Promise<void> {
    if (await this.mayClose(modal)) {
      await this.close(modal);
    }
  }

  /** Closes everything: nothing of a session may stay on screen after it. */
  hideAll(): void {
    this.common.openModelArray = [];
    for (const overlay of document.querySelectorAll<HTMLIonModalElement>('ion-modal, ion-alert, ion-action-sheet')) {
      void overlay.dismiss();
    }
  }

  /** Closes what an earlier page left open. */
  hide_open_model(): void {
    this.overlays.withdraw();
    for (const modal of this.common.openModelArray) {
      void modal.dismiss();
    }
    this.common.openModelArray = [];
  }

  /** Asks whether what is being written may be lost. */
  mayDrop(): Promise<boolean> {
    return this.overlays.ask(leaving);
  }

  private async mayClose(modal: HTMLIonModalElement): Promise<boolean> {
    return this.work.get(modal)?.mayLeave() ?? true;
  }

  private async present(component: Type<unknown>, inputs: object | undefined, look: ModalLook): Promise<HTMLIonModalElement> {
    const { name, stops, motion, firm, lasting } = look;
    const { modals } = await this.overlays.kit();
    const modal = await modals.create({
      component,
      componentProps: { ...inputs },
      backdropDismiss: false,
      ...(name && { htmlAttributes: { 'aria-label': name } }),
      ...(stops && { cssClass: 'small-top-space', ...sheetOf(stops) }),
      ...motion,
      ...(firm && { handle: false }),
    });
    if (stops) {
      modal.style.setProperty('--highest-stop', `${Math.max(...stops)}`);
      const mayBePulled = async () => !firm && (await this.mayClose(modal));
      modal.addEventListener('pointerdown', () => {
        // Asked each time, the kit would hold on to every sheet.
        const isFree = !firm && !this.work.get(modal)?.isOpen();
        modal.canDismiss = isFree || (async (_data, role) => role !== 'gesture' || mayBePulled());
      });
    } else {
      this.device.set_black_status_bar();
    }
    if (!lasting) {
      this.common.openModelArray.push(modal);
      modal.addEventListener('keydown', ({ key }) => key === 'Escape' && void this.leave(modal));
    }
    modal.addEventListener('ionModalWillPresent', () => (this.isComing = false));
    await modal.present();
    if (stops) {
      modal.querySelector('.ion-page')?.addEventListener('touchstart', scrollFirst, { passive: true });
    }
    return modal;
  }
}
