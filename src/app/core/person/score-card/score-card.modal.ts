/*
 * Shows a customer's score card in a sheet and takes changes to his photo, status and vehicles.
 * Entry loads the card; taking it fills the shared main_scope_data and the smaller person record
 * that the status blocks are given. A change refreshes the page behind and then reloads the card.
 * Components inside that inject ProfileRefresh get this modal, through a forwardRef because the
 * decorator names the class before it is defined. A tap on a vehicle closes the sheet with a
 * ServiceHistory result, which leaves the way there to the opener.
 */
import { Component, forwardRef, inject, input, type OnInit } from '@angular/core';
import { isOn } from '../../api/records';
import { Common } from '../../common/common';
import { Modal, sheet } from '../../modals/modal';
import { ModalHead } from '../../modals/modal-head';
import { Modals } from '../../modals/modals';
import { LoadFailed } from '../../page/load-failed';
import { ownRecord } from '../../page/own-record';
import { VisitStatus } from '../card/contact-blocks/visit-status';
import { ProfileRefresh } from '../card/profile-refresh';
import { ScoreFace } from '../card/score-face';
import { CustomerStatus } from '../card/settings/customer-status';
import { PersonSettings } from '../card/settings/person-settings';
import type { PersonRecord } from '../records';
import { PhotoButton } from '../../photo/photo-button';
import { personUpload, Photos } from '../../photo/photos';
import { parts } from '../../ui/parts';
import { PageBehind, type PageName } from '../page-behind';
import type { ScoreCard, ScoreCardVehicle } from './score-card';
import { ScoreParts } from './score-parts';
import { ScoreVehicle } from './score-vehicle';

/** The way to what was done to a vehicle. */
interface ServiceHistory {
  response_type: 'cust_subs_vehicle_service_history_list';
  customer_id: string;
  /**
   * Sent empty from here; the customer id alone says whose history is meant.
   */
  subscriber_id: string;
  /**
   * Narrows the history to one vehicle; undefined when the vehicle carries no filter.
   */
  vehicle_filter?: string;
  service_history_mode: string;
  action_back: string;
}

/** A customer's loyalty: the grade, how things stand with him and his vehicles, and the way to what the score is made of. */
@Component({
  selector: 'app-customer-score-card-data',
  imports: [parts, CustomerStatus, LoadFailed, ModalHead, PhotoButton, ScoreFace, ScoreParts, ScoreVehicle, VisitStatus],
  providers: [PersonSettings, { provide: ProfileRefresh, useExisting: forwardRef(() => ScoreCardModal) }],
  styles: `
    .hub { display: grid; grid-template-columns: 72px minmax(0, 1fr); gap: 16px; align-items: start; }
    .start { display: grid; gap: 12px; }
    customer-status { grid-column: 1 / -1; }
    .gray { color: var(--muted); }
  `,
  template: `
    <modal-head name="Loyalty Score" />
    <ion-content>
      @if (card.covered) {
        <ion-spinner aria-label="Loading" />
      } @else if (card.failed) {
        <load-failed (again)="card.reload()" />
      } @else if (card.value; as it) {
        <div class="narrow" [class.gray]="isOn(it.is_customer_inactive)">
          @if (it.customer_status === 'active') {
            @if (isOn(it.show_loyalty_score_details)) {
              <score-parts [card]="it" />
            }
            <ion-list inset>
              <ion-item button [detail]="false" (click)="open_CustomerScoreDetailsPage()">
                <ion-label>{{ isOn(it.show_loyalty_score_details) ? 'Hide' : 'Show' }} <b>Loyalty Score Details</b></ion-label>
                <i slot="end" class="far fa-window-restore" aria-hidden="true"></i>
              </ion-item>
            </ion-list>
          }
          <ion-card class="hub">
            <div class="start">
              <photo-button [image]="it.customer_avtar" (pressed)="open_image_choose_options(it)" />
              <score-face [score]="it" />
            </div>
            <div class="lines">
              @if (it.customer_name) {
                <h2>{{ it.customer_name }}</h2>
              }
              <p>ID {{ it.customer_id }} imported on {{ it.customer_added_date }}</p>
              <visit-status [person]="person" />
            </div>
            <customer-status [person]="person" />
          </ion-card>
          @for (vehicle of it.customer_tolvane_vehicle_list_data; track vehicle.vehicle_id) {
            <score-vehicle
              [vehicle]="vehicle"
              (opened)="go_to_cust_subs_vehicle_service_history_list(it, vehicle)"
              (changed)="refresh_cust_subs_profile_page()"
            />
          }
        </div>
      }
    </ion-content>
  `,
})
export default class ScoreCardModal extends Modal<ServiceHistory> implements OnInit {
  static override readonly look = sheet;

