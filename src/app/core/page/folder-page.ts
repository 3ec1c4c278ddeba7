/*
 * Splits a page of folders in two: `FolderPage` holds the counts and turns them into folders,
 * `FolderFrame` draws them. The page hands itself to the frame, which shows a spinner, a way to
 * try again or the list, depending on the state of `counts`.
 */
import { Component, Directive, inject, input } from '@angular/core';
import { Navigation } from '../navigation/navigation';
import type { TargetName } from '../navigation/targets';
import { parts } from '../ui/parts';
import { FolderList, type Folder } from './folder-list';
import { LoadFailed } from './load-failed';
import { PageFrame } from './page-frame';
import type { RecordLoader } from './record-loader';
import { SignedInPage } from './signed-in-page';

/** A page of a list's folders, with how many wait in each. Its template is a `folder-frame`. */
@Directive()
export abstract class FolderPage<T> extends SignedInPage {
  /**
   * Public, as the frame reads its state and calls `pull` and `reload` on it from outside.
   */
  abstract readonly counts: RecordLoader<T>;
  /**
   * Called with loaded counts only, and again whenever the list asks for its folders, so it should
   * stay cheap and change nothing.
   */
  abstract foldersOf(counts: T): Folder[];

  /**
   * Not awaited: how it ended is seen from `covered`, `failed` and `value`.
   */
  protected override load(): void {
    void this.counts.enter();
  }
}

/** Draws a `FolderPage`. Its buttons stand beside the one that opens the search, its toolbars below. */
@Component({
  selector: 'folder-frame',
  imports: [parts, FolderList, LoadFailed, PageFrame],
  styles: `:host { display: contents; }`,
  template: `
    @let counts = page().counts;
    <page-frame [title]="title()" [pullText]="pullText()" (pulled)="counts.pull($event)">
      @if (search(); as search) {
        <ion-toolbar>
          <ion-buttons slot="start">
            <ion-button (click)="nav.go(search, {}, { untimed: true })"><i slot="start" class="fas fa-search" aria-hidden="true"></i>Search</ion-button>
          </ion-buttons>
          <ng-content select="ion-buttons" />
        </ion-toolbar>
      }
      <ng-content select="ion-toolbar" ngProjectAs="ion-toolbar" />
      @if (counts.covered) {
        <ion-spinner aria-label="Loading" />
      } @else if (counts.failed) {
        <load-failed (again)="counts.reload()" />
      } @else {
        <folder-list [list]="list()" [folders]="folders" />
      }
    </page-frame>
  `,
})
export class FolderFrame<T> {
  readonly page = input.required<FolderPage<T>>();
  readonly title = input.required<string>();
  readonly pullText = input<string>();
  /** Opened by the folders. */
  readonly list = input.required<TargetName>();
  /**
   * Without it the whole toolbar goes, along with any `ion-buttons` the page has put in.
   */
  readonly search = input<TargetName>();
  protected readonly nav = inject(Navigation);

  /**
   * An arrow function, because it is passed on as a value and called by `FolderList`, where a
   * method would lose its `this`.
   */
  protected readonly folders = (): Folder[] => {
    const { counts } = this.page();
    // Neither covered nor failed doesn't prove that there is a value; until there is one the list
    // is empty.
    return counts.value ? this.page().foldersOf(counts.value) : [];
  };
}
