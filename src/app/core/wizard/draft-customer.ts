import { inject } from '@angular/core';
import { Api, type RequestOptions } from '../api/api';
import { listOf, type Choice, type Reply } from '../api/records';
import { Common } from '../common/common';
import { samePage } from '../common/same-page';
import { Navigation } from '../navigation/navigation';
import { Overlays } from '../overlays/overlays';
import { isEmail } from '../text/email';
import type { ContactDraft, ContactMethod, DraftPerson } from './contact-draft';
import { emailChoices, isCell, phoneChoices, settleContact } from './contact-rules';
import { TypedContact, type TypedField } from './typed-contact';

interface PersonReply extends Reply {
  cust_subs_data?: DraftPerson | '';
}

export const writtenMethods: Choice<ContactMethod>[] = [
  { name: 'Email', value: 'email' },
  { name: 'Text', value: 'text' },
  { name: 'Email & Text', value: 'email_text' },
];

interface Ids {
  subscriber_id: string;
  customer_id: string;
}

/**
 * Whom a draft is for: connects a person on record, brings the record up to date, parts with the person, and warns of
 * what is typed. Each kind of draft has one of its own, which the blocks of this folder take; they know no more of it.
 */
export abstract class DraftCustomer {
  protected readonly api = inject(Api);
  protected readonly common = inject(Common);
  private readonly nav = inject(Navigation);
  private readonly overlays = inject(Overlays);

  abstract readonly draft: ContactDraft;
  /** What the customer is chosen for, as the texts call it. */
  abstract readonly subject: string;

  /** What the fields for his name and address say. */
  get words() {
    return { name: 'Customer', nameHint: 'Name', emailHint: 'Email Address' };
  }

  /** The ways to confirm it. */
  readonly methods: Choice<ContactMethod>[] = writtenMethods;

  /** Somebody who is not on record is being typed in. */
  typing = false;

  /** A record that is on its way, and whether it still is for whom the draft is for. */
  private lookup?: { isMeant: () => boolean };
  private typed?: TypedContact;

  /** Which of the person's lists of numbers is offered. */
  protected readonly phones: 'phone_list_array' | 'new_phone_list_array' = 'phone_list_array';

  /** Chooses the server's usual address and number whenever the person is loaded, and not only when connected. */
  protected readonly picksDefaults: boolean = false;

  /** Chooses for somebody who comes from his own pages how he is reached, as for one who was found by the search. */
  protected readonly choosesAtOnce: boolean = false;

  /** The person's record is on its way. */
  get loading(): boolean {
    return !!this.lookup?.isMeant();
  }

  /** A person is named whose record did not come. */
  get failed(): boolean {
    const { cust_subs_data, subscriber_id, customer_id } = this.draft;
    return !this.loading && !cust_subs_data && !!(subscriber_id || customer_id);
  }

  /** Somebody who is not on record can be typed in. */
  get isNew(): boolean {
    return !this.draft.cust_subs_data && !this.loading && !this.failed;
  }

  /** Why no other person can be chosen; empty when one can. */
  protected get lock(): string {
    return '';
  }

  /** Whether another person may be chosen; if not, it has said why. */
  mayChange(): boolean {
    this.overlays.show_toast_success_error_msg({ message: this.lock, status: 'error' });
    return !this.lock;
  }

  /** It is changed, not made: a person who is connected doesn't bring the way to confirm along. */
  get isOnFile(): boolean {
    return false;
  }

  /** Another person is connected now, or nobody. */
  protected personChanged(): void {}

  /** The customer's step is on screen. */
  enter(): void {
    const { cust_subs_data, step1_choose_option_type, b_name, b_email, b_cell_phone } = this.draft;
    this.typing = !cust_subs_data && (step1_choose_option_type === 'custom' || !!(b_name || b_email || b_cell_phone));
    void this.refresh();
    this.check('email', 'phone', 'name');
  }

  /** Brings the record of the connected person up to date. */
  async refresh(): Promise<void> {
    const { draft } = this;
    const { entry, subscriber_id, customer_id } = draft;
    if (!subscriber_id && !customer_id) {
      return;
    }
    const stillHere = samePage(this.common);
    const isMeant = () =>
      draft.entry === entry && draft.subscriber_id === subscriber_id && draft.customer_id === customer_id;
    const isFound = this.choosesAtOnce && !draft.cust_subs_data;
    const lookup = { isMeant };
    this.lookup = lookup;
    const person = await this.fetch(
      // The server wants the draft's ids crosswise.
      { subscriber_id, customer_id, dbcustomer_id: subscriber_id, dbsubscriber_id: customer_id },
      { overlay: false, lasting: true, wanted: () => isMeant() && stillHere() },
    );
    if (person && isMeant()) {
      this.take(person, this.picksDefaults || isFound);
      if (isFound) {
        this.chooseMethod();
      }
    }
    if (lookup === this.lookup) {
      this.lookup = undefined;
    }
  }

