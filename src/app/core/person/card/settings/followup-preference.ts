/*
 * Shows one side's preference twice, as a headed select and as a row of choices, with classes to
 * tell the narrow layout from the wide one. Both draw on the same list and save through the same
 * function. The side, customer or subscriber, decides which field of the record is read and which
 * one PersonSettings writes.
 */
import { Component, inject, input } from '@angular/core';
import type { Choice } from '../../../api/records';
import { preferences } from '../../contact-gate';
import type { FollowupPreference, PersonRecord } from '../../records';
import { ChoiceRow } from '../../../ui/choice-row';
import { parts } from '../../../ui/parts';
import { SavedSelect } from '../../../ui/saved-select';
import { PersonSettings, type UserType } from './person-settings';

/** How a person wants to be followed up, as a customer on file or else as a subscriber. */
@Component({
  selector: 'followup-preference',
  imports: [parts, ChoiceRow, SavedSelect],
  styles: `
    :host {
      display: grid;
      gap: 8px;
    }
  `,
  template: `
    <h3 class="caption">FOLLOWUP PREFERENCE</h3>
    <saved-select
      class="narrow-only"
      headed
      label="Followup preference"
      kind="action-sheet"
      [text]="shown.value === held ? undefined : shown.name"
      [value]="held"
      [save]="save"
    >
      @for (choice of choices; track choice.value) {
        <ion-select-option [value]="choice.value">{{ choice.name }}</ion-select-option>
      }
    </saved-select>
    <choice-row class="wide-only" label="Followup preference" [choices]="choices" [value]="shown.value" [save]="save" />
  `,
})
export class FollowupPreferenceBlock {
  readonly person = input.required<PersonRecord>();
  readonly side = input.required<UserType>();
  private readonly settings = inject(PersonSettings);

  protected readonly choices = preferences;

  /**
   * The side is part of the field's name: "customer" reads `customer_followup_preference`. It
   * stays undefined as long as the record has none.
   */
  protected get held(): FollowupPreference | undefined {
    return this.person()[`${this.side()}_followup_preference`];
  }

  /**
   * A held value without an entry in the list, such as "email" or an empty one, falls back to the
   * last entry, Unknown. So Unknown has to stay last in `preferences`.
   */
  protected get shown(): Choice<FollowupPreference> {
    return this.choices.find(({ value }) => value === this.held) ?? this.choices.at(-1)!;
  }

  protected readonly save = (value: FollowupPreference = 'unknown') =>
    this.settings.save_cust_subs_followup_data(this.person(), this.side(), value);
}
