import { Directive, ElementRef, inject, input, NgZone } from '@angular/core';
import type { AfterContentChecked, DoCheck, OnDestroy, OnInit } from '@angular/core';
import type { PagedList } from './paged-list';

/**
 * Draws only those rows of a list that are near the screen and keeps room for the others, so that thousands
 * scroll, open and close like twenty. Its element holds one child for each of the list's `near` rows.
 */
@Directive({
  selector: '[longList]',
  host: {
    style: 'display: grid; grid-template-columns: minmax(0, 1fr)',
    '[style.padding-top.px]': 'above',
    '[style.padding-bottom.px]': 'below',
  },
})
export class LongList<Row extends object> implements OnInit, DoCheck, AfterContentChecked, OnDestroy {
  readonly list = input.required<PagedList<Row>>({ alias: 'longList' });
  /** The height to reckon with until a row has been drawn. */
  readonly rowHeight = input<(row: Row) => number>(() => 57);

  protected above = 0;
  protected below = 0;

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly zone = inject(NgZone);
  private readonly sizes = new ResizeObserver((rows) => this.measure(rows));
  /** A modal has no height until it opens. */
  private readonly room = new ResizeObserver(() => this.draw());
  private scroller?: HTMLElement;
  private rows: Row[] | null = null;
  /** Where each row begins, and the last one ends. */
  private tops = [0];
  /** The place in the list of the first row that is drawn. */
  private first = 0;
  /** What the rows answer, and whether that has just become something else: another list begins at its own place. */
  private asked: object | null = null;
  private isOther = false;
  /** Other rows are about to be drawn. */
  private chosen = false;
  private readonly drawn = new Set<Element>();
  /** What is at the top of the screen while fresh rows replace the old ones, and its place in the list. */
  private anchor?: { element: Element; place: number };

  async ngOnInit(): Promise<void> {
    const scroller = await this.host.closest('ion-content')!.getScrollElement();
    if (!this.host.isConnected) {
      return;
    }
    // Not every browser keeps the place when something above it changes, so that is done here.
    scroller.style.setProperty('overflow-anchor', 'none');
    this.zone.runOutsideAngular(() => scroller.addEventListener('scroll', this.scrolled, { passive: true }));
    this.scroller = scroller;
    this.draw();
    this.room.observe(scroller);
  }

  ngDoCheck(): void {
    if (this.rows !== this.list().rows) {
      this.anchor = this.atTop();
      this.choose();
    }
  }

  ngAfterContentChecked(): void {
    if (this.chosen) {
      this.chosen = false;
      const rows = new Set(this.host.children);
      for (const row of this.drawn) {
        if (!rows.has(row)) {
          this.sizes.unobserve(row);
          this.drawn.delete(row);
        }
      }
      for (const row of rows) {
        if (!this.drawn.has(row)) {
          this.sizes.observe(row);
          this.drawn.add(row);
        }
      }
    }
  }

  ngOnDestroy(): void {
    this.scroller?.removeEventListener('scroll', this.scrolled);
    this.sizes.disconnect();
    this.room.disconnect();
    // The next list starts at its top.
    this.list().top = 0;
  }

  private readonly scrolled = () => {
    // A page that is hidden has lost its place.
    if (this.scroller!.offsetHeight) {
      this.list().top = this.scroller!.scrollTop;
      this.draw();
    }
  };

  private draw(): void {
    if (this.choose()) {
      // Being back in the zone has the page drawn.
      this.zone.run(() => undefined);
    }
  }

