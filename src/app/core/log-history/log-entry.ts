/*
 * Draws one history entry: picture, date and name, attached pictures, the bubble with marks, title
 * and note, then deliveries and files. The entry is the single source; computed values derive
 * classes, marks, title and lines from it, and the template reads them. An entry that isTold
 * refuses is reduced to its picture, and nothing projected into it shows either. Content from the
 * parent is split: a button goes beside the bubble, the rest to its end.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { Device } from '../device/device';
import { Pictures } from '../modals/pictures/pictures';
import { fileIcon } from '../ui/file-icon';
import { deliveriesOf, isTold, marksOf, titleOf } from './entry-marks';
import { EntryRecording, isFetched, isRecorded } from './entry-recording';
import type { LogHistoryEntry } from './log-history-entry';
import { HrefToJsPipe, LinkifyPipe } from '../text/rich-text';
import { EntryNote } from './entry-note';
import { PersonFace } from '../ui/person-face';

/** What was done to an appointment, a customer or a vehicle, and not said to anybody. */
const isChange = (e: LogHistoryEntry): boolean =>
  !e.is_customer_reply &&
  !e.is_staff_reply &&
  !!(
    (e.is_added_to_schedule || e.is_appt_re_added || e.is_appt_updated || e.is_appt_only_removed) ||
    (e.is_draft_appt || e.is_draft_appt_updated) ||
    (e.is_customer_add_edit_update_case || e.is_vehicle_add_edit_update_case)
  );

/** One entry of a history. A button in it stands beside the bubble, anything else at the bubble's end. */
@Component({
  selector: 'log-entry',
  imports: [EntryNote, EntryRecording, HrefToJsPipe, LinkifyPipe, PersonFace],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class]': 'kinds()' },
  styleUrl: './log-entry.scss',
  template: `
    @let e = entry();
    <person-face [picture]="e.avatar_image" />
    @if (isTold(e)) {
      <p>{{ e.log_history_date_time }} <b>{{ e.is_invoice_special_log ? '' : e.staff_name }}</b></p>
      @if (e.image) {
        <p class="pictures">
          @for (picture of e.image.split(','); track $index) {
            <button aria-label="Open picture" (click)="pictures.view(picture)"><img [src]="picture" alt="" loading="lazy" /></button>
          }
        </p>
      }
      <div class="said">
        <div class="bubble">
          @for (mark of marks(); track mark.label) {
            <i [class]="mark.icon" role="img" [attr.aria-label]="mark.label"></i>
          }
          @if (title()) {
            <b [innerHTML]="title() | linkify | hrefToJs"></b>
          }
          @if (e.log_second_line) {
            <p [innerHTML]="e.log_second_line | hrefToJs"></p>
          }
          <entry-note [entry]="e" [most]="most()">
            @if (e.question_response) {
              <p>{{ e.question_response }}</p>
            }
            @if (e.payment_mode === 'card') {
              <p class="card">
                @if (e.payment_method_image) {
                  <img [src]="e.payment_method_image" alt="" />
                }
                @if (e.card_type_logo) {
                  <img [src]="e.card_type_logo" alt="" />
                } @else {
                  <i class="far fa-credit-card" aria-hidden="true"></i>
                }
                @if (e.card_brand_display) {
                  {{ e.card_brand_display }} xxxxxxxx{{ e.card_last4_digit }}
                }
              </p>
            }
            @if (isRecorded(e)) {
              <entry-recording [entry]="e" [ready]="isFetched(e)" />
            }
            @for (line of appointment(); track $index) {
              <p>{{ line }}</p>
            }
          </entry-note>
          <ng-content />
        </div>
        <ng-content select="button" />
      </div>
      @if (deliveries().length) {
        <p>
          @for (way of deliveries(); track way.label) {
            <span role="img" [attr.aria-label]="way.label + ' ' + (way.status ?? '')">
              <i class="fas marker {{ way.status }}"></i> <i [class]="way.icon"></i>
            </span>
          }
        </p>
      }
      @if (e.email_attachment?.length) {
        <p class="files">
          <i class="fas fa-paperclip" aria-hidden="true"></i>
          @for (file of e.email_attachment; track $index) {
            <button class="link" [attr.aria-label]="'Open attachment ' + ($index + 1) + ', ' + file.ext" (click)="device.openLink(file.url)">
              <i class="far {{ file.is_image ? 'fa-file-image' : fileIcon(file.ext) }}" aria-hidden="true"></i>
            </button>
          }
        </p>
      }
    }
  `,
})
export class LogEntry {
  /**
   * The computed values below follow the reference, so a changed entry has to come as a new
   * object. One altered in place would keep its old marks, title and classes.
   */
  readonly entry = input.required<LogHistoryEntry>();
  /**
   * Handed on to EntryNote; when missing, the note shows in full from the start.
   */
  readonly most = input<string>();

  /**
   * Opens an attachment by its address when its button is clicked.
   */
  protected readonly device = inject(Device);
  /**
   * This and the next three imported functions are set as fields because a template can call only
   * what its class holds.
   */
  protected readonly fileIcon = fileIcon;
  protected readonly isFetched = isFetched;
  protected readonly isRecorded = isRecorded;
  protected readonly isTold = isTold;
  protected readonly pictures = inject(Pictures);
  /**
   * Undefined or empty leaves out the bold line altogether. Otherwise it goes through the pipes
   * into innerHTML, as markup.
   */
  protected readonly title = computed(() => titleOf(this.entry()));
  protected readonly marks = computed(() => marksOf(this.entry()));
  /**
   * The line below the bubble is left out when this list is empty.
   */
  protected readonly deliveries = computed(() => deliveriesOf(this.entry()));

  /**
   * The classes of the host element, by which the stylesheet can tell entries apart. Several can
   * apply at once: a deleted internal note has both "internal-note" and "removed".
   */
  protected readonly kinds = computed(() => {
    const entry = this.entry();
    // The keys are the class names themselves, so renaming one means changing the styles too.
    // "cancelled" and "confirmed" exclude each other: a confirm response that is also is_red
    // counts as cancelled only.
    const kinds = {
      'customer-reply': entry.is_customer_reply,
      'internal-note': entry.is_internal_note,
      // What was only logged has not been said to the customer.
      'staff-reply': entry.is_staff_reply && !entry.is_called && !entry.is_emailed,
      change: isChange(entry),
      unscheduled: entry.is_appt_only_removed,
      cancelled: entry.is_red,
      confirmed: entry.is_appt_confirm_response && !entry.is_red,
      removed: entry.is_deleted,
    };
    // flatMap keeps a name as one item and drops an empty array, so { change: true, removed:
    // undefined } becomes ["change"]. Flags count by truthiness.
    return Object.entries(kinds).flatMap(([kind, applies]) => (applies ? kind : []));
  });

  /**
   * The lines on the appointment, in the order in which they show inside the note.
   */
  protected readonly appointment = computed(() => {
    const { appt_date_time, ymm, services, drop_off_location_address: place } = this.entry();
    // The && keeps a bare "Service: " from showing: empty services stay empty, and filter then
    // drops them. With ymm "2015 Ford" and services "Brakes" alone, the result is ["2015 Ford",
    // "Service: Brakes"].
    return [appt_date_time, ymm, services && `Service: ${services}`, place && `Drop Off Location: ${place}`].filter(Boolean);
  });
}
