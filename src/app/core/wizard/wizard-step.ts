import { Component, input, output, type OnInit } from '@angular/core';
import { EditFrame } from '../page/edit-frame';
import type { RecordLoader } from '../page/record-loader';
import { PageCustSubsMenu } from '../person/section-menu';
import { parts } from '../ui/parts';
import type { ContactDraft } from './contact-draft';
import { stillSaving } from './draft-sender';
import type { Flow } from './flow';

type StepFlow<Step extends string> = Pick<
  Flow<Step, ContactDraft>,
  'draft' | 'title' | 'isOfPerson' | 'isJump' | 'lacks' | 'backText' | 'back' | 'next'
>;

/** The page of a step: its flow knows where "Back" and "Next" lead, or "Cancel" and "Done". */
@Component({
  selector: 'wizard-step',
  imports: [parts, EditFrame, PageCustSubsMenu],
  styles: `:host, .step { display: contents; }`,
  template: `
    @let isJump = flow().isJump(step());
    <edit-frame
      [title]="title() || flow().title"
      [heading]="heading()"
      [tabs]="tabs()"
      [back]="flow().backText(step())"
      [save]="offersNext() ? (save() ?? (isJump ? 'Done' : 'Next')) : ''"
      [icon]="icon()"
      [leadsOn]="save() === undefined && !isJump"
      [lack]="isSending ? stillSaving : flow().lacks(step())"
      [over]="over()"
      (left)="flow().back(step())"
      (saved)="save() ? finish() : flow().next(step())"
    >
      @if (flow().isOfPerson) {
        <ion-toolbar class="sections-bar"><page-cust-subs-menu /></ion-toolbar>
      }
      <div class="step" [inert]="isSending"><ng-content /></div>
    </edit-frame>
  `,
})
export class WizardStep<Step extends string> implements OnInit {
  readonly flow = input.required<StepFlow<Step>>();
  readonly step = input.required<Step>();
  /** Where it is not the flow's. */
  readonly title = input('');
  readonly heading = input('');
  /** Whether the bar with the tabs stands below. */
  readonly tabs = input(true);
  /** Whether there is anything yet to go on with. */
  readonly offersNext = input(true);
  /** Names the button of a step that goes nowhere by itself, as of a review; empty where there is none yet. `saved` tells of its tap. */
  readonly save = input<string>();
  readonly icon = input('fas fa-pen');
  /** What is there already and is changed: it is brought up to date before that tap counts. */
  readonly over = input<Pick<RecordLoader<object>, 'latest'>>();
  readonly saved = output();
  protected readonly stillSaving = stillSaving;
  private isLate = false;

  ngOnInit(): void {
    this.isLate = !!this.flow().draft.entry.isSending;
  }

  /** Somebody has gone back a step while all was being saved: what he changed there would be lost. */
  protected get isSending(): boolean {
    return this.isLate && !!this.flow().draft.entry.isSending;
  }

  /** What was brought up to date may lack something by now. */
  protected finish(): void {
    if (!this.flow().lacks(this.step())) {
      this.saved.emit();
    }
  }
}
