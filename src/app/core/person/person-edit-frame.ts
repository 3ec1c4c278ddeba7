import { Component, inject, input, output } from '@angular/core';
import { Common } from '../common/common';
import { EditFrame } from '../page/edit-frame';
import type { AnyChecks } from '../page/form';
import { LoadFailed } from '../page/load-failed';
import type { RecordLoader } from '../page/record-loader';
import { parts } from '../ui/parts';
import { OpenPerson } from './open-person';
import { PageCustSubsMenu } from './section-menu';
import { get_cust_subs_sub_page_title } from './title';

/** A page on which something of the open person is filled in; it shows once his record is there, or the one that is named. */
@Component({
  selector: 'person-edit-frame',
  imports: [parts, EditFrame, LoadFailed, PageCustSubsMenu],
  styles: `:host { display: contents; }`,
  template: `
    <edit-frame
      [title]="title"
      [heading]="heading()"
      back="Cancel"
      [save]="isThere && !isComing ? save() : ''"
      [icon]="icon()"
      [form]="form()"
      [over]="over() ?? record() ?? person"
      (left)="left.emit()"
      (saved)="saved.emit()"
    >
      <ion-toolbar class="sections-bar"><page-cust-subs-menu /></ion-toolbar>
      @if (isComing) {
        <ion-spinner aria-label="Loading" />
      } @else if (isThere) {
        <ng-content />
      } @else {
        <load-failed (again)="again.emit()" />
      }
    </edit-frame>
  `,
})
export class PersonEditFrame {
  readonly heading = input.required<string>();
  readonly save = input('Done');
  readonly icon = input('fas fa-pen');
  readonly form = input<AnyChecks>();
  /** What is filled in, if not the person. */
  readonly record = input<Pick<RecordLoader<object>, 'value' | 'covered' | 'latest'>>();
  /** Brings what is filled in up to date before it is saved, where that takes more than its record. */
  readonly over = input<Pick<RecordLoader<object>, 'latest'>>();
  readonly left = output();
  readonly saved = output();
  /** The record did not come, and is asked for once more. */
  readonly again = output();

  protected readonly common = inject(Common);
  protected readonly person = inject(OpenPerson);

  protected get isThere(): boolean {
    return !!(this.record() ?? { value: this.common.single_cust_subs_data }).value;
  }

  protected get isComing(): boolean {
    return (this.record() ?? this.person).covered;
  }

  protected get title(): string {
    return get_cust_subs_sub_page_title(this.common.single_cust_subs_data);
  }
}
