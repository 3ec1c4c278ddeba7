/*
 * Shows the text of an entry with its further call lines, then whatever the parent places inside,
 * then the reminder and the tagged staff. The text runs through pipes into innerHTML, so it has to
 * be markup by the time it reaches them. A deleted entry keeps its text but loses reminder and
 * tags.
 */
import { Component, computed, input } from '@angular/core';
import { IonText } from '@ionic/angular/ion-text';
import { HrefToJsPipe, LinkifyPipe, markupOf, Nl2brPipe } from '../text/rich-text';
import { ReadMore } from '../ui/read-more';
import { PersonFace } from '../ui/person-face';
import type { EntryContent } from './log-history-entry';

/** What an entry says: its text, and whom it reminds when. */
@Component({
  selector: 'entry-note',
  imports: [HrefToJsPipe, IonText, LinkifyPipe, Nl2brPipe, PersonFace, ReadMore],
  styles: `:host { display: block; }`,
  template: `
    @let e = entry();
    @if (e.note) {
      @if (most(); as most) {
        <read-more [text]="note() | nl2br | linkify" [maxLength]="most" [showToggleButton]="true" />
      } @else {
        <span [innerHTML]="note() | nl2br | linkify | hrefToJs"></span>&ngsp;
      }
      @if (e.is_edited_note) {
        <i class="fas fa-pencil-alt" role="img" aria-label="Edited"></i>
      }
    }
    @for (line of [e.call_note_second_line, e.call_note_third_line]; track $index) {
      @if (line) {
        <p [innerHTML]="line | hrefToJs"></p>
      }
    }
    <ng-content />
    @if (e.is_note_reminder && !e.is_deleted) {
      <p><ion-text [color]="reminder()"><i class="fas fa-bell" aria-hidden="true"></i> {{ e.reminder_alert_display_date }}</ion-text></p>
    }
    @if (e.staff_tagged_string && !e.is_deleted) {
      <p>
        {{ e.staff_tagged_string }}
        @for (picture of (e.staff_tagged_avatar_image ?? '').split(','); track $index) {
          <person-face [picture]="picture" />
        }
      </p>
    }
  `,
})
export class EntryNote {
  readonly entry = input.required<EntryContent>();
  /** How much of the text shows at first, where it can be long. */
  readonly most = input<string>();

  /** What the staff note is plain text; what comes by message may be markup. */
  protected readonly note = computed(() => {
    // The default covers a missing note only; null would pass through as it is.
    const { is_internal_note, note = '' } = this.entry();
    // Without markupOf, a "<b>" typed into an internal note would be read as a tag by innerHTML
    // instead of being shown.
    return is_internal_note ? markupOf(note) : note;
  });

  /**
   * Gives the ion-text colour of the reminder line; undefined leaves the colour unset.
   */
  protected readonly reminder = computed(() => {
    const { is_note_reminder_future, is_note_reminder_today, is_note_reminder_past } = this.entry();
    // The first flag that is set wins: with both today and past set, the reminder gets "danger",
    // not "medium".
    return is_note_reminder_future ? 'secondary' : is_note_reminder_today ? 'danger' : is_note_reminder_past ? 'medium' : undefined;
  });
}
