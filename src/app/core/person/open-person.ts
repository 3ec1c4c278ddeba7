import { inject, Injectable } from '@angular/core';
import { Api } from '../api/api';
import { isOn, type Reply } from '../api/records';
import { Common, share } from '../common/common';
import { Events } from '../common/events';
import { samePage } from '../common/same-page';
import { Navigation } from '../navigation/navigation';
import { beginLoad } from '../page/accepted';
import type { PersonRecord } from './records';
import { get_cust_subs_sub_page_title } from './title';

interface PersonReply extends Reply {
  single_cust_subs_data: PersonRecord;
}

export type PersonIds = Record<'customer_id' | 'subscriber_id', string>;
type KnownIds = Partial<PersonIds>;

const isSame = (one: KnownIds, other: KnownIds) =>
  (!!one.customer_id && one.customer_id === other.customer_id) || (!!one.subscriber_id && one.subscriber_id === other.subscriber_id);

/** A subscriber has a record on file, which is the person's page, and the address names only the former. */
const isHalf = (person: PersonRecord, customer_id: string) => !customer_id && isOn(person.is_connected_cust);

const sideOf = (person: PersonRecord | null) => (isOn(person?.is_standalone_subs) ? 'subscriber' : 'customer');

/** Loads the person that a page is about, and keeps everybody who was open. */
@Injectable({ providedIn: 'root' })
export class OpenPerson {
  private readonly api = inject(Api);
  private readonly common = inject(Common);
  private readonly events = inject(Events);
  private readonly nav = inject(Navigation);
  /** The fresh record did not come: he is shown as he was last seen, if at all. */
  stale = false;
  private awaited = '';
  /** Still on screen, but nobody's record any more. */
  private outdated: PersonRecord | null = null;
  /** How often somebody was forgotten: what was asked for before may be about him. */
  private forgotten = 0;
  /** Whom the server is being asked for. */
  private readonly coming = new Set<string>();
  /** Up to which change of the user's a record is true. */
  private readonly asOf = new WeakMap<PersonRecord, number>();

  /** The open person; of a subscriber, his record on file as soon as it is known. */
  get ids(): PersonIds {
    const { customer_id, subscriber_id } = this.common;
    return { customer_id: customer_id || this.held()?.customer_id || '', subscriber_id };
  }

  /** Whom the page shows. */
  get value(): PersonRecord | null {
    return this.common.single_cust_subs_data;
  }

  get loading(): boolean {
    return this.coming.has(this.key);
  }

  get title(): string {
    return get_cust_subs_sub_page_title(this.value);
  }

  /** Names the open person. */
  get key(): string {
    return `cust_${this.common.customer_id}subs_${this.common.subscriber_id}-cust_subs_detail`;
  }

  /** The page waits for the record, or hides it until it is fresh. */
  get covered(): boolean {
    return this.awaited === this.key;
  }

  /**
   * Takes over whom a page is about. What is held of somebody else goes; what is kept of this one shows at once.
   * The page loads the record next.
   */
  open(customer_id = '', subscriber_id = ''): void {
    share(this.common, { customer_id, subscriber_id });
    const person = this.held() ?? this.common.cust_subs_profile_data[this.key] ?? null;
    this.common.single_cust_subs_data = person;
    this.common.custSubsProfileSegmentValue = sideOf(person);
    this.awaited = person ? '' : this.key;
    this.stale = false;
  }

