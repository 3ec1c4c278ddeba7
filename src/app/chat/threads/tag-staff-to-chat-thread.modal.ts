/*
 * Lets the user choose staff for one conversation and saves the choice at the endpoint of its
 * kind. The staff list is loaded in ngOnInit, when the inputs are set. Saving a closed
 * conversation first offers a choice between reopening it and only saving, while others are saved
 * straight away. The modal closes from the done callback, so whoever opened it gets
 * "refresh_chat_list" no sooner than that and can then reload.
 */
import { Component, inject, input, type OnInit } from '@angular/core';
import { Api } from '../../core/api/api';
import { Modal, sheet } from '../../core/modals/modal';
import { ModalHead } from '../../core/modals/modal-head';
import { Overlays } from '../../core/overlays/overlays';
import { Actions } from '../../core/page/actions';
import { StaffChoice, StaffList } from '../../core/page/staff-choice';
import { parts } from '../../core/ui/parts';
import { webThreads, type ThreadKind, type ThreadListItem } from './thread-kinds';

/** Says who of the staff look after a conversation. Closes with "refresh_chat_list" once that is saved. */
@Component({
  selector: 'app-tag-staff-to-chat-thread',
  imports: [parts, ModalHead, StaffList],
  template: `
    <modal-head [title]="'Tag Staff to this ' + kind().word" save="Save" icon="fas fa-check-square" [ready]="!!staff.ids.length" (saved)="open_save_tag_staff_options()" />
    <ion-content><staff-list [choice]="staff" /></ion-content>
  `,
})
export default class TagStaffToChatThread extends Modal<'refresh_chat_list'> implements OnInit {
  static override readonly look = sheet;

  readonly kind = input.required<ThreadKind>();
  readonly thread = input.required<ThreadListItem>();

  private readonly actions = inject(Actions);
  private readonly overlays = inject(Overlays);

  protected readonly staff = new StaffChoice(inject(Api), {
    endpoint: 'get_chat_tagged_staff_list',
    // A function, because the required inputs have no value while the fields are being
    // initialised, and reading them there would throw.
    ids: () => ({ ...this.ids, is_public_chat: this.kind() === webThreads }),
    tag: 'is_tagged_with_chat',
  });

  ngOnInit(): void {
    void this.staff.list.reload();
  }

  protected override holdsWork(): boolean {
    return this.staff.isChanged;
  }

  protected open_save_tag_staff_options(): void {
    // A thread without a status counts as not closed and is saved without the menu.
    if (this.thread().status !== '0') {
      void this.save_tagged_staff_to_chat(false);
      return;
    }
    void this.overlays.choose([
      { text: `Save & reopen ${this.kind().word.toLowerCase()}`, does: () => this.save_tagged_staff_to_chat(true) },
      { text: 'Save only', does: () => this.save_tagged_staff_to_chat(false) },
    ]);
  }

  private get ids(): object {
    return { chat_id: this.thread().chat_id };
  }

  private async save_tagged_staff_to_chat(need_to_reopen_chat: boolean): Promise<void> {
    // Unless latest() gives something truthy, nothing is sent and the modal stays open.
    if (await this.staff.list.latest()) {
      await this.actions.do({
        endpoint: this.kind().endpoints.tag,
        data: { ...this.ids, assigned_staff_id: this.staff.ids, need_to_reopen_chat },
        done: () => void this.close('refresh_chat_list'),
      });
    }
  }
}
