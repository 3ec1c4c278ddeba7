import { Component, inject, input, type OnDestroy, type OnInit } from '@angular/core';
import { Api } from '../../core/api/api';
import type { Choice } from '../../core/api/records';
import { Common } from '../../core/common/common';
import { Modal } from '../../core/modals/modal';
import { ModalHead } from '../../core/modals/modal-head';
import { Actions } from '../../core/page/actions';
import { LoadFailed } from '../../core/page/load-failed';
import { RecordLoader } from '../../core/page/record-loader';
import { parts } from '../../core/ui/parts';

/** Notes on a task what was done for it, out of the shop's own list. */
@Component({
  selector: 'app-add-task-activity',
  imports: [parts, LoadFailed, ModalHead],
  styles: `.off { visibility: hidden; }`,
  template: `
    <modal-head title="Add Task Activity">
      <ion-button fill="solid" color="primary" [disabled]="!task_activity_id" (click)="save_task_activity_log()">
        <i slot="start" class="fas fa-plus-square" aria-hidden="true"></i>Add&nbsp;
      </ion-button>
    </modal-head>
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
export default class AddTaskActivity extends Modal<'refresh_page'> implements OnDestroy, OnInit {
  readonly task_id = input.required<string>();
  private readonly common = inject(Common);
  private readonly deeds = inject(Actions);

  protected readonly activities = new RecordLoader<Choice[]>(inject(Api), {
    endpoint: 'get_task_activity_list',
    field: 'task_activity_list',
    none: [],
  });
  protected task_activity_id = '';

  ngOnInit(): void {
    void this.activities.enter();
  }

  ngOnDestroy(): void {
    this.activities.leave();
  }

  protected save_task_activity_log(): void {
    void this.deeds.do({
      once: `activity ${this.task_id()}`,
      endpoint: 'save_task_activity_log',
      name: 'Your task activity',
      data: { task_activity_id: this.task_activity_id, task_id: this.task_id() },
      done: () => void this.close('refresh_page'),
    });
  }
}
