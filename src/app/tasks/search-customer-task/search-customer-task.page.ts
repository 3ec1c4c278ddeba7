/*
 * Lists the tasks of one person, narrowed by a tab and a vehicle that are both held in the
 * address. `reload` reads the query, puts its values into the shared `common`, and then enters the
 * vehicles and the list, whose requests read from there. Turning a tab or choosing a vehicle does
 * not change the list directly: `show` navigates to this page with the changed values, from which
 * `reload` takes them. After a task is added or its status saved, the list and the person are both
 * refreshed, because the tab counts come from the person.
 */
import { Component, inject } from '@angular/core';
import { share } from '../../core/common/common';
import type { ValuesOf } from '../../core/navigation/targets';
import { ListFrame } from '../../core/page/list-frame';
import { ListTabs, type ListTab } from '../../core/page/list-tabs';
import { LoadAgain } from '../../core/page/load-again';
import { LongList } from '../../core/page/long-list';
import { PageFrame } from '../../core/page/page-frame';
import { PersonPage } from '../../core/person/person-page';
import { PageCustSubsMenu } from '../../core/person/section-menu';
import { parts } from '../../core/ui/parts';
import { addManualTask } from '../open';
import { belongsToTab, tabOf, tabsWith, type PersonVehicle, type TaskListItem, type TaskTab } from '../task';
import { TaskRow } from '../task-row';
import { TaskWays } from '../task-ways';

/** What is to be done for one person, for all of his vehicles or for one. */
@Component({
  selector: 'app-search-customer-task',
  imports: [parts, ListFrame, ListTabs, LoadAgain, LongList, PageCustSubsMenu, PageFrame, TaskRow],
  template: `
    <page-frame [title]="title" pullText="Refresh Task List" (pulled)="list.reload($event)">
      <ion-toolbar class="sections-bar"><page-cust-subs-menu /></ion-toolbar>
      <ion-toolbar>
        <ion-select
          label="Vehicle"
          labelPlacement="stacked"
          placeholder="Select"
          [interfaceOptions]="{ header: 'Vehicle' }"
          [value]="common.task_filter_vehicle_id"
          (ionChange)="on_change_task_filter_vehicle_id($event.detail.value)"
        >
          <ion-select-option value="all">All</ion-select-option>
          @for (vehicle of vehicles.value; track vehicle.vehicle_id) {
            <ion-select-option [value]="vehicle.vehicle_id">{{ vehicle.vehicle_display }}</ion-select-option>
          }
        </ion-select>
        @if (common.task_customer_id) {
          <ion-buttons slot="end">
            <ion-button fill="solid" color="light" (click)="open_add_manual_task_popup()">
              <i slot="start" class="fas fa-plus" aria-hidden="true"></i>Add Task
            </ion-button>
          </ion-buttons>
        }
      </ion-toolbar>
      <ion-toolbar><list-tabs [tabs]="tabs" [value]="task_tab_type" (turned)="on_change_task_tab_type($any($event))" /></ion-toolbar>

      @if (vehicles.failed) {
        <ion-list inset><load-again what="Vehicles" [loading]="vehicles.loading" (again)="vehicles.reload()" /></ion-list>
      }
      <list-frame [list]="list" icon="fas fa-check" [empty]="empty_task_list_msg || 'No Tasks.'">
        <ng-template>
          <ion-list inset [longList]="list">
            @for (task of list.near; track task.id) {
              <task-row [task]="task" [actions]="rowActions" (opened)="open(task)" />
            }
          </ion-list>
        </ng-template>
      </list-frame>
    </page-frame>
  `,
})
export class SearchCustomerTaskPage extends PersonPage {
  protected override readonly tab = 'tasks';
  protected override readonly section = 'search_customer_task_page';
  private readonly ways = inject(TaskWays);

  protected task_tab_type: TaskTab = 'current';
  /**
   * Kept on the page and not in `common` like the other filters; `filters` puts them together
   * again.
   */
  private task_filter_type = '';
  protected readonly vehicles = this.record<PersonVehicle[]>({
    endpoint: 'get_customer_vehicle_list',
    // A function, because the person's ids stand in `common` only after `reload` has put them
    // there.
    ids: () => ({
      customer_id: this.common.task_customer_id,
      subscriber_id: this.common.task_subscriber_id,
    }),
    field: 'vehicle_list_data',
    none: [],
  });
  protected empty_task_list_msg = '';

