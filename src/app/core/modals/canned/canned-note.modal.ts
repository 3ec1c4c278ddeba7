import { Component, inject, type OnInit } from '@angular/core';
import { Overlays } from '../../overlays/overlays';
import { LoadFailed } from '../../page/load-failed';
import { Modal, sheet } from '../modal';
import { ModalHead } from '../modal-head';
import { CannedList } from './canned-list';
import { CannedTexts, type CannedText } from './canned-texts';
import { parts } from '../../ui/parts';

/** Chooses one of the shop's canned notes. */
@Component({
  selector: 'app-canned-note-options',
  imports: [parts, CannedList, LoadFailed, ModalHead],
  template: `
    <modal-head title="Select Canned Note">
      <ion-button fill="solid" color="primary" [disabled]="!chosen" (click)="close(chosen?.content)">Add</ion-button>
    </modal-head>
    <ion-content>
      @if (loading) {
        <ion-spinner aria-label="Loading" />
      } @else if (!texts) {
        <load-failed (again)="load()" />
      }
      <canned-list heading="Select Internal Note To Add" [texts]="texts ?? []" [chosen]="chosen" (picked)="chosen = $event" />
    </ion-content>
  `,
})
export default class CannedNoteModal extends Modal<string> implements OnInit {
  static override readonly look = sheet;

  private readonly canned = inject(CannedTexts);
  private readonly overlays = inject(Overlays);

  protected texts: CannedText[] | null = null;
  protected chosen: CannedText | null = null;
  protected loading = true;

  ngOnInit(): void {
    void this.load();
  }

  protected async load(): Promise<void> {
    this.loading = true;
    const texts = await this.canned.load('', {
      on: {
        empty_list: async ({ message }) => {
          this.texts = [];
          await this.close();
          this.overlays.show_toast_success_error_msg({ message, status: 'error' });
        },
      },
    });
    this.texts = texts ?? this.texts;
    this.loading = false;
  }
}
