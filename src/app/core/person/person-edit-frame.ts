import { Component, inject, input, output } from '@angular/core';
import { EditFrame } from '../page/edit-frame';
import type { AnyChecks } from '../page/form';
import { LoadFailed } from '../page/load-failed';
import type { RecordLoader } from '../page/record-loader';
import { parts } from '../ui/parts';
import { OpenPerson } from './open-person';
import { PageCustSubsMenu } from './section-menu';

/** A page on which something of the open person is filled in; it shows once his record is there, or the one that is named. */
@Component({
  selector: 'person-edit-frame',
  imports: [parts, EditFrame, LoadFailed, PageCustSubsMenu],
  styles: `:host { display: contents; }`,
  template: `
    @let shown = record() ?? person;
    <edit-frame
      [title]="person.title"
      [heading]="heading()"
      back="Cancel"
      [save]="shown.value && !shown.covered ? save() : ''"
      [icon]="icon()"
      [form]="form()"
      [over]="over() ?? shown"
      (left)="left.emit()"
      (saved)="saved.emit()"
    >
      <ion-toolbar class="sections-bar"><page-cust-subs-menu /></ion-toolbar>
      @if (shown.covered) {
        <ion-spinner aria-label="Loading" />
      } @else if (shown.value) {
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

  protected readonly person = inject(OpenPerson);
}
