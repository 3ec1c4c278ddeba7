/*
 * Writes or changes a private note, with an optional reminder for tagged staff. The form holds the
 * text, day and time, StaffChoice holds the people, and ready judges both. Saving asks first
 * whether a closed chat should be reopened; for a note with latest it then fetches the newest
 * state, and stops if that no longer allows saving, before anything goes to Letters. The values,
 * the staff choice and seen are handed over under key, from where ngOnInit takes back what was
 * kept.
 */
import { Component, inject, input, viewChild, type OnInit } from '@angular/core';
import { FormsModule } from '@angular/forms';
import type { ViewDidEnter } from '@ionic/angular';
import { IonTextarea } from '@ionic/angular/ion-textarea';
import { Api } from '../../api/api';
import { listOf, type Reply } from '../../api/records';
import { Common } from '../../common/common';
import { bond } from '../../common/merge';
import { Letters } from '../../messages/letters';
import { Overlays } from '../../overlays/overlays';
import { Form } from '../../page/form';
import { StaffChoice, StaffList } from '../../page/staff-choice';
import { formatDay, parseDay, writtenDay } from '../../text/days';
import { shortened } from '../../text/formats';
import { CannedTexts } from '../canned/canned-texts';
import { Modal } from '../modal';
import { ModalHead } from '../modal-head';
import { PickDay } from '../pick-day';
import { noteKey, type LatestNote, type NoteSubject, type WrittenNote } from './note-subject';
import type { NoteSaved } from './notes';
import { parts } from '../../ui/parts';

/**
 * Turns a stored note into form values, with blanks for a missing text or time and a real boolean
 * for the flag. A record with just the note "Call back" gives that text, remind false and an empty
 * time.
 */
const valuesOf = ({ note = '', is_note_reminder, reminder_date, reminder_time = '' }: Partial<WrittenNote>) => ({
  text: note,
  remind: !!is_note_reminder,
  day: parseDay(reminder_date),
  time: reminder_time,
});

/** Writes a private note, or changes one; it may remind some of the staff on a day. */
@Component({
  selector: 'app-add-internal-note',
  imports: [parts, FormsModule, ModalHead, StaffList],
  template: `
    <modal-head
      [title]="subject().title"
      [save]="subject().latest ? 'Done' : 'Add'"
      [icon]="subject().latest ? 'fas fa-pen' : 'fas fa-check'"
      [ready]="ready"
      (saved)="save()"
    />
    <ion-content>
      <div class="narrow">
        <ion-list inset>
          <ion-item>
            <ion-textarea
              #field
              aria-label="Internal note"
              placeholder="Enter internal note"
              autocapitalize="sentences"
              autocorrect="on"
              [autoGrow]="true"
              [rows]="1"
              [(ngModel)]="note.text"
            />
          </ion-item>
          <ion-item button (click)="useCannedNote()">
            <i slot="start" class="far fa-file-alt" aria-hidden="true"></i><ion-label>Use Canned Note</ion-label>
          </ion-item>
        </ion-list>
        <ion-list inset>
          <ion-item><ion-toggle [(ngModel)]="note.remind">Add Reminder</ion-toggle></ion-item>
          @if (note.remind) {
            <ion-item button [detail]="false" (click)="chooseDay()">
              <ion-label>Date</ion-label><b slot="end">{{ shownDay }}</b>
            </ion-item>
            <ion-item>
              <ion-select label="Time" placeholder="Select Time" interface="alert" [interfaceOptions]="{ header: 'Select Time' }" [(ngModel)]="note.time">
                @for (time of times; track time) {
                  <ion-select-option [value]="time">{{ time }}</ion-select-option>
                }
              </ion-select>
            </ion-item>
          }
        </ion-list>
        @if (note.remind) {
          <ion-item-divider><ion-label>Tag Staff</ion-label></ion-item-divider>
          <staff-list [choice]="staff" />
        }
      </div>
    </ion-content>
  `,
})
export default class InternalNoteModal extends Modal<NoteSaved> implements OnInit, ViewDidEnter {
  readonly subject = input.required<NoteSubject>();

  private readonly canned = inject(CannedTexts);
  private readonly common = inject(Common);
  private readonly letters = inject(Letters);
  private readonly overlays = inject(Overlays);
  private readonly pickDay = inject(PickDay);

  protected readonly times = listOf(this.common.basic_info.reminder_time_array);
  private readonly field = viewChild.required<IonTextarea>('field');
  /**
   * Not readonly, as ngOnInit may put a kept choice in its place.
   */
  protected staff = new StaffChoice(inject(Api), {
    endpoint: 'get_note_reminder_tagged_staff_list',
    // A function, because subject has no value yet while the fields are set up.
    ids: () => {
      const { log_id, log_table_name } = this.subject().note;
      return { log_id, log_table_name };
    },
    tag: 'is_tagged_with_note_reminder',
  });
  /** The note as it was last seen. */
  private seen = valuesOf({});
  /**
   * The form gets seen through a function, so a newer note that update puts there can reach it
   * without a new form.
   */
  private readonly form = new Form(() => this.seen, {}, [bond(['day', 'time'])]);
  protected readonly note = this.form.values;