  /** Takes what is on screen and as much again on either side; says whether that is anything new. */
  private choose(): boolean {
    if (!this.scroller) {
      return false;
    }
    const list = this.list();
    const rows = list.rows ?? [];
    const isNew = this.rows !== list.rows;
    if (isNew) {
      this.rows = list.rows;
      this.isOther ||= !!this.asked && this.asked !== list.asked;
      this.asked = list.asked;
      this.tops = [0];
      rows.forEach((row, place) => this.tops.push(this.tops[place] + this.heightOf(row)));
      // Whatever has changed, all are measured anew.
      this.sizes.disconnect();
      this.drawn.clear();
    }
    const screen = this.scroller.getBoundingClientRect();
    const onTheWay = list.returnTo || this.isOther ? list.returnTo - this.scroller.scrollTop : 0;
    const start = screen.top - this.host.getBoundingClientRect().top + onTheWay;
    const around = (height: number) => [this.rowAt(start - height), Math.min(this.rowAt(start + screen.height + height) + 1, rows.length)];
    // Rows that come together cost little more than one alone.
    const [least, most] = around(screen.height * 0.65);
    if (!isNew && this.first <= least && this.first + list.near.length >= most) {
      return false;
    }
    const [first, end] = around(screen.height);
    this.first = first;
    this.above = this.tops[first];
    this.below = this.tops[rows.length] - this.tops[end];
    list.near = rows.slice(first, end);
    return (this.chosen = true);
  }

  /** The place in the list of the row at a height of it. */
  private rowAt(height: number): number {
    let [from, to] = [0, this.tops.length - 1];
    while (from < to) {
      const middle = (from + to) >> 1;
      [from, to] = this.tops[middle + 1] < height ? [middle + 1, to] : [from, middle];
    }
    return from;
  }

  private heightOf(row: Row): number {
    return this.list().heights.get(this.list().idOf(row)) ?? this.rowHeight()(row);
  }

  /** Learns the true heights, and holds what is on screen in its place when those above it differ. */
  private measure(sizes: ResizeObserverEntry[]): void {
    const scroller = this.scroller!;
    const list = this.list();
    if (!scroller.offsetHeight) {
      return;
    }
    const { anchor } = this;
    this.anchor = undefined;
    const places = Array.from(this.host.children);
    const start = scroller.getBoundingClientRect().top - this.host.getBoundingClientRect().top;
    let grown = 0;
    for (const { target, borderBoxSize } of sizes) {
      const place = this.first + places.indexOf(target);
      if (place < this.first) {
        continue;
      }
      const height = borderBoxSize[0].blockSize;
      const more = height - (this.tops[place + 1] - this.tops[place]);
      if (Math.abs(more) > 0.1) {
        grown += this.tops[place] < start ? more : 0;
        list.heights.set(list.idOf(list.near[place - this.first]), height);
        for (let next = place + 1; next < this.tops.length; next++) {
          this.tops[next] += more;
        }
      }
    }
    if (list.returnTo || this.isOther) {
      scroller.scrollTop = list.returnTo;
      list.returnTo = 0;
      this.isOther = false;
    } else if (anchor?.element.isConnected) {
      scroller.scrollTop += this.placeOf(anchor.element) - anchor.place;
    } else if (grown) {
      scroller.scrollTop += grown;
    }
    // The kit asks for more only when one scrolls, and a tall screen may have nothing to scroll yet.
    if (list.more && !list.loading && !list.stuck && scroller.scrollHeight <= scroller.clientHeight) {
      void list.loadMore();
    }
  }

  /** A row that is scrolled to, or among those that are being ticked; what comes above it must not push it away. */
  private atTop(): LongList<Row>['anchor'] {
    const scroller = this.scroller;
    if (!scroller || !(scroller.scrollTop || this.host.querySelector('ion-checkbox'))) {
      return undefined;
    }
    const edge = scroller.getBoundingClientRect().top;
    // A child may be a whole day, of which a part has gone by.
    const rows = Array.from(this.host.querySelectorAll(':scope > *, ion-item, tap-row'));
    const element = rows.find((row) => row.getBoundingClientRect().top >= edge);
    return element && { element, place: this.placeOf(element) };
  }

  private placeOf(element: Element): number {
    return element.getBoundingClientRect().top + this.scroller!.scrollTop;
  }
}
