/*
 * Sums up the chosen tags of one kind as chips, with the note below them. The names are read from
 * both of the draft's lists for that kind and can't be changed here: the button just emits edited,
 * and the parent decides where that leads. The note is different, as it is bound to the draft and
 * changes at once.
 */
import { Component, inject, input, output } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonChip } from '@ionic/angular/ion-chip';
import { Common } from '../../../core/common/common';
import { parts } from '../../../core/ui/parts';
import { namesOf, type TagKind } from '../tag-kinds';

/** The symptoms or services on a review, with their note. They are changed on a step of their own. */
@Component({
  selector: 'tag-summary',
  imports: [parts, FormsModule, IonChip],
  styles: `
    .head {
      margin-inline: 26px 12px;
    }
    .names {
      display: flex;
      flex-wrap: wrap;
      padding-block: 8px;
    }
  `,
  template: `
    @let of = kind();
    <div class="head spread">
      <h2 class="caption">{{ of.title.toUpperCase() }}</h2>
      <ion-button fill="clear" (click)="edited.emit()">
        {{ names.length ? 'Edit' : 'Add' }} {{ of.title }}<i slot="end" class="fas fa-pen" aria-hidden="true"></i>
      </ion-button>
    </div>
    <ion-list inset>
      @if (names.length) {
        <ion-item>
          <div class="names">
            @for (name of names; track $index) {
              <ion-chip><i class="fas fa-check" aria-hidden="true"></i>{{ name }}</ion-chip>
            }
          </div>
        </ion-item>
      }
      <ion-item>
        <ion-textarea
          autoGrow
          autocapitalize="sentences"
          [rows]="1"
          [attr.aria-label]="'Optional ' + of.one + ' Notes'"
          [placeholder]="'*Optional ' + of.one + ' Notes'"
          [(ngModel)]="draft[of.notes]"
        />
      </ion-item>
    </ion-list>
  `,
})
export class TagSummary {
  readonly kind = input.required<TagKind>();
  readonly edited = output();
  protected readonly draft = inject(Common).ApptScheduleData;

  /**
   * Worked out anew at each check, so it follows the draft without being told of changes.
   */
  protected get names(): string[] {
    // namesOf builds a new array, so sorting it in place leaves the order in the draft alone:
    // tapped 'Tires' and picked 'Brakes' are shown as Brakes, Tires.
    return namesOf(this.draft, this.kind()).sort((a, b) => a.localeCompare(b));
  }
}
