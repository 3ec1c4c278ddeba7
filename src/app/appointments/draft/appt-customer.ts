import { inject, Injectable } from '@angular/core';
import { Overlays } from '../../core/overlays/overlays';
import { DraftCustomer } from '../../core/wizard/draft-customer';
import { dropForeignVehicle } from './vehicle';

/** The customer of the appointment that is being written. */
@Injectable({ providedIn: 'root' })
export class ApptCustomer extends DraftCustomer {
  private readonly overlays = inject(Overlays);
  override readonly draft = this.common.ApptScheduleData;
  override readonly subject = 'appointment';

  override mayChange(): boolean {
    const { is_appt_can_change_customer } = this.draft;
    if (!is_appt_can_change_customer) {
      this.overlays.show_toast_success_error_msg({
        message:
          'Sorry, the customer record connected cannot be changed because this appointment is already in progress.',
        status: 'error',
      });
    }
    return is_appt_can_change_customer;
  }

  protected override get phones() {
    return this.draft.appt_api_case === 'tekmetric' ? 'new_phone_list_array' : 'phone_list_array';
  }

  protected override get followsPerson(): boolean {
    return !this.draft.is_edit_appt_case;
  }

  protected override personChanged(): void {
    dropForeignVehicle(this.draft);
  }
}
