/*
 * Lets the user pick one activity from a fetched list and saves it to the given task. Picking a
 * row just sets `task_activity_id`, which marks the row and enables the save button; nothing is
 * sent before saving. The modal closes with 'refresh_page' when the save is done, and the opener
 * reloads the task on that answer.
 */
import { Component, inject, input, type OnInit } from '@angular/core';
import type { Choice } from '../../core/api/records';
import { Modal } from '../../core/modals/modal';
import { ModalHead } from '../../core/modals/modal-head';
import { Actions } from '../../core/page/actions';
import { LoadFailed } from '../../core/page/load-failed';
import { ownRecord } from '../../core/page/own-record';
import { parts } from '../../core/ui/parts';

/** Notes on a task what was done for it, out of the shop's own list. */
@Component({
  selector: 'app-add-task-activity',
  imports: [parts, LoadFailed, ModalHead],
  styles: `.off { visibility: hidden; }`,
  template: `
    <modal-head title="Add Task Activity" save="Add&nbsp;" icon="fas fa-plus-square" [ready]="!!task_activity_id" (saved)="save_task_activity_log()" />
    <ion-content>
      @if (activities.covered) {
        <ion-spinner aria-label="Loading" />
      } @else if (activities.failed) {
        <load-failed (again)="activities.reload()" />
      } @else {
        <ion-list inset class="narrow">
          @for (activity of activities.value; track activity.value) {
            @let chosen = activity.value === task_activity_id;
            <ion-item button [detail]="false" [attr.aria-pressed]="chosen" (click)="task_activity_id = activity.value">
              <i slot="start" class="fas fa-check" [class.off]="!chosen" aria-hidden="true"></i>
              <ion-label>{{ activity.name }}</ion-label>
            </ion-item>
          }
        </ion-list>
      }
    </ion-content>
  `,
})
export default class AddTaskActivity extends Modal<'refresh_page'> implements OnInit {
  readonly task_id = input.required<string>();
  private readonly deeds = inject(Actions);

  /**
   * Set up without ids, so the task plays no part in what is asked for; it matters first when
   * saving.
   */
  protected readonly activities = ownRecord<Choice[]>({
    endpoint: 'get_task_activity_list',
    field: 'task_activity_list',
    none: [],
  });
  /**
   * Empty until a row is tapped, which keeps the save button off. Tapping the chosen row again
   * leaves it chosen.
   */
  protected task_activity_id = '';

  ngOnInit(): void {
    void this.activities.enter();
  }

  protected save_task_activity_log(): void {
    void this.deeds.do({
      once: `activity ${this.task_id()}`,
      endpoint: 'save_task_activity_log',
      name: 'Your task activity',
      data: { task_activity_id: this.task_activity_id, task_id: this.task_id() },
      // Closing waits for the save to be done, so the choice is still on screen until then.
      done: () => void this.close('refresh_page'),
    });
  }
}
