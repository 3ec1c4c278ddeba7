import type { InputSignal } from '@angular/core';
import type { Modal, ModalFile } from '../../../core/modals/modal';
import type { InviteResult } from '../../invites/invite-modal';

interface AssignTrackingId extends Modal<InviteResult> {
  deal_id: InputSignal<string>;
  deal_title: InputSignal<string>;
}

interface CheckOutVehicle extends Modal<{ type: string }> {
  needtoLoadList: InputSignal<boolean>;
}

/** What other areas open from the profile's memberships. Without it, its button isn't offered. */
export const openers: {
  assign_tracking_id?: ModalFile<AssignTrackingId>;
  check_out_vehicle?: ModalFile<CheckOutVehicle>;
} = {};
