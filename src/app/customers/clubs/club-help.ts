import { Component, input, output } from '@angular/core';
import type { ProgramCard } from '../../core/person/records';
import { parts } from '../../core/ui/parts';
import { ProgramOffer } from '../../core/ui/program-card';

/** Under the form that signs somebody up for a club: how the club works, and what it offers. */
@Component({
  selector: 'club-help',
  imports: [parts, ProgramOffer],
  template: `
    <ion-list inset>
      <ion-item button (click)="asked.emit()">
        <i slot="start" class="fas fa-question-circle" aria-hidden="true"></i>
        <ion-label>
          <h2>How does this work?</h2>
          <p>Answers to {{ club() }} questions</p>
        </ion-label>
      </ion-item>
    </ion-list>
    <program-card [program]="offer()" [icon]="icon()" />
  `,
})
export class ClubHelp {
  readonly club = input.required<string>();
  readonly offer = input.required<ProgramCard | undefined>();
  readonly icon = input.required<string>();
  readonly asked = output();
}
