import { inject, Injectable } from '@angular/core';
import { listOf, type Listed, type Reply } from '../../../core/api/records';
import { Overlays } from '../../../core/overlays/overlays';
import { Actions } from '../../../core/page/actions';
import type { FoundPerson } from '../../../core/person/person-row';
import { phone } from '../../../core/text/formats';
import { nothingSaved } from '../../../core/constant';
import { isCell } from '../../../core/wizard/contact-rules';
import { EntryCustomer } from './entry-customer';

/** The customer of an appointment in Tekmetric, where he needs a record of his own. */
@Injectable()
export class TekmetricCustomer extends EntryCustomer {
  private readonly actions = inject(Actions);
  private readonly notices = inject(Overlays);
  /** The draft whose customer may be on record already: there was no answer when that was made. */
  private unsure?: object;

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
    const { entry, cust_subs_data: person } = draft;
    let key = this.unsure === entry ? await this.find() : '';
    if (key === '') {
      await this.actions.do<Reply & { appt_subs_cust_id?: string }>({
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
        done: ({ appt_subs_cust_id = '' }) => (key = appt_subs_cust_id),
        unsure: () => (this.unsure = entry),
      });
      if (this.unsure === entry) {
        key = await this.find();
        if (key === '') {
          this.notices.show_toast_success_error_msg({ message: nothingSaved, status: 'error' });
        }
      }
    }
    if (!key || entry !== draft.entry) {
      return false;
    }
    const [subscriber_id = '', customer_id = ''] = key.split('::');
    const isConnected = await this.connect({ subscriber_id, customer_id });
    if (!isConnected && entry === draft.entry) {
      // He is on record now: typed in again he would be there twice.
      this.typing = false;
      Object.assign(draft, { cust_subs_data: '', subscriber_id, customer_id, b_name: '', b_last_name: '', b_email: '', b_cell_phone: '' });
    }
    return isConnected;
  }

  /** Looks for the record that may have been made without an answer: nobody is to have two. Null when that isn't known. */
  private async find(): Promise<string | null> {
    const { cust_subs_data: person, b_name, b_last_name, b_cell_phone } = this.draft;
    const name = `${b_name.trim()} ${b_last_name.trim()}`.trim();
    const reply = await this.api.request<Reply & { subsc_cust_list_data?: Listed<FoundPerson> }>('get_subs_cust_search_list', {
      searchby: person ? person.cust_name : phone(b_cell_phone),
    });
    if (!reply) {
      return null;
    }
    this.unsure = undefined;
    this.notices.unsay();
    const found = listOf(reply.subsc_cust_list_data).find(
      (one) => one.customer_id && (person ? one.subscriber_id === person.subscriber_id : one.name.trim() === name),
    );
    return found ? `${found.subscriber_id}::${found.customer_id}` : '';
  }
}
