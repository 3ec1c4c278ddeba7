/*
 * Sheet with one amount field and two buttons, for whichever program it is handed. The typed text
 * is turned into a count by the program's own reader, and that count enables the buttons, words
 * the hint and is sent. Each direction has its own check first: adding may be refused or need a
 * question, removing needs enough balance. Both then go through one send method, which renews the
 * person afterwards and closes the sheet unless the server refused.
 */
import { Component, inject, input } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { Common } from '../../core/common/common';
import { Modal, sheet } from '../../core/modals/modal';
import { ModalHead } from '../../core/modals/modal-head';
import type { Question } from '../../core/overlays/overlays';
import { Actions } from '../../core/page/actions';
import { OpenPerson } from '../../core/person/open-person';
import type { PersonRecord } from '../../core/person/records';
import { TypedAsDirective } from '../../core/ui/mask.directive';
import { parts } from '../../core/ui/parts';
import { PointsBalance } from './points-balance';
import type { PointsProgram, Standing } from './program';

/** Adds points to what the open person has saved up, or takes some back. */
@Component({
  selector: 'app-change-points',
  imports: [parts, FormsModule, ModalHead, PointsBalance, TypedAsDirective],
  styles: `
    .deeds { flex-wrap: wrap; padding: 0 12px; }
    ion-button { flex: 1 0 auto; }
    .narrow { display: flex; flex-direction: column; }
    /* Over a phone's keyboard there is room for little but the amount and what to do with it. */
    @media (max-height: 520px) {
      points-balance { order: 1; }
    }
    :host-context(.keyboard-open) points-balance { order: 1; }
  `,
  template: `
    @let change = program().change;
    <modal-head [name]="change.heading" />
    <ion-content>
      <div class="narrow">
        <points-balance [program]="program()" [standing]="standing()()" />
        <ion-item-divider><ion-label class="caption">{{ change.heading }}</ion-label></ion-item-divider>
        <ion-list inset>
          <ion-item>
            <ion-input
              labelPlacement="stacked"
              placeholder="Enter"
              inputmode="numeric"
              autocomplete="off"
              maxlength="12"
              aria-describedby="points-amount"
              [label]="change.label"
              [clearInput]="true"
              [typedAs]="change.typed"
              [(ngModel)]="amount"
              (ngModelChange)="fault = ''"
            />
          </ion-item>
        </ion-list>
        <p id="points-amount" [class]="fault ? 'fault' : 'hint'" aria-live="polite">
          @if (fault) {
            {{ fault }}
          } @else if (count) {
            Add or remove <b>{{ change.said(count) }}</b>
          } @else {
            &nbsp;
          }
        </p>
        <div class="deeds">
          <ion-button color="success" [disabled]="!count" (click)="add()">
            <i slot="start" class="fas fa-plus" aria-hidden="true"></i>Add
          </ion-button>
          <ion-button color="danger" [disabled]="!count" (click)="remove()">
            <i slot="start" class="fas fa-minus" aria-hidden="true"></i>Remove
          </ion-button>
          <ion-button fill="outline" (click)="close()">Cancel</ion-button>
        </div>
      </div>
    </ion-content>
  `,
})
export default class ChangePoints extends Modal {
  static override readonly look = sheet;
  readonly program = input.required<PointsProgram>();
  /** As the page behind has it by now. */
  readonly standing = input.required<() => Standing>();

  private readonly actions = inject(Actions);
  private readonly common = inject(Common);
  private readonly openPerson = inject(OpenPerson);
  /**
   * The raw text of the field; the number is derived from it on each read, so the two can't drift
   * apart.
   */
  protected amount = '';
  /** Why so many can't be added or taken back. */
  protected fault = '';

  /** A pasted "-5" would do the opposite of its button. */
  protected get count(): number {
    // A negative reading becomes 0, which disables both buttons: -5 gives max(0, -5) = 0.
    return Math.max(0, this.program().change.read(this.amount));
  }

  protected override holdsWork(): boolean {
    // Goes by the text and not the count, so an entry that reads as 0 still counts as work.
    return !!this.amount;
  }

  /**
   * The program's check has three outcomes: a string is shown as the fault and nothing is sent, a
   * question goes along to be asked, and undefined sends without one. A program without a check
   * takes the last path.
   */
  protected add(): void {
    const { add, before } = this.program().change;
    // The assertion relies on a person being loaded while this sheet is open.
    const person = this.common.single_cust_subs_data!;
    const first = before?.(this.count, person);
    if (typeof first === 'string') {
      this.fault = first;
    } else {
      void this.send(add, person, first);
    }
  }

  protected remove(): void {
    const { remove, read, held, said } = this.program().change;
    const person = this.common.single_cust_subs_data!;
    // The held balance passes through the same reader as the typed text, so both sides are in one
    // unit. Exactly the whole balance may go: with 500 held, 500 passes and 501 is refused.
    if (read(held(person)) < this.count) {
      this.fault = `Sorry, balance not sufficient to remove ${said(this.count)}`;
    } else {
      void this.send(remove, person);
    }
  }

  private async send(endpoint: string, person: PersonRecord, ask?: Question): Promise<void> {
    const { subscriber_id, customer_id } = person;
    this.fault = '';
    // Bound to the person the change was made for, even if another one is open by the time the
    // answer comes.
    const renew = () => this.openPerson.renew(person);
    // Whoever gets no answer sees the balance before he does it again.
    const end = () => {
      // Renewing is started before the sheet closes and isn't waited for.
      renew();
      void this.close();
    };
    // Adding and removing share one key per person, because both move the same balance. A refusal
    // renews the person but leaves the sheet open with the amount still in it, while a saved or
    // unanswered change closes it.
    await this.actions.do({
      once: `balance ${subscriber_id} ${customer_id}`,
      name: 'The last change of this balance',
      endpoint,
      ask,
      data: { subscriber_id, customer_id, amount: this.program().change.sent(this.count) },
      saved: end,
      unsure: end,
      refused: renew,
    });
  }
}
