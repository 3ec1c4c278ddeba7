import { DestroyRef, Directive, inject, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { Platform } from '@ionic/angular/platform';
import { Common, share } from '../common/common';
import { Events } from '../common/events';
import type { Bond } from '../common/merge';
import type { Leaving } from '../common/state/shell.state';
import { Modals } from '../modals/modals';
import { Navigation } from '../navigation/navigation';
import { OpenWork } from '../navigation/open-work';
import { pageName } from '../navigation/page-name';
import { Trail } from '../navigation/trail';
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
  private readonly work = inject(OpenWork);
  private readonly trail = inject(Trail);

  /** The item of the bars that this page belongs to. */
  protected readonly tab: string = '';
  protected query: Query = {};
  private readonly forms: Pick<Form<object>, 'isChanged' | 'reset'>[] = [];

  constructor() {
    const overlays = inject(Overlays);
    const leave = this.back;
    this.back = () => this.nav.instead(() => leave.call(this));
    const button = inject(Platform).backButton.subscribeWithPriority(10, () => {
      if (document.querySelector('ion-loading') || overlays.cancelChoice()) {
        // What is being saved is still needed if that fails.
        return;
      }
      // A note stays when the texts to choose from above it are closed.
      const modal = this.common.openModelArray.at(-1);
      if (modal) {
        void this.modals.leave(modal);
      } else {
        void this.pressBack();
      }
    });
    this.destroyed.onDestroy(() => button.unsubscribe());
  }

  ngOnInit(): void {
    // The same page stays when only its query changes, and starts anew.
    this.route.queryParams.pipe(takeUntilDestroyed(this.destroyed)).subscribe((query) => {
      this.query = query;
      const path = this.route.snapshot.routeConfig?.path ?? '';
      this.trail.takeOver(path, query);
      share(this.common, {
        current_page_url: `/${path}`,
        current_page_params: query,
        current_page_name: pageName(path),
        current_page_tab: this.tab,
        activeBarName: this.tab,
        is_fab_buttons_open: false,
        holdsWork: (to: Leaving) => this.holdsWork(to),
        howToGoOn: this.howToGoOn,
        dropWork: () => this.dropWork(),
      });
      this.modals.hide_open_model();
      this.forms.forEach((form) => form.reset());
      this.enter();
    });
  }

  /** Something is being written here that would be gone there: whoever leads there asks first. */
  protected holdsWork(_to: Leaving): boolean {
    return this.forms.some(({ isChanged }) => isChanged);
  }

  /** Where work that is left on another page waits, for the question before that; by default it is lost. */
  protected readonly howToGoOn: string = '';

  /** The user agrees to lose it: what would outlive the page ends with it. */
  protected dropWork(): void {}

  /** What is typed on this page, over the record that `held` answers. */
  protected formOf<T extends object>(held: () => T, rules?: Rules<T>, bonds?: Bond<T>[]): Form<T> {
    const form = new Form(held, rules, bonds);
    this.forms.push(form);
    return form;
  }

  /** Leads back, without a question. What is opened then takes this page's place in the browser's list. */
  protected abstract back(): void;

  /** The phone's back button, which may be hit by mistake. */
  protected async pressBack(): Promise<void> {
    if (await this.work.mayLeave()) {
      this.back();
    }
  }

  protected abstract enter(): void;
}