  protected readonly list = this.pagedList<TaskListItem>({
    endpoint: 'get_task_list',
    body: () => ({ task_template_id: 'all', ...this.filters }),
    rows: 'task_list_data',
    more: 'is_more_task_list',
    // The task search and the task details name this same store, so a change to what is kept in it
    // touches all three pages.
    cache: () => this.common.task_folder_main_list,
    belongs: belongsToTab,
    took: (reply) => {
      // The fallback keeps a missing field from becoming the text 'undefined'. An empty message
      // makes the template show 'No Tasks.' instead.
      this.empty_task_list_msg = String(reply['empty_task_list_msg'] ?? '');
      // Filed under the person's key, so that the title of one person does not appear for another.
      this.common.search_customer_task_page_name[this.openPerson.key] = String(reply['search_customer_task_page_name'] ?? '');
    },
  });

  protected readonly rowActions = this.ways.rowActions(
    (task, status) =>
      void this.ways.save_task_status(task, status, {
        done: () => {
          void this.list.update();
          void this.openPerson.reload();
        },
      }),
  );

  protected override get title(): string {
    // Until the first reply for this person has come, or when it brought no name, the plain word
    // stands in.
    return this.common.search_customer_task_page_name[this.openPerson.key] || 'Tasks';
  }

  protected get tabs(): ListTab[] {
    // Both counts are undefined while the person is not there yet.
    return tabsWith({
      current: this.person?.cust_subs_unread_pending_task_count,
      upcoming: this.person?.cust_subs_unread_upcoming_task_count,
    });
  }

  protected override get ids() {
    // Also an address that names only the task's person leads to his sections.
    return { customer_id: this.query['task_customer_id'], subscriber_id: this.query['task_subscriber_id'] };
  }

  protected override async reload(): Promise<void> {
    // An address that names just the person shows his live, uncompleted tasks for all vehicles:
    // the vehicle falls back to 'all' and both status flags to '0'.
    const { task_customer_id = '', task_subscriber_id = '', task_filter_vehicle_id = 'all' } = this.query;
    const { task_completed_status = '0', task_archive_status = '0', task_filter_type = '' } = this.query;
    this.task_tab_type = tabOf(this.query);
    // The current tab fixes the filter type whatever the address says; the other tabs take it from
    // the address.
    this.task_filter_type = this.task_tab_type === 'current' ? 'current' : task_filter_type;
    // This must come before the three loads below, since their ids and filters are read from
    // `common`.
    share(this.common, { task_customer_id, task_subscriber_id, task_filter_vehicle_id, task_completed_status, task_archive_status });
    void this.vehicles.enter();
    // His counts stand at the tabs.
    void this.openPerson.reload({ aside: true });
    // Of the three loads just this one is awaited, so whoever waits for `reload` is not held up by
    // the vehicles or the counts.
    await this.list.enter();
  }

  protected on_change_task_tab_type(tab: TaskTab): void {
    // Completed tasks keep the filter type that was in force. Going from upcoming to completed
    // sends '1', '0' and 'upcoming', while going on to archived sends '0', '1' and 'archived'.
    this.show({
      task_completed_status: tab === 'completed' ? '1' : '0',
      task_archive_status: tab === 'archived' ? '1' : '0',
      task_filter_type: tab === 'completed' ? this.task_filter_type : tab,
    });
  }

  protected on_change_task_filter_vehicle_id(task_filter_vehicle_id: string): void {
    // Choosing the vehicle already in force would lead to the same address, so nothing is done.
    if (task_filter_vehicle_id !== this.common.task_filter_vehicle_id) {
      this.show({ task_filter_vehicle_id });
    }
  }

  protected open({ id }: TaskListItem): void {
    // The place in the list is kept before the page is left. The word passed on below is the one
    // `leave` on the details page tests for, so the two have to stay the same.
    this.list.keepPlace();
    void this.ways.go_to_task_detail_page(id, 'search_customer_page');
  }

  protected async open_add_manual_task_popup(): Promise<void> {
    const { task_customer_id, task_subscriber_id } = this.common;
    // The modal answers with a value once a task was added; if it is dismissed, nothing is loaded
    // again.
    if (await this.modals.open(addManualTask, { task_customer_id, task_subscriber_id })) {
      void this.list.reload();
      void this.openPerson.reload();
    }
  }

  /**
   * Used for the list request and for the address alike, which keeps what is shown and what the
   * address says in step.
   */
  private get filters() {
    const { task_customer_id, task_subscriber_id, task_filter_vehicle_id, task_completed_status, task_archive_status } = this.common;
    const { task_filter_type } = this;
    return { task_customer_id, task_subscriber_id, task_filter_vehicle_id, task_completed_status, task_archive_status, task_filter_type };
  }

  private show(values: ValuesOf<'search-customer-task'>): void {
    // The changed values come last and win, and the rest is carried along. Choosing a vehicle on
    // the completed tab therefore keeps `task_completed_status` at '1'.
    void this.nav.go('search-customer-task', { ...this.filters, ...values });
  }
}
