/*
 * Gives the frame a choice that loads the notes, and closes with the content of the one taken. The
 * frame shows the loading, the failure and the list, and its retry calls the same loader again.
 */
import { Component, inject, type OnInit } from '@angular/core';
import { Overlays } from '../../overlays/overlays';
import { Modal, sheet } from '../modal';
import { CannedChoice, CannedFrame } from './canned-frame';
import { CannedTexts } from './canned-texts';

/** Chooses one of the shop's canned notes. */
@Component({
  selector: 'app-canned-note-options',
  imports: [CannedFrame],
  template: `
    <canned-frame
      title="Select Canned Note"
      heading="Select Internal Note To Add"
      action="Add"
      [choice]="notes"
      (taken)="close(notes.chosen?.content)"
    />
  `,
})
export default class CannedNoteModal extends Modal<string> implements OnInit {
  static override readonly look = sheet;

  private readonly canned = inject(CannedTexts);
  private readonly overlays = inject(Overlays);

  protected readonly notes = new CannedChoice(async () => {
    let isEmpty = false;
    const texts = await this.canned.load('', {
      on: {
        empty_list: async ({ message }) => {
          isEmpty = true;
          await this.close();
          this.overlays.show_toast_success_error_msg({ message, status: 'error' });
        },
      },
    });
    // The frame takes null for a failed load and offers to try again; an empty array keeps that
    // from showing when there are just no notes.
    return isEmpty ? [] : texts;
  });

  ngOnInit(): void {
    // Sets `loading` before the first render, so the spinner shows at once.
    void this.notes.load();
  }
}
