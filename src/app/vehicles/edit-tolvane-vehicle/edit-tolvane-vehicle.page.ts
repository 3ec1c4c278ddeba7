import { Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { accept } from '../../core/page/accepted';
import { Actions } from '../../core/page/actions';
import { textsOf } from '../../core/page/form';
import { PersonEditFrame } from '../../core/person/person-edit-frame';
import { TypedAsDirective } from '../../core/ui/mask.directive';
import { parts } from '../../core/ui/parts';
import { typedVin } from '../records';
import { forgetLists } from '../vehicle-lists';
import { VehiclePage } from '../vehicle-page';

const fields = [
  { name: 'nVehicleYear', label: 'Vehicle Year' },
  { name: 'strVehicleMake', label: 'Vehicle Make' },
  { name: 'strVehicleModel', label: 'Vehicle Model' },
  { name: 'strVehicleVIN', label: 'VIN', placeholder: 'Vehicle Identification Number(VIN)' },
  { name: 'strVehicleLicense', label: 'License' },
  { name: 'strEngine', label: 'Trim' },
] as const;

/** Corrects a vehicle in the shop's own software, which alone says what it takes. */
@Component({
  selector: 'app-edit-tolvane-vehicle',
  imports: [parts, FormsModule, PersonEditFrame, TypedAsDirective],
  template: `
    <person-edit-frame heading="Edit Vehicle On File" save="Update" [record]="vehicle" [form]="form" (left)="leave()" (again)="reload()" (saved)="update_tolvane_vehicle()">
      <ion-list inset>
        @for (field of fields; track field.name) {
          <ion-item>
            <ion-input
              labelPlacement="stacked"
              [label]="field.label"
              [name]="field.name"
              [placeholder]="$any(field).placeholder ?? field.label"
              [type]="field.name === 'nVehicleYear' ? 'tel' : 'text'"
              [autocapitalize]="field.name === 'strVehicleVIN' || field.name === 'strVehicleLicense' ? 'characters' : 'words'"
              [typedAs]="field.name === 'strVehicleVIN' ? typedVin : asTyped"
              [(ngModel)]="form.values[field.name]"
            />
          </ion-item>
        }
      </ion-list>
    </person-edit-frame>
  `,
})
export class EditTolvaneVehiclePage extends VehiclePage {
  protected override readonly section = 'vehicle_page';
  protected override readonly vehicles = 'subscriber-vehicle-list';
  private readonly actions = inject(Actions);
  protected readonly fields = fields;
  protected readonly typedVin = typedVin;
  protected readonly asTyped = (text: string) => text;

  protected readonly form = this.formOf(() => textsOf(this.vehicle.value, ...fields.map(({ name }) => name)));

  protected update_tolvane_vehicle(): void {
    const { customer_id, subscriber_id } = this.ids;
    const { key } = this.openPerson;
    const vehicle = this.vehicle.value!;
    const { vehicle_id } = vehicle;
    const values = Object.fromEntries(Object.entries(this.form.values).map(([name, value]) => [name, value.trim()]));
    void this.actions.do({
      endpoint: 'update_tolvane_vehicle',
      unplaced: true,
      data: { subscriber_id, customer_id, vehicle_id, ...values },
      saved: () => {
        accept(vehicle, values);
        forgetLists(this.common, key);
      },
      done: () => this.leave(),
    });
  }

  protected leave(): void {
    const isFromProfile = this.query['from_page'] === 'vehicle';
    void this.nav.go(isFromProfile ? 'view-vehicle-on-file-vehicle' : 'view-vehicle-on-file-service', this.vehicleIds, { returns: true });
  }

  protected override back(): void {
    void this.nav.go('subscriber-vehicle-list', this.ids);
  }
}
