import { booleanAttribute, Component, inject, Injectable, input } from '@angular/core';
import { isOn } from '../core/api/records';
import { Common } from '../core/common/common';
import { Events } from '../core/common/events';
import { Modals } from '../core/modals/modals';
import { Navigation } from '../core/navigation/navigation';
import { parts } from '../core/ui/parts';
import { mayBegin } from './appt-action';
import { ApptDrafts, type ApptRequest, type PersonIds } from './draft/appt-drafts';

/** Starts new appointments over the page on screen, here or in the shop's Tekmetric system. */
@Injectable({ providedIn: 'root' })
export class NewAppointment {
  private readonly common = inject(Common);
  private readonly drafts = inject(ApptDrafts);
  private readonly events = inject(Events);
  private readonly modals = inject(Modals);
  private readonly nav = inject(Navigation);

  async go_to_create_appt_basic_detail(person: PersonIds = {}): Promise<void> {
    if (await this.replace(() => this.drafts.begin(person))) {
      this.open();
    }
  }

  /** Begins with what a customer has asked for. */
  async answer(request: ApptRequest): Promise<void> {
    if (await this.replace(() => this.drafts.beginFrom(request))) {
      this.open();
    }
  }

  /** Without a person, what was closed while it was on its way goes on, unless that changed an appointment on file. */
  async open_create_tekmetric_appt_modal(person?: PersonIds): Promise<void> {
    const begins = !!person || this.common.ApptScheduleData.is_edit_appt_case;
    if (begins && !(await this.replace(() => this.drafts.begin(person)))) {
      return;
    }
    this.common.ApptScheduleData.appt_api_case = 'tekmetric';
    this.events.publish('FAB_Button::Close');
    void this.modals.open(() => import('./draft/modals/create-new-tekmetric-appointment.modal'));
  }

  private async replace(begin: () => void): Promise<boolean> {
    const may = await mayBegin(this.common, this.nav, this.modals);
    if (may) {
      begin();
    }
    return may;
  }

  private open(): void {
    this.events.publish('FAB_Button::Close');
    void this.modals.open(() => import('./draft/modals/create-new-appointment.modal'));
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
  /** Whom it is for, on his own pages. Where this is left out, what was closed on its way to Tekmetric goes on. */
  readonly person = input<PersonIds>();
  /** Made here also when the shop works with Tekmetric. */
  readonly here = input(false, { transform: booleanAttribute });
  protected readonly common = inject(Common);
  protected readonly entry = inject(NewAppointment);

  protected get inTekmetric(): boolean {
    return isOn(this.common.user_data?.is_tekmetric_live_api) && !this.here();
  }

  protected start(): void {
    if (this.inTekmetric) {
      this.entry.open_create_tekmetric_appt_modal(this.person());
    } else {
      this.entry.go_to_create_appt_basic_detail(this.person());
    }
  }
}
