import { booleanAttribute, Component, inject, input, output } from '@angular/core';
import { Common } from '../../common/common';
import { Overlays } from '../../overlays/overlays';
import { LoadFailed } from '../../page/load-failed';
import { parts } from '../../ui/parts';
import { ModalHead } from '../modal-head';
import { CannedList } from './canned-list';
import type { CannedText } from './canned-texts';

/** The canned texts that a modal offers, one of which is chosen. */
export class CannedChoice {
  /** null until they are there. */
  texts: CannedText[] | null = null;
  chosen: CannedText | null = null;
  loading = false;

  constructor(private readonly source: () => Promise<CannedText[] | null>) {}

  async load(): Promise<void> {
    this.loading = true;
    this.texts = await this.source();
    this.loading = false;
  }
}

/** A modal in which one canned text is chosen, and what its opener asks for besides stands above them. */
@Component({
  selector: 'canned-frame',
  imports: [parts, CannedList, LoadFailed, ModalHead],
  styles: `:host { display: contents; }`,
  template: `
    <modal-head [title]="title()" [save]="action()" [icon]="icon()" [ready]="!!choice().chosen && ready()" (saved)="take()" />
    <ion-content>
      <div class="narrow">
        <ng-content />
        @if (choice().loading) {
          <ion-spinner aria-label="Loading" />
        } @else if (choice().texts; as texts) {
          <canned-list [heading]="heading()" [texts]="texts" [chosen]="choice().chosen" (picked)="choice().chosen = $event" />
        } @else {
          <load-failed (again)="choice().load()" />
        }
      </div>
    </ion-content>
  `,
})
export class CannedFrame {
  readonly title = input.required<string>();
  readonly heading = input.required<string>();
  readonly action = input.required<string>();
  readonly icon = input('far fa-plus-square');
  readonly choice = input.required<CannedChoice>();
  /** Whether there is what the opener asks for besides. */
  readonly ready = input(true);
  /** The shop's address is that of one of its places. */
  readonly asksPlace = input(false, { transform: booleanAttribute });
  /** With the place whose address the text gives, if it gives one. */
  readonly taken = output<string>();

  private readonly common = inject(Common);
  private readonly overlays = inject(Overlays);
  /** Goes along with later choices too. */
  private drop_off_location_id = '';

  protected take(): void {
    const { is_drop_off_locations_available, drop_off_location_list: places } = this.common.main_scope_data;
    const choice = this.choice();
    const { chosen } = choice;
    if (!this.asksPlace() || chosen?.id !== 'shop_info_invite' || !is_drop_off_locations_available || !places.length) {
      this.taken.emit(this.drop_off_location_id);
      return;
    }
    // Who cancels the choice of a place has taken the text back.
    choice.chosen = null;
    const entries = places.map(({ drop_off_location_id, location_name_for_dropdown: text }) => ({
      text,
      does: () => {
        this.drop_off_location_id = drop_off_location_id;
        choice.chosen = chosen;
        this.taken.emit(drop_off_location_id);
      },
    }));
    void this.overlays.choose(entries, 'Choose Drop off Location');
  }
}
