/*
 * Lets the user keep the vehicle that was entered, take one on file, or go on to a step for
 * another one. The vehicles on file are fetched at the start for the draft's subscriber or
 * customer. A choice here sets just search_vehicle and its display text; the draft's year, make,
 * model and ymm stay until takeSavedVehicle puts the saved vehicle in their place. Thus the
 * entered vehicle can still be chosen again after one on file was tapped.
 */
import { booleanAttribute, Component, inject, input, type OnInit } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { Api } from '../../../core/api/api';
import { listOf, type Listed, type Reply } from '../../../core/api/records';
import { Common } from '../../../core/common/common';
import { LoadFailed } from '../../../core/page/load-failed';
import { parts } from '../../../core/ui/parts';
import type { ApptFlow } from '../appt-flow';

/**
 * vehicle_value is the radio's value and becomes the draft's search_vehicle, whose first and third
 * parts dropForeignVehicle compares with the draft's owner. vehicle_display is split at "/" by
 * takeSavedVehicle. Both formats have to hold for that.
 */
interface SavedVehicle {
  /** Whose it is, its id and its owner's, joined by "_". */
  vehicle_value: string;
  /** Year, make and model, joined by "/". */
  vehicle_display: string;
}

/** Which vehicle it is about: one that was entered, one on file, or another one. */
@Component({
  selector: 'vehicle-options',
  imports: [parts, FormsModule, IonRadio, IonRadioGroup, LoadFailed],
  template: `
    @let headings = flow().vehicleHeadings;
    @if (entered) {
      @if (headings.entered) {
        <ion-item-divider><ion-label>{{ headings.entered }}</ion-label></ion-item-divider>
      }
      <ion-list inset>
        <ion-item button [detail]="false" [attr.aria-current]="!draft.search_vehicle" (click)="choose()">
          <i slot="start" class="fas fa-check" aria-hidden="true" [style.visibility]="draft.search_vehicle ? 'hidden' : ''"></i>
          <ion-label><h2>{{ draft.ymm }}</h2></ion-label>
        </ion-item>
      </ion-list>
    }
    @if (loading) {
      <ion-spinner aria-label="Loading" />
    } @else {
      @if (failed) {
        <load-failed (again)="get_subs_cust_vehicle_list()" />
      }
      @if (vehicles.length) {
        <ion-item-divider>
          <ion-label class="caption">{{ entered ? 'OR CHOOSE VEHICLE ON RECORD' : 'SELECT A VEHICLE ON FILE' }}</ion-label>
        </ion-item-divider>
        <ion-radio-group aria-label="Vehicles on file" [value]="draft.search_vehicle" (ionChange)="choose($event.detail.value)">
          <ion-list inset>
            @for (vehicle of vehicles; track vehicle.vehicle_value) {
              <ion-item>
                <ion-radio mode="md" justify="start" labelPlacement="end" [value]="vehicle.vehicle_value">{{ vehicle.vehicle_display }}</ion-radio>
              </ion-item>
            }
          </ion-list>
        </ion-radio-group>
      }
      @let or = entered || vehicles.length ? 'OR ' : '';
      @if (or || headings.other) {
        <ion-item-divider><ion-label>{{ or }}{{ headings.other }}</ion-label></ion-item-divider>
      }
      <ion-list inset>
        <ion-item button [detail]="true" (click)="flow().show('appt_choose_vehicle')">
          <ion-label [class.chosen]="draft.vehicle_option === 'select_vehicle'">Choose Other Vehicle</ion-label>
        </ion-item>
        <ion-item button [detail]="true" (click)="flow().show('appt_custom_vehicle')">
          <ion-label [class.chosen]="draft.vehicle_option === 'custom_vehicle'">Enter Custom Vehicle</ion-label>
        </ion-item>
      </ion-list>
    }
  `,
  styles: `.chosen { font-weight: 700; }`,
})
export class VehicleOptions implements OnInit {
  readonly flow = input.required<ApptFlow>();
  /** The page of a new appointment asks for the vehicles without saying what for. */
  readonly onPage = input(false, { transform: booleanAttribute });

  private readonly api = inject(Api);
  private readonly common = inject(Common);
  protected readonly draft = this.common.ApptScheduleData;
  protected vehicles: SavedVehicle[] = [];
  protected loading = false;
  /**
   * Kept apart from an empty list, which also stands for an owner with no vehicles on file.
   */
  protected failed = false;

  /**
   * ymm alone isn't enough: takeSavedVehicle fills it as well, but empties vehicle_option. Such a
   * vehicle is not offered as an entered one.
   */
  protected get entered(): boolean {
    return !!this.draft.ymm && !!this.draft.vehicle_option;
  }

  ngOnInit(): void {
    void this.get_subs_cust_vehicle_list();
  }

  /**
   * Called without a value by the row of the entered vehicle, which clears the saved choice and so
   * makes the entered one count.
   */
  protected choose(search_vehicle = ''): void {
    // An empty value matches no vehicle on file, so the display text is emptied with it.
    const vehicle = this.vehicles.find(({ vehicle_value }) => vehicle_value === search_vehicle);
    // The two fields change together, because takeSavedVehicle goes by the display text and not by
    // the value. For '2019/Ford/Focus' it later makes the ymm '2019 Ford Focus'.
    Object.assign(this.draft, { search_vehicle, search_vehicle_display: vehicle?.vehicle_display ?? '' });
  }

  protected async get_subs_cust_vehicle_list(): Promise<void> {
    const { subscriber_id, customer_id } = this.draft;
    // Without an owner there is nothing to ask for. It returns before loading is set, so neither
    // the spinner nor the retry appears.
    if (!subscriber_id && !customer_id) {
      return;
    }
    this.loading = true;
    // Spreading false adds no field, so case_type is left out on the page of a new appointment and
    // sent elsewhere.
    const reply = await this.api.request<Reply & { vehicle_list_data?: Listed<SavedVehicle> }>(
      'get_subs_cust_vehicle_list',
      { subscriber_id, customer_id, ...(!this.onPage() && { case_type: 'create_appt' }) },
      { overlay: false },
    );
    this.vehicles = listOf(reply?.vehicle_list_data);
    // A reply that merely lacks the list is no failure; just a missing reply brings up the retry.
    this.failed = !reply;
    this.loading = false;
  }
}
