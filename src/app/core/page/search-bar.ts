import { afterNextRender, booleanAttribute, Component, computed, ElementRef, inject, Injector, input, output, type OnDestroy } from '@angular/core';
import type { SegmentCustomEvent } from '@ionic/angular';
import { IonSearchbar } from '@ionic/angular/ion-searchbar';
import { Common } from '../common/common';
import type { Choice } from '../api/records';
import type { SearchKey, searchScope, SearchType } from '../common/state/lists.state';
import { phone } from '../text/formats';
import { MaskDirective } from '../ui/mask.directive';
import { parts } from '../ui/parts';

/** Those that only their page or modal knows. */
type OwnSearchKey = 'search_by_appt' | 'search_by_chat_connect_customer';

export const usualKinds: Choice<SearchType>[] = [
  { name: 'Email / Name', value: 'email_name' },
  { name: 'Phone', value: 'phone' },
];

/**
 * A search by name or e-mail, or by phone number. Its page hears when to search and when to clear, and may put a
 * button beside the types.
 */
@Component({
  selector: 'search-bar',
  imports: [parts, IonSearchbar, MaskDirective],
  host: { '(focusin)': 'select($event)', '(click)': 'select($event)' },
  styles: `
    :host { display: block; width: 100%; }
    ion-segment { flex: 1; }
    @media (max-width: 47.99em) {
      .long > * { flex: 1 1 auto; }
      .long > ion-searchbar { flex-basis: 100%; }
    }
    @media (min-width: 48em) {
      .tools { grid-auto-flow: column; }
      .kinds { display: contents; }
      ion-segment { order: -2; }
      .word { order: -1; }
    }
  `,
  template: `
    <div class="tools">
      <div class="kinds">
        <ion-segment [value]="type" aria-label="Search by" (ionChange)="setType($event)">
          @for (kind of kinds(); track kind.value) {
            <ion-segment-button [value]="kind.value"><ion-label>{{ kind.name }}</ion-label></ion-segment-button>
          }
        </ion-segment>
        <ng-content />
      </div>
      <div class="word" [class.long]="button().length > (searched() ? 8 : 12)">
        @if (type === 'phone') {
          <ion-searchbar
            mask="999-999-9999"
            inputmode="tel"
            autocomplete="off"
            [placeholder]="phoneHint()"
            [value]="word"
            (ionInput)="typed($event.detail.value ?? '')"
            (ionClear)="clear()"
            (keydown.enter)="submit()"
          />
        } @else {
          <ion-searchbar
            autocomplete="off"
            autocorrect="on"
            [placeholder]="type === 'email_name' ? 'Search by Name or Email' : 'Search by Invoice Number'"
            [value]="word"
            (ionInput)="typed($event.detail.value ?? '')"
            (ionClear)="clear()"
            (keydown.enter)="submit()"
          />
        }
        @if (searched()) {
          <ion-button fill="clear" (click)="clear(); focus()">Cancel</ion-button>
        }
        <ion-button color="primary" [disabled]="!ready" (click)="submit()">{{ button() }}</ion-button>
      </div>
    </div>
  `,
})
export class SearchBar implements OnDestroy {
  readonly key = input.required<SearchKey | OwnSearchKey>();
  readonly kinds = input(usualKinds);
  readonly button = input('Search');
  readonly phoneHint = input('Search by Phone Number');
  /** Holds the words of a search that ends with its page or modal: `searchScope(key)`. */
  readonly own = input<object>();
  /** The list follows the word: as soon as there is enough to search for, and also when it is cleared. */
  readonly live = input(false, { transform: booleanAttribute });
  /** A word has been searched, so there is something to cancel. */
  readonly searched = input(false);
  readonly started = output();
  readonly cleared = output();

  private readonly shared = inject(Common).main_scope_data;
  private readonly typeKey = computed(() => `${this.key()}_type` as const);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  private pause?: ReturnType<typeof setTimeout>;
  /** The word was there before the user came to the box, so that the next one takes its place. */
  private isKept = true;

  ngOnDestroy(): void {
    clearTimeout(this.pause);
  }

  private get scope(): ReturnType<typeof searchScope<SearchKey | OwnSearchKey>> {
    return (this.own() ?? this.shared) as typeof this.scope;
  }

  protected get word(): string {
    return this.scope[this.key()];
  }

  protected get type(): SearchType {
    return this.scope[this.typeKey()];
  }

  protected get ready(): boolean {
    return this.live() && this.type === 'phone' ? phone(this.word).length === 12 : !!this.word.trim();
  }

  protected typed(word: string): void {
    if (word === this.word) {
      return;
    }
    this.scope[this.key()] = word;
    this.isKept = false;
    clearTimeout(this.pause);
    if (this.live()) {
      this.pause = setTimeout(() => this.submit(), 300);
    }
  }

  protected submit(): void {
    clearTimeout(this.pause);
    if (this.ready) {
      this.started.emit();
    }
  }

  protected clear(): void {
    this.empty();
    if (this.live()) {
      this.started.emit();
    }
  }

  /** A tap puts the cursor somewhere after the box has the focus. */
  protected select({ target, type }: Event): void {
    if (this.isKept && target instanceof HTMLInputElement) {
      target.select();
      this.isKept = type !== 'click';
    }
  }

  /** Names and phone numbers are remembered; switching back brings them into the box, without a search. */
  protected setType(event: SegmentCustomEvent): void {
    const type = event.detail.value as SearchType;
    if (this.word) {
      if (this.type !== 'invoice_number') {
        this.scope[`previous_${this.key()}_by_${this.type}`] = this.word;
      }
      this.empty();
    }
    this.isKept = true;
    this.scope[this.typeKey()] = type;
    this.scope[this.key()] = this.scope[`previous_${this.key()}_by_${type}`];
    // Whoever has chosen how to search types next.
    afterNextRender(() => void this.focus(), { injector: this.injector });
  }

  protected async focus(): Promise<void> {
    const input = await this.host.querySelector('ion-searchbar')?.getInputElement();
    if (input) {
      // The box itself follows with the next frame; whoever types at once would write behind the old word.
      input.value = this.word;
      input.focus();
    }
  }

  private empty(): void {
    clearTimeout(this.pause);
    this.scope[this.key()] = '';
    this.cleared.emit();
  }
}
