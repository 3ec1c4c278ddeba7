import { Component, inject, input, output } from '@angular/core';
import { Common } from '../../../core/common/common';
import { EditFrame } from '../../../core/page/edit-frame';
import { PageCustSubsMenu } from '../../../core/person/section-menu';
import { parts } from '../../../core/ui/parts';
import type { ApptFlow } from '../appt-flow';
import { isFilled } from '../step-rules';
import type { Step } from '../steps';

/** The page of a step: its flow knows where "Back" and "Next" lead, or "Cancel" and "Done". */
@Component({
  selector: 'appt-step',
  imports: [parts, EditFrame, PageCustSubsMenu],
  styles: `:host { display: contents; }`,
  template: `
    @let isJump = flow().isJump(step());
    <edit-frame
      [title]="title()"
      [heading]="heading()"
      [back]="flow().backText(step())"
      [save]="offersNext() ? save() || (isJump ? 'Done' : 'Next') : ''"
      [icon]="icon()"
      [leadsOn]="!save() && !isJump"
      [ready]="ready() ?? isFilled(step(), common.ApptScheduleData)"
      (left)="flow().back(step())"
      (saved)="save() ? saved.emit() : flow().next(step())"
    >
      @if (common.is_appt_case_from_customer) {
        <ion-toolbar class="sections-bar"><page-cust-subs-menu /></ion-toolbar>
      }
      <ng-content />
    </edit-frame>
  `,
})
export class ApptStep {
  readonly flow = input.required<ApptFlow>();
  readonly step = input.required<Step>();
  readonly title = input('Create Appointment');
  readonly heading = input('');
  /** Whether a review can be saved; the other steps know by themselves. */
  readonly ready = input<boolean>();
  /** Whether there is anything yet to go on with. */
  readonly offersNext = input(true);
  /** Names the button of a step that goes nowhere by itself, as of a review; `saved` tells of its tap. */
  readonly save = input('');
  readonly icon = input('fas fa-pen');
  readonly saved = output();
  protected readonly common = inject(Common);
  protected readonly isFilled = isFilled;
}
