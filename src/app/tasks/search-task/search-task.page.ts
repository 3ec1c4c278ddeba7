/*
 * Sets up the task search on top of `SearchPage` by naming the endpoint, the two modes and the
 * fields of the reply. Rows can be opened or given another status in place, after which the list
 * is updated. Where the way back leads depends on `task_search_back_page` in the scope.
 */
import { Component, inject } from '@angular/core';
import { LongList } from '../../core/page/long-list';
import { SearchFrame, type SearchModes } from '../../core/page/search-frame';
import { SearchPage } from '../../core/page/search-page';
import { parts } from '../../core/ui/parts';
import type { TaskListItem } from '../task';
import { TaskRow } from '../task-row';
import { TaskWays } from '../task-ways';

/** Finds tasks by the customer they are about, among the live ones or in the archive. */
@Component({
  selector: 'app-search-task',
  imports: [parts, LongList, SearchFrame, TaskRow],
  template: `
    <search-frame title="Search Tasks" [key]="key" empty="No Tasks." [list]="list" [modes]="modes" (left)="back()">
      <ng-template>
        <ion-list inset [longList]="list">
          @for (task of list.near; track task.id) {
            <task-row [task]="task" [actions]="rowActions" (opened)="open(task)" />
          }
        </ion-list>
      </ng-template>
    </search-frame>
  `,
})
export class SearchTaskPage extends SearchPage<TaskListItem> {
  protected override readonly tab = 'tasks';
  private readonly ways = inject(TaskWays);

  protected override readonly key = 'search_task_name';

  protected override readonly modes: SearchModes = {
    question: 'Choose action for search Tasks',
    choices: { task: 'Search Tasks', archive: 'Search Archive' },
    kept: 'task_search_mode',
  };

  protected override readonly list = this.found({
    endpoint: 'get_task_search_list',
    rows: 'search_task_list_data',
    more: 'is_more_task_list',
    cache: () => this.common.task_folder_main_list,
    // The flag is text, so it is compared with '1'; a plain truth test would also take '0' for
    // archived.
    isAway: ({ archive_status }) => archive_status === '1',
  });

  protected readonly rowActions = this.ways.rowActions(
    (task, status) => void this.ways.save_task_status(task, status, { done: () => void this.list.update() }),
  );

  protected open({ id }: TaskListItem): void {
    // The place is kept before leaving. The details page turns 'search_page' into its title
    // 'Search Tasks', so the word has to match there.
    this.list.keepPlace();
    void this.ways.go_to_task_detail_page(id, 'search_page');
  }

  protected override back(): void {
    // When the search was not opened from the task list, or nothing is noted, the way back leads
    // to the folders.
    void (this.scope.task_search_back_page === 'task_list' ? this.ways.openTab('current', 'all') : this.nav.go('task-folders'));
  }
}
