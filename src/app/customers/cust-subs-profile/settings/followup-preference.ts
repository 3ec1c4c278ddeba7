/*
 * Offers the same five choices twice, as a select on narrow screens and as a segment on wide ones,
 * and saves a new one through PersonSettings. What the record holds and what is shown are kept
 * apart, because a missing or unfamiliar value appears as "Unknown". Changes go through choose(),
 * which puts the control back if saving fails; confirm() handles the one tap that changes nothing
 * on screen.
 */
import { Component, inject, input } from '@angular/core';
import type { SegmentCustomEvent, SelectCustomEvent } from '@ionic/angular';
import type { Choice } from '../../../core/api/records';
import type { FollowupPreference, PersonRecord } from '../../../core/person/records';
import { PersonSettings, type UserType } from './person-settings';
import { parts } from '../../../core/ui/parts';

/** How a person wants to be followed up, as a customer on file or else as a subscriber. */
@Component({
  selector: 'followup-preference',
  imports: [parts],
  styles: `
    :host {
      display: grid;
      gap: 8px;
    }
    /* On a tablet two of them would be cut after "Phone". */
    ion-segment ion-label {
      line-height: 1.15;
      white-space: normal;
    }
  `,
  template: `
    <h3 class="caption">FOLLOWUP PREFERENCE</h3>
    <ion-select
      class="narrow-only field"
      aria-label="Followup preference"
      placeholder="FOLLOWUP PREFERENCE"
      interface="action-sheet"
      [value]="held"
      [selectedText]="shown.name"
      (ionChange)="choose($event)"
    >
      @for (choice of choices; track choice.value) {
        <ion-select-option [value]="choice.value">{{ choice.name }}</ion-select-option>
      }
    </ion-select>
    <ion-segment class="wide-only" aria-label="Followup preference" [value]="shown.value" (ionChange)="choose($event)">
      @for (choice of choices; track choice.value) {
        <ion-segment-button [value]="choice.value" (click)="confirm(choice.value)">
          <ion-label>{{ choice.name }}</ion-label>
        </ion-segment-button>
      }
    </ion-segment>
  `,
})
export class FollowupPreferenceBlock {
  readonly person = input.required<PersonRecord>();
  readonly side = input.required<UserType>();
  private readonly settings = inject(PersonSettings);

  /**
   * "Unknown" has to stay last, since `shown` falls back to the last choice.
   */
  protected readonly choices: Choice<FollowupPreference>[] = [
    { name: 'Phone & Text', value: 'phone' },
    { name: 'Phone Only', value: 'phone_only' },
    { name: 'Text Only', value: 'text' },
    { name: 'Do Not', value: 'do_not' },
    { name: 'Unknown', value: 'unknown' },
  ];

  protected get held(): FollowupPreference | undefined {
    // The side picks the field: its name is put before "_followup_preference", so one block serves
    // both halves of a person.
    return this.person()[`${this.side()}_followup_preference`];
  }

  protected get shown(): Choice<FollowupPreference> {
    // A held "text" shows "Text Only"; nothing held, or a value not in the list, shows "Unknown".
    return this.choices.find(({ value }) => value === this.held) ?? this.choices.at(-1)!;
  }

  protected async choose({ target, detail }: SegmentCustomEvent | SelectCustomEvent): Promise<void> {
    // The control has already moved by itself when this runs. If the save reports false, it is set
    // back to what the record holds by then.
    if (!(await this.save(detail.value as FollowupPreference))) {
      target.value = this.shown.value;
    }
  }

  /** What is shown as unknown may be something else; only a tap on the chosen button makes it so. */
  protected confirm(value: FollowupPreference): void {
    // A segment reports no change when its chosen button is tapped. With nothing held, "Unknown"
    // is lit, and a tap on it saves "unknown"; once that is held, another tap does nothing. A tap
    // on a different button fails the first test and is left to choose().
    if (value === this.shown.value && value !== this.held) {
      void this.save(value);
    }
  }

  /**
   * The answer tells whether it was saved. choose() needs it to put the control back; confirm()
   * has moved nothing and ignores it.
   */
  private save(value: FollowupPreference): Promise<boolean> {
    return this.settings.save_cust_subs_followup_data(this.person(), this.side(), value);
  }
}
