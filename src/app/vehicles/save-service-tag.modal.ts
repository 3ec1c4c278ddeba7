/*
 * Shows the tags the shop offers for one visit as toggles and sends the whole selection to the
 * server. The record is loaded on init from the source that serviceSource describes, the form
 * starts from the tags the visit already has, and each tap swaps in a new selection. Saving first
 * asks the record for its latest state, then runs the action; success writes the chosen tags into
 * the loaded record and closes the modal with its result. The Done button is ready only while at
 * least one tag is chosen.
 */
import { Component, inject, input, type OnInit } from '@angular/core';
import { listOf } from '../core/api/records';
import { Common } from '../core/common/common';
import { Modal, sheet } from '../core/modals/modal';
import { ModalHead } from '../core/modals/modal-head';
import { Navigation } from '../core/navigation/navigation';
import { accept } from '../core/page/accepted';
import { Actions } from '../core/page/actions';
import { Form } from '../core/page/form';
import { LoadFailed } from '../core/page/load-failed';
import { ownRecord } from '../core/page/own-record';
import { parts } from '../core/ui/parts';
import type { ServiceDetails, ServiceTag } from './records';
import { serviceSource, type ServiceIds } from './service-source';

/** Labels a visit with the shop's tags; closes with "refresh_page" once they are saved. */
@Component({
  selector: 'app-save-service-tag',
  imports: [parts, LoadFailed, ModalHead],
  template: `
    <modal-head title="Tag" icon="fas fa-pen-square" [save]="service.value ? 'Done' : ''" [ready]="!!chosen.length" (saved)="save_service_tags()" />
    <ion-content>
      @if (service.failed) {
        <load-failed (again)="service.reload()" />
      } @else if (service.covered) {
        <ion-spinner aria-label="Loading" />
      } @else {
        <ion-item-divider><ion-label>Label Your Visit With Helpful Tags</ion-label></ion-item-divider>
        @if (offered.length) {
          <ion-item-divider><ion-label class="caption">SELECT ALL THAT APPLY</ion-label></ion-item-divider>
          <div class="chips">
            @for (tag of offered; track tag.id) {
              <button type="button" [attr.aria-pressed]="isChosen(tag)" (click)="select_service_tag(tag)">{{ tag.tag_name }}</button>
            }
          </div>
        }
      }
    </ion-content>
  `,
})
export default class SaveServiceTag extends Modal<'refresh_page'> implements OnInit {
  static override readonly look = sheet;
  readonly visit = input.required<ServiceIds>();

  private readonly actions = inject(Actions);
  private readonly common = inject(Common);
  private readonly nav = inject(Navigation);
  protected readonly service = ownRecord<ServiceDetails>({
    ...serviceSource(this.common, () => this.visit()),
    // Closing without a result makes the comparison with "refresh_page" in ServiceTags false, so
    // the opener sees no change.
    refused: () => void this.close(),
  });
  /**
   * The start is given as a function because the record is requested only in ngOnInit, after this
   * field has been built.
   */
  private readonly form = new Form(() => ({ tags: listOf(this.service.value?.already_added_tag_data) }));

  protected get offered(): ServiceTag[] {
    return listOf(this.service.value?.tags_data_list);
  }

  protected get chosen(): ServiceTag[] {
    return this.form.values.tags;
  }

  ngOnInit(): void {
    void this.service.enter();
  }

  protected override holdsWork(): boolean {
    return this.form.isChanged;
  }

  /**
   * Tags are compared by id, since a tag in the offered list and the same tag on the visit can be
   * two different objects.
   */
  protected isChosen({ id }: ServiceTag): boolean {
    return this.chosen.some((tag) => tag.id === id);
  }

  protected select_service_tag(tag: ServiceTag): void {
    const others = this.chosen.filter(({ id }) => id !== tag.id);
    // Assigns a new array instead of changing the old one, which may belong to the record. With
    // tags 3 and 5 chosen, a tap on 5 leaves 3, and a tap on 7 gives 3, 5, 7.
    this.form.values.tags = this.isChosen(tag) ? others : [...others, tag];
  }

  protected async save_service_tags(): Promise<void> {
    // A falsy answer ends the save before anything is sent. The record and the selection are read
    // only after this wait, so they are those that hold once it is over.
    if (!(await this.service.latest())) {
      return;
    }
    // The vehicle filter is left out of what is sent.
    const { vehicle_filter: _, ...visit } = this.visit();
    const { customer_id, subscriber_id } = visit;
    const service = this.service.value!;
    const already_added_tag_data = this.chosen;
    // The opener may know the visit by its order's number alone.
    const manual_service_id = visit.manual_service_id || service.manual_service_id;
    void this.actions.do({
      endpoint: 'save_service_tags',
      data: { ...visit, manual_service_id, tag_id: already_added_tag_data.map(({ id }) => id) },
      saved: () => accept(service, { already_added_tag_data }),
      done: () => void this.close('refresh_page'),
      refused: ({ status }) =>
        // The vehicle has gone meanwhile.
        ['vehicle_filter_empty', 'vehicle_not_found'].includes(status) &&
        void this.nav.go('cust-subs-service-history-vehicle-list', { customer_id, subscriber_id }),
    });
  }
}
