/*
 * A sheet that gives a person tracking ids, either picked from the free codes of one deal or
 * membership or typed in by hand. `kind` picks the endpoints, and `pool_id` decides whether free
 * codes are searched for at all. The list and the selection over its rows are built on init, and
 * one request carries both the typed id and the picked ones. The sheet closes with `refresh_page`
 * when that succeeds, or when a fresh look at the list after a missing answer leaves nothing
 * chosen.
 */
import { Component, inject, input, type OnDestroy, type OnInit } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { Api } from '../../core/api/api';
import { Modal, sheet } from '../../core/modals/modal';
import { ModalHead } from '../../core/modals/modal-head';
import { Actions } from '../../core/page/actions';
import { LoadFailed } from '../../core/page/load-failed';
import { PagedList } from '../../core/page/paged-list';
import { Selection } from '../../core/page/selection';
import { OnlyDigitsDirective } from '../../core/ui/mask.directive';
import type { PersonIds } from '../../core/person/open-person';
import { parts } from '../../core/ui/parts';
import type { CodeKind } from './code';

/**
 * `id` is the tracking id that is sent when assigning; `code` is only shown beside it.
 */
interface FreeCode {
  id: string;
  code: string;
}

/**
 * The calls for each kind. As a Record over CodeKind it does not compile when a kind is added
 * without its two endpoints.
 */
const endpoints: Record<CodeKind, { free: string; assign: string }> = {
  deal: { free: 'get_unassigned_voucher_code_list_based_on_dealId', assign: 'assign_tracking_id_to_customer' },
  membership: {
    free: 'get_unassigned_voucher_code_list_based_on_membership_id',
    assign: 'assign_membership_tracking_id_to_customer',
  },
};

/** Gives somebody codes of a deal or membership that nobody has yet, or a tracking id that is typed in. */
@Component({
  selector: 'app-assign-tracking-id',
  imports: [parts, FormsModule, LoadFailed, ModalHead, OnlyDigitsDirective],
  styles: `
    .off { visibility: hidden; }
    .narrow > ion-button { display: block; width: fit-content; margin-inline: auto; }
  `,
  template: `
    <modal-head title="Assign Tracking ID">
      <ion-button fill="solid" color="primary" [disabled]="!tracking_id && !chosen.selected.length" (click)="assign_tracking_id_to_customer()">
        Assign ID<i slot="end" class="fas fa-chevron-right" aria-hidden="true"></i>
      </ion-button>
    </modal-head>
    <ion-content>
      @if (codes.failed) {
        <load-failed (again)="codes.reload()" />
      } @else if (pool_id() && !codes.rows) {
        <ion-spinner aria-label="Loading" />
      } @else {
        <div class="narrow">
          @if (codes.rows?.length) {
            <ion-item-divider><ion-label>{{ title() }}</ion-label></ion-item-divider>
            <ion-item-divider><ion-label class="caption">*Select All Tracking ID You Want To Assign</ion-label></ion-item-divider>
            <ion-list inset>
              @for (code of codes.rows; track code.id) {
                @let isChosen = chosen.is_selected(code);
                <ion-item button [detail]="false" [attr.aria-pressed]="isChosen" (click)="chosen.toggle(code)">
                  <i slot="start" class="fas fa-check" [class.off]="!isChosen" aria-hidden="true"></i>
                  <ion-label>Tracking ID: <b>{{ code.id }}</b></ion-label>
                  <span slot="end">Code: <b>{{ code.code }}</b></span>
                </ion-item>
              }
            </ion-list>
            @if (codes.loading) {
              <ion-spinner aria-label="Loading" />
            } @else if (codes.more) {
              <ion-button fill="solid" color="light" (click)="codes.loadMore()">Load More</ion-button>
            }
          } @else {
            <ion-item-divider><ion-label>Assign Tracking ID To Customer</ion-label></ion-item-divider>
            <ion-list inset>
              <ion-item>
                <ion-input
                  only-digits
                  type="tel"
                  label="*Enter Tracking ID"
                  labelPlacement="stacked"
                  placeholder="Tracking ID"
                  autocomplete="off"
                  [(ngModel)]="tracking_id"
                />
              </ion-item>
            </ion-list>
          }
        </div>
      }
    </ion-content>
  `,
})
export default class AssignTrackingId extends Modal<{ response_type: 'refresh_page' }> implements OnDestroy, OnInit {
  /**
   * Static, so it does not clash with the method `look` further down.
   */
  static override readonly look = sheet;

