/*
 * Offers the choices for an appointment request and carries out the chosen one. A request without
 * an appointment can become a new one or be connected to an existing one through a search in a
 * modal; a connected one can be viewed or disconnected. Connecting and disconnecting end in the
 * page's reload, so both need the whole MessagePage, whereas viewing and creating need just the
 * message.
 */
import { inject, Injectable } from '@angular/core';
import { NewAppointment } from '../../appointments/open';
import { Common } from '../../core/common/common';
import type { SearchType } from '../../core/common/state/lists.state';
import { Modals } from '../../core/modals/modals';
import { Navigation } from '../../core/navigation/navigation';
import { Overlays } from '../../core/overlays/overlays';
import { accept } from '../../core/page/accepted';
import { Actions } from '../../core/page/actions';
import type { InboxMessage } from '../inbox-message';
import { InboxWays } from '../inbox-ways';
import type { MessagePage } from './message-actions';

/** Makes an appointment of a request, or ties it to one that is there. */
@Injectable({ providedIn: 'root' })
export class RequestedAppointment {
  private readonly actions = inject(Actions);
  private readonly common = inject(Common);
  private readonly modals = inject(Modals);
  private readonly nav = inject(Navigation);
  private readonly newAppointment = inject(NewAppointment);
  private readonly overlays = inject(Overlays);
  private readonly ways = inject(InboxWays);

  /** Opens the appointment that a message is connected to. */
  open({ manual_schedule_id, schedule_id }: InboxMessage): void {
    void this.nav.go('single-appt-details', { manual_schedule_id, schedule_id }, { backHere: true });
  }

  /**
   * Meant for a message that already has an appointment; the caller has to see to that, as the ids
   * are not checked here.
   */
  open_connected_appt_options(page: MessagePage): void {
    void this.overlays.choose([
      { text: 'View Appointment', does: () => this.open(page.message) },
      { text: 'Undo Appt. Connection', does: () => this.undo_connection_bw_appt_req_n_schedule(page) },
    ]);
  }

  open_add_to_schedule_options(page: MessagePage): void {
    void this.overlays.choose([
      { text: 'Create New Appointment', does: () => this.newAppointment.answer(page.message) },
      { text: 'Connect to existing appointment', does: () => this.open_appt_connect_list_with_search_option(page) },
    ]);
  }

  private undo_connection_bw_appt_req_n_schedule({ message, reload }: MessagePage): void {
    const { manual_schedule_id, schedule_id } = message;
    void this.actions.do({
      ask: {
        message: 'Are you sure you want to undo the connection between this request and the scheduled appointment date?',
      },
      endpoint: 'undo_connection_bw_appt_req_n_schedule',
      name: `Appointment request of ${message.message_sender_name}`,
      data: { manual_schedule_id, schedule_id },
      // Both ids are emptied because isConnected counts a message as connected while either one is
      // set.
      saved: () => {
        accept(message, { manual_schedule_id: '', schedule_id: '' });
        // The calendar icon belongs to the list items and not to the page's message, so the lists
        // are updated separately, by message id.
        this.ways.show(message.id, { is_show_calendar_icon: false });
      },
      done: reload,
    });
  }

  private open_appt_connect_list_with_search_option(page: MessagePage): void {
    const { message_sender_name, email, user_phone } = page.message;
    const search = (word: string | undefined, type: SearchType) => ({
      text: `Search by ${word}`,
      when: !!word,
      // The assertion on word relies on a choice whose when is false not being run.
      does: () => void this.connect(page, word!, type),
    });
    // Name and e-mail share one search type, while the phone number has its own. With a name and a
    // phone number but no e-mail, when is true for the first and third choices and false for the
    // second.
    void this.overlays.choose([
      search(message_sender_name, 'email_name'),
      search(email, 'email_name'),
      search(user_phone, 'phone'),
    ]);
  }

  private async connect({ message, reload }: MessagePage, search_by_appt: string, search_by_appt_type: SearchType): Promise<void> {
    // The modal is handed only the message, so the search has to be in the shared state before it
    // opens. Assigning into the existing object keeps other references to it valid.
    Object.assign(this.common.appt_connect_modal, { search_by_appt, search_by_appt_type });
    const isConnected = await this.modals.open(() => import('./connect-appointment.modal'), { message });
    // Closing the modal without a connection leaves the page as it is, with no reload.
    if (isConnected) {
      reload();
    }
  }
}
