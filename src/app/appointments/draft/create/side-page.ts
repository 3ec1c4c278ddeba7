import { Directive, inject } from '@angular/core';
import type { ApptFlow } from '../appt-flow';
import { ManualEdit } from '../edit/edit-flow';
import { CreationPage } from './creation-page';
import { CreationPages } from './creation-pages';

/** A page beside a step, which a new appointment shares with one that is edited. */
@Directive()
export abstract class SidePage extends CreationPage {
  protected override readonly flow: ApptFlow = inject<ApptFlow>(this.draft.is_edit_appt_case ? ManualEdit : CreationPages);
}
