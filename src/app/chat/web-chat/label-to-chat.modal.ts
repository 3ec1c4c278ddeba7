/*
 * Takes a label for one chat and sends it to the server. The field starts from the label handed
 * in, and both the Save button and the Enter key lead to the one method that saves. Its result
 * tells the web thread that opened it to load the chat's record again.
 */
import { Component, inject, input, linkedSignal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { Modal, type ModalLook } from '../../core/modals/modal';
import { ModalHead } from '../../core/modals/modal-head';
import { Actions } from '../../core/page/actions';
import { parts } from '../../core/ui/parts';

/** Gives a chat a name of the shop's own; closes with "refresh_page" once it has it. */
@Component({
  selector: 'app-label-to-chat',
  imports: [parts, FormsModule, ModalHead],
  template: `
    <modal-head title="Label this chat" save="Save" icon="fas fa-check-square" [ready]="!!text().trim()" (saved)="save_chat_label()" />
    <ion-content>
      <ion-list inset class="narrow">
        <ion-item>
          <ion-input label="*Label" placeholder="Label" [(ngModel)]="text" (keydown.enter)="text().trim() && save_chat_label()" />
        </ion-item>
      </ion-list>
    </ion-content>
  `,
})
export default class LabelToChat extends Modal<'refresh_page'> {
  static override readonly look: ModalLook = { stops: [0.6, 0.96] };

  readonly chat_id = input.required<string>();
  /** The desk that the chat belongs to. */
  readonly chat_type = input.required<string>();
  readonly label = input<string>();

  private readonly actions = inject(Actions);
  protected readonly text = linkedSignal(() => this.label() ?? '');

  /**
   * A missing label counts as "", so an untouched field holds no work, nor does one where "Bob"
   * was typed and deleted again.
   */
  protected override holdsWork(): boolean {
    return this.text() !== (this.label() ?? '');
  }

  /**
   * Blank text is kept out by the two callers in the template, not here.
   */
  protected save_chat_label(): void {
    void this.actions.do({
      endpoint: 'save_public_chat_label',
      data: { chat_id: this.chat_id(), label: this.text(), chat_type: this.chat_type() },
      done: () => void this.close('refresh_page'),
    });
  }
}
