import { Injectable } from '@angular/core';
import { listOf } from '../../core/api/records';
import { ProfileRefresh } from '../../core/person/card/profile-refresh';
import type { Contact } from '../../core/person/contact';
import type { PersonRecord } from '../../core/person/records';
import type { TaskRecord } from './task-record';

/** Lets the blocks of a person work for a task: what is done from them belongs to it. */
@Injectable()
export class TaskHost extends ProfileRefresh {
  override readonly name = 'tasks';
  /** Set by the page. */
  task: () => TaskRecord | null = () => null;
  reload = (): void => undefined;
  reloadHistory = (): void => undefined;

  override contactOf(person: PersonRecord): Contact {
    return { ...super.contactOf(person), ...this.filed };
  }

  /** Reaches whom the task is about by what its own record knows of him; he himself may still be on his way. */
  reach(person: PersonRecord | null): Contact {
    const task = this.task()!;
    return {
      customer_id: task.customer_id,
      subscriber_id: task.subscriber_id,
      phones: listOf(task.user_phone_array_new),
      emails: task.email_list_array || {},
      overPage: true,
      wishes: person ?? task,
      ...this.filed!,
    };
  }

  /** Under which whatever is done for the task is kept. */
  private get filed() {
    const task = this.task();
    if (!task) {
      return undefined;
    }
    const { id: task_id, task_type, customer_id, subscriber_id, customer_name: name } = task;
    const about = { task_id, message_type: task_type, customer_id, subscriber_id };
    return {
      name,
      mail: { ...about, member_first_name: name },
      call: { task_id, task_type },
      text: { send_text_msg_fromType: task_type, send_text_msg_fromID: task_id },
      log: { about: { ...about, task_custom_date: '', task_custom_status: '' }, done: this.reloadHistory },
      changed: this.reload,
    };
  }

  /** The person comes along with the task. */
  override refresh_cust_subs_profile_page(): Promise<null> {
    this.reload();
    return Promise.resolve(null);
  }
}
