/*
 * Gathers the choices for a new task and sends them in one request. The task types come first;
 * choosing one clears the vehicle and repair order and may fetch vehicles, and choosing a vehicle
 * may fetch its repair orders. The flags of the chosen type decide both what is fetched and what
 * `lack` asks for. `vehicles` and `orders` are `null` while their request is out and an array
 * otherwise, so the two states must not be mixed up.
 */
import { Component, inject, input, type OnInit } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { Api } from '../../core/api/api';
import { isOn, listOf, type Choice, type Flag, type Listed, type Reply } from '../../core/api/records';
import { Modal } from '../../core/modals/modal';
import { ModalHead } from '../../core/modals/modal-head';
import { PickDay } from '../../core/modals/pick-day';
import { Overlays } from '../../core/overlays/overlays';
import { Actions } from '../../core/page/actions';
import { LoadFailed } from '../../core/page/load-failed';
import { formatDay, writtenDay } from '../../core/text/days';
import { parts } from '../../core/ui/parts';
import type { PersonVehicle } from '../task';

interface TaskType {
  id: string;
  title: string;
  is_vehicle_list_require?: Flag;
  is_ro_list_require?: Flag;
}

interface TaskTypes extends Reply {
  task_type_list?: Listed<TaskType>;
  task_custom_status_list?: Listed<Choice>;
  task_owner_list?: Listed<{ staff_id: string; staff_name: string }>;
}

interface RepairOrder {
  RONumber: string;
  display: string;
}

const noTypes = 'Sorry! This feature is not turned on. Contact your admin to add a custom task type';

/** Adds a task for a person, by hand; closes with "refresh_page" once there is one. */
@Component({
  selector: 'app-add-manual-task',
  imports: [parts, FormsModule, LoadFailed, ModalHead],
  styles: `
    .none { color: var(--muted); }
    .far { margin-inline-start: 8px; }
  `,
  templateUrl: './add-manual-task.modal.html',
})
export default class AddManualTask extends Modal<'refresh_page'> implements OnInit {
  readonly task_customer_id = input.required<string>();
  readonly task_subscriber_id = input.required<string>();
  /** What the task is about, when that is known. */
  readonly vehicle_id = input<string>();
  readonly ro_number = input<string>();

  private readonly api = inject(Api);
  private readonly deeds = inject(Actions);
  private readonly overlays = inject(Overlays);
  private readonly picker = inject(PickDay);

  protected readonly listOf = listOf;
  protected types: TaskTypes | null = null;
  protected loading = true;
  protected vehicles: PersonVehicle[] | null = [];
  protected orders: RepairOrder[] | null = [];
  protected day: Date | null = null;
  /**
   * These keys are sent to the server as they stand, because `create_manual_task` spreads this
   * object into its data. An empty string means not chosen.
   */
  protected readonly form = { task_template_id: '', vehicle_id: '', ro_number: '', task_owner_id: '', task_custom_status: '' };

  /** What has to be chosen before it can be added. */
  protected get lack(): string {
    // The first gap found is the one named, in the order type, vehicle, repair order, day. For a
    // type that requires both lists, a form with a vehicle but no order gives 'Choose the repair
    // order.' even when the day is missing too. An empty string means nothing is lacking; the
    // owner and the status are not asked for.
    const { vehicle_id, ro_number } = this.form;
    const { type } = this;
    if (!type) {
      return 'Choose what type of task it is.';
    }
    if (isOn(type.is_vehicle_list_require) && !vehicle_id) {
      return 'Choose the vehicle.';
    }
    if (isOn(type.is_ro_list_require) && !ro_number) {
      return 'Choose the repair order.';
    }
    return this.day ? '' : 'Choose a day to follow up.';
  }

  protected get shownDay(): string {
    return this.day ? writtenDay(this.day) : 'Select';
  }

  ngOnInit(): void {
    void this.loadTypes();
  }

  protected async loadTypes(): Promise<void> {
    this.loading = true;
    this.types = await this.api.request<TaskTypes>(
      'get_manual_allow_task_type_list',
      {
        ...this.person,
        is_vehicle_auto_selected_case: !!this.vehicle_id(),
        is_ro_auto_selected_case: !!this.ro_number(),
      },
      { overlay: false },
    );
    this.loading = false;
    // Without a reply `types` stays null and the modal remains open, so that loading can be tried
    // again. A reply that holds no types closes it, since nothing could be added.
    if (this.types && !listOf(this.types.task_type_list).length) {
      this.overlays.show_toast_success_error_msg({ message: noTypes, status: 'error' });
      void this.close();
    }
  }

