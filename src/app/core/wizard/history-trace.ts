import { inject, Injectable } from '@angular/core';
import { Api } from '../api/api';
import { listOf, type Listed, type Reply } from '../api/records';
import { Common } from '../common/common';
import type { LogHistoryEntry } from '../log-history/log-history-entry';
import { recordKey, type RecordSource } from '../page/record-loader';
import type { Look } from './draft-sender';

const nameOf = ({ log_table_name, log_id }: LogHistoryEntry): string => `${log_table_name} ${log_id}`;

/** Finds out from the history of a record whether it was changed when that had no answer. */
@Injectable({ providedIn: 'root' })
export class HistoryTrace {
  private readonly api = inject(Api);
  private readonly common = inject(Common);

  /** Looks for a new entry of the user's with one of the marks. Without what stood there before nobody can tell. */
  look<R extends Reply>(
    { endpoint, ids, cache }: RecordSource<LogHistoryEntry[]>,
    marks: readonly (keyof LogHistoryEntry)[],
    found: R,
  ): Look<R> | undefined {
    const asked = ids!();
    const before = cache!()[recordKey(endpoint, asked)] as LogHistoryEntry[] | undefined;
    const known = new Set(before?.map(nameOf));
    return (
      before &&
      (async (how) => {
        const reply = await this.api.request<Reply & { log_history_list_data?: Listed<LogHistoryEntry> }>(endpoint, asked, how);
        const isIt = (entry: LogHistoryEntry) => !known.has(nameOf(entry)) && marks.some((mark) => !!entry[mark]) && this.isOwn(entry);
        return reply && (listOf(reply.log_history_list_data).some(isIt) ? { reply: found } : {});
      })
    );
  }

  /** Not a colleague's, who may have changed the same record meanwhile. */
  private isOwn({ staff_name }: LogHistoryEntry): boolean {
    return !staff_name || staff_name.includes(this.common.user_data?.firstname ?? '');
  }
}
