import { inject, Injectable, type Type } from '@angular/core';
import type { ModalOptions } from '@ionic/angular';
import { Common } from '../common/common';
import { samePage } from '../common/same-page';
import { Device } from '../device/device';
import { MissingFile } from '../overlays/missing-file';
import { Overlays } from '../overlays/overlays';
import { wait } from '../wait';
import { underWay } from '../ui/under-way';

export interface ModalKind {
  /** "full" covers the page, "sheet" can be pulled down, "zoom" grows a picture. */
  kind: 'full' | 'sheet' | 'zoom';
  /** Where a sheet rests, as shares of the height; it opens at the first. */
  stops?: number[];
  /** Refuses to be pulled or swiped away. */
  firm?: boolean;
  /** Stays when pages close what the last one left open. */
  unlisted?: boolean;
  cssClass?: string;
}

const sheet = (stops: number[]): Partial<ModalOptions> => ({
  breakpoints: [0, ...[...stops].sort()],
  initialBreakpoint: stops[0],
  backdropBreakpoint: 0.04,
});

/** Opens modals and knows which are open. */
@Injectable({ providedIn: 'root' })
export class Modals {
  private readonly common = inject(Common);
  private readonly device = inject(Device);
  private readonly missingFile = inject(MissingFile);
  private readonly overlays = inject(Overlays);
  /** On their way: a second tap comes before the first has opened its modal. */
  private readonly coming = new Set<Type<unknown>>();

  /** Opens a component, loaded on demand, and answers with what it closes with. */
  async open<R>(
    load: () => Promise<Type<unknown>>,
    inputs: Record<string, unknown> = {},
    how: ModalKind = { kind: 'full' },
  ): Promise<R | undefined> {
    const stillHere = samePage(this.common);
    const component = await underWay(load().catch(load)).catch(() => null);
    if (!component) {
      void this.missingFile.explain();
      return undefined;
    }
    // Meanwhile the user may have tapped again, or gone to another page.
    if (this.coming.has(component) || !(how.unlisted ? this.common.user_data : stillHere())) {
      return undefined;
    }
    this.coming.add(component);
    const modal = await this.present(component, inputs, how).finally(() => this.coming.delete(component));
    const { data } = await modal.onWillDismiss<R>();
    if (how.kind !== 'sheet') {
      this.device.set_white_status_bar();
    }
    this.common.openModelArray = this.common.openModelArray.filter((open) => open !== modal);
    return data;
  }

  /** Closes a modal at the tap of a button in it, which is seen to react first. */
  async close(modal: HTMLIonModalElement, result?: unknown): Promise<void> {
    // A second tap would close what lies below.
    modal.addEventListener('click', (event) => event.stopPropagation(), { capture: true });
    await wait(100);
    await modal.dismiss(result);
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

  private async present(
    component: Type<unknown>,
    inputs: Record<string, unknown>,
    { kind, stops = [0.96], firm, unlisted, cssClass = '' }: ModalKind,
  ): Promise<HTMLIonModalElement> {
    const { modals } = await this.overlays.kit();
    const modal = await modals.create({
      component,
      componentProps: inputs,
      backdropDismiss: false,
      cssClass: kind === 'sheet' ? `small-top-space ${cssClass}` : cssClass,
      ...(kind === 'sheet' && sheet(stops)),
      ...(kind === 'zoom' && (await import('./zoom'))),
      ...(firm && { handle: false, canDismiss: async (_data?: unknown, role?: string) => role !== 'gesture' }),
    });
    if (kind !== 'sheet') {
      this.device.set_black_status_bar();
    }
    if (!unlisted) {
      this.common.openModelArray.push(modal);
      modal.addEventListener('keydown', (event) => {
        // What has been typed takes more than one key to lose.
        const typed = modal.querySelector('textarea:not(:placeholder-shown), input:focus:not(:placeholder-shown)');
        if (event.key === 'Escape' && !typed) {
          void modal.dismiss();
        }
      });
    }
    await modal.present();
    return modal;
  }
}
