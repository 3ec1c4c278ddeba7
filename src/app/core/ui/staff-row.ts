/*
 * Shows one staff member as a tappable row with a tick, an owner mark and a badge for each device
 * that gets notifications. The parent owns the selection: it passes the member and whether he is
 * ticked, and the row only reports a press. The badges are derived from the member's flags and
 * counts and follow whenever another member object is passed in.
 */
import { Component, computed, input, output } from '@angular/core';
import { isOn, type Flag } from '../api/records';
import type { AppInstalls } from '../person/records';
import { parts } from './parts';

/** Somebody of the shop, and where notifications reach him. */
export interface StaffMember extends AppInstalls {
  staff_id: string;
  staff_name: string;
  is_owner?: Flag;
  is_logged_in_chrome?: Flag;
  /**
   * The counts may come as text or as numbers, so they are turned into numbers before they are
   * tested.
   */
  chrome_push_on_count?: number | string;
  is_logged_in_firefox?: Flag;
  firefox_push_on_count?: number | string;
  is_logged_in_safari?: Flag;
  safari_push_on_count?: number | string;
  /** "1" for whoever is tagged. */
  is_tagged_with_note_reminder?: string;
  is_tagged_with_chat?: string;
}

/** One of the staff, to be ticked or not. */
@Component({
  selector: 'staff-row',
  imports: [parts],
  styles: `
    .off {
      visibility: hidden;
    }
    div {
      display: flex;
      flex-wrap: wrap;
      justify-content: end;
      gap: 2px 12px;
      max-width: 50%;
    }
  `,
  template: `
    <ion-item button [detail]="false" (click)="pressed.emit()">
      <i slot="start" class="fas fa-check" [class.off]="!ticked()" role="img" aria-label="Chosen"></i>
      <ion-label>
        <h2>{{ member().staff_name }}</h2>
        @if (isOn(member().is_owner)) {
          <p>(Shop Owner)</p>
        }
      </ion-label>
      <div slot="end">
        @for (device of devices(); track device.name) {
          <ion-note>
            <i [class]="'fab ' + device.icon" role="img" [attr.aria-label]="device.name"></i> ON({{ device.count }})
          </ion-note>
        }
      </div>
    </ion-item>
  `,
})
export class StaffRow {
  readonly member = input.required<StaffMember>();
  readonly ticked = input(false);
  /**
   * A press does not change the tick; that stays as it is until the parent passes a new value for
   * it.
   */
  readonly pressed = output();
  /**
   * A template reaches only members of its class, hence this copy of the imported function.
   */
  protected readonly isOn = isOn;

  /**
   * A device stays only if both its flag and its count are nonzero as numbers. With "1" and "3"
   * Chrome reads ON(3); with "1" and "0", or with a count left undefined (NaN), it is dropped.
   */
  protected readonly devices = computed(() => {
    const member = this.member();
    return [
      { name: 'Chrome', icon: 'fa-chrome', there: member.is_logged_in_chrome, count: member.chrome_push_on_count },
      { name: 'Firefox', icon: 'fa-firefox', there: member.is_logged_in_firefox, count: member.firefox_push_on_count },
      { name: 'Safari', icon: 'fa-safari', there: member.is_logged_in_safari, count: member.safari_push_on_count },
      { name: 'Android', icon: 'fa-android', there: member.is_android_installed, count: member.android_push_on_count },
      { name: 'iOS', icon: 'fa-apple', there: member.is_ios_installed, count: member.ios_push_on_count },
    ].filter(({ there, count }) => Number(there) && Number(count));
  });
}
