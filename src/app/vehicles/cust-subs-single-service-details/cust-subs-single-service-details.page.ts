/*
 * Shows a single visit, named by the vehicle and either a repair order number or the id of a
 * manual entry, all read from the address through `visit`. `load` checks those ids and resets what
 * an earlier visit left behind, then `reload` fetches the details and, for a repair order, its log
 * history. Turning rebate eligibility, tagging the visit and pulling the page down all end in
 * `reload`. The details are also put into the shared `common` store, as is the list mode that
 * `back` reads from it.
 */
import { Component, inject } from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';
import { isOn } from '../../core/api/records';
import { LogHistory } from '../../core/log-history/log-history';
import { historyOf } from '../../core/log-history/history-of';
import { accept } from '../../core/page/accepted';
import { Actions } from '../../core/page/actions';
import { ListTabs, type ListTab } from '../../core/page/list-tabs';
import { RecordState } from '../../core/page/record-state';
import { PersonFrame } from '../../core/person/person-frame';
import { PersonPage } from '../../core/person/person-page';
import { HrefToJsPipe, LinkifyPipe, Nl2brPipe } from '../../core/text/rich-text';
import { parts } from '../../core/ui/parts';
import { SavedToggle } from '../../core/ui/saved-toggle';
import { addManualTask } from '../../tasks/open';
import { isSynced, type ServiceDetails } from '../records';
import { serviceSource, type ServiceIds } from '../service-source';
import { ServiceTags } from '../service-tags';
import { ServiceCare } from './service-care';
import { ServiceLoyalty } from './service-loyalty';
import { ServicePrices } from './service-prices';
import { ServiceSummary } from './service-summary';

/**
 * The values must match those given in `tabsOf`, since `turn` casts whatever string the tabs send.
 */
type Tab = 'invoice_detail' | 'customer_concerns' | 'activity_log';

/** One visit: a repair order of the shop's own software, or an entry made by hand. */
@Component({
  selector: 'app-cust-subs-single-service-details',
  imports: [
    parts, HrefToJsPipe, LinkifyPipe, ListTabs, LogHistory, Nl2brPipe, PersonFrame, RecordState, SavedToggle, ServiceCare, ServiceLoyalty,
    ServicePrices, ServiceSummary,
  ],
  styles: `
    /* In one column the prices stand between what the visit was and who did it. */
    @media (min-width: 48em) {
      .beside { grid-template-rows: auto 1fr; }
      .beside > :last-child { margin: -12px 0 0; }
      service-prices { grid-area: 1 / 2 / span 2; margin-inline-start: -12px; }
    }
  `,
  templateUrl: './cust-subs-single-service-details.page.html',
})
export class CustSubsSingleServiceDetailsPage extends PersonPage {
  protected override readonly section = 'history_page';
  private readonly actions = inject(Actions);
  private readonly tags = inject(ServiceTags);
  protected readonly isOn = isOn;
  protected readonly isSynced = isSynced;
  protected page_tab: Tab = 'invoice_detail';

  protected readonly service = this.record<ServiceDetails>({
    ...serviceSource(this.common, () => this.visit),
    // Mirrors the loaded record in the shared store, which `load` empties before the next visit is
    // fetched.
    taken: (record) => (this.common.single_service_details = record),
    refused: () => void this.nav.go('customers'),
  });

  protected readonly history = this.record(historyOf({
    endpoint: 'get_roheader_log_history',
    // The history is asked for by person and order number alone; the vehicle and the manual id are
    // left out.
    ids: () => {
      const { customer_id, subscriber_id, ronumber } = this.visit;
      return { customer_id, subscriber_id, ronumber };
    },
    cache: () => this.common.cust_subs_service_history_detail_data,
  }));

  /**
   * Read from the address each time, so that requests name the visit currently open. Missing parts
   * become empty strings, which `load` and `reload` then test for.
   */
  protected get visit(): ServiceIds {
    const { vehicle_filter = '', manual_service_id = '', ronumber = '' } = this.query;
    return { ...this.ids, vehicle_filter, manual_service_id, ronumber };
  }

