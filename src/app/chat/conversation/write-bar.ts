import { afterNextRender, Component, inject, input, output, viewChild } from '@angular/core';
import type { TextareaCustomEvent } from '@ionic/angular';
import { IonTextarea } from '@ionic/angular/ion-textarea';
import { AttachmentTiles } from '../../core/attachments/attachment-tiles';
import { Common, share } from '../../core/common/common';
import { parts } from '../../core/ui/parts';
import type { Composer } from './composer';

/** Where one writes in a conversation. Goes into the foot of its page or modal. */
@Component({
  selector: 'write-bar',
  imports: [parts, AttachmentTiles],
  styleUrl: './write-bar.scss',
  template: `
    <ion-toolbar [class.connecting]="connecting()">
      <div class="talk write">
        <ion-button fill="clear" aria-label="Add picture" (click)="composer().files.add()">
          <i class="fas fa-camera" aria-hidden="true"></i>
        </ion-button>
        <ion-button fill="clear" aria-label="Canned text" (click)="composer().open_canned_text_message_modal()">
          <i class="far fa-file-alt" aria-hidden="true"></i>
        </ion-button>
        <ion-textarea
          class="field"
          aria-label="Message"
          placeholder="message"
          autocapitalize="sentences"
          [spellcheck]="true"
          [autoGrow]="true"
          [rows]="1"
          [value]="composer().chat_message"
          (ionInput)="write($event)"
          (keydown)="typed.emit()"
          (paste)="composer().files.paste($event)"
        />
        @if (isStopped()) {
          <ion-badge color="danger">Stopped</ion-badge>
        }
        <!-- The keyboard of a phone stays for the next message. -->
        <ion-button color="primary" [disabled]="composer().is_send_btn_disable" (mousedown)="$event.preventDefault()" (click)="sent.emit(); goOn()">
          Send
        </ion-button>
      </div>
      @if (composer().files.chosen.length) {
        <attachment-tiles class="talk" [files]="composer().files.chosen" (removed)="composer().files.remove($event)" />
      }
    </ion-toolbar>
  `,
})
export class WriteBar {
  readonly composer = input.required<Composer>();
  /** The live conversation can't be had yet: what is said there doesn't show by itself. */
  readonly connecting = input(false);
  /** The customer wants no texts on this number. */
  readonly isStopped = input(false);
  readonly sent = output();
  /** A key was pressed: the others may see that something is being written. */
  readonly typed = output();
  /** There is something else in the field. */
  readonly written = output();
  private readonly common = inject(Common);
  private readonly field = viewChild.required(IonTextarea);

  constructor() {
    afterNextRender(() => this.goOn());
  }

  async focus(): Promise<void> {
    const field = await this.field().getInputElement();
    // What is still sliding in would jump.
    field.focus({ preventScroll: true });
  }

  /** Who has keys under his hands types on, unless he is typing elsewhere. On phones the keyboard would cover what was said. */
  goOn(): void {
    if (matchMedia('(pointer: fine)').matches && !document.activeElement?.matches('input, textarea')) {
      void this.focus();
    }
  }

  protected write({ detail }: TextareaCustomEvent): void {
    const composer = this.composer();
    composer.check_chat_message(detail.value ?? '');
    // What was cut is the same as before for the binding.
    this.field().value = composer.chat_message;
    // Whoever comes back goes on with what he has made of a script.
    share(this.common, { text_script_content: '', text_script_image_data: '' });
    this.written.emit();
  }
}
