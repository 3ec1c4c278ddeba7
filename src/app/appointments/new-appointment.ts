import { booleanAttribute, Component, inject, Injectable, input } from '@angular/core';
import { isOn } from '../core/api/records';
import { Common } from '../core/common/common';
import { Events } from '../core/common/events';
import type { ApptDraft } from '../core/common/state/drafts.state';
import { Navigation } from '../core/navigation/navigation';
import { parts } from '../core/ui/parts';

/** Starts new appointments, here or in the shop's Tekmetric system. */
@Injectable({ providedIn: 'root' })
export class NewAppointment {
  private readonly common = inject(Common);
  private readonly events = inject(Events);
  private readonly nav = inject(Navigation);

  /** The shop's appointments are made in Tekmetric. */
  get isTekmetric(): boolean {
    return isOn(this.common.user_data?.is_tekmetric_live_api);
  }

  /** Begins with what is known of the appointment; when that isn't given, what was left half way goes on. */
  go_to_create_appt_basic_detail(known?: Partial<ApptDraft>): void {
    this.begin(known);
    void this.nav.go('create-appt-basic-detail');
  }

  open_create_tekmetric_appt_modal(known?: Partial<ApptDraft>): void {
    this.begin(known);
    void this.nav.go('create-appt-basic-detail');
  }

  /** Whom an appointment is for that is started from his pages. The next page leads back there. */
  openPerson(): Partial<ApptDraft> {
    const { customer_id, subscriber_id } = this.common;
    this.common.is_appt_case_from_customer = true;
    this.nav.rememberBack();
    return { customer_id, subscriber_id };
  }

  private begin(known?: Partial<ApptDraft>): void {
    this.events.publish('FAB_Button::Close');
    if (known) {
      this.events.publish('clear_schedule_data');
      Object.assign(this.common.ApptScheduleData, known);
    }
  }
}

/** Starts an appointment where the shop makes them. Goes into the end of a page bar. */
@Component({
  selector: 'new-appt-button',
  imports: [parts],
  styles: `img { height: 24px; }`,
  template: `
    <ion-button fill="solid" color="light" (click)="start()">
      @if (inTekmetric) {
        <i class="fas fa-plus" slot="start" aria-hidden="true"></i>
        <img [src]="common.basic_info.tekmetric_image_url" alt="tekmetric" />
      } @else {
        <i class="far fa-plus-square" slot="start" aria-hidden="true"></i>New
      }
    </ion-button>
  `,
})
export class NewApptButton {
  /** It is for the open person. */
  readonly forPerson = input(false, { transform: booleanAttribute });
  /** Made here also when the shop works with Tekmetric. */
  readonly here = input(false, { transform: booleanAttribute });
  /** What was begun for Tekmetric and closed goes on. */
  readonly goesOn = input(false, { transform: booleanAttribute });
  protected readonly common = inject(Common);
  protected readonly entry = inject(NewAppointment);

  protected get inTekmetric(): boolean {
    return this.entry.isTekmetric && !this.here();
  }

  protected start(): void {
    const known = this.forPerson() ? this.entry.openPerson() : {};
    if (this.inTekmetric) {
      this.entry.open_create_tekmetric_appt_modal(this.goesOn() ? undefined : known);
    } else {
      this.entry.go_to_create_appt_basic_detail(known);
    }
  }
}