  /** Only Tekmetric tells what a customer was worried about, and what happened around an order. */
  protected tabsOf(service: ServiceDetails): ListTab[] {
    // A synced visit numbered 1042 is headed "Invoice #1042". A manual entry takes its page title,
    // or nothing if it has none.
    const name = isSynced(service) ? `Invoice #${service.RONumber}` : (service.page_title ?? '');
    return [
      { name, value: 'invoice_detail' },
      ...(isSynced(service) && isOn(this.common.user_data?.is_tekmetric_live_api)
        ? [
            { name: 'Customer Concerns', value: 'customer_concerns' },
            { name: 'Activity Log', value: 'activity_log' },
          ]
        : []),
    ];
  }

  /** Where there is more than one tab, these say it. */
  protected headingOf(service: ServiceDetails): string {
    // A manual entry has the one tab, so its name becomes the heading. With three tabs the heading
    // is empty, as the first tab already carries the name.
    const tabs = this.tabsOf(service);
    return tabs.length === 1 ? tabs[0].name : '';
  }

  /**
   * The stored record and the chosen tab belong to the visit shown before, so both are reset
   * before the ids are checked. Otherwise a manual entry could open on the activity log, a tab it
   * doesn't have.
   */
  protected override load(): void {
    const { vehicle_filter, manual_service_id, ronumber } = this.visit;
    this.common.single_service_details = null;
    this.page_tab = 'invoice_detail';
    // The vehicle is needed together with one of the two visit ids. A vehicle and order 1042 load;
    // a vehicle alone, or an order without its vehicle, ends in `findNobody`.
    if (vehicle_filter && (manual_service_id || ronumber)) {
      super.load();
    } else {
      this.findNobody();
    }
  }

  protected override async reload(): Promise<void> {
    // An entry by hand has no history.
    if (this.visit.ronumber) {
      // Not awaited, so a slow history doesn't hold back the visit itself or the end of a pull.
      void this.history.enter();
    }
    await this.service.enter();
  }

  protected turn(tab: string): void {
    this.page_tab = tab as Tab;
  }

  protected async refresh({ target }: RefresherCustomEvent): Promise<void> {
    // The spinner stays until the details are in, but doesn't wait for the history.
    await this.reload();
    await target.complete();
  }

  /**
   * An arrow function in a field, so that it can be handed over as a value and still find `this`.
   * The promise it returns comes from the action that asks, sends and stores.
   */
  protected readonly toggle_service_rebate_eligibility = (on: boolean): Promise<boolean> => {
    // Taken before the question is asked, so the answer is applied to the record it was asked
    // about, even if `service.value` has been replaced meanwhile. It needs a loaded record.
    const service = this.service.value!;
    return this.actions.do({
      ask: {
        message: `Are you sure you want to turn ${on ? 'ON' : 'Off'} rebate eligibity for this invoice?`,
        no: 'Cancel',
        yes: "Yes, I'm Sure",
      },
      endpoint: 'toggle_service_rebate_eligibility',
      data: { ...this.visit, is_rebate_eligible: on },
      // The new value is accepted into the record at hand; the reload in `done` then fetches what
      // the server made of it.
      saved: () => accept(service, { is_rebate_eligible: on }),
      done: () => void this.reload(),
    });
  };

  protected async tag(): Promise<void> {
    if (await this.tags.go_to_save_service_tag_page(this.visit)) {
      // What was chosen shows at once.
      void this.reload();
    }
  }

  /**
   * Vehicle and order number come from the loaded record, not from the address, and are renamed to
   * what the task form takes. The person is reloaded only if the form closes with a result.
   */
  protected async open_add_manual_task_popup({ lVehicleExtID: vehicle_id, RONumber: ro_number }: ServiceDetails): Promise<void> {
    const { customer_id: task_customer_id, subscriber_id: task_subscriber_id } = this.ids;
    if (await this.modals.open(addManualTask, { task_customer_id, task_subscriber_id, vehicle_id, ro_number })) {
      await this.openPerson.reload({ aside: true });
    }
  }

  protected override back(): void {
    const { vehicle_filter } = this.visit;
    // The mode isn't part of this page's address, so it comes from the shared store and leads back
    // to the tab the visit was opened from.
    const { service_history_mode } = this.common;
    void this.nav.go('cust-subs-vehicle-service-history-list', { ...this.ids, vehicle_filter, service_history_mode });
  }
}
