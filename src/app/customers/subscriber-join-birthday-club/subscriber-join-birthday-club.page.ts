/*
 * Takes a subscriber's birthday as month and day, without a year, and signs him up for the gift.
 * Both selects write straight into the form's values, which start from the open person and must
 * both be filled. Saving sends them with the subscriber's id, renews the open person and goes
 * back. The help below the selects shows the person's offer and opens the explanation in a sheet.
 */
import { Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { bond } from '../../core/common/merge';
import { Actions } from '../../core/page/actions';
import { PersonEditFrame } from '../../core/person/person-edit-frame';
import { PersonPage } from '../../core/person/person-page';
import { parts } from '../../core/ui/parts';
import { ClubHelp } from '../clubs/club-help';

/**
 * The order matters, as the position gives the month's number.
 */
const names = ['JAN', 'FEB', 'MAR', 'APR', 'MAY', 'JUNE', 'JULY', 'AUG', 'SEPT', 'OCT', 'NOV', 'DEC'];
/**
 * Puts a zero before a single digit: 3 becomes '03', and 12 stays '12'.
 */
const twoDigits = (number: number) => String(number).padStart(2, '0');
/** Some records hold the word. */
const given = (text: string | undefined) => (text && text !== 'null' ? text : '');

/** Signs a subscriber up for the gift that the shop sends on birthdays. */
@Component({
  selector: 'app-subscriber-join-birthday-club',
  imports: [parts, ClubHelp, FormsModule, PersonEditFrame],
  template: `
    <person-edit-frame heading="Birthday Club" save="Join" icon="fas fa-chevron-right" [form]="form" (left)="back()" (saved)="save_subscriber_birthdate()" (again)="reload()">
      <ion-card class="lines">
        <h2>Enter Customer's Birthdate</h2>
        <p>They'll get your gift on their special day.</p>
      </ion-card>
      <ion-item-divider><ion-label>SELECT BIRTHDATE</ion-label></ion-item-divider>
      <ion-list inset>
        <ion-item>
          <ion-select label="Month" interface="alert" [interfaceOptions]="{ header: 'Select Month' }" [(ngModel)]="form.values.subs_birth_month">
            @for (month of months; track month.value) {
              <ion-select-option [value]="month.value">{{ month.name }}</ion-select-option>
            }
          </ion-select>
        </ion-item>
        <ion-item>
          <ion-select label="Date" interface="alert" [interfaceOptions]="{ header: 'Select Date' }" [(ngModel)]="form.values.subs_birth_day">
            @for (day of days; track day) {
              <ion-select-option [value]="day">{{ day }}</ion-select-option>
            }
          </ion-select>
        </ion-item>
      </ion-list>
      <club-help club="birthday club" icon="fas fa-gift" [offer]="person?.birthday_coupon_data" (asked)="how_birthday_club_Work()" />
    </person-edit-frame>
  `,
})
export class SubscriberJoinBirthdayClubPage extends PersonPage {
  private readonly actions = inject(Actions);

  /**
   * The index starts at 0, hence the added one: 'JAN' gets '01' and 'DEC' gets '12'. The name is
   * only shown; the value is what the form holds and the server gets.
   */
  protected readonly months = names.map((name, index) => ({ name, value: twoDigits(index + 1) }));
  /**
   * The object only lends its length, and each entry comes from its index, which gives the strings
   * '01' to '31'. They are text like the stored day, so that a select can find the chosen one
   * among them.
   */
  protected readonly days = Array.from({ length: 31 }, (_, index) => twoDigits(index + 1));

  protected readonly form = this.formOf(
    () => ({
      subs_birth_month: given(this.person?.subs_birth_month),
      subs_birth_day: given(this.person?.subs_birth_day),
    }),
    {
      // An empty value, to which given also turns the word 'null', counts as not chosen, so such a
      // record can't be saved until somebody picks a month.
      subs_birth_month: ({ subs_birth_month }) => !subs_birth_month && 'Choose a month.',
      subs_birth_day: ({ subs_birth_day }) => !subs_birth_day && 'Choose a day.',
    },
    [bond(['subs_birth_month', 'subs_birth_day'])],
  );

  protected how_birthday_club_Work(): void {
    // The sheet is a shared one and is told by this name which explanation to show.
    void this.modals.open(() => import('../../core/modals/how-it-works.modal'), { about: 'app-how-birthday-club-work' });
  }

  protected save_subscriber_birthdate(): void {
    // Kept for the steps after the request, so that the person renewed is the one whose birthday
    // was sent.
    const person = this.person!;
    void this.actions.do({
      endpoint: 'save_subscriber_birthdate',
      data: {
        subscriber_id: person.subscriber_id,
        ...this.form.values,
      },
      // Renews the person instead of merely taking over the two values, as joining may change more
      // of the record than what was typed here.
      saved: () => this.openPerson.renew(person),
      done: () => this.back(),
    });
  }
}
