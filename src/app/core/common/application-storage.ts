import { Injectable } from '@angular/core';
import { createStore, get, promisifyRequest } from 'idb-keyval';
import type { BasicInfo, UserData } from '../api/records';

/** What outlives the app: the session and the few local settings. */
interface Stored {
  MAIN_API_KEY: BasicInfo;
  /** Names the session that is stored; each tab knows its own. */
  SESSION_KEY: string;
  TOKEN_KEY: string;
  /** Absent while push is off. */
  IS_PUSH_ENABLED_KEY: boolean;
  PUSHWOOSH_TOKEN_KEY: string;
  user_data: UserData;
  twilio_user_token_key: string;
  twilio_public_token_key: string;
  twilio_outgoing_call_token_key: string;
  twilio_incoming_call_token_key: string;
  is_remember_me_key: '0' | '1';
  is_touch_id_key: '0' | '1';
  previous_user_key: RememberedUser;
}

/** The last user, offered on the sign-in page. Holds no token: it stays after sign-out. */
export interface RememberedUser {
  user_data: { username: string; profile_img?: string };
}

const ofSession: (keyof Stored)[] = [
  'TOKEN_KEY',
  'IS_PUSH_ENABLED_KEY',
  'user_data',
  'twilio_user_token_key',
  'twilio_public_token_key',
  'twilio_outgoing_call_token_key',
  'twilio_incoming_call_token_key',
];

/** Keeps the stored values, with a copy in memory so that what was saved is read back at once. */
@Injectable({ providedIn: 'root' })
export class ApplicationStorage {
  private readonly store = createStore('trellisor', 'storage');
  /** null: known to hold nothing. */
  private readonly copies: { [K in keyof Stored]?: Stored[K] | null } = {};

  /** An empty value removes the key. */
  save<K extends keyof Stored>(key: K, value: Stored[K] | null | undefined): void {
    this.copies[key] = value || null;
    const own = this.copies.SESSION_KEY ?? undefined;
    this.store('readwrite', (store) => {
      const write = () => (value ? store.put(value, key) : store.delete(key));
      if (ofSession.includes(key)) {
        // Another tab may have signed in since: what is stored is its session then.
        const stored = store.get('SESSION_KEY');
        stored.onsuccess = () => stored.result === own && write();
      } else {
        write();
      }
      return promisifyRequest(store.transaction);
    }).catch(() => undefined);
  }

  /** Waits until all that was saved so far outlives the app. */
  async written(): Promise<void> {
    await get('SESSION_KEY', this.store).catch(() => undefined);
  }

  forgetSession(): void {
    for (const key of ofSession) {
      this.save(key, null);
    }
  }

  async get<K extends keyof Stored>(key: K): Promise<Stored[K] | null> {
    if (this.copies[key] === undefined) {
      const stored = await get<Stored[K]>(key, this.store).catch(() => undefined);
      // Something may have been saved while the store was read.
      if (this.copies[key] === undefined && stored !== undefined) {
        this.copies[key] = stored;
      }
    }
    return this.copies[key] ?? null;
  }
}
