/*
 * Edits a subscriber's name, e-mail address and phone number, and has the server judge the phone
 * number before it counts as valid. Each verdict is kept under the number it was given for, and
 * the form's rule for the phone reads it from there. Typing, leaving the field, reloading and
 * fetching the latest record all lead to check_phone_format, which asks only about complete
 * numbers without a verdict. Saving sends the form's values and then takes them over into the open
 * person.
 */
import { Component, inject } from '@angular/core';
import type { Reply } from '../../core/api/records';
import { accept } from '../../core/page/accepted';
import { Actions } from '../../core/page/actions';
import { textsOf } from '../../core/page/form';
import { FormFault } from '../../core/page/form-fields';
import { TextFields } from '../../core/page/text-fields';
import { PersonEditFrame } from '../../core/person/person-edit-frame';
import { PersonPage } from '../../core/person/person-page';
import type { PersonRecord } from '../../core/person/records';
import { isEmail } from '../../core/text/email';
import { phone } from '../../core/text/formats';

/** What a subscriber's account says of him. */
@Component({
  selector: 'app-edit-subscriber-profile',
  imports: [FormFault, PersonEditFrame, TextFields],
  template: `
    <person-edit-frame heading="Profile" [form]="form" [over]="checked" (left)="back()" (saved)="save_subscriber_profile()" (again)="reload()">
      <text-fields [form]="form" [fields]="fields.who" />
      <form-fault [form]="form" [of]="['subs_fname', 'subs_lname', 'subs_email']" />
      <text-fields [form]="form" [fields]="fields.phone" (ionInput)="check_phone_format()" (focusout)="check_phone_format()" />
      <form-fault [form]="form" [of]="['subs_profile_phone']" />
    </person-edit-frame>
  `,
})
export class EditSubscriberProfilePage extends PersonPage {
  private readonly actions = inject(Actions);
  /** What the server said of whole numbers: nothing against them, or what is wrong. */
  private readonly verdicts = new Map<string, string>();
  /**
   * The check started last; whoever needs a verdict waits for it, also when the request was sent
   * by an earlier call.
   */
  private checking?: Promise<void>;

  protected readonly fields = {
    who: [
      { name: 'subs_fname', label: 'First Name', kind: 'name' },
      { name: 'subs_lname', label: 'Last Name', kind: 'name' },
      { name: 'subs_email', label: 'Email', kind: 'email', placeholder: 'Your Email' },
    ],
    phone: [{ name: 'subs_profile_phone', label: 'Phone', kind: 'phone' }],
  } as const;

  protected readonly form = this.formOf(
    () => ({
      ...textsOf(this.person, 'subs_fname', 'subs_lname', 'subs_email'),
      subs_profile_phone: phone(this.person?.subs_profile_phone),
    }),
    {
      // A rule gives the message to show or something falsy when the value is fine.
      subs_fname: ({ subs_fname }) => !subs_fname && 'Enter a first name.',
      subs_lname: ({ subs_lname }) => !subs_lname && 'Enter a last name.',
      subs_email: ({ subs_email }) => !isEmail(subs_email) && 'Enter a valid email address.',
      // An empty phone number is allowed. Ten digits with two separators make 12 characters, so
      // '555-123-456' with its 11 is still too short. For a full number the verdict decides: an
      // empty string means no fault and gets past ??, while a number without an entry falls
      // through to the last message.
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
      // Has to follow the fetch, since that may change the number in the form; what the fetch
      // answered is still passed on afterwards.
      await this.check_phone_format();
      return isHere;
    },
  };

  protected override async reload(): Promise<void> {
    // Not waited for, so the number already in the form is looked at while the record loads. The
    // call after loading covers a number that came with the new record, and costs no request if
    // that one has its verdict.
    void this.check_phone_format();
    await this.openPerson.reload();
    await this.check_phone_format();
  }

  /** Asks whether a number can be called at all; ends once the last one that was asked about has its answer. */
  protected async check_phone_format(): Promise<void> {
    const { subs_profile_phone: phone } = this.form.values;
    // Without a loaded person there are no ids to send, and a shorter number is turned down by the
    // form's own rule without a request.
    if (this.person && phone.length >= 12 && !this.verdicts.has(phone)) {
      this.checking = this.check(phone, this.person);
    }
    await this.checking;
  }

  /** The answer counts for that number, whatever is typed by then. */
  private async check(phone: string, { customer_id, subscriber_id }: PersonRecord): Promise<void> {
    const unknown = 'Checking the phone number...';
    // Set before the request goes out. It makes has() true, so typing and leaving the field don't
    // ask twice about one number, and it counts as a fault in the form until the answer is in.
    this.verdicts.set(phone, unknown);
    await this.api.request<Reply>(
      'check_phone_format',
      { subscriber_id, customer_id, phone },
      {
        overlay: false,
        on: {
          valid: () => this.verdicts.set(phone, ''),
          invalid_format: ({ message }) => this.verdicts.set(phone, message || 'This phone number is not valid.'),
          // Writes no verdict, so the entry still holds the waiting text and is removed below.
          member_not_found: () => undefined,
        },
        other: 'ignore',
      },
    );
    // Still the waiting text means that no answer gave a verdict. Were it left in place, has()
    // would stay true and the number would never be asked about again.
    if (this.verdicts.get(phone) === unknown) {
      // The next visit to the field asks again.
      this.verdicts.delete(phone);
    }
  }

  protected save_subscriber_profile(): void {
    const person = this.person!;
    // A copy, so that accept takes over just what was sent, even if somebody types on while the
    // request is under way.
    const values = { ...this.form.values };
    void this.actions.do({
      endpoint: 'save_subscriber_profile',
      data: { subscriber_id: person.subscriber_id, ...values },
      saved: () => accept(person, values),
      done: () => this.back(),
    });
  }
}
