/*
 * Offers the way back to a task that the user left, and a button that dismisses the offer.
 */
import { Component, inject } from '@angular/core';
import { OpenWork } from '../../core/navigation/open-work';
import { TaskReturn } from './task-return';
import { parts } from '../../core/ui/parts';

@Component({
  selector: 'back-to-task',
  imports: [parts],
  styles: `
    :host {
      display: flex;
      gap: 4px;
    }
    ion-button { font-size: min(1rem, 20px) !important; }
  `,
  template: `
    <ion-button color="success" (click)="back()">
      <i class="fas fa-chevron-left" slot="start" aria-hidden="true"></i>Back to Task
    </ion-button>
    <ion-button color="success" aria-label="Close" (click)="task.clear_task_floating_back_page_url()">
      <i class="far fa-times-circle" aria-hidden="true"></i>
    </ion-button>
  `,
})
export class BackToTask {
  protected readonly task = inject(TaskReturn);
  private readonly work = inject(OpenWork);

  protected async back(): Promise<void> {
    // Open work on the current page gets its say first. If leaving is refused, nothing happens and
    // the buttons stay, so the user can try again later.
    if (await this.work.mayLeave()) {
      await this.task.go_back_to_task_detail_page();
    }
  }
}
