import { inject, Injectable } from '@angular/core';
import { Letters } from '../../messages/letters';
import { Modals } from '../modals';
import {
  newNote,
  noteKey,
  writtenNote,
  type LatestNote,
  type NoteChat,
  type NoteItem,
  type NoteSource,
  type NoteSubject,
  type WrittenNote,
} from './note-subject';

/** The conversation that holds the saved note, if any. */
export interface NoteSaved {
  chat_id: string;
}

/** Lets the user write a private note on a record, or change one. Answers nothing when it wasn't saved. */
@Injectable({ providedIn: 'root' })
export class Notes {
  private readonly letters = inject(Letters);
  private readonly modals = inject(Modals);

  add(source: NoteSource, item: NoteItem): Promise<NoteSaved | undefined> {
    return this.open(newNote(source, item));
  }

  edit(entry: WrittenNote, latest: LatestNote, chat?: NoteChat): Promise<NoteSaved | undefined> {
    return this.open(writtenNote(entry, latest, chat));
  }

  editFollowup(entry: WrittenNote, latest: LatestNote): Promise<NoteSaved | undefined> {
    return this.open(writtenNote(entry, latest, {}, 'Edit Followup Note'));
  }

  private async open(subject: NoteSubject): Promise<NoteSaved | undefined> {
    const mayWrite = this.letters.mayWrite(noteKey(subject), 'Your note');
    return mayWrite ? this.modals.open(() => import('./internal-note.modal'), { subject }) : undefined;
  }
}
