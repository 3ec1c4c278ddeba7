import { InjectionToken } from '@angular/core';
import * as areas from './state/areas.state';
import { callsState } from './state/calls.state';
import { draftsState } from './state/drafts.state';
import { liveState } from './state/live.state';
import { deviceScope, deviceState, sessionScope, sessionState } from './state/session.state';
import { guardScope, shellState } from './state/shell.state';

/** Everything that belongs to the session's shop; a sign-out or a change of shop forgets it. */
const shopState = () => ({
  ...sessionState(),
  ...draftsState(),
  ...areas.customersState(),
  ...areas.appointmentsState(),
  ...areas.inboxState(),
  ...areas.chatState(),
  ...areas.tasksState(),
  ...areas.remindersState(),
  ...areas.vehiclesState(),
  ...areas.loyaltyState(),
  ...areas.invoicesState(),
  ...areas.reviewsState(),
});

const shopScope = () => ({
  ...sessionScope(),
  ...guardScope(),
  ...areas.customersScope(),
  ...areas.appointmentsScope(),
  ...areas.inboxScope(),
  ...areas.chatScope(),
  ...areas.tasksScope(),
  ...areas.remindersScope(),
  ...areas.invoicesScope(),
  ...areas.reviewsScope(),
});

const startValues = () => ({
  ...deviceState(),
  ...shellState(),
  ...liveState(),
  ...callsState(),
  ...shopState(),
  main_scope_data: { ...deviceScope(), ...shopScope() },
});

export type Common = ReturnType<typeof startValues>;
export type Scope = Common['main_scope_data'];

/** The state that screens share: what outlives a screen, and what one tells the next. */
export const Common = new InjectionToken<Common>('common', {
  providedIn: 'root',
  factory: startValues,
});

const rewrite = (record: object, values: object) => {
  for (const key of Object.keys(record)) {
    delete record[key as keyof typeof record];
  }
  Object.assign(record, values);
};

/** Nothing of a shop may show to, or be saved into, the next one. */
export function forgetShopData(common: Common): void {
  const { ApptScheduleData, CreateInvoiceData, message_inbox_reply_data, ...fresh } = shopState();
  // Open forms hold on to the drafts, so these are emptied and not replaced.
  rewrite(common.ApptScheduleData, ApptScheduleData);
  rewrite(common.CreateInvoiceData, CreateInvoiceData);
  rewrite(common.message_inbox_reply_data, message_inbox_reply_data);
  Object.assign(common, fresh);
  Object.assign(common.main_scope_data, shopScope());
}
