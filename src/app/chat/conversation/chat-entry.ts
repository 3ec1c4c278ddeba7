/*
 * Draws one entry of a conversation and passes what the user does with it to the desk. What is
 * shown is computed from the `entry` input, mostly by shared rules, so a row changes when it is
 * given another entry object. A tap writes an unsent entry again or leads on to what it stands
 * for; a long press or the context menu opens its options. The row itself changes no entry.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { Device } from '../../core/device/device';
import { isTold, marksOf, titleOf } from '../../core/log-history/entry-marks';
import { EntryNote } from '../../core/log-history/entry-note';
import { EntryRecording, isRecorded } from '../../core/log-history/entry-recording';
import { LongPress } from '../../core/log-history/long-press';
import { HrefToJsPipe, LinkifyPipe, Nl2brPipe } from '../../core/text/rich-text';
import { fileIcon } from '../../core/ui/file-icon';
import { parts } from '../../core/ui/parts';
import { PersonFace } from '../../core/ui/person-face';
import type { ChatEntry } from './entry';
import { filesOf, hasOptions, leadsOn, markersOf } from './entry-rules';
import type { ThreadDesk } from './thread-desk';

/** One entry of a conversation. */
@Component({
  selector: 'chat-entry',
  imports: [parts, EntryNote, EntryRecording, HrefToJsPipe, LinkifyPipe, Nl2brPipe, PersonFace],
  hostDirectives: [LongPress],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: {
    role: 'listitem',
    '[class]': 'markers()',
    '(click)': 'tap($event)',
    '(contextmenu)': 'onContextMenu($event)',
  },
  styleUrls: ['../../core/log-history/log-entry.scss', '../../core/log-history/entry-options.scss', './chat-entry.scss'],
  templateUrl: './chat-entry.html',
})
export class ChatEntryRow {
  readonly entry = input.required<ChatEntry>();
  readonly desk = input.required<ThreadDesk>();

  protected readonly device = inject(Device);
  protected readonly fileIcon = fileIcon;
  protected readonly isRecorded = isRecorded;
  /**
   * Computed anew when the input gets another object. A flag changed within the same entry would
   * go unnoticed, so an entry has to be replaced, not altered.
   */
  protected readonly markers = computed(() => markersOf(this.entry()));
  /**
   * Together with `files` this splits the list in two without loss: an "image" goes here, while a
   * "pdf" or an unknown type goes there.
   */
  protected readonly pictures = computed(() => filesOf(this.entry()).filter(({ file_type }) => file_type === 'image'));
  protected readonly files = computed(() => filesOf(this.entry()).filter(({ file_type }) => file_type !== 'image'));
  protected readonly hasOptions = computed(() => hasOptions(this.entry()));
  protected readonly leadsOn = computed(() => leadsOn(this.entry()));

  protected readonly marks = computed(() => {
    // For a redirectable form request the response method is blanked before the marks are worked
    // out. This happens on a copy, so the entry keeps its own.
    const { is_form_request_redirectable, customer_response_method, ...entry } = this.entry();
    return marksOf({ ...entry, customer_response_method: is_form_request_redirectable ? '' : customer_response_method });
  });

  protected readonly title = computed(() => titleOf(this.entry()));
  protected readonly isTold = computed(() => isTold(this.entry()) || !!this.entry().is_unsent);

  /** Who answered can be said of a customer's call, but not of what he left on the answering machine. */
  protected readonly answer = computed(() => {
    // A normal call without a name gives "Log Call Details" if the desk can open the call options.
    // With a name it gives "Edit Call Details", even where `may` is false. With neither it is
    // null.
    const { is_customer_reply, is_call_tracking_record, recording_type, call_type, call_ans_by_staff_name: by } = this.entry();
    const isCall = is_customer_reply && is_call_tracking_record && recording_type !== 'voicemail';
    const may = call_type === 'normal' && !!this.desk().open_ans_call_options;
    return isCall && (may || by) ? { may, by, text: by ? 'Edit Call Details' : 'Log Call Details' } : null;
  });

  constructor() {
    // The directive sits on this same host, so the presses are those of this row. Entry and desk
    // are read at the press, since required inputs have no value yet in the constructor.
    inject(LongPress).press.subscribe(() => this.hasOptions() && this.desk().show_log_options(this.entry()));
  }

  protected tap({ target }: Event): void {
    // A tap on a link or button, or on something inside one, is left to that element.
    if (!(target as Element).closest('a, button, ion-button')) {
      // Comes first, so an unsent entry is written again even if it would also lead somewhere.
      if (this.entry().is_unsent) {
        this.desk().writeAgain(this.entry());
      } else if (this.leadsOn()) {
        this.desk().go_to_detail_page_based_on_chat_record(this.entry());
      }
    }
  }

  /** A finger that rests on an entry gets the options by the press, and no menu of the browser over them. */
  protected onContextMenu(event: MouseEvent): void {
    if (this.hasOptions()) {
      event.preventDefault();
      // The long press has opened the options for a finger already; without this check they would
      // open twice. Where the event has no `pointerType`, it counts as a mouse.
      if ((event as PointerEvent).pointerType !== 'touch') {
        this.desk().show_log_options(this.entry());
      }
    }
  }
}
