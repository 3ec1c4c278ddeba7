import { Directive, inject } from '@angular/core';
import type { ViewWillEnter, ViewWillLeave } from '@ionic/angular';
import { Api } from '../api/api';
import type { Hearing } from '../common/events';
import { Push } from '../live/push';
import { Session } from '../session/session';
import { PageRecords, type Refreshed, type RefreshedList } from './page-records';
import { Page } from './page';
import { PagedList, type ListSource } from './paged-list';
import { RecordLoader, type RecordSource } from './record-loader';

/**
 * A page of a signed-in user. Opens with the stored session and refreshes it meanwhile.
 *
 * What a page says of itself, in the order in which it is asked: `tab` and `hears`; then with each new address `enter`,
 * for what has to be gone before anything is drawn, and `load`, which begins what it shows; `holdsWork` when the user
 * wants to leave; `back` for its way back; `ionViewWillLeave` at the end.
 */
@Directive()
export abstract class SignedInPage extends Page implements ViewWillEnter, ViewWillLeave {
  protected readonly session = inject(Session);
  protected readonly api = inject(Api);
  private readonly push = inject(Push);
  private readonly loaders: { leave(): void }[] = [];
  protected readonly records: Refreshed[] = [];
  private readonly lists: RefreshedList[] = [];
  private readonly onScreen = inject(PageRecords);
  /** The user's own record, which the bars and his account show. */
  private readonly user: Refreshed = { stale: false, loading: false, reload: () => this.session.refresh() };

  /** The channels that the page follows while it is on screen. */
  protected readonly hears: Hearing = {};

  /** A list that ends with the page. */
  protected pagedList<Row extends object>(source: ListSource<Row>): PagedList<Row> {
    const list = this.own(new PagedList(this.api, this.leadingOn(source)));
    this.lists.push(list);
    return list;
  }

  /** A record that ends with the page. */
  protected record<T>(source: RecordSource<T>): RecordLoader<T> {
    const record = this.own(new RecordLoader<T>(this.api, this.leadingOn(source)));
    this.records.push(record);
    return record;
  }

  ionViewWillEnter(): void {
    this.events.follow(this.hears);
  }

  ionViewWillLeave(): void {
    this.events.unfollow(this.hears);
    this.loaders.forEach((loader) => loader.leave());
  }

  protected async enter(): Promise<void> {
    Object.assign(this.onScreen, { all: [this.user, ...this.records], lists: this.lists });
    this.events.publish('CHECK_PRIVATE_PAGE_TOKENDATA');
    void this.push.getPushwooshTags();
    const query = this.query;
    if ((await this.session.read()) && query === this.query) {
      this.nav.instead(() => this.load());
      void this.session.get_logged_in_user_data();
    }
  }

  /** Loads what the page shows; runs again for every new query. A page that can't show anything leads elsewhere. */
  protected load(): void {}

  protected back(): void {
    void this.nav.go('member-home');
  }

  /** Back to what is gone would only lead there once more. */
  private leadingOn<S extends { refused?: (reply: never) => void }>(source: S): S {
    const { refused } = source;
    return refused ? { ...source, refused: (reply: never) => this.nav.instead(() => refused(reply)) } : source;
  }

  private own<T extends { leave(): void }>(loader: T): T {
    this.loaders.push(loader);
    return loader;
  }
}
