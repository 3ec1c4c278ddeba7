/*
 * Turns each confirmed deed on a person into one request with its question, its follow-up and its
 * handling of refusals. The confirm methods only describe what differs, and change() fills in the
 * rest and hands it to Actions. Unless a method says otherwise, success renews the open person, so
 * the profile shows the new state. Unsubscribing and deleting are reached from a choice of two,
 * and each still asks its own question.
 */
import { inject, Injectable } from '@angular/core';
import { isOn, type Reply } from '../../core/api/records';
import { Navigation } from '../../core/navigation/navigation';
import { Overlays, warning, type Question } from '../../core/overlays/overlays';
import { Actions, type Deed } from '../../core/page/actions';
import { OpenPerson } from '../../core/person/open-person';
import type { PersonRecord } from '../../core/person/records';

/** The profile then shows what has become of the person, unless `saved` is given. */
interface Change extends Pick<Deed<Reply>, 'saved' | 'done'> {
  endpoint: string;
  ask: string | Question;
  /** Besides the shop and the subscriber. */
  data?: object;
}

/**
 * The usual buttons. They are spread first, so a question that brings its own "no" or "yes"
 * replaces them.
 */
const sure = { no: 'Cancel', yes: "Yes, I'm Sure" };

/** Takes people into the shop's clubs and out of them, verifies and ends accounts. */
@Injectable()
export class Clubs {
  private readonly actions = inject(Actions);
  private readonly nav = inject(Navigation);
  private readonly overlays = inject(Overlays);
  private readonly openPerson = inject(OpenPerson);

  confirm_subscriber_text_club_opt_out(person: PersonRecord): void {
    this.change(person, {
      endpoint: 'subscriber_text_club_opt_out',
      ask: 'Are you sure you want to opt-out of our text club?',
    });
  }

  confirm_cancel_text_opt_in_invite_for_subs(person: PersonRecord): void {
    this.change(person, {
      endpoint: 'cancel_text_opt_in_invite_for_subs',
      ask: 'Are you sure you want to cancel text club invite for this Subscriber?',
    });
  }

  confirm_subscriber_bithday_club_opt_out(person: PersonRecord): void {
    this.change(person, {
      endpoint: 'subscriber_bithday_club_opt_out',
      ask: 'Are you sure you want to opt-out birthday club for this customer?',
    });
  }

  confirm_resend_verification_for_subs(person: PersonRecord): void {
    this.change(person, {
      endpoint: 'resend_verification_for_subs',
      ask: 'Are you sure you want to resend verification for this Subscriber?',
    });
  }

  confirm_send_signup_invite_for_subs(person: PersonRecord): void {
    this.change(person, {
      endpoint: 'send_email_invite',
      ask: 'Are you sure you want to send signup invite ?',
      data: { customer_id: '', invite_send_email: person.subs_email, send_email_invite_option_type: 'signup_invite' },
      // Replaces the usual renewal with nothing, so the profile is not loaded again after the
      // invite. The same empty function also answers an "already_verified" refusal.
      saved: () => undefined,
    });
  }

  open_unsubscribe_delete_customer_options(person: PersonRecord): void {
    void this.overlays.choose([
      {
        text: 'Delete subscriber and all their personal data',
        when: isOn(person.is_show_subscriber_delete_account_action),
        // Choosing sends nothing yet: the method called here puts its warning first.
        does: () => this.confirm_remove_subscriber_account(person),
      },
      {
        text: 'Unsubscribe account and log them out',
        when: isOn(person.is_show_unsubscribe_all_action),
        does: () => this.confirm_unsubscribe_customer(person),
      },
    ]);
  }

  /**
   * The record decides the wording: a standalone customer is told of marketing messages alone,
   * anybody else also of being logged out and having to verify the address again.
   */
  confirm_unsubscribe_customer(person: PersonRecord): void {
    this.change(person, {
      endpoint: 'unsubscribe_cust_subs',
      ask: warning(
        '',
        isOn(person.is_standalone_cust)
          ? 'This action will unsubscribe this customer from all marketing communication.'
          : "This action will unsubscribe this profile and log them out immediately. They will not be able to sign in again until they've verified their email address again.",
      ),
      data: { customer_id: person.customer_id },
    });
  }

  private confirm_remove_subscriber_account(person: PersonRecord): void {
    this.change(person, {
      endpoint: 'remove_subscriber_account',
      ask: warning(
        '',
        'This action will permanently delete this subscriber record and all personal data associated with their subscriber history.',
      ),
      // The record is gone after this, so it is forgotten where other deeds would load it anew,
      // and the page is then left for the list of customers.
      saved: () => this.openPerson.forget(person),
      done: () => this.nav.instead(() => this.nav.go('customers')),
    });
  }

  private change(person: PersonRecord, change: Change): void {
    // The default for `saved` is set here because it serves twice, after a success and after a
    // refusal that means the same.
    const { endpoint, ask, data, saved = () => this.openPerson.renew(person), done } = change;
    // A plain string becomes the message of a question, while a ready question is spread as it is.
    // The extra data comes after the subscriber's id, so a `subscriber_id` in it would win.
    void this.actions.do({
      ask: { ...sure, ...(typeof ask === 'string' ? { message: ask } : ask) },
      endpoint,
      data: { subscriber_id: person.subscriber_id, ...data },
      saved,
      done,
      refused: (reply) => {
        // Somebody else was faster, and the profile out of date.
        if (reply.status === 'already_verified') {
          // What was asked for already holds, so this counts as a success and runs the same
          // follow-up, though `done` is not called from here.
          saved(reply);
        } else if (reply.status === 'cust_not_found') {
          // There is nobody left to show, so the page gives way to the list. Other statuses get no
          // treatment here.
          this.nav.instead(() => this.nav.go('customers'));
        }
      },
    });
  }
}