  ngOnInit(): void {
    const { written, ...kept }: { written?: object } = this.letters.takeBack(this.key);
    // The order counts: seen is taken from the subject first, then a kept seen and staff choice
    // replace what is there, so the note goes on from the state it was written against. With
    // nothing kept, the subject's values stand.
    Object.assign(this, { seen: valuesOf(this.subject().note), ...kept });
    Object.assign(this.note, written);
    // A kept choice that already has its list is not loaded again.
    if (!this.staff.list.value) {
      void this.staff.list.reload();
    }
  }

  ionViewDidEnter(): void {
    // Focus waits until the modal has fully come in; the field is drawn by then.
    void this.field().setFocus();
  }

  /** A reminder needs a day, a time and somebody to remind. */
  protected get ready(): boolean {
    const { text, remind, day, time } = this.note;
    // Without a reminder the text is enough. With one, a day and two tagged people but no time
    // still give false.
    return !!text && (!remind || (!!day && !!time && !!this.staff.ids.length));
  }

  protected get shownDay(): string {
    return this.note.day ? writtenDay(this.note.day) : 'Select Date';
  }

  protected override holdsWork(): boolean {
    // A changed staff choice counts as work, even with the text untouched. While the note is being
    // sent, closing asks no question.
    return (this.staff.isChanged || this.form.isChanged) && !this.letters.isSending(this.key);
  }

  private get key(): string {
    // takeBack, isSending and send all go by this key; with differing keys, a kept note would not
    // be found again.
    return noteKey(this.subject());
  }

  protected async chooseDay(): Promise<void> {
    // Without a day the picker starts at today, which is not taken over by that alone. If it
    // answers nothing, the old day stays.
    this.note.day = (await this.pickDay.pickDay({ selected: this.note.day ?? new Date() })) ?? this.note.day;
  }

  protected async useCannedNote(): Promise<void> {
    // The canned note replaces the text and is not added to it. Leaving the list without a choice
    // gives undefined, which keeps the text.
    this.note.text = (await this.canned.choose()) ?? this.note.text;
  }

  protected save(): void {
    if (!this.subject().chatIsClosed) {
      void this.send(false);
      return;
    }
    // Nothing is sent before one of the two is chosen, so until then the modal stays open with the
    // note in it.
    void this.overlays.choose([
      { text: 'Save & reopen chat', does: () => this.send(true) },
      { text: 'Save only', does: () => this.send(false) },
    ]);
  }

  /** Takes over what a colleague has made of the note meanwhile. Answers whether it can be saved. */
  private async update(look: LatestNote): Promise<boolean> {
    const note = await look();
    // A note that couldn't be fetched leaves seen as it was, and the next line then refuses the
    // save.
    this.seen = note ? valuesOf(note) : this.seen;
    // The modal may have been closed during the request, hence isClosed. The staff list is fetched
    // anew just for a reminder. ready comes last, so that it judges the values as they stand after
    // both requests.
    return !!note && !this.isClosed && (!this.note.remind || (await this.staff.list.latest())) && this.ready;
  }

  private async send(need_to_reopen_chat: boolean): Promise<void> {
    const { latest, endpoint, ids } = this.subject();
    // A note without latest skips this step. If update refuses, nothing is sent and the modal is
    // not closed from here.
    if (latest && !(await this.update(latest))) {
      return;
    }
    // Read after update, which may have replaced seen.
    const { staff, seen } = this;
    const { text, remind, day, time } = this.note;
    // Day and time go along even with the reminder off; is_note_reminder tells the server which it
    // is. Without a day the date is an empty string. The fields after ids win over equal names in
    // it.
    const deed = {
      name: `Your note "${shortened(text, 40)}"`,
      once: latest && (false as const),
      endpoint,
      data: {
        internal_note: text,
        ...ids,
        is_note_reminder: remind,
        reminder_date: day ? formatDay(day) : '',
        reminder_time: time,
        note_reminder_tagged_staff_id: staff.ids,
        need_to_reopen_chat,
      },
      wanted: () => !this.isClosed,
      // A reply without a chat_id closes with an empty one, so the opener still gets an object and
      // can tell a saved note from a modal that was left.
      done: ({ chat_id = '' }: Reply & { chat_id?: string }) => void this.close({ chat_id }),
    };
    // ngOnInit assigns staff and seen to the fields of the same names and copies written into the
    // form, so a name changed here must change there too.
    await this.letters.send(this.key, deed, { written: { text, remind, day, time }, staff, seen });
  }
}
