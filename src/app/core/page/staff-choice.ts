import { Component, input } from '@angular/core';
import type { Api } from '../api/api';
import { listOf, type Listed, type Reply } from '../api/records';
import { parts } from '../ui/parts';
import { StaffRow, type StaffMember } from '../ui/staff-row';
import { LoadFailed } from './load-failed';

interface StaffSource {
  endpoint: string;
  data: () => object;
  /** What marks the rows that are ticked already; without it one is chosen, and none is at first. */
  tag?: 'is_tagged_with_note_reminder' | 'is_tagged_with_chat';
}

/** The staff of the shop, of whom some are ticked. Goes into a `staff-list`. */
export class StaffChoice {
  /** null until the server has told. */
  staff: StaffMember[] | null = null;
  loading = false;
  /** Whose tick the user has changed. */
  private readonly turned = new Set<StaffMember>();

  constructor(
    private readonly api: Api,
    private readonly source: StaffSource,
  ) {}

  async load(): Promise<void> {
    const { endpoint, data } = this.source;
    this.loading = true;
    const reply = await this.api.request<Reply & { staff_list?: Listed<StaffMember> }>(endpoint, data(), { overlay: false });
    this.loading = false;
    this.staff = reply && listOf(reply.staff_list);
  }

  get ids(): string[] {
    return listOf(this.staff).filter(this.isTicked).map(({ staff_id }) => staff_id);
  }

  get isChanged(): boolean {
    return !!this.turned.size;
  }

  readonly isTicked = (member: StaffMember): boolean => {
    const { tag } = this.source;
    return (!!tag && member[tag] === '1') !== this.turned.has(member);
  };

  turn(member: StaffMember): void {
    if (!this.source.tag) {
      this.turned.clear();
    }
    if (!this.turned.delete(member)) {
      this.turned.add(member);
    }
  }
}

@Component({
  selector: 'staff-list',
  imports: [parts, LoadFailed, StaffRow],
  template: `
    @if (choice().loading) {
      <ion-spinner aria-label="Loading staff" />
    } @else if (choice().staff; as staff) {
      <ion-list inset>
        @for (member of staff; track member.staff_id) {
          <staff-row [member]="member" [ticked]="choice().isTicked(member)" (pressed)="choice().turn(member)" />
        }
      </ion-list>
    } @else {
      <load-failed (again)="choice().load()" />
    }
  `,
  host: { class: 'narrow' },
  styles: `:host { display: block; }`,
})
export class StaffList {
  readonly choice = input.required<StaffChoice>();
}
