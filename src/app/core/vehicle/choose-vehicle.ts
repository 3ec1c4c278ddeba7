/*
 * Lets a vehicle be picked through three dependent selects, where each choice empties the ones
 * below it and fetches the next list. Fetched lists are kept in the shared Common service, makes
 * by year and models by year and make, so a second visit to the same choice needs no request. The
 * three values are two-way models, so the parent sees each step, including the emptied ones.
 */
import { Component, inject, model, type OnInit } from '@angular/core';
import { Api } from '../api/api';
import { listOf, type Listed, type Reply, type VehicleOption } from '../api/records';
import { Common } from '../common/common';
import { parts } from '../ui/parts';

interface OptionsReply extends Reply {
  vehicle_make_list_data?: Listed<VehicleOption>;
  vehicle_model_list_data?: Listed<VehicleOption>;
}

/** A vehicle by year, make and model. Each list comes once the one before has been chosen from. */
@Component({
  selector: 'choose-vehicle',
  imports: [parts],
  template: `
    <ion-list inset>
      @for (level of levels; track level.label) {
        @if (level.options) {
          <ion-item>
            <ion-select
              [label]="level.label"
              [placeholder]="'..select ' + level.label.toLowerCase()"
              [interfaceOptions]="{ header: 'Select ' + level.label }"
              [value]="level.value"
              (ionChange)="level.choose($event.detail.value)"
            >
              @for (option of level.options; track option.value) {
                <ion-select-option [value]="option.value">{{ option.display }}</ion-select-option>
              }
            </ion-select>
          </ion-item>
        }
      }
    </ion-list>
    @if (loading) {
      <ion-spinner aria-label="Loading" />
    }
  `,
  host: { class: 'narrow', style: 'display: block' },
})
export class ChooseVehicle implements OnInit {
  readonly year = model.required<string>();
  readonly make = model.required<string>();
  readonly model = model.required<string>();

  private readonly api = inject(Api);
  private readonly common = inject(Common);
  /** How many lists are on their way. */
  protected loading = 0;

  /**
   * Values may be filled in from the start, so both lists are asked for; each loader returns at
   * once when the choice it depends on is empty.
   */
  ngOnInit(): void {
    void this.loadMakes();
    void this.loadModels();
  }

  /**
   * Read anew at each check of the template, so a list appears as soon as a loader has stored it.
   * Until then its options are falsy and the select is left out.
   */
  protected get levels() {
    const [year, make] = [this.year(), this.make()];
    return [
      {
        label: 'Year',
        value: year,
        options: listOf(this.common.basic_info.vehicle_year_list),
        // Make and model belonged to the former year. They are emptied after the new year is set
        // and before the makes load, since the loader reads the year from the model.
        choose: (value: string) => {
          this.year.set(value);
          this.make.set('');
          this.model.set('');
          void this.loadMakes();
        },
      },
      {
        label: 'Make',
        value: make,
        options: year && this.common.vehicle_make_list_data[year],
        choose: (value: string) => {
          this.make.set(value);
          this.model.set('');
          void this.loadModels();
        },
      },
      {
        label: 'Model',
        value: this.model(),
        options: make && this.common.vehicle_model_list_data[`${year} ${make}`],
        choose: (value: string) => this.model.set(value),
      },
    ];
  }

  private async loadMakes(): Promise<void> {
    const year = this.year();
    const lists = this.common.vehicle_make_list_data;
    if (!year || lists[year]) {
      return;
    }
    // The year is remembered from before the wait: the answer is filed under the year it was asked
    // for, even if another has been chosen meanwhile.
    const reply = await this.load('get_vehicle_make_list_new', { year_data: { vehicle_year: year } });
    if (reply) {
      lists[year] = listOf(reply.vehicle_make_list_data);
    } else if (year === this.year()) {
      // Without a reply the year is emptied, so that it can be chosen again and the request
      // repeated. A year chosen in the meantime is left alone.
      this.year.set('');
    }
  }

  private async loadModels(): Promise<void> {
    const [year, make] = [this.year(), this.make()];
    const lists = this.common.vehicle_model_list_data;
    // Year "2015" and make "Ford" give "2015 Ford". The template looks the list up by the same
    // form, so both must change together.
    const key = `${year} ${make}`;
    if (!make || lists[key]) {
      return;
    }
    const vehicle_make_data = { vehicle_make: make, vehicle_year: year };
    const reply = await this.load('get_vehicle_model_list_new', { vehicle_make_data });
    if (reply) {
      lists[key] = listOf(reply.vehicle_model_list_data);
    } else if (key === `${this.year()} ${this.make()}`) {
      this.make.set('');
    }
  }

  private async load(endpoint: string, data: object): Promise<OptionsReply | null> {
    // A counter and not a flag, because makes and models can load at once and the spinner has to
    // stay until the last is in.
    this.loading++;
    const reply = await this.api.request<OptionsReply>(endpoint, data, { overlay: false, unplaced: true });
    this.loading--;
    return reply;
  }
}
