import type { Common } from '../core/common/common';
import type { Events } from '../core/common/events';
import { historyOf } from '../core/log-history/history-of';
import type { Modals } from '../core/modals/modals';
import type { Navigation } from '../core/navigation/navigation';
import { recordKey, type RecordSource } from '../core/page/record-loader';
import type { ApptRecord } from './appointment';

type ApptIds = Pick<ApptRecord, 'manual_schedule_id' | 'schedule_id'>;

/** Which appointment something is done to, and whose it is. */
export const actionIds = ({ manual_schedule_id, schedule_id, subscriber_id = '', customer_id = '' }: ApptRecord) => ({
  manual_schedule_id,
  schedule_id,
  subscriber_id,
  // A manual appointment belongs to the subscriber's account where there is one.
  customer_id: manual_schedule_id && subscriber_id ? '' : customer_id,
});

export const actionEndpoint = ({ manual_schedule_id }: ApptIds): string =>
  manual_schedule_id ? 'send_manual_appt_action' : 'send_tolvane_appt_action';

/** Names an appointment to the server, for its record and for its history. */
export const recordIds = ({ manual_schedule_id, schedule_id }: ApptIds) => ({
  manual_schedule_id,
  schedule_id,
});

/** A draft: it was left before it got on the schedule. */
export const isUnfinished = ({ manual_schedule_step_tracking = '' }: ApptRecord): boolean =>
  ['step1', 'step2'].includes(manual_schedule_step_tracking);

/** One appointment, which its page shows and its editors begin with. */
export const apptSource = (ids: () => ApptIds): RecordSource<ApptRecord> => ({
  endpoint: 'get_single_appointment_details',
  ids: () => recordIds(ids()),
  field: 'single_appt_data',
});

/** What has happened to an appointment. */
export const historySource = (common: Common, ids: () => ApptIds) =>
  historyOf({
    endpoint: 'get_single_appt_log_history',
    ids: () => recordIds(ids()),
    cache: () => common.appt_folder_main_list,
  });

/**
 * The user looks at appointments: what he has left of one is given up, unless that is on its way, or was refused once he
 * had gone.
 */
export function endDraft({ ApptScheduleData: { entry } }: Common, events: Events): void {
  if (!entry.isSending && !entry.isBack) {
    events.publish('clear_schedule_data');
  }
}

/** Whether another one may take the place of what is on its way, and may be refused, or was once its pages were left. */
export function mayBegin({ ApptScheduleData: { entry } }: Common, nav: Navigation, modals: Modals): boolean | Promise<boolean> {
  return entry.isSending ? modals.mayDrop() : !entry.isBack || nav.mayGiveUp();
}

/** Has its page wait for the fresh record after a change: the one from before must not come back. */
export function forgetAppt(common: Common, asked: ApptIds): void {
  const { endpoint, ids } = apptSource(() => asked);
  delete common.appt_folder_main_list[recordKey(endpoint, ids!())];
}
