import { NgTemplateOutlet } from '@angular/common';
import { Component, contentChild, inject, input, output, TemplateRef } from '@angular/core';
import { Common, type Scope } from '../common/common';
import type { SearchKey, SearchType } from '../common/state/lists.state';
import { Overlays } from '../overlays/overlays';
import { parts } from '../ui/parts';
import { ListFrame } from './list-frame';
import { PageFrame } from './page-frame';
import type { PagedList } from './paged-list';
import { SearchBar, usualKinds } from './search-bar';

/** Where a search can look. It asks each time; a word brought along is looked for where the last search was. */
export interface SearchModes {
  question: string;
  /** What each is called. */
  choices: Record<string, string>;
  /** The field that keeps the choice. */
  kept: keyof Scope & `${string}_search_mode`;
}

/** A page that looks for the rows of a list by name, e-mail address or phone number. Its first template draws them. */
@Component({
  selector: 'search-frame',
  imports: [parts, ListFrame, NgTemplateOutlet, PageFrame, SearchBar],
  styles: `
    :host { display: contents; }
    .hint { margin: 12px 26px 0; }
  `,
  template: `
    <page-frame [title]="title()">
      <ng-content select="ion-toolbar" ngProjectAs="ion-toolbar" />
      <ion-toolbar>
        <search-bar [key]="key()" [kinds]="kinds()" [searched]="!!list().asked?.['searchby']" (started)="search()" (cleared)="list().clear()">
          <!-- More kinds leave room for a cross only. -->
          @let cancel = kinds().length > 2 ? '' : 'Cancel';
          <ion-button fill="solid" color="light" [attr.aria-label]="cancel || 'Close'" (click)="left.emit()">
            <i [attr.slot]="cancel && 'start'" class="fas fa-times" aria-hidden="true"></i>{{ cancel }}
          </ion-button>
        </search-bar>
      </ion-toolbar>
      @if (where(); as where) {
        <p class="hint">Searched in <b>{{ where }}</b></p>
      }
      <list-frame [list]="list()" icon="fas fa-search" [empty]="empty()" idle="Search by name, e-mail or phone number.">
        <ng-template><ng-container [ngTemplateOutlet]="rows()" /></ng-template>
      </list-frame>
    </page-frame>
  `,
})
export class SearchFrame<Row extends object> {
  readonly title = input.required<string>();
  readonly key = input.required<SearchKey>();
  readonly kinds = input(usualKinds);
  readonly list = input.required<PagedList<Row>>();
  readonly modes = input<SearchModes>();
  readonly empty = input.required<string>();
  /** Leads back to where the search was opened from. */
  readonly left = output();
  protected readonly rows = contentChild.required(TemplateRef);

  private readonly scope: Record<string, unknown> = inject(Common).main_scope_data;
  private readonly overlays = inject(Overlays);

  /** A word that was brought along is looked for where nobody has chosen to. */
  protected where(): string | undefined {
    const mode = this.list().asked?.['search_mode'] as string;
    return this.modes()?.choices[mode]?.replace('Search ', '');
  }

  protected search(): void {
    const modes = this.modes();
    if (!modes) {
      void this.list().search();
      return;
    }
    const actions = Object.entries(modes.choices).map(([mode, text]) => ({
      text,
      does: () => {
        this.scope[modes.kept] = mode;
        void this.list().search();
      },
    }));
    if (this.scope[`${this.key()}_type`] === ('invoice_number' satisfies SearchType)) {
      // There is but one with this number, wherever it is.
      actions[0].does();
    } else {
      void this.overlays.choose(actions, modes.question);
    }
  }
}
