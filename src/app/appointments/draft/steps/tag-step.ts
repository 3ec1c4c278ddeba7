/*
 * Lets tags of one kind, symptoms or services, be put on the draft together with a note. The kind
 * names the endpoint, the list in its reply and the draft fields to use, so the same code serves
 * both. Loaded rows are split into usual ones, shown as toggles, and others, offered in a select;
 * the two ways of choosing fill separate lists of the draft. What is shown as chosen is read back
 * from those lists, so there is no second copy to keep in step.
 */
import { Component, inject, input, type OnInit } from '@angular/core';
import { FormsModule } from '@angular/forms';
import type { SelectCustomEvent } from '@ionic/angular';
import { Api } from '../../../core/api/api';
import type { Reply } from '../../../core/api/records';
import { Common } from '../../../core/common/common';
import type { DraftTag } from '../../../core/common/state/drafts.state';
import { Overlays } from '../../../core/overlays/overlays';
import { LoadFailed } from '../../../core/page/load-failed';
import { parts } from '../../../core/ui/parts';
import { isUsual, tagName, type TagKind, type TagRow } from '../tag-kinds';

/** What is wrong with the vehicle, or what is to be done: usual tags to tap, others to pick, and a note. */
@Component({
  selector: 'tag-step',
  imports: [parts, FormsModule, LoadFailed],
  template: `
    @let of = kind();
    @if (loading) {
      <!-- Alone, as what comes late would push the rest away under the finger. -->
      <ion-spinner aria-label="Loading" />
    } @else {
      @if (!rows) {
        <load-failed (again)="load()" />
      } @else if (usual.length) {
        @if (heading()) {
          <ion-item-divider><ion-label>{{ heading() }}</ion-label></ion-item-divider>
        }
        <div class="chips">
          @for (row of usual; track row.id) {
            @let chosen = isTapped(row);
            <button type="button" [attr.aria-pressed]="chosen" (click)="tap(row)">
              @if (chosen) {
                <i class="fas fa-check" aria-hidden="true"></i>
              }
              {{ tagName(row) }}
            </button>
          }
        </div>
      }
      @if (others.length || picked.length) {
        <ion-list inset>
          @if (others.length) {
            <ion-item>
              <ion-select
                class="labelled"
                [interfaceOptions]="{ header: 'Select ' + of.one }"
                (ionChange)="add($event)"
              >
                <span slot="label">Add More {{ of.title }}</span>
                @for (row of others; track row.id) {
                  <ion-select-option [value]="row.id">{{ tagName(row) }}</ion-select-option>
                }
              </ion-select>
            </ion-item>
          }
          @for (tag of picked; track tag.id) {
            <ion-item>
              <ion-label><h2>{{ tagName(tag) }}</h2></ion-label>
              <ion-button slot="end" fill="clear" [attr.aria-label]="'Remove ' + tagName(tag)" (click)="remove(tag)">
                <i class="fas fa-times" aria-hidden="true"></i>
              </ion-button>
            </ion-item>
          }
        </ion-list>
      }
      <ion-list inset>
        <ion-item>
          <ion-textarea
            autoGrow
            autocapitalize="sentences"
            [rows]="2"
            [attr.aria-label]="'Optional ' + of.one + ' Notes'"
            [placeholder]="'*Optional ' + of.one + ' Notes'"
            [(ngModel)]="draft[of.notes]"
          />
        </ion-item>
      </ion-list>
    }
  `,
})
export class TagStep implements OnInit {
  readonly kind = input.required<TagKind>();
  /** Above the usual ones. */
  readonly heading = input('');

  private readonly api = inject(Api);
  private readonly common = inject(Common);
  private readonly overlays = inject(Overlays);
  protected readonly draft = this.common.ApptScheduleData;
  protected readonly tagName = tagName;
  /**
   * Null until a reply has come, and again after a failed load, which shows the retry. An empty
   * array means that the shop offers no tags. The note and the tags already picked can be changed
   * in both cases.
   */
  protected rows: TagRow[] | null = null;
  protected loading = false;

  /**
   * The required kind can't be read in the constructor yet, but it is set by now.
   */
  ngOnInit(): void {
    void this.load();
  }

  protected get usual(): TagRow[] {
    return this.rows?.filter(isUsual) ?? [];
  }

  /**
   * The counterpart of usual, so that a row lands in exactly one of the two. isUsual looks at
   * popular_status just when common_status is null or undefined: a row with '0' and '1' in that
   * order belongs here.
   */
  protected get others(): TagRow[] {
    return this.rows?.filter((row) => !isUsual(row)) ?? [];
  }

  /** Also what was tapped once and is no longer among the usual ones: it would be saved unseen. */
  protected get picked(): DraftTag[] {
    // With tags 1 and 2 tapped, 3 picked, and just 1 among the usual rows, this gives 2 and 3. Tag
    // 1 is left out because its button already shows it. If the rows failed to load, there are no
    // buttons and all three are listed.
    const { tapped, picked } = this.kind();
    const isShown = ({ id }: DraftTag) => this.usual.some((row) => row.id === id);
    return [...this.draft[tapped].filter((tag) => !isShown(tag)), ...this.draft[picked]];
  }

  protected isTapped({ id }: TagRow): boolean {
    return this.draft[this.kind().tapped].some((tag) => tag.id === id);
  }

  protected tap(row: TagRow): void {
    // A second tap takes the tag off again.
    if (this.isTapped(row)) {
      this.remove(row);
    } else {
      this.keep(this.kind().tapped, row);
    }
  }

  protected add({ target, detail }: SelectCustomEvent<string>): void {
    // The select hands over an id, which is looked up among the rows it offered. An id that fits
    // none of them adds nothing.
    const row = this.others.find(({ id }) => id === detail.value);
    // The field offers to add the next one.
    target.value = null;
    // The getter also covers tapped tags that have since moved to the others, so such a tag can't
    // be added a second time through the select.
    if (row && this.picked.some(({ id }) => id === row.id)) {
      this.overlays.show_alert('This item is already selected');
    } else if (row) {
      this.keep(this.kind().picked, row);
    }
  }

  protected remove({ id }: DraftTag): void {
    // The rows of picked come from both lists and don't say from which, so the id is taken out of
    // both.
    for (const list of [this.kind().tapped, this.kind().picked]) {
      this.draft[list] = this.draft[list].filter((tag) => tag.id !== id);
    }
  }

  protected async load(): Promise<void> {
    const { endpoint, rows } = this.kind();
    this.loading = true;
    const reply = await this.api.request<Reply & Record<string, unknown>>(
      endpoint,
      {},
      { overlay: false },
    );
    // A missing reply leaves rows empty-handed as a failure, while a reply without the named list
    // counts as an empty list. Without the inner fallback, a shop with no tags would be shown the
    // retry.
    this.rows = reply && ((reply[rows] || []) as TagRow[]);
    this.loading = false;
  }

  /**
   * The two status fields are taken off here, as they serve to sort the offered rows and are no
   * part of a DraftTag.
   */
  private keep(list: TagKind['tapped' | 'picked'], { common_status, popular_status, ...tag }: TagRow): void {
    // Puts a new array in place of the old one instead of adding to it, as remove does too.
    this.draft[list] = [...this.draft[list], tag];
  }
}
