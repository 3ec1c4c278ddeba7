/*
 * Draws the explanation of a club or program from inputs alone: heading, purpose, numbered steps
 * and the card with the offer. It looks up no person or program, so its parent supplies the words.
 * The head injects the surrounding modal, so this has to stand inside one. The host makes no box
 * of its own, which leaves head and content directly in the modal's layout.
 */
import { Component, input } from '@angular/core';
import type { ProgramCard } from '../person/records';
import { parts } from '../ui/parts';
import { ProgramOffer } from '../ui/program-card';
import { ModalHead } from './modal-head';

/** Tells staff in a few steps how a club or program of the shop works. */
@Component({
  selector: 'how-it-works',
  imports: [parts, ModalHead, ProgramOffer],
  styles: `
    :host { display: contents; }
    ol { display: grid; gap: 16px; padding-inline-start: 24px; }
  `,
  template: `
    <modal-head [title]="title()" />
    <ion-content>
      <div class="narrow">
        <ion-card class="lines">
          <h2><i [class]="icon()" aria-hidden="true"></i> {{ name() }}</h2>
          <p>{{ purpose() }}</p>
          <ol>
            @for (step of steps(); track $index) {
              <li>
                <b>{{ step.name }}</b>
                @if (step.text) {
                  <p>{{ step.text }}</p>
                }
              </li>
            }
          </ol>
        </ion-card>
        <program-card [program]="offer()" [icon]="icon()" />
      </div>
    </ion-content>
  `,
})
export class HowItWorks {
  readonly title = input.required<string>();
  readonly icon = input.required<string>();
  readonly name = input.required<string>();
  readonly purpose = input.required<string>();
  /**
   * Shown in the order given; a step without text shows its name alone.
   */
  readonly steps = input.required<{ name: string; text?: string }[]>();
  /**
   * May be left out; the program card is then handed undefined.
   */
  readonly offer = input<ProgramCard>();
}
