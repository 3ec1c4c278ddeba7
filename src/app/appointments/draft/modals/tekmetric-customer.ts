import { inject, Injectable } from '@angular/core';
import { listOf, type Listed, type Reply } from '../../../core/api/records';
import { samePage } from '../../../core/common/same-page';
import { Actions } from '../../../core/page/actions';
import type { Look } from '../../../core/page/once';
import type { FoundPerson } from '../../../core/person/person-row';
import { phone } from '../../../core/text/formats';
import { isCell } from '../../../core/wizard/contact-rules';
import { DraftSender } from '../../../core/wizard/draft-sender';
import { EntryCustomer } from '../appt-customer';

type MadeCustomer = Reply & { appt_subs_cust_id?: string };

/** The customer of an appointment in Tekmetric, where he needs a record of his own. */
@Injectable()
export class TekmetricCustomer extends EntryCustomer {
  private readonly actions = inject(Actions);
  private readonly sender = inject(DraftSender);
  protected override readonly phones = 'new_phone_list_array';

  /** What still has to be given of him. */
  get missing(): string {
    const { cust_subs_data, tolvane_customerTypeId, b_name, b_cell_phone } = this.draft;
    if (cust_subs_data) {
      return '';
    }
    return !tolvane_customerTypeId
      ? 'Please Select Customer type'
      : !b_name.trim()
        ? 'Please Enter name'
        : isCell(b_cell_phone)
          ? ''
          : 'Enter a valid cell.';
  }

  /** Who is on record needs nothing typed; until he is connected it stays. */
  override async connect(ids: { subscriber_id: string; customer_id: string }): Promise<boolean> {
    const { entry, b_name, b_last_name, b_email, b_cell_phone } = this.draft;
    Object.assign(this.draft, { b_name: '', b_last_name: '', b_email: '', b_cell_phone: '' });
    const isConnected = await super.connect(ids);
    if (!isConnected && entry === this.draft.entry) {
      Object.assign(this.draft, { b_name, b_last_name, b_email, b_cell_phone });
    }
    return isConnected;
  }

  /** Makes the record there: of who is typed in, or of a connected subscriber who has none. Answers whether he is connected. */
  async create_new_tekmetric_customer(): Promise<boolean> {
    const { draft } = this;
    if (!this.sender.maySend(draft)) {
      return false;
    }
    const { entry, cust_subs_data: person } = draft;
    const whom = person ? person.cust_name : `${draft.b_name} ${draft.b_last_name}`.trim();
    const stillHere = samePage(this.common);
    let key = '';
    // Whoever leaves meanwhile finds again what he has begun.
    entry.isSending = true;
    await this.actions.do<MadeCustomer>({
      once: `record ${whom}`,
      name: `The record of ${whom}`,
      ask: person
        ? {
            message:
              "This subscriber's phone and/or email was not found so this step will create a new customer in Tekmetric",
            no: 'Cancel',
            yes: "Yes, I'm Sure",
          }
        : undefined,
      endpoint: 'create_new_tekmetric_customer',
      data: {
        firstName: draft.b_name.trim(),
        lastName: draft.b_last_name,
        email: draft.b_email,
        customerTypeId: draft.tolvane_customerTypeId,
        phone: phone(draft.b_cell_phone),
        case_type: person ? 'subscriber' : 'custom',
        ...(person && { subscriber_id: person.subscriber_id }),
      },
      toast: false,
      saved: ({ appt_subs_cust_id = '' }) => (key = appt_subs_cust_id),
      look: this.look(),
    });
    Object.assign(entry, { isSending: false, isBack: !stillHere() });
    if (!key || entry !== draft.entry) {
      return false;
    }
    const [subscriber_id = '', customer_id = ''] = key.split('::');
    // Nobody waits for him on another page.
    const isConnected = stillHere() && (await this.connect({ subscriber_id, customer_id }));
    if (!isConnected && entry === draft.entry) {
      // He is on record now: typed in again he would be there twice.
      this.typing = false;
      Object.assign(draft, { cust_subs_data: '', subscriber_id, customer_id, b_name: '', b_last_name: '', b_email: '', b_cell_phone: '' });
      if (!stillHere()) {
        void this.refresh();
      }
    }
    return isConnected;
  }

  /** Looks for the record that may have been made without an answer. */
  private look(): Look<MadeCustomer> {
    const { cust_subs_data: person, b_name, b_last_name, b_cell_phone } = this.draft;
    const name = `${b_name.trim()} ${b_last_name.trim()}`.trim();
    const asked = { searchby: person ? person.cust_name : phone(b_cell_phone) };
    return async (how) => {
      const reply = await this.api.request<Reply & { subsc_cust_list_data?: Listed<FoundPerson> }>('get_subs_cust_search_list', asked, how);
      const found = listOf(reply?.subsc_cust_list_data).find(
        (one) => one.customer_id && (person ? one.subscriber_id === person.subscriber_id : one.name.trim() === name),
      );
      return found ? { status: 'success', appt_subs_cust_id: `${found.subscriber_id}::${found.customer_id}` } : null;
    };
  }
}