  /**
   * Loads the record anew. Answers it if the page that asked is still on screen. With `aside` that page is about
   * something else, and stays whatever the server says of the person; with `stays` only a refusal leads nowhere.
   */
  async reload({ aside = false, stays = aside, overlay = false }: { aside?: boolean; stays?: boolean; overlay?: boolean } = {}): Promise<PersonRecord | null> {
    // What has closed together with his page may still ask.
    if (!this.isNamed) {
      return null;
    }
    const { customer_id, subscriber_id } = this.common;
    const stillHere = samePage(this.common);
    const key = this.key;
    const cache = this.common.cust_subs_profile_data;
    const load = beginLoad(cache, key);
    if (!this.held()) {
      this.awaited = key;
    }
    const isOpen = () => key === this.key && load.isLatest();
    const isOnScreen = () => isOpen() && stillHere();

    let refused = false;
    this.coming.add(key);
    let reply: PersonReply | null;
    let forgotten: number;
    let changes: number;
    do {
      forgotten = this.forgotten;
      changes = this.api.changes;
      reply = await this.api.request<PersonReply>(
        'get_single_customer_details',
        { customer_id, subscriber_id },
        {
          overlay,
          lasting: true,
          wanted: isOnScreen,
          refused: () => {
            if (!stays) {
              refused = true;
              this.nav.instead(() => this.nav.go('customers'));
            }
          },
        },
      );
    } while (reply && load.isLatest() && forgotten !== this.forgotten);
    if (load.isLatest()) {
      this.coming.delete(key);
    }
    const person = reply?.single_cust_subs_data;
    if (refused || !load.isLatest()) {
      return null;
    }
    if (person && !aside && isHalf(person, customer_id) && !this.common.holdsWork('page')) {
      if (isOnScreen()) {
        this.open(person.customer_id);
        cache[this.key] = person;
        this.nav.instead(() => this.nav.go('cust-subs-profile', { customer_id: person.customer_id }));
      }
      return null;
    }
    if (person) {
      load.take(person);
      this.asOf.set(person, changes);
      cache[key] = person;
    }
    if (!isOpen()) {
      return null;
    }
    this.awaited = '';
    this.stale = !person;
    if (person) {
      this.replace(person);
    } else if (!this.held()) {
      this.common.single_cust_subs_data = null;
    }
    return isOnScreen() ? (person ?? null) : null;
  }

  /** Asks for the record before something is saved over it, and says if it doesn't come. Answers whether it is here. */
  async latest(): Promise<boolean> {
    return !this.api.isWaiting && !!(await this.reload({ stays: true, overlay: true }));
  }

  /** For whoever shows something of the person on another's page: asks the server only if nobody else does. */
  async ensure(): Promise<void> {
    const { customer_id, subscriber_id } = this.common;
    if (this.isNamed && !this.held() && !this.covered) {
      this.open(customer_id, subscriber_id);
      await this.fetch();
    }
  }

  /** For a page about something of somebody: takes over whose it is, and fetches him for the frame. */
  accompany({ customer_id = '', subscriber_id = '' }: KnownIds, section: string): void {
    share(this.common, { customer_id, subscriber_id });
    if (customer_id || subscriber_id) {
      this.common.main_scope_data.page_name_type = section;
      // The menu of the person before may still be there.
      void this.ensure();
      void this.fetch();
    }
  }

  /** For a page that loads something else: fetches the record for its frame when it is missing, or the user has changed something since. */
  async fetch({ aside = true } = {}): Promise<void> {
    const person = this.held();
    const isTrue = !!person && this.asOf.get(person) === this.api.changes && (aside || !isHalf(person, this.common.customer_id));
    if (!isTrue && !this.coming.has(this.key)) {
      await this.reload({ aside, stays: true });
    }
  }

  /** Somebody was linked, taken apart or deleted: what is known of him holds on no further page. */
  forget(person: KnownIds): void {
    const { single_cust_subs_data: shown, cust_subs_profile_data: cache } = this.common;
    this.forgotten++;
    for (const [key, kept] of Object.entries(cache)) {
      if (kept && isSame(kept, person)) {
        delete cache[key];
      }
    }
    if (shown && isSame(shown, person)) {
      this.outdated = shown;
    }
  }

  /** Something about somebody has changed that only the server knows: his profile hides it until it is fresh. */
  renew(person: KnownIds): void {
    this.forget(person);
    // Whoever has turned to somebody else keeps what he is looking at.
    if ([this.common, this.common.single_cust_subs_data].some((open) => open && isSame(open, person))) {
      this.events.publish('CUSTOMER:refresh-customer-profile-page');
    }
  }

  /** There is an open person. */
  private get isNamed(): boolean {
    return !!this.common.customer_id || !!this.common.subscriber_id;
  }

  /** The record in the shared state, if it is the open person's. */
  private held(): PersonRecord | null {
    const { single_cust_subs_data: person, customer_id, subscriber_id } = this.common;
    const isOpen =
      (!customer_id || customer_id === person?.customer_id) && (!subscriber_id || subscriber_id === person?.subscriber_id);
    return this.isNamed && isOpen && person !== this.outdated ? person : null;
  }

  private replace(person: PersonRecord): void {
    const { single_cust_subs_data: before, custSubsProfileSegmentValue: side } = this.common;
    this.common.single_cust_subs_data = person;
    // The user may have turned to the other side meanwhile.
    if (side === sideOf(before)) {
      this.common.custSubsProfileSegmentValue = sideOf(person);
    }
  }
}
