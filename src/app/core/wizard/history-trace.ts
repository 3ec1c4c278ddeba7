import { inject, Injectable } from '@angular/core';
import { Api } from '../api/api';
import { listOf, type Listed, type Reply } from '../api/records';
import { Common } from '../common/common';
import type { LogHistoryEntry } from '../log-history/log-history-entry';
import { readAt } from '../page/accepted';
import { Actions } from '../page/actions';
import type { Look } from '../page/once';
import { recordKey, type RecordSource } from '../page/record-loader';

const nameOf = ({ log_table_name, log_id }: LogHistoryEntry): string => `${log_table_name} ${log_id}`;

/** Sees in the history of a record that it was changed when that had no answer. */
@Injectable({ providedIn: 'root' })
export class HistoryTrace {
  private readonly actions = inject(Actions);
  private readonly api = inject(Api);
  private readonly common = inject(Common);

  /**
   * Looks for a new entry of the user's with one of the marks. Nobody can tell without what stood there before, nor when
   * that is older than the last thing he did: it may have left an entry, too.
   */
  look<R extends Reply>(
    { endpoint, ids, cache }: RecordSource<LogHistoryEntry[]>,
    marks: readonly (keyof LogHistoryEntry)[],
    seen: R,
  ): Look<R> | undefined {
    const asked = ids!();
    const before = cache!()[recordKey(endpoint, asked)] as LogHistoryEntry[] | undefined;
    if (!before || readAt(before) < this.actions.changedAt) {
      return undefined;
    }
    const known = new Set(before.map(nameOf));
    let lostAt: number | undefined;
    return async (how) => {
      // The first look comes right after it had no answer. An entry that has come since may be of something else he did.
      if ((lostAt ??= this.actions.changedAt) !== this.actions.changedAt) {
        return null;
      }
      const reply = await this.api.request<Reply & { log_history_list_data?: Listed<LogHistoryEntry> }>(endpoint, asked, how);
      const isIt = (entry: LogHistoryEntry) => !known.has(nameOf(entry)) && marks.some((mark) => !!entry[mark]) && this.isOwn(entry);
      return listOf(reply?.log_history_list_data).some(isIt) ? seen : null;
    };
  }

  /** Not a colleague's, who may have changed the same record meanwhile. */
  private isOwn({ staff_name }: LogHistoryEntry): boolean {
    return !staff_name || staff_name.includes(this.common.user_data?.firstname ?? '');
  }
}
