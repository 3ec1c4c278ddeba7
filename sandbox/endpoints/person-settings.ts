/*
 * Changes single settings directly on the stored person or on the customer record within it.
 * Status, marketing permission and type belong to the customer and go through `customerOf`; the
 * note belongs to the person as a whole.
 */
import { area, Refusal } from '../http/area';
import type { Data } from '../http/data';
import type { Customer } from '../shop/people/model';
import type { Shop } from '../shop/shop';
import { askedPerson } from './customers';

const statuses: Customer['status'][] = ['active', 'inactive', 'lost', 'moved'];

/** How the shop may reach out to a person. */
export const personSettings = area({
  save_customer_status: ({ data }, shop) => {
    // Looking the text up in the list turns it into a typed status; an empty or unlisted one gives
    // undefined.
    const status = statuses.find((status) => status === data.text('customer_status'));
    if (!status) {
      throw new Refusal('Please choose a status.');
    }
    customerOf(data, shop).status = status;
    return { message: 'Customer status saved successfully.' };
  },

  save_cust_subs_followup_data: ({ data }, shop) => {
    const person = askedPerson(data, shop);
    if (data.text('save_type') === 'save_note') {
      person.note = data.text('note');
      return { message: 'Note saved successfully.' };
    }
    // The follow-up preference is kept separately for each side; any user type but 'subscriber'
    // means the customer.
    const side = data.text('user_type') === 'subscriber' ? person.subscriber : person.customer;
    side!.followup = data.text('preference_value');
    return { message: 'Followup preference saved successfully.' };
  },

  change_customer_marketing_permission: ({ data }, shop) => {
    customerOf(data, shop).marketing = data.on('cust_marketing_permission');
  },

  change_tolvane_customerTypeId: ({ data }, shop) => {
    customerOf(data, shop).type = data.text('tolvane_customerTypeId');
  },
});

/**
 * A person may be a subscriber without a customer record, so finding the person isn't enough.
 */
function customerOf(data: Data, shop: Shop): Customer {
  const { customer } = askedPerson(data, shop);
  if (!customer) {
    throw new Refusal('Sorry! This customer could not be found.');
  }
  return customer;
}
