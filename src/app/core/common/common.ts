import { InjectionToken } from '@angular/core';
import { appointmentsScope, appointmentsState } from './state/appointments.state';
import { callsState } from './state/calls.state';
import { chatScope, chatState } from './state/chat.state';
import { customersScope, customersState } from './state/customers.state';
import { draftsState, emptyDraft, type DraftName } from './state/drafts.state';
import { inboxScope, inboxState } from './state/inbox.state';
import { invoicesScope, invoicesState } from './state/invoices.state';
import type { Cache } from './state/lists.state';
import { liveState } from './state/live.state';
import { loyaltyState } from './state/loyalty.state';
import { remindersScope, remindersState } from './state/reminders.state';
import { reviewsScope, reviewsState } from './state/reviews.state';
import { deviceScope, deviceState, sessionScope, sessionState } from './state/session.state';
import { guardScope, shellState } from './state/shell.state';
import { tasksScope, tasksState } from './state/tasks.state';
import { vehiclesState } from './state/vehicles.state';

/**
 * Everything that belongs to the session's shop; a sign-out or a change of shop forgets it. The areas' slices hold
 * what a screen sets before it navigates, for the next one to read.
 */
const shopState = () => ({
  ...sessionState(),
  ...draftsState(),
  ...customersState(),
  ...appointmentsState(),
  ...inboxState(),
  ...chatState(),
  ...tasksState(),
  ...remindersState(),
  ...vehiclesState(),
  ...loyaltyState(),
  ...invoicesState(),
  ...reviewsState(),
  /** What `ShopCache` keeps. */
  kept: new Map<object, Cache<unknown>>(),
  /** What may wait half written while the user is elsewhere. */
  half_written: new Set<{ readonly holdsWork: boolean }>(),
});

const shopScope = () => ({
  ...sessionScope(),
  ...guardScope(),
  ...customersScope(),
  ...appointmentsScope(),
  ...inboxScope(),
  ...chatScope(),
  ...tasksScope(),
  ...remindersScope(),
  ...invoicesScope(),
  ...reviewsScope(),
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
/** All that screens share by name, wherever it is kept. */
export type Shared = Omit<Common, 'main_scope_data'> & Scope;

/** The state that screens share: what outlives a screen, and what one tells the next. */
export const Common = new InjectionToken<Common>('common', {
  providedIn: 'root',
  factory: startValues,
});

/** Writes shared fields, each where it is kept; `Object.assign` would take any name. */
export function share(common: Common, values: Partial<Shared>): void {
  const { main_scope_data } = common;
  for (const [name, value] of Object.entries(values)) {
    Object.assign(name in main_scope_data ? main_scope_data : common, { [name]: value });
  }
}

/** Nothing of a shop may show to, or be saved into, the next one. */
export function forgetShopData(common: Common): void {
  const { ApptScheduleData, CreateInvoiceData, message_inbox_reply_data, ...fresh } = shopState();
  for (const name of Object.keys({ ApptScheduleData, CreateInvoiceData, message_inbox_reply_data }) as DraftName[]) {
    emptyDraft(common, name, { all: true });
  }
  Object.assign(common, fresh);
  Object.assign(common.main_scope_data, shopScope());
}
