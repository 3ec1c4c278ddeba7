import { Directive } from '@angular/core';
import { emptyDraft, type DraftName } from '../common/state/drafts.state';
import type { Leaving } from '../common/state/shell.state';
import { SignedInPage } from '../page/signed-in-page';

/** A page that is one step of a piece of work. What is written belongs to the draft, which goes along to the next step. */
@Directive()
export abstract class StepPage<Step extends string> extends SignedInPage {
  protected abstract readonly step: Step;
  protected abstract readonly flow: { back(step: Step): void };
  protected abstract readonly draftName: Exclude<DraftName, 'message_inbox_reply_data'>;
  /** The user has written something into the draft. */
  protected abstract get isBegun(): boolean;

  protected override holdsWork(to: Leaving): boolean {
    const isKept = to === 'step' || (to === 'page' && this.common[this.draftName].entry.isSending);
    return !isKept && this.isBegun;
  }

  protected override dropWork(): void {
    emptyDraft(this.common, this.draftName);
  }

  protected override back(): void {
    this.flow.back(this.step);
  }

  /** Leads through the steps without a question; out of the first one it asks by itself. */
  protected override async pressBack(): Promise<void> {
    this.flow.back(this.step);
  }
}
