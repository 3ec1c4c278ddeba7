import { NgTemplateOutlet } from '@angular/common';
import { Component, contentChild, Directive, inject, input, TemplateRef } from '@angular/core';
import { Device } from '../device/device';
import type { LatestNote } from '../modals/notes/note-subject';
import { Notes } from '../modals/notes/notes';
import { Overlays } from '../overlays/overlays';
import { Actions } from '../page/actions';
import { LoadFailed } from '../page/load-failed';
import type { RecordLoader } from '../page/record-loader';
import { LogEntry } from './log-entry';
import type { LogHistoryEntry } from './log-history-entry';
import { LongPress } from './long-press';
import { plainText } from '../text/rich-text';
import { HistorySkeleton } from './history-skeleton';

/** How an entry is taken out of a history. */
export interface Removal {
  text: string;
  question: string;
  action_type: 'remove' | 'delete';
}

/** What the history of one screen does beyond the others. */
export interface HistoryExtras<Entry extends LogHistoryEntry = LogHistoryEntry> {
  /** For entries that only this screen lets go, or with a question of its own. */
  removal?: (entry: Entry) => Removal | undefined;
  /** What a tap on an entry does. */
  opens?: { text: string; when: (entry: Entry) => boolean; does: (entry: Entry) => void };
  /** Changes a note, if its modal is another one. */
  edit?: (entry: Entry, latest: LatestNote) => Promise<unknown>;
}

/** Lets the status go that somebody has given a task or customer. */
export const statusRemoval = ({ is_task_custom_status_case }: LogHistoryEntry): Removal | undefined =>
  is_task_custom_status_case
    ? { text: 'Delete', question: 'Are you sure you want to delete this log?', action_type: 'delete' }
    : undefined;

/** Adds the screen's own lines to its entries: `<ng-template [entryLines]="entries" let-entry>`. */
@Directive({ selector: 'ng-template[entryLines]' })
export class EntryLines<Entry extends LogHistoryEntry> {
  /** Only tells the template what an entry is. */
  readonly entryLines = input.required<Entry[]>();
  readonly template = inject<TemplateRef<{ $implicit: Entry }>>(TemplateRef);

  static ngTemplateContextGuard<Entry extends LogHistoryEntry>(
    _lines: EntryLines<Entry>,
    _context: unknown,
  ): _context is { $implicit: Entry } {
    return true;
  }
}

function usualRemoval({ is_internal_note, is_called, is_emailed }: LogHistoryEntry): Removal | undefined {
  const kind = is_called ? 'logged call' : is_emailed ? 'logged email' : is_internal_note ? 'internal note' : undefined;
  return kind && { text: 'Remove', question: `Are you sure you want to remove this ${kind}?`, action_type: 'remove' };
}

/** What happened to a record, with the options of each entry. */
@Component({
  selector: 'log-history',
  imports: [HistorySkeleton, LoadFailed, LogEntry, LongPress, NgTemplateOutlet],
  styleUrls: ['./entry-options.scss', './log-history.scss'],
  template: `
    @if (of().covered) {
      <history-skeleton />
    } @else if (of().failed) {
      <load-failed (again)="of().reload()" />
    } @else {
      @for (entry of of().value; track entry.log_table_name + entry.log_id) {
        <log-entry
          long-press
          [entry]="entry"
          [class.pressable]="reacts(entry)"
          (press)="show_log_options(entry)"
          (contextmenu)="on_context_menu(entry, $event)"
          (click)="open(entry, $event)"
        >
          @if (lines(); as lines) {
            <ng-container *ngTemplateOutlet="lines.template; context: { $implicit: entry }" />
          }
          @if (is_item_clickable(entry)) {
            <button class="options" aria-label="Options" (click)="show_log_options(entry)">
              <i class="fas fa-ellipsis-h" aria-hidden="true"></i>
            </button>
          }
          @if (opensOf(entry); as opens) {
            <button class="options onward" [attr.aria-label]="opens.text" (click)="opens.does(entry)">
              <i class="fas fa-chevron-right" aria-hidden="true"></i>
            </button>
          }
        </log-entry>
      }
    }
  `,
})
export class LogHistory<Entry extends LogHistoryEntry = LogHistoryEntry> {
  /** Loads the entries; what is shown stays until fresh ones are there. */
  readonly of = input.required<RecordLoader<Entry[]>>();
  readonly extras = input<HistoryExtras<Entry>>({});

  private readonly actions = inject(Actions);
  private readonly device = inject(Device);
  private readonly notes = inject(Notes);
  private readonly overlays = inject(Overlays);

  private readonly post: HistoryExtras<Entry>['opens'] = {
    text: 'Open the post',
    when: (entry) => !!(entry.is_posted_on_facebook || entry.is_posted_on_twitter),
    does: ({ post_url }) => this.device.openLink(post_url),
  };

  protected readonly lines = contentChild<EntryLines<Entry>>(EntryLines);

  /** Whether it has options. */
  protected is_item_clickable(entry: Entry): boolean {
    return !!this.removalOf(entry);
  }

  protected reacts(entry: Entry): boolean {
    return this.is_item_clickable(entry) || !!this.opensOf(entry);
  }

  protected opensOf(entry: Entry): HistoryExtras<Entry>['opens'] {
    return [this.extras().opens, this.post].find((opens) => opens?.when(entry));
  }

  protected open(entry: Entry, { target }: Event): void {
    if (!(target as Element).closest('a, button')) {
      this.opensOf(entry)?.does(entry);
    }
  }

  /** A finger that rests on an entry gets the options by the press, and no menu of the browser over them. */
  protected on_context_menu(entry: Entry, event: MouseEvent): void {
    if (this.is_item_clickable(entry)) {
      event.preventDefault();
      if ((event as PointerEvent).pointerType !== 'touch') {
        this.show_log_options(entry);
      }
    }
  }

  protected show_log_options(entry: Entry): void {
    const removal = this.removalOf(entry);
    if (!removal) {
      return;
    }
    const { text, question, action_type } = removal;
    const isNote = !!entry.is_internal_note;
    const options = entry.is_deleted
      ? [{ text: 'Undo', does: () => this.save_log_history_action(entry, 'undo') }]
      : [
          { text, does: () => this.save_log_history_action(entry, action_type, question) },
          { text: 'Edit', when: isNote, does: () => this.edit(entry) },
          { text: 'Copy', when: isNote, does: () => this.device.copy_content(entry.note || plainText(entry.log_history_name)) },
        ];
    void this.overlays.choose(options);
  }

  private removalOf(entry: Entry): Removal | undefined {
    return this.extras().removal?.(entry) ?? usualRemoval(entry);
  }

  private async save_log_history_action({ log_id, log_table_name }: Entry, action_type: string, message?: string): Promise<void> {
    await this.actions.do({
      ask: message ? { message } : undefined,
      endpoint: 'save_log_history_action',
      name: 'History entry',
      unplaced: true,
      row: log_id,
      data: { log_id, log_table_name, internal_note: '', action_type },
      done: () => void this.of().reload(),
    });
  }

  /** A note is changed as it is by now: what a colleague has made of it since must not go back to what it was. */
  private async edit(note: Entry): Promise<void> {
    const isIt = (one: Entry) => one.log_id === note.log_id && one.log_table_name === note.log_table_name;
    const latest = async () => ((await this.of().latest()) ? (this.of().value?.find(isIt) ?? note) : undefined);
    const entry = await latest();
    if (entry) {
      await (this.extras().edit?.(entry, latest) ?? this.notes.edit(entry, latest));
      await this.of().reload();
    }
  }
}
