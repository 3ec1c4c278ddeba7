import { inject, Injectable } from '@angular/core';
import { Navigation } from '../core/navigation/navigation';

/** What a new appointment starts from: "list" is an empty draft, and without a mode the draft stays as it is. */
export type NewApptMode = 'list';

/** Starts a new appointment from whatever page is on screen. */
@Injectable({ providedIn: 'root' })
export class NewAppointment {
  private readonly nav = inject(Navigation);

  /** Whether there is a page for it yet. */
  readonly exists = this.nav.exists('create-appt-basic-detail');

  open(_mode?: NewApptMode): void {
    void this.nav.go('create-appt-basic-detail');
  }

  /** One that the shop's Tekmetric system will hold. */
  openTekmetric(mode?: NewApptMode): void {
    this.open(mode);
  }
}
