/*
 * Lays out a folder's page in two states, switched by `selection().on`. Normally the bar leads
 * back to the folders, and floating actions are offered. While rows are being ticked, the mark-all
 * box and the deed for the whole folder take the place of the way back, the floating actions go,
 * and the bulk deeds appear at the foot once something is ticked. The page owns the list and the
 * selection; the parts in this template share that one selection, so a change in one shows in the
 * others.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, contentChild, input, output, TemplateRef } from '@angular/core';
import { offered, type MenuEntry } from '../overlays/overlays';
import { parts } from '../ui/parts';
import { FloatingActions } from './floating-actions';
import { ListFrame } from './list-frame';
import { PageFrame } from './page-frame';
import type { PagedList } from './paged-list';
import { BulkDeeds, EditButton, MarkAll, type BulkDeed, type Selection } from './selection';

/**
 * A folder's page, whose rows are sorted out one by one and many at once. Its template `#rows` draws them; a choice or a
 * button in it goes into the bar, a toolbar below that.
 */
@Component({
  selector: 'sorting-frame',
  imports: [parts, BulkDeeds, EditButton, FloatingActions, ListFrame, MarkAll, NgTemplateOutlet, PageFrame],
  styles: `:host { display: contents; }`,
  template: `
    <page-frame [title]="title()" [pullText]="selection().on ? undefined : pullText()" (pulled)="list().reload($event)">
      <ion-toolbar>
        <ion-buttons slot="start">
          @if (selection().on) {
            <mark-all [selection]="selection()" />
            @for (deed of forAll(); track deed.text) {
              <ion-button (click)="deed.does?.()">{{ deed.text }}</ion-button>
            }
          } @else {
            <ion-button (click)="left.emit()"><i slot="start" class="fas fa-chevron-left" aria-hidden="true"></i>Folders</ion-button>
          }
        </ion-buttons>
        <ng-content select="ion-select" />
        <ion-buttons slot="end"><edit-button [selection]="selection()" /><ng-content select="ion-button" /></ion-buttons>
      </ion-toolbar>
      <ng-content select="ion-toolbar" ngProjectAs="ion-toolbar" />

      <list-frame [list]="list()" [icon]="icon()" [empty]="empty()">
        <ng-template><ng-container [ngTemplateOutlet]="rows()" /></ng-template>
      </list-frame>
      @if (!selection().on) {
        <floating-actions slot="fixed" [actions]="actions()" />
      }
      <bulk-deeds foot [selection]="selection()" [deeds]="deeds()" />
    </page-frame>
  `,
})
export class SortingFrame<Row extends object, Ticked extends object = Row> {
  readonly title = input.required<string>();
  /**
   * Withheld from the page frame while rows are being ticked.
   */
  readonly pullText = input.required<string>();
  readonly list = input.required<PagedList<Row>>();
  readonly icon = input.required<string>();
  readonly empty = input.required<string>();
  /**
   * `Ticked` may differ from `Row`, for a list in which not all rows are of the kind that can be
   * ticked.
   */
  readonly selection = input.required<Selection<Ticked>>();
  /** What can be done with the ticked rows, and with the whole folder. */
  readonly deeds = input.required<BulkDeed<Ticked>[]>();
  /**
   * Its `does` is called without an argument. Left out, it gives no button.
   */
  readonly whole = input<MenuEntry>();
  readonly actions = input<MenuEntry[]>([]);
  /** Back to the folders. */
  readonly left = output();
  /**
   * Required, so a page without a `#rows` template fails. It is drawn without a context and has to
   * take its rows from the page that declares it.
   */
  protected readonly rows = contentChild.required('rows', { read: TemplateRef });

  protected forAll(): MenuEntry[] {
    // The deed concerns no particular rows, so `offered` gets undefined where the bulk deeds pass
    // the ticked ones.
    const whole = this.whole();
    return whole ? offered<void>([whole], undefined) : [];
  }
}
