/*
 * Draws one task as a list row, with an unread dot, the customer, the date, the template and a
 * varying number of detail lines. The row actions and the selection are passed through to
 * list-row, and its opened event is passed back up, so the parent decides what happens.
 */
import { Component, input, output } from '@angular/core';
import { ListRow, type RowAction } from '../core/page/list-row';
import type { Selection } from '../core/page/selection';
import { parts } from '../core/ui/parts';
import type { TaskListItem } from './task';

/** A task in a list: whom to reach, and about what. */
@Component({
  selector: 'task-row',
  imports: [parts, ListRow],
  styles: `:host { display: block; }`,
  template: `
    @let t = task();
    <list-row [row]="t" [name]="t.customer_name || t.task_name" [actions]="actions()" [selection]="selection()" (opened)="opened.emit()">
      <div slot="start" class="flags">
        <i class="fas fa-circle unread" [class.off]="t.unread_status !== '1'" role="img" aria-label="Unread"></i>
      </div>
      <div class="words">
        <div class="spread"><h2>{{ t.customer_name }}</h2><div class="side">{{ t.task_added_date }}</div></div>
        <p><b>{{ t.task_template_name }}</b></p>
        @for (line of lines(); track $index) {
          <p>{{ line }}</p>
        }
      </div>
    </list-row>
  `,
})
export class TaskRow {
  readonly task = input.required<TaskListItem>();
  readonly actions = input.required<RowAction<TaskListItem>[]>();
  /**
   * May be left out, for lists in which nothing is selected.
   */
  readonly selection = input<Selection<TaskListItem>>();
  readonly opened = output();

  protected lines(): string[] {
    const { membership_title, membership_enrolled_with_title, task_name, ymm, vin, trim_level } = this.task();
    // With vin "X1" and trim_level "LE" this gives "VIN: X1, Trim: LE"; with only the trim, "Trim:
    // LE" without a stray comma.
    const built = [vin && `VIN: ${vin}`, trim_level && `Trim: ${trim_level}`].filter(Boolean).join(', ');
    // Drops empty values, so a task without a membership or vehicle leaves no blank lines.
    return [membership_title, membership_enrolled_with_title, task_name, ymm, built].filter(Boolean);
  }
}
