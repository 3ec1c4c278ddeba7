import { inject, Injectable } from '@angular/core';
import { Api } from '../../core/api/api';
import { listOf, type Flag, type Listed, type Reply } from '../../core/api/records';
import { Common } from '../../core/common/common';
import type { ApptDraft } from '../../core/common/state/drafts.state';
import type { Look } from '../../core/wizard/draft-sender';
import { HistoryTrace } from '../../core/wizard/history-trace';
import type { ApptRecord } from '../appointment';
import { historySource } from '../appt-action';
import type { ApptListed } from '../appt-rows';
import { apptFields } from './draft-request';

export interface SavedAppt extends Reply {
  manual_schedule_id?: string;
  schedule_id?: string;
  is_draft_appt?: Flag;
}

type Sent = ReturnType<typeof apptFields>;

const told = ['appt_date', 'appt_time', 'vehicle_make', 'vehicle_model', 'optional_symptom_notes', 'optional_service_notes'] as const;
const sorted = (names: string): string => names.split(',').sort().join();

/** Whether an appointment on file is what was sent. Another one of the same customer differs in some of it. */
const isSame = (record: ApptRecord, sent: Sent): boolean =>
  told.every((field) => (record[field] ?? '') === sent[field]) &&
  sorted(record.appt_service ?? '') === sorted(sent.service_item_name.join()) &&
  sorted(record.selected_symptom_tag_list ?? '') === sorted(sent.symptom_item_name.join());

/** What the history calls a save of one that is on file. */
const changes = ['is_added_to_schedule', 'is_appt_updated', 'is_appt_re_added', 'is_draft_appt_updated'] as const;

/** Finds out whether an appointment was saved when that had no answer. */
@Injectable({ providedIn: 'root' })
export class ApptTrace {
  private readonly api = inject(Api);
  private readonly common = inject(Common);
  private readonly history = inject(HistoryTrace);

  /** Remembers what is being sent, and whether it is to stand among the drafts or on the schedule. */
  look(draft: ApptDraft, search_mode: 'appt' | 'draft'): Look<SavedAppt> | undefined {
    const { manual_schedule_id, schedule_id } = draft;
    if (!manual_schedule_id && !schedule_id) {
      return this.added(draft, search_mode);
    }
    const is_draft_appt = draft.is_draft_appt && search_mode === 'draft';
    const ids = { manual_schedule_id, schedule_id };
    return this.history.look(historySource(this.common, () => ids), changes, { status: 'success', ...ids, is_draft_appt });
  }

  private added(draft: ApptDraft, search_mode: 'appt' | 'draft'): Look<SavedAppt> {
    const { cust_subs_data, b_name } = draft;
    const sent = apptFields(draft);
    const searchby = b_name.trim() || (cust_subs_data && cust_subs_data.cust_name) || '';
    // All that is found up to a page that no customer's appointments reach.
    const asked = { searchby, search_type: 'email_name', page: 20, is_back_from_detail_page: true, search_mode };
    return async (how) => {
      const list = await this.api.request<Reply & { search_schedule_list_data?: Listed<ApptListed> }>('get_schedule_search_list', asked, how);
      const rows = listOf(list?.search_schedule_list_data).flatMap((row) => ('app_list' in row ? listOf(row.app_list) : [row]));
      for (const { manual_schedule_id, schedule_id, appt_time } of rows) {
        if (appt_time !== sent.appt_time) {
          continue;
        }
        const reply = await this.api.request<Reply & { single_appt_data?: ApptRecord }>(
          'get_single_appointment_details',
          { manual_schedule_id, schedule_id },
          how,
        );
        if (!reply) {
          return null;
        }
        if (reply.single_appt_data && isSame(reply.single_appt_data, sent)) {
          return { reply: { status: 'success', manual_schedule_id, schedule_id, is_draft_appt: search_mode === 'draft' } };
        }
      }
      return list && {};
    };
  }
}
