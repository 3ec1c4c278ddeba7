import { Component, computed, inject, input, output } from '@angular/core';
import type { SegmentCustomEvent } from '@ionic/angular';
import { IonButton } from '@ionic/angular/ion-button';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonSearchbar } from '@ionic/angular/ion-searchbar';
import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import { Common } from '../common/common';
import type { SearchType } from '../common/state/lists.state';
import { phone } from '../text/formats';
import { MaskDirective } from '../ui/mask.directive';

/** The searches; each keeps its word, its type and the last word of either type in the shared state. */
export type SearchKey =
  | 'customer_search_keyword'
  | 'cust_last_name'
  | 'search_schedule_name'
  | 'search_inbox_name'
  | 'search_task_name'
  | 'search_review_name'
  | 'search_invoice_name'
  | 'search_chats_customer_name'
  | 'public_search_chats_customer_name';

/** A search by name or e-mail, or by phone number. Its page hears when to search and when to clear. */
@Component({
  selector: 'search-bar',
  imports: [IonButton, IonLabel, IonSearchbar, IonSegment, IonSegmentButton, MaskDirective],
  template: `
    <div class="tools">
      <ion-segment [value]="type" aria-label="Search by" (ionChange)="setType($event)">
        <ion-segment-button value="email_name"><ion-label>Email / Name</ion-label></ion-segment-button>
        <ion-segment-button value="phone"><ion-label>Phone</ion-label></ion-segment-button>
      </ion-segment>
      <div>
        @if (type === 'phone') {
          <ion-searchbar
            mask="999-999-9999"
            inputmode="tel"
            maxlength="12"
            autocomplete="off"
            placeholder="Search by Phone Number"
            [debounce]="300"
            [value]="word"
            (ionInput)="typed($event.detail.value)"
            (keyup.enter)="submit()"
            (ionClear)="clear()"
          />
        } @else {
          <ion-searchbar
            autocomplete="off"
            autocorrect="on"
            placeholder="Search by Name or Email"
            [debounce]="300"
            [value]="word"
            (ionInput)="typed($event.detail.value)"
            (keyup.enter)="submit()"
            (ionClear)="clear()"
          />
        }
        <ion-button color="primary" [disabled]="!ready" (click)="submit()">Search</ion-button>
        @if (searched()) {
          <ion-button fill="clear" (click)="clear()">Cancel</ion-button>
        }
      </div>
    </div>
  `,
})
export class SearchBar {
  readonly key = input.required<SearchKey>();
  /** Searches while the user types, once there is enough to search for. */
  readonly live = input(false);
  /** A number must be complete before it is searched. */
  readonly wholeNumber = input(false);
  /** Results are on screen, so there is something to cancel. */
  readonly searched = input(false);
  readonly started = output();
  readonly cleared = output<'by the user' | 'for the other type'>();

  private readonly scope = inject(Common).main_scope_data;
  private readonly typeKey = computed(() => `${this.key()}_type` as const);

  protected get word(): string {
    return this.scope[this.key()];
  }

  protected get type(): SearchType {
    return this.scope[this.typeKey()];
  }

  protected get ready(): boolean {
    return this.type === 'phone' && this.wholeNumber() ? phone(this.word).length === 12 : !!this.word.trim();
  }

  protected typed(word: string | null | undefined): void {
    const changed = (word ?? '') !== this.word;
    this.scope[this.key()] = word ?? '';
    if (changed && this.live() && this.ready) {
      this.started.emit();
    }
  }

  protected submit(): void {
    if (this.ready) {
      this.started.emit();
    }
  }

  protected clear(): void {
    this.scope[this.key()] = '';
    this.cleared.emit('by the user');
  }

  /** Each type remembers its word; switching back brings it into the box, without a search. */
  protected setType(event: SegmentCustomEvent): void {
    const type = event.detail.value as SearchType;
    if (type === this.type) {
      return;
    }
    if (this.word) {
      this.scope[`previous_${this.key()}_by_${this.type}`] = this.word;
      this.scope[this.key()] = '';
      this.cleared.emit('for the other type');
    }
    this.scope[this.typeKey()] = type;
    this.scope[this.key()] = this.scope[`previous_${this.key()}_by_${type}`] || this.word;
  }
}