  readonly customer_id = input.required<string>();
  /**
   * Names the page behind that has to be refreshed after a change made in this sheet.
   */
  readonly from_pages = input.required<PageName>();

  private readonly common = inject(Common);
  private readonly page = inject(PageBehind);
  private readonly photos = inject(Photos);
  private readonly sheets = inject(Modals);
  protected readonly isOn = isOn;

  /** The customer, as the blocks know him that other pages have, too. */
  protected person!: PersonRecord;

  protected readonly card = ownRecord<ScoreCard>({
    endpoint: 'get_customer_score_card_details',
    // A function, because a required input throws when it is read while the fields are still being
    // set up.
    ids: () => ({ customer_id: this.customer_id() }),
    field: 'customer_score_card_data',
    taken: (card) => {
      // Overwritten whenever a card is taken, so a reload after a change replaces the shared one
      // as well.
      this.common.main_scope_data.customer_score_card_data = card;
      const { customer_id, subscriber_id, is_deleted_cust } = card;
      // The template passes person on as soon as the card shows, and the field starts without a
      // value, so it has to be filled here. The card itself can serve as the visit status data
      // because ScoreCard extends VisitStatus.
      this.person = { customer_id, subscriber_id, is_deleted_cust, customer_visit_status_data: card };
    },
  });

  ngOnInit(): void {
    // Not earlier than this hook, since customer_id is bound only by then.
    void this.card.enter();
  }

  /** What was changed here is new to the page below, too. */
  async refresh_cust_subs_profile_page(): Promise<void> {
    // Comes before the card's own reload and is not awaited, so the page behind is told of the
    // change even if that reload fails.
    this.page.refresh(this.from_pages());
    // While the card is covered, the template shows the spinner in place of the old figures.
    await this.card.reload({ cover: true });
  }

  protected open_image_choose_options(card: ScoreCard): void {
    this.photos.open_image_choose_options({
      image: card.customer_avtar,
      upload: personUpload(card),
      // The photo button reads its image from the card, so a new picture needs the card to be
      // loaded again.
      done: () => void this.refresh_cust_subs_profile_page(),
    });
  }

  protected open_CustomerScoreDetailsPage(): void {
    // The dynamic import fetches the details modal on the first tap. The flag behind Show and Hide
    // is not flipped here; it comes with the card.
    void this.sheets.open(() => import('./score-details.modal'));
  }

  protected go_to_cust_subs_vehicle_service_history_list({ customer_id }: ScoreCard, vehicle: ScoreCardVehicle): void {
    // Closing carries the result, so nothing is navigated here. For a vehicle whose filter is 'x',
    // the opener gets the card's customer_id, an empty subscriber_id, vehicle_filter 'x' and mode
    // 'all'.
    void this.close({
      response_type: 'cust_subs_vehicle_service_history_list',
      customer_id,
      subscriber_id: '',
      vehicle_filter: vehicle.vehicle_filter_for_service,
      service_history_mode: 'all',
      action_back: '1',
    });
  }
}
