import { Component, Directive, inject, input, output } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { Common } from '../../core/common/common';
import { Device } from '../../core/device/device';
import { Modals } from '../../core/modals/modals';
import { Actions } from '../../core/page/actions';
import { parts } from '../../core/ui/parts';

/** What the prompts can do: open addresses, send requests, and go. They stay when the page below them changes. */
@Directive()
export abstract class UrgentPrompt {
  protected readonly common = inject(Common);
  protected readonly device = inject(Device);
  private readonly actions = inject(Actions);
  private readonly modals = inject(Modals);
  private readonly self = inject(IonModalToken);

  protected closeModal(): void {
    void this.modals.close(this.self);
  }

  /** Has an e-mail sent; the prompt stays. */
  protected send(endpoint: string, data: object): void {
    void this.actions.do({ endpoint, data: this.forShop(data), outlives: true });
  }

  /** Tells the server that the problem is solved. */
  protected report(endpoint: string, data: object = {}): void {
    void this.actions.do({
      endpoint,
      data: this.forShop(data),
      outlives: true,
      toast: false,
      done: () => this.closeModal(),
    });
  }

  private forShop(data: object): object {
    const { location_id, owner_id } = this.common.user_data ?? {};
    return { location_id, shop_id: owner_id, ...data };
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
