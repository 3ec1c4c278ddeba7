/*
 * Lists either e-mail addresses or phone numbers as radio buttons, with badges for what is known
 * of each. Two row builders bring both kinds of entry into one shape, so the template needs no
 * cases of its own. The choice flows back to the parent through a two-way model that holds the
 * value of a row, not its name. Without entries nothing is drawn.
 */
import { Component, computed, input, model } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { isOn } from '../api/records';
import type { DraftEmail, DraftPhone } from '../wizard/contact-draft';
import { EmailText } from '../ui/email-text';
import { parts } from '../ui/parts';
import { lineBadges, statusBadges } from './badges';

/**
 * Only these types get other words. Any type not named here is shown as it comes, through the `??`
 * in `phoneRow`.
 */
const kinds: Record<string, string | undefined> = { subsc_profile: 'subscriber profile', subsc_text_club: 'subscriber' };

/**
 * Addresses have no primary one here; the fixed false keeps the row in the same shape as that of a
 * number.
 */
const emailRow = ({ email, email_type, email_value, email_status }: DraftEmail) => ({
  value: email_value,
  name: email,
  kind: email_type,
  isPrimary: false,
  badges: statusBadges(email_status),
});

/**
 * The badges for the number's status come first, those for its line after them.
 */
const phoneRow = (number: DraftPhone) => ({
  value: number.phone_value,
  name: number.phone,
  kind: kinds[number.phone_type] ?? number.phone_type,
  isPrimary: isOn(number.is_primary),
  badges: [...statusBadges(number.phone_status), ...lineBadges(number)],
});

/** The addresses or the numbers that a message can go to, one of them chosen. */
@Component({
  selector: 'contact-list',
  imports: [parts, EmailText, FormsModule, IonRadio, IonRadioGroup],
  styles: `
    /* A number stands in one line; what is known of it goes below before it breaks. */
    ion-item.item::part(container) {
      flex-basis: 10em;
    }
    /* Two addresses may differ at their end. */
    ion-item.item h2 {
      display: block;
    }
    .badges {
      display: flex;
      flex-wrap: wrap;
      gap: 4px 6px;
    }
  `,
  template: `
    @if (rows().length) {
      <ion-radio-group [attr.aria-label]="title()" [(ngModel)]="chosen">
        <ion-item-divider><ion-label class="caption">{{ title() }}</ion-label></ion-item-divider>
        <ion-list inset>
          @for (row of rows(); track row.value) {
            <ion-item>
              <ion-radio mode="md" justify="start" labelPlacement="end" [value]="row.value">
                <h2>
                  <email-text [address]="row.name" />
                  @if (row.isPrimary) {
                    <i class="fas fa-star" role="img" aria-label="Primary"></i>
                  }
                </h2>
                <p>({{ row.kind }})</p>
              </ion-radio>
              @if (row.badges.length) {
                <div class="badges" slot="end">
                  @for (badge of row.badges; track $index) {
                    <ion-badge [class]="badge.look">{{ badge.text }}</ion-badge>
                  }
                </div>
              }
            </ion-item>
          }
        </ion-list>
      </ion-radio-group>
    }
  `,
})
export class ContactList {
  /**
   * The values should differ from one another, since each serves both as the key of its row and as
   * the value of its radio button.
   */
  readonly entries = input.required<(DraftEmail | DraftPhone)[]>();
  readonly chosen = model.required<string>();

  /**
   * Each entry is told apart by whether it has the key `email_value`, not by what that holds, so
   * an empty address is still an address.
   */
  protected readonly rows = computed(() => this.entries().map((entry) => ('email_value' in entry ? emailRow(entry) : phoneRow(entry))));
  /**
   * The first entry alone decides the heading, which therefore fits only a list of one kind. An
   * empty list would get the one for phone numbers, but then the template shows no heading.
   */
  protected readonly title = computed(() => {
    const [first] = this.entries();
    return first && 'email_value' in first ? 'SELECT EMAIL ADDRESS' : 'SELECT PHONE NUMBER';
  });
}
