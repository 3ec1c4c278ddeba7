import { inject, Injectable, Injector } from '@angular/core';
import { Common } from '../../core/common/common';
import { Events, type Channels } from '../../core/common/events';
import { emptyDraft, isChanged } from '../../core/common/state/drafts.state';
import { Navigation } from '../../core/navigation/navigation';
import { MissingFile } from '../../core/overlays/missing-file';
import type { contactGap } from '../../core/wizard/contact-rules';

/** Stands between an unsaved appointment and every way out of it, and empties the drafts when asked to. */
@Injectable({ providedIn: 'root' })
export class DraftGuard {
  private readonly common = inject(Common);
  private readonly scope = this.common.main_scope_data;
  private readonly draft = this.common.ApptScheduleData;
  private readonly events = inject(Events);
  private readonly missingFile = inject(MissingFile);
  private readonly nav = inject(Navigation);
  private readonly injector = inject(Injector);
  /** The question is on its way to the screen, which a second tap may still reach. */
  private asking = false;

  /** What is missing of a draft before anybody asks about it. It comes behind the first page, where nothing is begun yet. */
  gapOf: typeof contactGap = () => 'name';

  subscribe(): void {
    this.nav.letsGo = () => this.check();
    this.events.subscribe('reset_any_draft_data_with_action_urls', (what) => this.reset(what));
    this.events.subscribe('clear_schedule_data', () => emptyDraft(this.common, 'ApptScheduleData'));
    this.events.subscribe('clear_create_invoice_data', () => emptyDraft(this.common, 'CreateInvoiceData'));
    this.events.subscribe('clear_message_inbox_reply_data', () => emptyDraft(this.common, 'message_inbox_reply_data'));
  }

  /** Lets the way go on at once, or holds it and asks. */
  private check(): boolean {
    const letsGo =
      this.draft.appt_api_case === 'tekmetric' ||
      this.draft.entry.isSending ||
      !!this.gapOf(this.draft) ||
      !isChanged(this.common);
    if (!letsGo && !this.asking) {
      this.asking = true;
      void this.ask()
        .catch(() => this.missingFile.explain())
        .finally(() => (this.asking = false));
    }
    return letsGo;
  }

  private async ask(): Promise<void> {
    const { LeaveDraft } = await import('../../appointments/open');
    await this.injector.get(LeaveDraft).ask();
  }

  private reset(what: Channels['reset_any_draft_data_with_action_urls']): void {
    Object.assign(this.scope, {
      draft_action_next_page_params: {},
      draft_action_next_page_state_name: '',
      is_draft_action_external_url: false,
      draft_action_next_page_external_url: '',
    });
    if (what.need_to_clear_data) {
      this.events.publish('clear_schedule_data');
    }
    if (what.need_to_clear_top_back_action_data) {
      Object.assign(this.scope, { is_show_action_back: false, go_back_params: {}, go_back_state_name: '' });
    }
  }
}
