import { inject, Injectable } from '@angular/core';
import { Common } from '../../core/common/common';
import { Navigation } from '../../core/navigation/navigation';

/** The way back to the task that was left last. */
@Injectable({ providedIn: 'root' })
export class TaskReturn {
  private readonly common = inject(Common);
  private readonly nav = inject(Navigation);

  async go_back_to_task_detail_page(): Promise<void> {
    const { task_floating_back_page_url: url, task_floating_back_current_page_params: query } = this.common;
    if (await this.nav.open(url, query)) {
      this.clear_task_floating_back_page_url();
    }
  }

  clear_task_floating_back_page_url(): void {
    this.common.task_floating_back_page_url = '';
    this.common.task_floating_back_current_page_params = {};
  }

  /** For the end of a session: a task page that is left with it still notes its way back. */
  forgetSoon(): void {
    setTimeout(() => this.clear_task_floating_back_page_url(), 500);
  }
}
