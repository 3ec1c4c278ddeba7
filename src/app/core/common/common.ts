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
import { guardScope, shellState, wayBackScope } from './state/shell.state';
import { taskReturnState, tasksScope, tasksState } from './state/tasks.state';
import { vehiclesState } from './state/vehicles.state';

/** What a screen is about and was handed, where the next one reads it, beside the areas' caches. */
const areasState = () => ({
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
});

const areasScope = () => ({
  ...wayBackScope(),
  ...customersScope(),
  ...appointmentsScope(),
  ...inboxScope(),
  ...chatScope(),
  ...tasksScope(),
  ...remindersScope(),
  ...invoicesScope(),
  ...reviewsScope(),
});

/** Everything that belongs to the session's shop; a sign-out or a change of shop forgets it. */
const shopState = () => ({
  ...sessionState(),
  ...draftsState(),
  ...taskReturnState(),
  ...areasState(),
  /** What `ShopCache` keeps. */
  kept: new Map<object, Cache<unknown>>(),
  /** What may wait half written while the user is elsewhere. */
  half_written: new Set<{ readonly holdsWork: boolean }>(),
});

const shopScope = () => ({ ...sessionScope(), ...guardScope(), ...areasScope() });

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

/** Records and caches are objects, and none of a page's own. */
const isOfPage = ([name, value]: [string, unknown]) => typeof value !== 'object' || name === 'go_back_params' || name === 'send_text_sms_data';
const handed = Object.fromEntries(Object.entries({ ...areasState(), ...areasScope() }).filter(isOfPage)) as Partial<Shared>;

/** What the page on screen is about and was handed, as far as it isn't what every page starts with. */
export function handedOver(common: Common): Partial<Shared> {
  const values = Object.entries({ ...common, ...common.main_scope_data }) as [keyof typeof handed, unknown][];
  return Object.fromEntries(values.filter(([name, value]) => name in handed && value !== handed[name]));
}

/** Gives a page back what it had. */
export const takeBack = (common: Common, had: Partial<Shared>): void => share(common, { ...handed, ...had });

/** Nothing of a shop may show to, or be saved into, the next one. */
export function forgetShopData(common: Common): void {
  const { ApptScheduleData, CreateInvoiceData, message_inbox_reply_data, ...fresh } = shopState();
  for (const name of Object.keys({ ApptScheduleData, CreateInvoiceData, message_inbox_reply_data }) as DraftName[]) {
    emptyDraft(common, name, { all: true });
  }
  Object.assign(common, fresh);
  Object.assign(common.main_scope_data, shopScope());
}
