/*
 * Lets one member of staff be picked for a call and saves the choice. StaffChoice loads the list
 * and holds the picked ids, from which the id to save and the state of the Save button are
 * derived. The modal closes when saving is done.
 */
import { Component, inject, input, type OnInit } from '@angular/core';
import { Api } from '../../core/api/api';
import { Modal, sheet } from '../../core/modals/modal';
import { ModalHead } from '../../core/modals/modal-head';
import { Actions } from '../../core/page/actions';
import { StaffChoice, StaffList } from '../../core/page/staff-choice';
import { parts } from '../../core/ui/parts';

/** Says who of the staff answered a call. */
@Component({
  selector: 'app-get-call-ans-staff-list',
  imports: [parts, ModalHead, StaffList],
  template: `
    <modal-head title="Select who answered" save="Save" icon="fas fa-check-square" [ready]="!!call_ans_staff_id" (saved)="save_call_ans_staff_data()" />
    <ion-content><staff-list [choice]="staff" /></ion-content>
  `,
})
export default class GetCallAnsStaffList extends Modal implements OnInit {
  static override readonly look = sheet;

  readonly call_id = input.required<string>();

  private readonly actions = inject(Actions);

  protected readonly staff = new StaffChoice(inject(Api), {
    endpoint: 'get_call_ans_staff_list',
    // Asked for late on purpose: call_id is a required input, and reading it while the fields are
    // being set would throw.
    ids: () => this.ids,
  });

  ngOnInit(): void {
    // The first moment at which the inputs are set, so loading can't begin earlier.
    void this.staff.list.reload();
  }

  protected override holdsWork(): boolean {
    return this.staff.isChanged;
  }

  /** "0" stands for nobody. */
  protected get call_ans_staff_id(): string {
    // An empty choice falls back to "0", and both end as an empty string, which keeps Save
    // disabled. A picked "12" stays "12".
    const [id = '0'] = this.staff.ids;
    return id === '0' ? '' : id;
  }

  protected save_call_ans_staff_data(): void {
    void this.actions.do({
      endpoint: 'save_call_ans_staff_data',
      data: { ...this.ids, staff_id: this.call_ans_staff_id, type: 'ans_call' },
      done: () => void this.close(),
    });
  }

  private get ids(): object {
    return { call_id: this.call_id() };
  }
}
