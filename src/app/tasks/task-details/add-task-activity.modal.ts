import { Component, inject, input, type OnInit } from '@angular/core';
import { Api } from '../../core/api/api';
import { listOf, type Choice, type Listed, type Reply } from '../../core/api/records';
import { Common } from '../../core/common/common';
import { Modal } from '../../core/modals/modal';
import { ModalHead } from '../../core/modals/modal-head';
import { Actions } from '../../core/page/actions';
import { LoadFailed } from '../../core/page/load-failed';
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
      @if (loading) {
        <ion-spinner aria-label="Loading" />
      } @else if (!activities) {
        <load-failed (again)="get_task_activity_list()" />
      } @else {
        <ion-list inset class="narrow">
          @for (activity of activities; track activity.value) {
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
  private readonly api = inject(Api);
  private readonly common = inject(Common);
  private readonly deeds = inject(Actions);

  protected activities: Choice[] | null = null;
  protected task_activity_id = '';
  protected loading = true;

  ngOnInit(): void {
    void this.get_task_activity_list();
  }

  protected async get_task_activity_list(): Promise<void> {
    this.loading = true;
    const reply = await this.api.request<Reply & { task_activity_list?: Listed<Choice> }>(
      'get_task_activity_list',
      { location_id: this.common.user_data?.location_id },
      { overlay: false },
    );
    this.loading = false;
    this.activities = reply && listOf(reply.task_activity_list);
  }

  protected save_task_activity_log(): void {
    void this.deeds.do({
      endpoint: 'save_task_activity_log',
      data: { location_id: this.common.user_data?.location_id, task_activity_id: this.task_activity_id, task_id: this.task_id() },
      done: () => void this.close('refresh_page'),
    });
  }
}
