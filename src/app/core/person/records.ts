/** A person: a subscriber account and a record of the shop's system, joined in one. */
export interface PersonRecord {
  customer_id?: string;
  subscriber_id?: string;
  cust_name?: string;
  subs_fname?: string;
  subs_lname?: string;
}
