import { Component, inject } from '@angular/core';
import type { ViewWillEnter, ViewWillLeave } from '@ionic/angular';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonInfiniteScroll } from '@ionic/angular/ion-infinite-scroll';
import { IonInfiniteScrollContent } from '@ionic/angular/ion-infinite-scroll-content';
import { IonItem } from '@ionic/angular/ion-item';
import { IonItemDivider } from '@ionic/angular/ion-item-divider';
import { IonItemGroup } from '@ionic/angular/ion-item-group';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Api } from '../../core/api/api';
import { isOn, type Flag } from '../../core/api/records';
import type { Action } from '../../core/overlays/overlays';
import { PrivateBottomBar, PrivateHeaderTopBar } from '../../core/page/bars';
import { FloatingActions } from '../../core/page/floating-actions';
import { LoadFailed } from '../../core/page/load-failed';
import { LongList } from '../../core/page/long-list';
import { PagedList } from '../../core/page/paged-list';
import { SignedInPage } from '../../core/page/signed-in-page';
import { ApptRow, type ApptListItem } from '../appt-row';

interface ApptDay {
  id: string;
  appt_date_display: string;
  is_today: Flag;
  app_list: ApptListItem[];
}

/** The shop's appointments of one folder: by day, or the drafts one after another. */
@Component({
  selector: 'app-schedule-list',
  imports: [
    ApptRow, FloatingActions, IonButton, IonButtons, IonContent, IonFooter, IonHeader, IonInfiniteScroll,
    IonInfiniteScrollContent, IonItem, IonItemDivider, IonItemGroup, IonLabel, IonList, IonRefresher,
    IonRefresherContent, IonSkeletonText, IonToolbar, LoadFailed, LongList, PrivateBottomBar, PrivateHeaderTopBar,
  ],
  templateUrl: './schedule-list.page.html',
  styles: `
    .plate { width: 52px; height: 42px; }
    .tekmetric { height: 24px; }
  `,
})
export class ScheduleListPage extends SignedInPage implements ViewWillEnter, ViewWillLeave {
  protected override readonly tab = 'schedule';
  protected readonly canCreate = this.nav.exists('create-appt-basic-detail');
  protected readonly hasFolders = this.nav.exists('schedule-folders');

  protected readonly list = new PagedList<ApptDay | ApptListItem>(inject(Api), {
    endpoint: 'get_schedule_list',
    body: () => ({
      location_id: this.common.user_data?.location_id,
      appt_mode: this.common.appt_mode,
      upcoming_type: this.common.upcoming_type,
    }),
    rows: 'schedule_list_data',
    more: 'is_more_schedule',
    cache: () => [
      this.common.appt_folder_main_list,
      `appt_mode_${this.common.appt_mode}_upcoming_type_${this.common.upcoming_type}`,
    ],
    took: (reply) => (this.common.schedule_list_page_name = String(reply['schedule_list_page_name'] ?? '')),
  });

  protected readonly actions: Action[] = [
    { text: 'New Appointment', when: this.canCreate, does: () => this.create() },
    { text: 'Search Schedule', when: this.nav.exists('search-schedule-list'), does: () => this.search() },
  ];

  protected readonly isOn = isOn;
  protected readonly placeholders = Array.from({ length: 10 }, (_, n) => n);

  protected get title(): string {
    return this.common.schedule_list_page_name || 'Schedule';
  }

  protected get isTekmetric(): boolean {
    return isOn(this.common.user_data?.is_tekmetric_live_api);
  }

  ionViewWillEnter(): void {
    this.events.subscribe('Refresh_Schedule_Data', () => void this.list.update());
  }

  ionViewWillLeave(): void {
    this.events.unsubscribe('Refresh_Schedule_Data');
    this.list.leave();
  }

  protected override load(): void {
    const appt_mode = this.query['appt_mode'] || 'upcoming';
    const upcoming_type = this.query['upcoming_type'] || '';
    if (appt_mode !== this.common.appt_mode || upcoming_type !== this.common.upcoming_type) {
      // The title is still another list's.
      this.common.schedule_list_page_name = '';
    }
    Object.assign(this.common, { appt_mode, upcoming_type });
    this.events.publish('clear_schedule_data');
    void this.list.enter();
  }

  protected heightOf(row: ApptDay | ApptListItem): number {
    return 'app_list' in row ? 52 + 57 * row.app_list.length : 57;
  }

  protected open({ manual_schedule_id, schedule_id }: ApptListItem): void {
    if (manual_schedule_id || schedule_id) {
      this.list.keepPlace();
      this.scope.schedule_back_list_page = 'schedule_list_page';
    }
    void this.nav.go('single-appt-details', { manual_schedule_id, schedule_id }, { backHere: true });
  }

  protected create(): void {
    void this.nav.go('create-appt-basic-detail');
  }

  protected override back(): void {
    void this.nav.go('schedule-folders');
  }

  private search(): void {
    this.scope.schedule_search_back_page = 'schedule_list';
    void this.nav.go('search-schedule-list', {}, { untimed: true });
  }
}
