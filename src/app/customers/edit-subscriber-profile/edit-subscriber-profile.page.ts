import { Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import type { Reply } from '../../core/api/records';
import { accept } from '../../core/page/accepted';
import { Actions } from '../../core/page/actions';
import { textsOf } from '../../core/page/form';
import { FormFault } from '../../core/page/form-fields';
import { PersonEditFrame } from '../../core/person/person-edit-frame';
import { PersonPage } from '../../core/person/person-page';
import type { PersonRecord } from '../../core/person/records';
import { isEmail } from '../../core/text/email';
import { phone } from '../../core/text/formats';
import { MaskDirective } from '../../core/ui/mask.directive';
import { parts } from '../../core/ui/parts';

/** What a subscriber's account says of him. */
@Component({
  selector: 'app-edit-subscriber-profile',
  imports: [parts, FormFault, FormsModule, MaskDirective, PersonEditFrame],
  template: `
    <person-edit-frame heading="Profile" [form]="form" [over]="checked" (left)="back()" (saved)="save_subscriber_profile()" (again)="reload()">
      <ion-list inset>
        <ion-item>
          <ion-input name="subs_fname" label="First Name" labelPlacement="stacked" placeholder="First Name" autocorrect="on" autocapitalize="words" [(ngModel)]="form.values.subs_fname" />
        </ion-item>
        <ion-item>
          <ion-input name="subs_lname" label="Last Name" labelPlacement="stacked" placeholder="Last Name" autocorrect="on" autocapitalize="words" [(ngModel)]="form.values.subs_lname" />
        </ion-item>
        <ion-item>
          <ion-input name="subs_email" type="email" label="Email" labelPlacement="stacked" placeholder="Your Email" autocapitalize="off" [(ngModel)]="form.values.subs_email" />
        </ion-item>
      </ion-list>
      <form-fault [form]="form" [of]="['subs_fname', 'subs_lname', 'subs_email']" />

      <ion-list inset>
        <ion-item>
          <ion-input name="subs_profile_phone" type="tel" label="Phone" labelPlacement="stacked" placeholder="xxx-xxx-xxxx" mask [(ngModel)]="form.values.subs_profile_phone" (ngModelChange)="check_phone_format()" (ionBlur)="check_phone_format()" />
        </ion-item>
      </ion-list>
      <form-fault [form]="form" [of]="['subs_profile_phone']" />
    </person-edit-frame>
  `,
})
export class EditSubscriberProfilePage extends PersonPage {
  private readonly actions = inject(Actions);
  /** What the server said of whole numbers: nothing against them, or what is wrong. */
  private readonly verdicts = new Map<string, string>();
  private checking?: Promise<void>;

  protected readonly form = this.formOf(
    () => ({
      ...textsOf(this.person, 'subs_fname', 'subs_lname', 'subs_email'),
      subs_profile_phone: phone(this.person?.subs_profile_phone),
    }),
    {
      subs_fname: ({ subs_fname }) => !subs_fname && 'Enter a first name.',
      subs_lname: ({ subs_lname }) => !subs_lname && 'Enter a last name.',
      subs_email: ({ subs_email }) => !isEmail(subs_email) && 'Enter a valid email address.',
      subs_profile_phone: ({ subs_profile_phone }) =>
        !!subs_profile_phone &&
        (subs_profile_phone.length < 12
          ? 'Enter all ten digits of the phone number.'
          : (this.verdicts.get(subs_profile_phone) ?? 'The phone number has yet to be checked.')),
    },
  );

  /** A colleague may have given him another number, which has to be checked, too. */
  protected readonly checked = {
    latest: async () => {
      const isHere = await this.openPerson.latest();
      await this.check_phone_format();
      return isHere;
    },
  };

  protected override async reload(): Promise<void> {
    void this.check_phone_format();
    await this.openPerson.reload();
    await this.check_phone_format();
  }

  /** Asks whether a number can be called at all; ends once the last one that was asked about has its answer. */
  protected async check_phone_format(): Promise<void> {
    const { subs_profile_phone: phone } = this.form.values;
    if (this.person && phone.length >= 12 && !this.verdicts.has(phone)) {
      this.checking = this.check(phone, this.person);
    }
    await this.checking;
  }

  /** The answer counts for that number, whatever is typed by then. */
  private async check(phone: string, { customer_id, subscriber_id }: PersonRecord): Promise<void> {
    const unknown = 'Checking the phone number...';
    this.verdicts.set(phone, unknown);
    await this.api.request<Reply>(
      'check_phone_format',
      { subscriber_id, customer_id, phone },
      {
        overlay: false,
        on: {
          valid: () => this.verdicts.set(phone, ''),
          invalid_format: ({ message }) => this.verdicts.set(phone, message || 'This phone number is not valid.'),
          member_not_found: () => undefined,
        },
        other: 'ignore',
      },
    );
    if (this.verdicts.get(phone) === unknown) {
      // The next visit to the field asks again.
      this.verdicts.delete(phone);
    }
  }

  protected save_subscriber_profile(): void {
    const person = this.person!;
    const values = { ...this.form.values };
    void this.actions.do({
      endpoint: 'save_subscriber_profile',
      data: { subscriber_id: person.subscriber_id, ...values },
      saved: () => accept(person, values),
      done: () => this.back(),
    });
  }
}
