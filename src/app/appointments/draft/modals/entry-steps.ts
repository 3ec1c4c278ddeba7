import { afterNextRender, Component, effect, ElementRef, inject, Injector, input, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { IonProgressBar } from '@ionic/angular/ion-progress-bar';
import { Common } from '../../../core/common/common';
import { ModalHead } from '../../../core/modals/modal-head';
import { Modals } from '../../../core/modals/modals';
import { FormFields } from '../../../core/page/form-fields';
import { SearchBar } from '../../../core/page/search-bar';
import { parts } from '../../../core/ui/parts';
import { ChooseVehicle } from '../../../core/vehicle/choose-vehicle';
import { TypeVehicle } from '../../../core/vehicle/type-vehicle';
import { ContactChoice } from '../../../core/wizard/contact-choice';
import { CustomerResults } from '../../../core/wizard/customer-results';
import { parentOf, type Step } from '../steps';
import { TagStep } from '../steps/tag-step';
import { VehicleOptions } from '../steps/vehicle-options';
import { services, symptoms } from '../tag-kinds';
import type { EntryFlow } from './entry-flow';

const usualTitles: { [step in Step]?: string } = {
  create_appt_basic_detail: 'Create Appointment',
  get_subs_cust_list: 'Select Customer',
  create_appt_commu_preference: 'Communication Preference',
  create_appt_vehicle_options: 'Confirm vehicle for appointment',
  appt_choose_vehicle: 'Choose Vehicle',
  appt_custom_vehicle: 'Custom Vehicle',
  create_appt_symptoms: 'Symptoms',
  create_appt_services: 'Services',
  create_appt_datetime: 'Appointment Date & Time',
  create_appt_last_review: 'Review',
};

/** How much of the way is done at each step. */
const progress: Record<Step, number> = {
  create_appt_basic_detail: 0.16,
  get_subs_cust_list: 0.16,
  create_appt_commu_preference: 0.32,
  create_appt_vehicle_options: 0.48,
  appt_choose_vehicle: 0.48,
  appt_custom_vehicle: 0.48,
  create_appt_symptoms: 0.64,
  create_appt_services: 0.8,
  create_appt_datetime: 0.9,
  appt_title_description_step: 0.9,
  create_appt_last_review: 1,
};

/** One step of an appointment at a time, with the ways on, back and out. The steps in which modals differ stand in it. */
@Component({
  selector: 'entry-steps',
  imports: [parts, ChooseVehicle, ContactChoice, CustomerResults, FormFields, IonProgressBar, ModalHead, SearchBar, TagStep, TypeVehicle, VehicleOptions],
  templateUrl: './entry-steps.html',
  styles: `
    :host { display: contents; }
    ion-footer ion-button { margin-inline: auto; }
    .hint { margin: 0 auto 8px; padding-inline: 12px; }
    .hint:empty { display: none; }
    ion-content:focus { outline: none; }
    ion-progress-bar { --background: var(--line); }
  `,
})
export class EntrySteps {
  readonly flow = input.required<EntryFlow>();

  protected readonly draft = inject(Common).ApptScheduleData;
  protected readonly modal = inject(IonModalToken);
  protected readonly modals = inject(Modals);
  protected readonly progress = progress;
  protected readonly services = services;
  protected readonly symptoms = symptoms;
  private readonly content = viewChild.required(IonContent);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    const injector = inject(Injector);
    effect(() => {
      this.flow().page_step();
      void this.content().scrollToTop(0);
      afterNextRender(() => void this.begin(), { injector });
    });
  }

  protected get title(): string {
    const { page_step, titles } = this.flow();
    return titles[page_step()] ?? usualTitles[page_step()]!;
  }

  /** The search leads back to its step only, and a step that was opened from the review back there. */
  protected get offersClose(): boolean {
    const step = this.flow().page_step();
    return step !== 'get_subs_cust_list' && !this.flow().isJump(parentOf[step] ?? step);
  }

  protected get offersNext(): boolean {
    const step = this.flow().page_step();
    const isNamed = !!this.draft.cust_subs_data || this.flow().customer.typing;
    return step !== 'get_subs_cust_list' && (step !== 'create_appt_basic_detail' || isNamed);
  }

  protected get nextText(): string {
    const step = this.flow().page_step();
    return step === 'create_appt_last_review' ? this.flow().saves : this.flow().isJump(step) ? 'Done' : 'Next';
  }

  protected back(step: Step): void {
    if (step === this.flow().page_step()) {
      this.flow().back(step);
    }
  }

  /**
   * The focus goes along, as the step that had it is gone: keys still work, and a screen reader says what has come. Who
   * comes to a step that begins with typing can do so at once. On phones the keyboard would cover the rest.
   */
  private async begin(): Promise<void> {
    const first = this.host.querySelector('ion-searchbar, ion-item');
    const field = first?.matches('ion-searchbar') ? (first as HTMLIonSearchbarElement) : first?.querySelector('ion-input');
    if (field && matchMedia('(pointer: fine)').matches) {
      (await field.getInputElement()).focus();
    } else {
      this.host.querySelector('ion-content')?.focus();
    }
  }

  /** From the step that the user sees: an impatient second tap may come before the next one is drawn. */
  protected next(step: Step): void {
    const flow = this.flow();
    if (step !== flow.page_step() || !this.offersNext || flow.lacks(step)) {
      return;
    }
    if (step === 'create_appt_last_review') {
      flow.save();
    } else {
      flow.next(step);
    }
  }
}