  readonly kind = input.required<CodeKind>();
  readonly whom = input.required<PersonIds>();
  /** Which deal or membership; empty for a tracking id that is typed in. */
  readonly pool_id = input.required<string>();
  /**
   * Heads the list of free codes. When there are none to list, a fixed heading stands above the
   * field instead.
   */
  readonly title = input.required<string>();
  /** No answer came: what he has by now shows below. */
  readonly unsure = input.required<() => void>();

  private readonly actions = inject(Actions);
  /**
   * Bound to the field that takes the place of the list. That field shows without a pool, and also
   * when a pool turns out to have no free codes.
   */
  protected tracking_id = '';

  private readonly api = inject(Api);
  /**
   * Set in `ngOnInit` and not here, because the endpoint depends on `kind`, and a required input
   * cannot be read while the class is being constructed.
   */
  protected codes!: PagedList<FreeCode>;
  protected chosen!: Selection<FreeCode>;

  ngOnInit(): void {
    this.codes = new PagedList<FreeCode>(this.api, {
      endpoint: endpoints[this.kind()].free,
      // The name of the key follows the kind: `deal_id` for a deal, `membership_id` for a
      // membership.
      body: () => ({ [`${this.kind()}_id`]: this.pool_id() }),
      rows: 'unassigned_voucher_list_data',
      more: 'is_more_unassigned_voucher',
      allRows: '',
      next: 'unassigned_voucher_next_page',
    });
    // Asks for the rows through a function, since they change as the list loads. Before the first
    // answer it gets an empty list.
    this.chosen = new Selection(this.codes, () => this.codes.rows ?? []);
    // Without a pool there is nothing to search. The rows stay unset, and the template goes
    // straight to the field instead of waiting with a spinner.
    if (this.pool_id()) {
      void this.codes.search();
    }
  }

  /**
   * The list is made by hand and not by Angular, so it has to be told here that the sheet is gone.
   */
  ngOnDestroy(): void {
    this.codes.leave();
  }

  /**
   * The same condition that enables the Assign button: something is typed or at least one code is
   * picked.
   */
  protected override holdsWork(): boolean {
    return !!this.tracking_id || !!this.chosen.selected.length;
  }

  /**
   * Sends both ways of choosing in one request, and the one not used goes along empty. With codes
   * 7 and 9 picked and nothing typed, `tracking_id` is an empty text and `selected_tracking_id` is
   * ['7', '9'].
   */
  protected assign_tracking_id_to_customer(): void {
    const close = () => void this.close({ response_type: 'refresh_page' });
    void this.actions.do({
      endpoint: endpoints[this.kind()].assign,
      data: {
        tracking_id: this.tracking_id,
        ...this.whom(),
        selected_tracking_id: this.chosen.selected.map(({ id }) => id),
      },
      done: close,
      // The opener refreshes its own list first, then the sheet finds out whether it may close. In
      // the doubled call, the first pair of brackets reads the input and the second runs the
      // function it holds.
      unsure: () => {
        this.unsure()();
        void this.look(close);
      },
    });
  }

  /** No answer came: codes that are no longer free are his now. Else all stays as it was chosen. */
  private async look(close: () => void): Promise<void> {
    await this.codes.update();
    // Relies on the selection dropping codes that are no longer among the rows. If 7 and 9 were
    // picked and 9 is still free, 9 stays chosen and the sheet stays open. It also stays open if
    // the list could not be refreshed, or if an id was typed, as a list of free codes cannot tell
    // what became of that.
    if (this.codes.rows && !this.codes.stale && !this.chosen.selected.length && !this.tracking_id) {
      close();
    }
  }
}
