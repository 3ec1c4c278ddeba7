/*
 * Loads the shop's staff and keeps the ids of those who are ticked in a form. A press on a row
 * goes to turn, which writes new ids into that form, and the row reads its tick back from there
 * through isTicked. The list shows a spinner while the loader is covered, and a way to load again
 * when there is no value.
 */
import { Component, input } from '@angular/core';
import type { Api } from '../api/api';
import { listOf } from '../api/records';
import { parts } from '../ui/parts';
import { StaffRow, type StaffMember } from '../ui/staff-row';
import { Form } from './form';
import { LoadFailed } from './load-failed';
import { RecordLoader, type RecordSource } from './record-loader';

interface StaffSource extends Pick<RecordSource<StaffMember[]>, 'endpoint' | 'ids'> {
  /** What marks the rows that are ticked already; without it one is chosen, and none is at first. */
  tag?: 'is_tagged_with_note_reminder' | 'is_tagged_with_chat';
}

/** The staff of the shop, of whom some are ticked. Goes into a `staff-list`. */
export class StaffChoice {
  readonly list: RecordLoader<StaffMember[]>;
  private readonly form: Form<{ ids: string[] }>;
  private readonly isSingle: boolean;

  constructor(api: Api, { tag, ...source }: StaffSource) {
    this.list = new RecordLoader<StaffMember[]>(api, { ...source, field: 'staff_list', none: [] });
    // Without a tag nobody passes, so a single choice starts empty. With one, just the members
    // whose flag is the string '1' start ticked.
    const tagged = () => listOf(this.list.value).filter((member) => tag && member[tag] === '1');
    this.form = new Form(() => ({ ids: tagged().map(({ staff_id }) => staff_id) }));
    this.isSingle = !tag;
  }

  get ids(): string[] {
    return this.form.values.ids;
  }

  get isChanged(): boolean {
    return this.form.isChanged;
  }

  isTicked({ staff_id }: StaffMember): boolean {
    return this.ids.includes(staff_id);
  }

  turn({ staff_id }: StaffMember): void {
    const { ids } = this;
    const turned = ids.includes(staff_id) ? ids.filter((id) => id !== staff_id) : [...ids, staff_id];
    // With a tag, pressing b in [a, b] leaves [a], and pressing c gives [a, b, c]. In a single
    // choice the pressed id replaces the list, so a second press on the ticked row keeps it
    // ticked.
    this.form.values.ids = this.isSingle ? [staff_id] : turned;
  }
}

@Component({
  selector: 'staff-list',
  imports: [parts, LoadFailed, StaffRow],
  template: `
    @if (choice().list.covered) {
      <ion-spinner aria-label="Loading staff" />
    } @else if (choice().list.value; as staff) {
      <ion-list inset>
        @for (member of staff; track member.staff_id) {
          <staff-row [member]="member" [ticked]="choice().isTicked(member)" (pressed)="choice().turn(member)" />
        }
      </ion-list>
    } @else {
      <load-failed (again)="choice().list.reload()" />
    }
  `,
  host: { class: 'narrow' },
  styles: `:host { display: block; }`,
})
export class StaffList {
  readonly choice = input.required<StaffChoice>();
}
