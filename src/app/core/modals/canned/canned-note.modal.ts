import { Component, inject, type OnInit } from '@angular/core';
import { Overlays } from '../../overlays/overlays';
import { Modal, sheet } from '../modal';
import { CannedFrame } from './canned-frame';
import { CannedTexts, type CannedText } from './canned-texts';

/** Chooses one of the shop's canned notes. */
@Component({
  selector: 'app-canned-note-options',
  imports: [CannedFrame],
  template: `
    <canned-frame
      title="Select Canned Note"
      heading="Select Internal Note To Add"
      action="Add"
      [ready]="!!chosen"
      [loading]="loading"
      [texts]="texts"
      [chosen]="chosen"
      (picked)="chosen = $event"
      (taken)="close(chosen?.content)"
      (again)="load()"
    />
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
