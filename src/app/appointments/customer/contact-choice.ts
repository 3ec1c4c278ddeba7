/*
 * Lets the user pick, from the addresses and numbers of the connected person, the ones that
 * messages go to. `lists` turns the draft's choices into rows of one common shape, so that a
 * single template block draws both groups. Each radio group is bound straight to its field of the
 * draft, so a choice is written there at once, with no saving step here. While the customer is
 * loading a spinner stands in place of the lists, and a list without rows is left out together
 * with its heading.
 */
import { Component, input } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { isOn } from '../../core/api/records';
import type { DraftEmail, DraftPhone } from '../../core/common/state/drafts.state';
import { parts } from '../../core/ui/parts';
import { emailChoices, phoneChoices } from './contact-choices';
import type { DraftCustomer } from './draft-customer';

interface Badge {
  text: string;
  /**
   * Becomes the CSS class of the badge; without it the badge has no colour of its own from here.
   */
  look?: string;
}

/**
 * Keys are matched exactly, in capitals. A status that is not listed still gets its badge, only
 * without a look.
 */
const looks: Record<string, string | undefined> = {
  UNSUBSCRIBED: 'failed',
  CLEANED: 'failed',
  SPAM: 'failed',
  STOPPED: 'failed',
  PENDING: 'pending',
  VERIFIED: 'delivered',
  VALID: 'delivered',
};
/**
 * Keyed by `cell_phone_status`, in small letters unlike `looks`. An unknown status shows no badge
 * here, since the text comes from this table too.
 */
const lines: Record<string, Badge | undefined> = {
  stop: { text: 'Stopped', look: 'failed' },
  pending: { text: 'Pending', look: 'pending' },
  verified: { text: 'Verified', look: 'delivered' },
};
/**
 * A type that is not listed is shown as it stands in the record.
 */
const kinds: Record<string, string | undefined> = { subsc_profile: 'subscriber profile', subsc_text_club: 'subscriber' };

const emailRow = ({ email, email_type, email_value, email_status }: DraftEmail) => ({
  value: email_value,
  name: email,
  kind: email_type,
  isPrimary: false,
  badges: email_status ? [{ text: email_status, look: looks[email_status] }] : [],
});

/**
 * A number with phone_status `VALID`, cell_phone_status `stop` and label `Work` gets three badges
 * in this order: `VALID` as delivered, `Stopped` as failed, and `Work` without a look. Carrier and
 * label are skipped when empty.
 */
const phoneRow = (number: DraftPhone) => {
  const { phone, phone_type, phone_value, phone_status, cell_phone_status, phone_carrier_display_name, label } = number;
  const line = lines[cell_phone_status ?? ''];
  return {
    value: phone_value,
    name: phone,
    kind: kinds[phone_type] ?? phone_type,
    isPrimary: isOn(number.is_primary),
    badges: [
      ...(phone_status ? [{ text: phone_status, look: looks[phone_status] }] : []),
      ...(line ? [line] : []),
      ...[phone_carrier_display_name, label].flatMap((text): Badge[] => (text ? [{ text }] : [])),
    ],
  };
};

/** To which of the connected person's addresses and numbers messages go. */
@Component({
  selector: 'contact-choice',
  imports: [parts, FormsModule, IonRadio, IonRadioGroup],
  styles: `
    ion-badge {
      margin-inline-start: 6px;
    }
  `,
  template: `
    @let draft = customer().draft;
    @if (customer().loading) {
      <ion-spinner aria-label="Loading" />
    } @else {
      @for (list of lists; track list.title) {
        @if (list.rows.length) {
          <ion-item-divider><ion-label class="caption">{{ list.title }}</ion-label></ion-item-divider>
          <ion-radio-group [attr.aria-label]="list.title" [(ngModel)]="draft[list.field]">
            <ion-list inset>
              @for (row of list.rows; track row.value) {
                <ion-item>
                  <ion-radio justify="start" labelPlacement="end" [value]="row.value">
                    <h2>
                      {{ row.name }}
                      @if (row.isPrimary) {
                        <i class="fas fa-star" role="img" aria-label="Primary"></i>
                      }
                    </h2>
                    <p>({{ row.kind }})</p>
                  </ion-radio>
                  <div slot="end">
                    @for (badge of row.badges; track $index) {
                      <ion-badge [class]="badge.look">{{ badge.text }}</ion-badge>
                    }
                  </div>
                </ion-item>
              }
            </ion-list>
          </ion-radio-group>
        }
      }
    }
  `,
})
export class ContactChoice {
  readonly customer = input.required<DraftCustomer>();

  /**
   * The rows are made anew at each reading, so they follow the draft when its person changes. The
   * template tracks them by `title` and `value` and not by object, which lets Angular keep the
   * radios although the objects differ each time.
   */
  protected get lists() {
    const { draft } = this.customer();
    return [
      {
        title: 'SELECT EMAIL ADDRESS',
        field: 'selected_communication_email_value' as const,
        rows: emailChoices(draft).map(emailRow),
      },
      {
        title: 'SELECT PHONE NUMBER',
        field: 'selected_communication_phone_value' as const,
        rows: phoneChoices(draft).map(phoneRow),
      },
    ];
  }
}
