import { Directive, inject, signal, type OnDestroy } from '@angular/core';
import { Api } from '../../../core/api/api';
import { Events } from '../../../core/common/events';
import { searchScope, type SearchType } from '../../../core/common/state/lists.state';
import { PagedList } from '../../../core/page/paged-list';
import { peopleSearch } from '../../../core/person/found-people';
import type { ApptCustomer } from '../appt-customer';
import { ApptFlow } from '../appt-flow';
import { ApptSaver } from '../appt-saver';
import { Slots } from '../slots';
import type { Step } from '../steps';

/** Leads through an appointment within one modal, where one step is on screen at a time. */
@Directive()
export abstract class EntryFlow extends ApptFlow implements OnDestroy {
  protected readonly saver = inject(ApptSaver);
  protected readonly slots = inject(Slots);
  private readonly events = inject(Events);
  readonly page_step = signal<Step>('create_appt_basic_detail');
  abstract readonly customer: ApptCustomer;

  /** Heads its steps where that isn't the usual. */
  readonly titles: { [step in Step]?: string } = {};
  /** Names what saves the appointment on its review. */
  readonly saves: string = 'Add';

  /** The search for a customer, which one may come back to. */
  readonly words = searchScope('customer_search_keyword');
  readonly people = new PagedList(inject(Api), peopleSearch(() => this.words.customer_search_keyword));

  /** Its calendar always has a day chosen. */
  protected readonly choosesDay: boolean = false;

  /** What it began with: as long as that is all, nothing is lost. */
  private whomAtStart = '';
  /** Another draft may have begun by the time this ends. */
  private entry = {};

  /** Asks how the appointment is to be saved. */
  abstract save(): void;

  start(): void {
    this.entry = this.draft.entry;
    this.whomAtStart = this.whom;
    this.show('create_appt_basic_detail');
  }

  /** Nobody is asked on his next way about what he has left here, nor does the next customer get it. */
  ngOnDestroy(): void {
    this.people.leave();
    if (this.entry === this.draft.entry && !this.draft.entry.isSending) {
      this.events.publish('clear_schedule_data');
    }
  }

  override show(step: Step): void {
    this.page_step.set(step);
    if (step === 'create_appt_basic_detail') {
      this.customer.enter();
    } else if (step === 'create_appt_commu_preference') {
      void this.customer.refresh();
    } else if (step === 'create_appt_datetime') {
      void this.slots.enter({ chooses: this.choosesDay });
    }
  }

  /** Shows the search: for the word that is brought along, else as it was left. */
  search(): void {
    const { prefilled_search_by_keyword: word, prefilled_searchby_type: type } = this.common.main_scope_data;
    if (word) {
      Object.assign(this.words, { customer_search_keyword: word, customer_search_keyword_type: type as SearchType });
      void this.people.search();
    }
    this.show('get_subs_cust_list');
  }

  /** The user has begun to write, maybe before he was elsewhere. What is on its way is not lost: should it be refused, its draft is still there. */
  get holdsWork(): boolean {
    const { entry, is_create_appt_vehicle_options_passed } = this.draft;
    const isBegun = entry.isBack || this.page_step() !== 'create_appt_basic_detail' || is_create_appt_vehicle_options_passed;
    return !entry.isSending && (isBegun || this.whom !== this.whomAtStart);
  }

  /** Nothing comes before the first step. */
  protected override leave(): void {}

  private get whom(): string {
    const { subscriber_id, customer_id, b_name, b_last_name, b_email, b_cell_phone } = this.draft;
    return [!!(subscriber_id || customer_id), b_name, b_last_name, b_email, b_cell_phone].join();
  }
}