  protected async on_change_task_type(id: string): Promise<void> {
    // This has to come first: `type` is looked up by `task_template_id`, so the test below already
    // sees the new type.
    Object.assign(this.form, { task_template_id: id, vehicle_id: '', ro_number: '' });
    this.vehicles = [];
    this.orders = [];
    if (!isOn(this.type?.is_vehicle_list_require)) {
      return;
    }
    this.vehicles = null;
    const reply = await this.api.request<Reply & { vehicle_list_data?: Listed<PersonVehicle> }>(
      'get_customer_vehicle_list',
      this.person,
      { overlay: false },
    );
    // The type may have been changed during the wait. If A is chosen and then B, the reply for A
    // ends here and leaves the lists of B alone.
    if (id !== this.form.task_template_id) {
      return;
    }
    // Where none came it can be chosen, and asked for, again.
    this.form.task_template_id = reply ? id : '';
    this.vehicles = listOf(reply?.vehicle_list_data);
    // The vehicle handed in by the opener is chosen ahead when the person's list has it, which
    // goes on to fetch its repair orders where needed.
    const known = this.vehicles.find(({ vehicle_id }) => vehicle_id === this.vehicle_id());
    if (known) {
      void this.on_change_vehicle_id(known.vehicle_id);
    }
  }

  /** The repair orders of one vehicle are nothing for another. */
  protected async on_change_vehicle_id(vehicle_id: string): Promise<void> {
    Object.assign(this.form, { vehicle_id, ro_number: '' });
    this.orders = [];
    // A repair order handed in belongs to the vehicle handed in with it, so its list is fetched
    // even if the type does not require one. With vehicle 7 and order 1001 given, choosing 7
    // fetches orders, while choosing 8 does so only for a type that requires them.
    const isKnown = !!this.ro_number() && vehicle_id === this.vehicle_id();
    if (!vehicle_id || !(isKnown || isOn(this.type?.is_ro_list_require))) {
      return;
    }
    this.orders = null;
    // Kept for the test after the wait: the same vehicle chosen under another type must not take
    // this reply.
    const { type } = this;
    const reply = await this.api.request<Reply & { ro_list_data?: Listed<RepairOrder> }>(
      'get_customer_vehicle_base_ro_list',
      { ...this.person, vehicle_id },
      { overlay: false },
    );
    if (vehicle_id === this.form.vehicle_id && type === this.type) {
      this.form.vehicle_id = reply ? vehicle_id : '';
      this.orders = listOf(reply?.ro_list_data);
      // The order handed in is chosen only if it is in the list; otherwise the field stays empty
      // for the user to fill.
      this.form.ro_number = this.orders.find(({ RONumber }) => RONumber === this.ro_number())?.RONumber ?? '';
    }
  }

  protected async open_task_custom_date_Picker(): Promise<void> {
    // A picker closed without a day leaves the earlier day in place.
    this.day = (await this.picker.pickDay({ selected: this.day })) ?? this.day;
  }

  protected create_manual_task(): void {
    void this.deeds.do({
      once: `task ${this.task_customer_id()} ${this.task_subscriber_id()}`,
      endpoint: 'create_manual_task',
      name: 'Your new task',
      data: {
        task_customer_id: this.task_customer_id(),
        task_subscriber_id: this.task_subscriber_id(),
        task_custom_date: this.day && formatDay(this.day),
        ...this.form,
      },
      done: () => void this.close('refresh_page'),
    });
  }

  /**
   * A day or one filled field is enough to count, also a vehicle that was chosen ahead.
   */
  protected override holdsWork(): boolean {
    return !!this.day || Object.values(this.form).some(Boolean);
  }

  /**
   * Worked out from the form each time, so it cannot lag behind the chosen id. It is undefined
   * before the types have come and while the id is empty.
   */
  private get type(): TaskType | undefined {
    return listOf(this.types?.task_type_list).find(({ id }) => id === this.form.task_template_id);
  }

  private get person() {
    return {
      subscriber_id: this.task_subscriber_id(),
      customer_id: this.task_customer_id(),
    };
  }
}
