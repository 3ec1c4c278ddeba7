import { DestroyRef, Directive, inject, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { Platform } from '@ionic/angular/platform';
import { Common } from '../common/common';
import { Events } from '../common/events';
import { Modals } from '../modals/modals';
import { Navigation } from '../navigation/navigation';
import { pageName } from '../navigation/page-name';
import { Overlays } from '../overlays/overlays';
import type { Query } from '../navigation/query';
import { Form, type Rules } from './form';

/** What every page does: says that it is on screen, and answers the hardware back button. */
@Directive()
export abstract class Page implements OnInit {
  protected readonly common = inject(Common);
  protected readonly scope = this.common.main_scope_data;
  protected readonly events = inject(Events);
  protected readonly modals = inject(Modals);
  protected readonly nav = inject(Navigation);
  private readonly route = inject(ActivatedRoute);
  private readonly destroyed = inject(DestroyRef);

  /** The item of the bars that this page belongs to. */
  protected readonly tab: string = '';
  protected query: Query = {};
  private readonly forms: Pick<Form<object>, 'isChanged' | 'reset'>[] = [];

  constructor() {
    const overlays = inject(Overlays);
    const back = inject(Platform).backButton.subscribeWithPriority(10, () => {
      if (document.querySelector('ion-loading') || overlays.cancelChoice()) {
        // What is being saved is still needed if that fails.
        return;
      }
      // A note stays when the texts to choose from above it are closed.
      const modal = this.common.openModelArray.at(-1);
      if (modal) {
        void this.modals.leave(modal);
      } else {
        this.back();
      }
    });
    this.destroyed.onDestroy(() => back.unsubscribe());
  }

  ngOnInit(): void {
    // The same page stays when only its query changes, and starts anew.
    this.route.queryParams.pipe(takeUntilDestroyed(this.destroyed)).subscribe((query) => {
      this.query = query;
      const path = this.route.snapshot.routeConfig?.path ?? '';
      Object.assign(this.common, {
        current_page_url: `/${path}`,
        current_page_params: query,
        current_page_name: pageName(path),
        activeBarName: this.tab,
        is_fab_buttons_open: false,
        holdsWork: (reloads?: boolean) => this.holdsWork(reloads),
      });
      this.modals.hide_open_model();
      this.forms.forEach((form) => form.reset());
      this.enter();
    });
  }

  /** Something is being written here that would go with the page: whoever leads elsewhere, or reloads the app, asks first. */
  protected holdsWork(_reloads?: boolean): boolean {
    return this.forms.some(({ isChanged }) => isChanged);
  }

  /** What is typed on this page, over the record that `held` answers. */
  protected formOf<T extends object>(held: () => T, rules?: Rules<T>): Form<T> {
    const form = new Form(held, rules);
    this.forms.push(form);
    return form;
  }

  /** Where the hardware back button leads. */
  protected abstract back(): void;
  protected abstract enter(): void;
}
