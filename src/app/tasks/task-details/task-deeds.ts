/*
 * Carries out the actions on the open task and ties each to what must be refreshed afterwards. The
 * task is passed in with each call and not kept here. A new status leaves the page, a new owner or
 * activity reloads it, and notes, dates and custom statuses reload just the history. The
 * refreshing goes through `TaskHost`, which the details page fills with its own functions, so this
 * class must be provided beside that same host.
 */
import { inject, Injectable } from '@angular/core';
import { Modals } from '../../core/modals/modals';
import { Notes } from '../../core/modals/notes/notes';
import { PickDay } from '../../core/modals/pick-day';
import { Mail } from '../../core/modals/mail/mail';
import { accept } from '../../core/page/accepted';
import { Actions } from '../../core/page/actions';
import type { Contact } from '../../core/person/contact';
import { ContactActions } from '../../core/person/contact-actions';
import { Texting } from '../../core/person/texting';
import { Navigation } from '../../core/navigation/navigation';
import { Overlays } from '../../core/overlays/overlays';
import { formatDay, parseDay } from '../../core/text/days';
import { statuses, type StatusType } from '../task';
import { TaskWays } from '../task-ways';
import { TaskHost } from './task-host';
import type { TaskRecord } from './task-record';

/** What a user does with the task on screen. Each answer says whether it was done, so that a control can go back. */
@Injectable()
export class TaskDeeds {
  private readonly contacts = inject(ContactActions);
  private readonly deeds = inject(Actions);
  private readonly host = inject(TaskHost);
  private readonly mail = inject(Mail);
  private readonly modals = inject(Modals);
  private readonly nav = inject(Navigation);
  private readonly notes = inject(Notes);
  private readonly overlays = inject(Overlays);
  private readonly picker = inject(PickDay);
  private readonly texting = inject(Texting);
  private readonly ways = inject(TaskWays);

  /** Leads back to the queue, where the next one waits. */
  save_task_status(task: TaskRecord, status: Exclude<StatusType, 'read' | 'unread'>): void {
    void this.ways.save_task_status(task, status, {
      // `statuses[status]` holds the fields that go with the status, and these are what the task
      // on screen is given once saved.
      saved: () => accept<TaskRecord>(task, statuses[status]),
      done: () => this.nav.instead(() => this.ways.leaveTask()),
    });
  }

  async confirm_archive_task(task: TaskRecord): Promise<void> {
    // The question is put by `TaskWays`; a no leaves the task as it was.
    if (await this.ways.confirm_archive_task(task)) {
      this.save_task_status(task, 'archive');
    }
  }

  saveCustomStatus(task: TaskRecord, task_custom_status: string): Promise<boolean> {
    return this.log(task, 'task_custom_status', { task_custom_status });
  }

  async open_task_custom_date_Picker(task: TaskRecord): Promise<void> {
    // A task with no readable date opens the picker at today.
    const day = await this.picker.pickDay({ selected: parseDay(task.task_custom_date) ?? new Date() });
    // A dismissed picker falls back to the text already stored, so the test below finds no
    // difference and nothing is logged. This also holds for a task without a date, where undefined
    // meets undefined.
    const task_custom_date = day ? formatDay(day) : task.task_custom_date;
    if (task_custom_date !== task.task_custom_date) {
      await this.log(task, 'task_custom_date', { task_custom_date });
    }
  }

  save_task_owner(task: TaskRecord, task_owner_id: string): Promise<boolean> {
    // The owner has an endpoint of its own and does not go through `log`, and the whole page is
    // reloaded afterwards.
    return this.deeds.do({
      endpoint: 'save_task_owner',
      name: `Task for ${task.customer_name}`,
      data: { task_id: task.id, task_owner_id },
      saved: () => accept(task, { task_owner_id }),
      done: () => this.host.reload(),
    });
  }

  async addNote({ id: task_id, task_type, customer_id, subscriber_id, manual_schedule_id }: TaskRecord): Promise<void> {
    await this.notes.add('task', { task_id, task_type, customer_id, subscriber_id, manual_schedule_id });
    // The answer of the notes is not looked at, so the history is loaded again even if no note was
    // written.
    this.host.reloadHistory();
  }

  async open_add_task_activity_popup({ id: task_id }: TaskRecord): Promise<void> {
    // Here the answer counts: a dismissed modal gives none and the page is left alone.
    if (await this.modals.open(() => import('./add-task-activity.modal'), { task_id })) {
      this.host.reload();
    }
  }

  open_PhoneScriptDetailsPage({ phone_script_content: text = '' }: TaskRecord): void {
    void this.modals.open(() => import('./phone-script.modal'), { text });
  }

  /** A script goes out as a text or as an e-mail; either asks first whether the person wants to be reached so. */
  confirm_open_send_script_options(task: TaskRecord, contact: Contact): void {
    void this.contacts.ask('text', contact, () => {
      // A way is offered only if the contact has something to reach it by. `phones` is a list and
      // `emails` an object, hence the two different tests for being empty.
      void this.overlays.choose([
        { text: 'Send Text Message', when: contact.phones.length > 0, does: () => this.sendTextScript(task, contact) },
        { text: 'Send Email Message', when: Object.keys(contact.emails).length > 0, does: () => this.sendEmailScript(task, contact) },
      ]);
    });
  }

  private sendTextScript(task: TaskRecord, contact: Contact): void {
    const { text_script_content = '', text_script_image_data = '' } = task;
    this.contacts.pickPhone(contact, ({ value }) => {
      // The script comes after the contact's own values and wins where both have the same key.
      // Missing parts of the script go as empty strings.
      const filed = { ...contact.text, text_script_content, text_script_image_data };
      void this.texting.open(value, { overPage: contact.overPage, backHere: true, filed });
    });
  }

  private sendEmailScript(task: TaskRecord, contact: Contact): void {
    const script = {
      subject: task.email_message_subject ?? '',
      content: task.custom_email_message_content ?? '',
      endpoint: 'send_email_script_for_tasks_new',
    };
    this.contacts.pickEmail(contact, async ({ value }) => {
      // The history is read after the mail window has settled, since a mail sent from it would be
      // missing before that.
      await this.mail.write(value, { ...contact.mail, template_id: task.task_template_id }, script);
      this.host.reloadHistory();
    });
  }

  /** Sets something that the task's history keeps. */
  private log(task: TaskRecord, log_type: string, values: Partial<TaskRecord>): Promise<boolean> {
    const { id: task_id, task_type, customer_id, subscriber_id } = task;
    // The blanks are sent with each entry and `values` comes last to fill in its own. Setting the
    // status 'x' sends `task_custom_status` as 'x' and `task_custom_date` as ''.
    return this.deeds.do({
      endpoint: 'save_inbox_note_and_log_entry',
      name: `Task for ${task.customer_name}`,
      data: {
        task_id,
        internal_note: '',
        customer_id,
        message_type: task_type,
        phone: '',
        log_type,
        email: '',
        subscriber_id,
        task_custom_date: '',
        task_custom_status: '',
        ...values,
      },
      // The task takes over just `values`, not the blanks, so setting a status does not wipe the
      // date on screen.
      saved: () => accept(task, values),
      done: () => this.host.reloadHistory(),
    });
  }
}