  /** Makes the draft about this person. Answers whether that worked. */
  async connect({ subscriber_id, customer_id }: Ids): Promise<boolean> {
    const { draft } = this;
    const { entry } = draft;
    const wanted = () => draft.entry === entry;
    const ids = { subscriber_id, customer_id, dbcustomer_id: '', dbsubscriber_id: '' };
    const person = await this.fetch(ids, { overlay: true, wanted });
    if (!person || !wanted()) {
      return false;
    }
    const { b_name, b_email, b_cell_phone } = draft;
    entry.typedName = b_name || entry.typedName;
    this.partWith();
    const { former } = entry;
    const isSame = !!former && former.subscriber_id === subscriber_id && former.customer_id === customer_id;
    const isHis = (field: 'b_email' | 'b_cell_phone') => isSame || draft[field] !== former?.[field];
    // From now on his own name counts, unless another one is typed. So does a whole address or number, but nobody else's.
    Object.assign(draft, {
      b_name: '',
      b_email: isEmail(b_email.trim()) && isHis('b_email') ? b_email : '',
      b_cell_phone: isCell(b_cell_phone) && isHis('b_cell_phone') ? b_cell_phone : '',
    });
    this.forgetChoices();
    this.take(person, true);
    this.chooseMethod();
    this.personChanged();
    return true;
  }

  /** What was typed beside somebody on record is his. */
  private partWith(): void {
    const { entry, cust_subs_data, subscriber_id, customer_id, b_email, b_cell_phone } = this.draft;
    if (cust_subs_data) {
      entry.former = { subscriber_id, customer_id, b_email, b_cell_phone };
    }
  }

  private chooseMethod(): void {
    const [byEmail, byText] = [emailChoices(this.draft).length > 0, phoneChoices(this.draft).length > 0];
    if (!this.isOnFile && (byEmail || byText)) {
      this.draft.contact_method = !byText ? 'email' : byEmail ? 'email_text' : 'text';
    }
  }

  /** Parts with the connected person; what was typed stays. */
  undo(): void {
    if (this.mayChange()) {
      const { entry, b_name } = this.draft;
      this.partWith();
      this.forgetChoices();
      Object.assign(this.draft, {
        cust_subs_data: '',
        subscriber_id: '',
        customer_id: '',
        email_list_array: [],
        phone_list_array: [],
        b_name: b_name || entry.typedName || '',
      });
      this.personChanged();
    }
  }

  /** Shows the page of the connected person. */
  check_appt_data_and_go_to_customer_page(): void {
    const person = this.draft.cust_subs_data;
    if (person) {
      const { response_customer_id: customer_id, response_subscriber_id: subscriber_id } = person;
      void this.nav.go('cust-subs-profile', { customer_id, subscriber_id }, { guarded: true, clearDraft: true });
    }
  }

  /** The warning about what is typed in a field. */
  note(field: TypedField): string {
    return this.lookups.note(field);
  }

  check(...fields: TypedField[]): void {
    const stillHere = samePage(this.common);
    for (const field of fields) {
      void this.lookups.check(field, stillHere);
    }
  }

  private get lookups(): TypedContact {
    return (this.typed ??= new TypedContact(this.api, this.draft));
  }

  private async fetch(
    ids: Ids & { dbcustomer_id: string; dbsubscriber_id: string },
    how: RequestOptions<PersonReply>,
  ): Promise<DraftPerson | undefined> {
    const reply = await this.api.request<PersonReply>(
      'get_subs_cust_info_for_appt',
      // The subscriber's id alone names a linked person.
      { ...ids, customer_id: ids.subscriber_id ? '' : ids.customer_id },
      how,
    );
    return reply?.cust_subs_data || undefined;
  }

  /** The keys of one person's addresses mean nothing for the next. */
  private forgetChoices(): void {
    for (const field of ['selected_communication_email_value', 'selected_communication_phone_value'] as const) {
      if (this.draft[field] !== 'custom') {
        this.draft[field] = '';
      }
    }
  }

  private take(person: DraftPerson, withDefaults: boolean): void {
    const { draft } = this;
    this.typing = false;
    Object.assign(draft, {
      cust_subs_data: person,
      subscriber_id: person.subscriber_id ?? '',
      customer_id: person.customer_id ?? '',
      email_list_array: listOf(person.email_list_array),
      phone_list_array: listOf(person[this.phones]),
    });
    settleContact(draft);
    if (withDefaults) {
      draft.selected_communication_email_value ||= person.default_selected_email_value ?? '';
      draft.selected_communication_phone_value ||= person.default_selected_phone_value ?? '';
    }
  }
}
