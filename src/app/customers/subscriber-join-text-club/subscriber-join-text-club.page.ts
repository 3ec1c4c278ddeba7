/*
 * Takes one cell number, starting from the one the person already has, and sends him an opt-in
 * invite. Control runs through three stages: the server checks the number, the user reads it over
 * and confirms it, and a second request saves it. Both requests send the same body and share one
 * handler for a number that is already in use, which can lead back to the confirmation. After the
 * save the person is renewed and the page is left.
 */
import { Component, inject } from '@angular/core';
import type { Reply } from '../../core/api/records';
import { samePage } from '../../core/common/same-page';
import { Actions } from '../../core/page/actions';
import { FormFault } from '../../core/page/form-fields';
import { TextFields } from '../../core/page/text-fields';
import { PersonEditFrame } from '../../core/person/person-edit-frame';
import { PersonPage } from '../../core/person/person-page';
import { isWholePhone, phone } from '../../core/text/formats';
import { parts } from '../../core/ui/parts';
import { ClubHelp } from '../clubs/club-help';

/** Has a customer invited by text to the shop's offers. He joins when he answers. */
@Component({
  selector: 'app-subscriber-join-text-club',
  imports: [parts, ClubHelp, FormFault, PersonEditFrame, TextFields],
  template: `
    <person-edit-frame
      heading="Text Club"
      save="Send Opt-in"
      icon="fas fa-chevron-right"
      [form]="form"
      (left)="back()"
      (saved)="check_subscriber_phone()"
      (again)="reload()"
    >
      <ion-card class="lines">
        <h2>Enter Customer's Cell Number Here</h2>
        <p>We limit this to 1-2 texts per month.</p>
      </ion-card>
      <text-fields [form]="form" [fields]="fields" />
      <form-fault [form]="form" [of]="['subs_phone']" />
      <p class="fault">
        <i class="fas fa-exclamation-triangle" aria-hidden="true"></i>
        Carrier fees may apply. Your customers will get an opt in invite text. Instruct them to reply JOIN to confirm. They can
        reply STOP anytime to opt-out.
      </p>
      <club-help club="text club" icon="fas fa-comments" [offer]="person?.smstext_coupon_data" (asked)="how_text_club_Work()" />
    </person-edit-frame>
  `,
})
export class SubscriberJoinTextClubPage extends PersonPage {
  private readonly actions = inject(Actions);

  protected readonly fields = [{ name: 'subs_phone', label: 'Cell Number', kind: 'phone' }] as const;
  /**
   * The check yields false when the number is whole, which stands for no fault, and the message
   * otherwise.
   */
  protected readonly form = this.formOf(() => ({ subs_phone: phone(this.person?.subs_phone) }), {
    subs_phone: ({ subs_phone }) => !isWholePhone(subs_phone) && 'Enter all ten digits of the phone number.',
  });

  protected how_text_club_Work(): void {
    void this.modals.open(() => import('../../core/modals/how-it-works.modal'), { about: 'app-how-text-club-work' });
  }

  /** The number may belong to somebody already. */
  protected async check_subscriber_phone(): Promise<void> {
    // Nothing is saved yet: a truthy answer leads to the confirmation, and the save waits for a
    // yes there.
    if (await this.api.request('check_subscriber_phone', this.request, { on: this.taken })) {
      await this.show_final_save_cellphone();
    }
  }

  private async show_final_save_cellphone(): Promise<void> {
    // The word joiner (U+2060) put after each hyphen forbids a line break at that place. It is in
    // the displayed text alone; the form keeps its own value.
    const isRight = await this.overlays.ask({
      message: [
        { text: "Ok, we'll text an opt-in invite to " },
        // In one piece, as it is to be read over.
        { text: this.form.values.subs_phone.replaceAll('-', '-\u2060'), style: 'bold' },
        { text: '.\nInstruct your customer to reply ' },
        { text: 'JOIN', style: 'bold' },
        { text: ' to confirm.' },
      ],
      no: 'Edit',
      yes: 'Ok',
    });
    if (isRight) {
      // Held before the request starts, so that the renewal concerns the person the number was
      // saved for.
      const person = this.person!;
      await this.actions.do({
        endpoint: 'save_subscriber_cellphone',
        data: this.request,
        on: this.taken,
        saved: () => this.openPerson.renew(person),
        done: () => this.back(),
      });
    }
  }

  /**
   * Built anew at each use, so it carries the number as it stands in the form at that moment.
   * Everything but digits is dropped: 555-010-0123 goes out as 5550100123.
   */
  private get request(): object {
    return {
      subscriber_id: this.person?.subscriber_id,
      subs_phone: this.form.values.subs_phone.replace(/\D/g, ''),
    };
  }

  private readonly taken = {
    already_added_phone: async ({ message }: Reply) => {
      // Taken before the question is put, because the user may have moved on by the time it is
      // answered.
      const stillHere = samePage(this.common);
      const isMeant = await this.overlays.decide({ message });
      // Strictly false empties the field for another number. Other answers go on to the
      // confirmation, provided the page is still the same one.
      if (isMeant === false) {
        this.form.values.subs_phone = '';
      } else if (stillHere()) {
        await this.show_final_save_cellphone();
      }
    },
  };
}
