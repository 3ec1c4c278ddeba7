import { NgTemplateOutlet } from '@angular/common';
import { Component, contentChild, inject, input, TemplateRef } from '@angular/core';
import { parts } from '../ui/parts';
import { LoadAgain } from './load-again';
import { LoadFailed } from './load-failed';
import { PageRecords } from './page-records';
import type { PagedList } from './paged-list';

/** Shows a paged list in each of its states. Its template draws the rows; anything else stands under the empty text. */
@Component({
  selector: 'list-frame',
  imports: [parts, LoadAgain, LoadFailed, NgTemplateOutlet],
  styles: `
    :host { display: contents; }
    .said { position: absolute; width: 1px; height: 1px; overflow: hidden; clip-path: inset(50%); }
  `,
  template: `
    @if (idle()) {
      <p class="said" role="status">{{ said() }}</p>
    }
    @if (list().rows?.length) {
      <ng-container [ngTemplateOutlet]="rows()" />
    } @else if (list().failed) {
      <load-failed (again)="list().reload()" />
    } @else if (list().rows || (idle() && !list().loading)) {
      @if (list().rows ? empty() : idle(); as text) {
        <div class="empty">
          <i [class]="icon()" aria-hidden="true"></i>
          <p>{{ text }}</p>
          <ng-content />
        </div>
      }
    } @else {
      <ion-list inset aria-label="Loading" aria-busy="true">
        @for (width of widths; track $index) {
          <ion-item>
            <ion-label>
              <ion-skeleton-text animated [style.width.%]="width" />
              <ion-skeleton-text animated [style.width.%]="width / 2" />
            </ion-label>
          </ion-item>
        }
      </ion-list>
    }
    @if (list().stuck || (list().stale && !records.lists.includes(list()))) {
      <ion-list inset>
        <load-again [what]="list().stuck ? 'More' : 'Changes'" [loading]="list().loading" (again)="list().retry()" />
      </ion-list>
    }
    <ion-infinite-scroll [disabled]="!list().more || list().stuck" (ionInfinite)="list().loadMore($event)">
      <ion-infinite-scroll-content [loadingText]="moreText()" />
    </ion-infinite-scroll>
  `,
})
export class ListFrame<Row extends object> {
  readonly list = input.required<PagedList<Row>>();
  readonly icon = input.required<string>();
  /** Nothing is said of a list that is only a part of its page. */
  readonly empty = input('');
  /** Shown until something is searched for. */
  readonly idle = input<string>();
  readonly moreText = input('Loading more data...');
  /** A page says of its own lists over its tabs that they are stale: here, that could be thousands of rows away. */
  protected readonly records = inject(PageRecords);
  protected readonly rows = contentChild.required(TemplateRef);
  protected readonly widths = Array.from({ length: 10 }, (_, n) => 40 + ((n * 17) % 35));

  /** What a search has found, for who can't see it. */
  protected said(): string {
    const { rows, more, loading } = this.list();
    return !rows || loading ? '' : rows.length ? `${rows.length}${more ? ' or more' : ''} found` : this.empty();
  }
}
