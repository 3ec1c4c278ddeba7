/*
 * Shows each step of making an appointment by navigating to the page named after it, and tells
 * from the current address whether one of these pages is open. Where the user goes on leaving, and
 * what the first step's back button says, depend on whether the task was started elsewhere.
 */
import { inject, Injectable } from '@angular/core';
import { Navigation } from '../../../core/navigation/navigation';
import type { TargetName } from '../../../core/navigation/targets';
import { ApptFlow } from '../appt-flow';
import { parentOf, type Step } from '../steps';

/**
 * Steps and pages must keep matching names: 'create_appt_symptoms' leads to
 * 'create-appt-symptoms'.
 */
const pageOf = (step: Step) => step.replaceAll('_', '-') as TargetName;

/** Makes an appointment on a page for each step. */
@Injectable({ providedIn: 'root' })
export class CreationPages extends ApptFlow {
  private readonly nav = inject(Navigation);

  override show(step: Step): void {
    void this.nav.go(pageOf(step));
  }

  override get isShown(): boolean {
    // Pages beside a step are not stops of the way; they are found as the keys of parentOf.
    const steps = [...this.way.map(({ step }) => step), ...(Object.keys(parentOf) as Step[])];
    return steps.some((step) => this.common.current_page_url === `/${pageOf(step)}`);
  }

  override backText(step: Step): string {
    return this.startedElsewhere && step === 'create_appt_basic_detail' ? 'Cancel' : super.backText(step);
  }

  protected override leave(): void {
    const { appt_mode, upcoming_type } = this.common;
    void (this.startedElsewhere
      ? this.nav.go_back_action_url()
      : this.nav.go('schedule-list', { appt_mode, upcoming_type }, { guarded: true }));
  }

  private get startedElsewhere(): boolean {
    return this.common.main_scope_data.is_show_action_back;
  }
}
