/*
 * Shows what a task is about as a list of rows, each drawn only when the task's record has the
 * fields for it. The component keeps no state of its own: the getters and handlers read the one
 * task input afresh, so another record changes rows and targets together. The getters decide which
 * rows are there and whether the vehicle row can be pressed. The handlers then build the target
 * page's values from the same fields. Pages of the app open through Navigation, while Tekmetric
 * addresses go through Device to a new tab.
 */
import { Component, inject, input } from '@angular/core';
import { isOn } from '../../core/api/records';
import { Common } from '../../core/common/common';
import { Device } from '../../core/device/device';
import { Navigation } from '../../core/navigation/navigation';
import { parts } from '../../core/ui/parts';
import { StateLine } from '../../core/ui/state-line';
import { MakeLogo } from '../../core/vehicle/make-logo';
import type { TaskRecord } from './task-record';

/** The vehicle, the membership, the repair order and the appointment that a task is about. */
@Component({
  selector: 'task-subject',
  imports: [parts, MakeLogo, StateLine],
  styles: `
    ion-list:not(:has(ion-item)) { display: none; }
    img { width: 40px; max-height: 40px; object-fit: contain; }
    ion-item > i { width: 40px; text-align: center; }
    .link img { width: auto; height: 20px; vertical-align: middle; }
  `,
  template: `
    @let t = task();
    <ion-list inset>
      @if (isOn(t.is_vehicle_info)) {
        <ion-item [button]="leadsOn" [detail]="leadsOn" (click)="go_to_service_history_page_for_vehicle()">
          <make-logo slot="start" [src]="t.vehicle_make_logo_img" />
          <ion-label>
            <h2>{{ t.ymm }}</h2>
            @if (t.vehicle_trim) {
              <p>Trim: {{ t.vehicle_trim }}</p>
            }
            <state-line
              [text]="t.vehicle_service_status_text"
              [isGood]="t.is_vehicle_last_serviced"
              [atRest]="t.is_vehicle_inactive"
            />
            <state-line [text]="t.upcoming_appt_text" [isGood]="t.is_upcoming_appt" />
          </ion-label>
        </ion-item>
      }
      @if (isOn(t.is_membership_info)) {
        <ion-item>
          @if (t.membership_image) {
            <img slot="start" [src]="t.membership_image" alt="" />
          } @else {
            <i slot="start" class="fas fa-percent" aria-hidden="true"></i>
          }
          <ion-label><h2>{{ t.membership_title }}</h2><p>{{ t.membership_enrolled_with_title }}</p></ion-label>
        </ion-item>
      }
      @if (hasRepairOrder) {
        <ion-item button (click)="openRepairOrder()">
          <i slot="start" class="fas fa-tools" aria-hidden="true"></i><ion-label>Repair Order Details</ion-label>
        </ion-item>
      }
      @if (hasAppointment) {
        <ion-item button (click)="openAppointment()">
          <i slot="start" class="fas fa-tools" aria-hidden="true"></i><ion-label>See Appointment Details</ion-label>
        </ion-item>
      }
      @if (t.tekmetric_RO_url || t.tekmetric_appointment_url || t.current_ro_fTransactionTotal_display || t.current_ro_service_date) {
        <ion-item>
          <ion-label>
            @for (address of [t.tekmetric_RO_url, t.tekmetric_appointment_url]; track $index) {
              @if (address) {
                <button class="link" (click)="device.open_link_in_new_tab(address)">
                  <img [src]="common.basic_info.tekmetric_image_url" [alt]="$first ? 'Repair order in Tekmetric' : 'Appointment in Tekmetric'" />
                  <i class="fas fa-external-link-alt" aria-hidden="true"></i>
                </button>
              }
            }
            <b>{{ t.current_ro_fTransactionTotal_display }}</b>
            @if (t.current_ro_service_date) {
              <p>Service Date: {{ t.current_ro_service_date }}</p>
            }
          </ion-label>
        </ion-item>
      }
    </ion-list>
  `,
})
export class TaskSubject {
  /**
   * Required, so the getters may read it without a null check; a parent must have its record
   * before it draws this component.
   */
  readonly task = input.required<TaskRecord>();
  protected readonly common = inject(Common);
  protected readonly device = inject(Device);
  private readonly nav = inject(Navigation);
  /**
   * A template sees only members of its class, so the imported function is held in a field to be
   * callable there.
   */
  protected readonly isOn = isOn;

  /**
   * Asks for the same three values that openRepairOrder passes on, so the row never appears with
   * one of them missing. A task with a vehicle and a ronumber but no customer_id gets no row.
   */
  protected get hasRepairOrder(): boolean {
    const { vehicle_filter_for_service, ronumber, customer_id } = this.task();
    return !!(vehicle_filter_for_service && ronumber && customer_id);
  }

  /** A task that confirms an appointment names it at its head. */
  protected get hasAppointment(): boolean {
    const { task_type, manual_schedule_id, tolvane_schedule_id } = this.task();
    // Either id is enough. With task_type "confirm_prebook_appt" the row stays away even when both
    // ids are set.
    return task_type !== 'confirm_prebook_appt' && !!(manual_schedule_id || tolvane_schedule_id);
  }

  /**
   * Must agree with the branches of go_to_service_history_page_for_vehicle: it is true exactly
   * when one of them would navigate. The template uses it for both the button look and the arrow.
   */
  protected get leadsOn(): boolean {
    return this.hasServices || !!this.task().tolvane_schedule_id;
  }

  /**
   * The click is bound even when the row isn't a button, so with neither a vehicle filter nor a
   * schedule id this does nothing.
   */
  protected go_to_service_history_page_for_vehicle(): void {
    const { customer_id, subscriber_id, vehicle_filter_for_service: vehicle_filter, tolvane_schedule_id: schedule_id } = this.task();
    // Service history goes first: a task with both a vehicle filter and a tolvane_schedule_id
    // opens the history, and its appointment is reached by the appointment row instead.
    if (this.hasServices) {
      const values = { customer_id, subscriber_id, vehicle_filter, service_history_mode: 'all' };
      void this.nav.go('cust-subs-vehicle-service-history-list', values, { backHere: true });
    } else if (schedule_id) {
      void this.nav.go('single-appt-details', { schedule_id }, { backHere: true });
    }
  }

  protected openRepairOrder(): void {
    const { customer_id, vehicle_filter_for_service: vehicle_filter, ronumber } = this.task();
    void this.nav.go('cust-subs-single-service-details', { customer_id, vehicle_filter, ronumber });
  }

  /**
   * Passes both ids as they are, though one may be missing, since hasAppointment asks for only one
   * of them.
   */
  protected openAppointment(): void {
    const { manual_schedule_id, tolvane_schedule_id: schedule_id } = this.task();
    void this.nav.go('single-appt-details', { manual_schedule_id, schedule_id }, { backHere: true });
  }

  /**
   * Shared by leadsOn and the click handler, so that the look of the vehicle row and its target
   * rest on one test.
   */
  private get hasServices(): boolean {
    return !!this.task().vehicle_filter_for_service;
  }
}
