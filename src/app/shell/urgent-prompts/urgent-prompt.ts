import { Component, DestroyRef, Directive, inject, input, output } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { Common } from '../../core/common/common';
import { Device } from '../../core/device/device';
import { Modal, sheet, type ModalLook } from '../../core/modals/modal';
import { Actions } from '../../core/page/actions';
import { parts } from '../../core/ui/parts';

/** What the prompts can do: open addresses, send requests, and go. They stay when the page below them changes. */
@Directive()
export abstract class UrgentPrompt extends Modal {
  /** Only the prompt's own links close it; the pages below leave it alone. */
  static override readonly look: ModalLook = { ...sheet, name: 'Warning', firm: true, lasting: true };

  protected readonly common = inject(Common);
  protected readonly device = inject(Device);
  private readonly actions = inject(Actions);

  constructor() {
    super();
    // The phone's back button would lead back on the page below, unseen.
    const button = inject(Platform).backButton.subscribeWithPriority(20, () => undefined);
    inject(DestroyRef).onDestroy(() => button.unsubscribe());
  }

  /** Has an e-mail sent; the prompt stays. */
  protected send(endpoint: string, data: object): void {
    void this.actions.do({ endpoint, data: { shop_id: this.common.user_data?.owner_id, ...data } });
  }

  /** Tells the server that the problem is solved. */
  protected report(endpoint: string, data: object = {}): void {
    void this.actions.do({
      endpoint,
      data: { shop_id: this.common.user_data?.owner_id, ...data },
      toast: false,
      saved: () => void this.close(),
    });
  }
}

/** The sheet around a prompt, with the way past it at its foot. */
@Component({
  selector: 'prompt-frame',
  imports: [parts],
  styles: `
    :host { display: contents; }
    ion-content { --background: var(--surface); }
    ion-footer { background: var(--surface); }
    .narrow { display: grid; gap: 16px; padding: 24px 16px; }
    .foot { gap: 4px; padding: 12px 16px calc(8px + var(--ion-safe-area-bottom)); }
  `,
  template: `
    <ion-content><div class="narrow"><ng-content /></div></ion-content>
    <ion-footer>
      <div class="narrow foot">
        @for (link of done(); track link.text) {
          <ion-button fill="outline" (click)="reported.emit(link.type)">{{ link.text }}</ion-button>
        }
        <ion-button fill="clear" (click)="skipped.emit()">Let me skip this warning</ion-button>
      </div>
    </ion-footer>
  `,
})
export class PromptFrame {
  /** How the user reports the problem solved, and what that tells the server. */
  readonly done = input<{ text: string; type: string }[]>([]);
  readonly reported = output<string>();
  readonly skipped = output();
}
