/*
 * Lists four folders of one person's appointments, each leading to the same list page with another
 * cal_type. The folders are fixed, so nothing is loaded for them; a reload concerns the person
 * only.
 */
import { Component } from '@angular/core';
import { FolderList, type Folder } from '../../core/page/folder-list';
import { PersonFrame } from '../../core/person/person-frame';
import { PersonPage } from '../../core/person/person-page';
import { parts } from '../../core/ui/parts';
import { NewApptButton } from '../new-appointment';

/** One person's appointments by folder. */
@Component({
  selector: 'app-cust-subs-calendar-folders',
  imports: [parts, FolderList, NewApptButton, PersonFrame],
  template: `
    <person-frame heading="Calendar" back="">
      <ion-buttons slot="end"><new-appt-button here [person]="query" /></ion-buttons>
      <folder-list list="cust-subs-schedule-list" [folders]="folders" />
    </person-frame>
  `,
})
export class CustSubsCalendarFoldersPage extends PersonPage {
  protected override readonly section = 'calendar_page';

  /**
   * An arrow function, since the folder list gets it as a value. The ids are read at each call, so
   * the folders go with the person shown at that time.
   */
  protected readonly folders = (): Folder[] => {
    const { customer_id, subscriber_id } = this.ids;
    // Only cal_type tells the folders apart: "Past Appointments", for one, opens the list with
    // "history" and the same two ids.
    const folder = (label: string, icon: string, cal_type: string): Folder => ({
      label,
      icon,
      values: { customer_id, subscriber_id, cal_type },
    });
    return [
      folder('Upcoming Appointments', 'fas fa-calendar-alt', 'upcoming'),
      folder('Past Appointments', 'fas fa-calendar', 'history'),
      folder('Deleted Appointments', 'far fa-trash-alt', 'deleted'),
      folder('Drafts', 'fas fa-calendar', 'draft'),
    ];
  };

  protected override async reload(): Promise<void> {
    await this.openPerson.reload();
  }
}
