/*
 * Shows the people in a list that its parent owns and lets the user tie one of them to the draft.
 * A chosen person goes through a confirmation first and then to the draft's `DraftCustomer`, which
 * loads the record and fills the draft. `connected` tells the parent that this worked.
 */
import { Component, inject, input, output } from '@angular/core';
import { Overlays } from '../overlays/overlays';
import type { PagedList } from '../page/paged-list';
import { FoundPeople } from '../person/found-people';
import type { FoundPerson } from '../person/person-row';
import { parts } from '../ui/parts';
import type { DraftCustomer } from './draft-customer';

/** The people that a search has found; one of them can be connected. Stands below a `search-bar`. */
@Component({
  selector: 'customer-results',
  imports: [parts, FoundPeople],
  template: `
    <found-people [list]="list()" (chosen)="ask($event)">
      <ion-item-divider><ion-label class="caption">TOP NAME MATCHES</ion-label></ion-item-divider>
    </found-people>
  `,
})
export class CustomerResults {
  readonly list = input.required<PagedList<FoundPerson>>();
  readonly customer = input.required<DraftCustomer>();
  readonly connected = output();
  private readonly overlays = inject(Overlays);

  protected ask(person: FoundPerson): void {
    void this.overlays.choose(
      [{ text: 'Ok, connect!', does: () => void this.connect(person) }],
      `You're about to connect this ${this.customer().subject} to ${person.name}`,
    );
  }

  /**
   * False means that no record came, or that the draft's `entry` was replaced while waiting.
   * Nothing is emitted then, so the search stays open for another choice.
   */
  private async connect(person: FoundPerson): Promise<void> {
    if (await this.customer().connect(person)) {
      this.connected.emit();
    }
  }
}
