type Ids<Name extends string> = { [name in Name]?: string };

/** Names a record that a note or an e-mail is written on. It goes into the record's history. */
export interface WrittenOn
  extends
    Ids<'customer_id' | 'subscriber_id' | 'schedule_id' | 'manual_schedule_id' | 'task_id' | 'review_id'>,
    Ids<'inbox_msg_id' | 'callme_request_id' | 'appt_request_id' | 'contact_request_id'>,
    Ids<'invoice_id' | 'vehicle_checkout_id'> {}
