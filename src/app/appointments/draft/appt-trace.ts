/*
 * Finds out whether a save that got no answer went through after all. An appointment with an id is
 * traced through its history. A new one has no id to ask by, so look() hands back a function that
 * searches the schedule, loads the hits of the same time and compares them field by field with
 * what was sent. A match is answered as a successful SavedAppt.
 */
import { inject, Injectable } from '@angular/core';
import { Api } from '../../core/api/api';
import { listOf, type Flag, type Listed, type Reply } from '../../core/api/records';
import { Common } from '../../core/common/common';
import { equals } from '../../core/common/equals';
import { newApptDraft, type ApptDraft } from '../../core/common/state/drafts.state';
import type { Look } from '../../core/page/once';
import { HistoryTrace } from '../../core/wizard/history-trace';
import type { ApptRecord } from '../appointment';
import { historySource } from '../appt-action';
import type { ApptListed } from '../appt-rows';
import { draftOf } from './appt-drafts';
import { apptFields } from './draft-request';

export interface SavedAppt extends Reply {
  manual_schedule_id?: string;
  schedule_id?: string;
  is_draft_appt?: Flag;
}

/** Names it where it is on file. */
export const idOf = ({ manual_schedule_id, schedule_id }: ApptDraft): string => manual_schedule_id || schedule_id;

/** What the history calls a save of one that is on file. */
const changes = ['is_added_to_schedule', 'is_appt_updated', 'is_appt_re_added', 'is_draft_appt_updated'] as const;

/** Sees whether an appointment was saved when that had no answer. */
@Injectable({ providedIn: 'root' })
export class ApptTrace {
  private readonly api = inject(Api);
  private readonly common = inject(Common);
  private readonly history = inject(HistoryTrace);

  /** Remembers what is being sent, and whether it is to stand among the drafts or on the schedule. */
  look(draft: ApptDraft, search_mode: 'appt' | 'draft'): Look<SavedAppt> | undefined {
    const { manual_schedule_id, schedule_id, cust_subs_data, b_name } = draft;
    if (idOf(draft)) {
      const ids = { manual_schedule_id, schedule_id };
      // A draft that is being put on the schedule comes with search_mode 'appt', so this turns
      // false although the draft itself is still marked as one.
      const is_draft_appt = draft.is_draft_appt && search_mode === 'draft';
      return this.history.look(historySource(this.common, () => ids), changes, { status: 'success', ...ids, is_draft_appt });
    }
    // Taken before the search runs, so that it holds what was sent even if the draft's fields are
    // changed by then.
    const sent = apptFields(draft);
    const searchby = b_name.trim() || (cust_subs_data && cust_subs_data.cust_name) || '';
    const asked = { searchby, search_type: 'email_name', page: 1, is_back_from_detail_page: false, search_mode };
    return async (how) => {
      const list = await this.api.request<Reply & { search_schedule_list_data?: Listed<ApptListed> }>('get_schedule_search_list', asked, how);
      const rows = listOf(list?.search_schedule_list_data).flatMap((row) => ('app_list' in row ? listOf(row.app_list) : [row]));
      // The time narrows the hits down, as each one left costs a request. Two visits at 9:00 AM
      // both pass, so the comparison below decides.
      for (const { manual_schedule_id, schedule_id } of rows.filter(({ appt_time }) => appt_time === sent.appt_time)) {
        const ids = { manual_schedule_id, schedule_id };
        const reply = await this.api.request<Reply & { single_appt_data?: ApptRecord }>('get_single_appointment_details', ids, how);
        const record = reply?.single_appt_data;
        // Laid over a new draft, so that fields the record lacks compare as the defaults.
        if (record && equals(apptFields({ ...newApptDraft(), ...draftOf(record) }), sent)) {
          return { status: 'success', ...ids, is_draft_appt: search_mode === 'draft' };
        }
      }
      return null;
    };
  }
}
