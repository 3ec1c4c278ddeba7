import { Injectable } from '@angular/core';
import { createStore, get, promisifyRequest } from 'idb-keyval';
import type { BasicInfo, UserData } from '../api/records';
import { guid } from '../text/guid';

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
  /** What was being written in a web chat when the app had to start anew. */
  unsent_chat_message: UnsentMessage;
  is_remember_me_key: '0' | '1';
  is_touch_id_key: '0' | '1';
  previous_user_key: RememberedUser;
}

/** The last user, offered on the sign-in page. Holds no token: it stays after sign-out. */
export interface RememberedUser {
  user_data: { username: string; profile_img?: string };
}

const ofSession = [
  'SESSION_KEY',
  'TOKEN_KEY',
  'IS_PUSH_ENABLED_KEY',
  'user_data',
  'twilio_user_token_key',
  'twilio_public_token_key',
  'twilio_outgoing_call_token_key',
  'twilio_incoming_call_token_key',
  'unsent_chat_message',
] as const;

interface UnsentMessage {
  chat_id: string;
  chat_message: string;
  media_files: { data: string; file_type: string }[];
}

/** Milliseconds that the store has for an answer, and once it has failed to give one. */
const patience = { first: 3000, later: 50 };

type Values<K extends keyof Stored> = { [Key in K]?: Stored[Key] | null };
type SessionValues = Values<(typeof ofSession)[number]>;

const isOfSession = (key: keyof Stored): key is (typeof ofSession)[number] => ofSession.some((name) => name === key);

/**
 * Keeps the stored values, with a copy in memory so that what was saved is read back at once. Where the browser stores
 * nothing, or its store never answers, the copies are all there is.
 */
@Injectable({ providedIn: 'root' })
export class ApplicationStorage {
  private readonly store = createStore('trellisor', 'storage');
  /** null: known to hold nothing. */
  private readonly copies: Values<keyof Stored> = {};
  private isSilent = false;

  /** An empty value removes the key. */
  save<K extends keyof Stored>(key: K, value: Stored[K] | null | undefined): void {
    if (isOfSession(key)) {
      this.saveSession({ [key]: value });
    } else {
      this.copies[key] = value || null;
      this.write((store) => (value ? store.put(value, key) : store.delete(key)));
    }
  }

  /** Makes room for a new session, whatever this tab or another one has stored. */
  beginSession(): void {
    const SESSION_KEY = guid();
    Object.assign(this.copies, noSession(), { SESSION_KEY });
    this.write((store) => store.put({ SESSION_KEY }, 'SESSION_KEY'));
  }

  /** Changes the session. It is stored as one record: a token without its user would be of no use. */
  saveSession(values: SessionValues): void {
    for (const [key, value] of Object.entries(values)) {
      Object.assign(this.copies, { [key]: value || null });
    }
    this.change((stored, isOwn, store) => isOwn && store.put({ ...stored, ...values }, 'SESSION_KEY'));
  }

  /**
   * Another tab may have renewed the session just now: then it goes on there. Who signs out ends what is stored also where
   * he has signed in anew in another tab.
   */
  forgetSession({ signedOut = false } = {}): void {
    const { TOKEN_KEY, user_data } = this.copies;
    const name = user_data?.masterstaff_username;
    this.change((stored, isOwn, store) => {
      const isHis = isOwn || (!!name && name === stored.user_data?.masterstaff_username);
      if (signedOut ? isHis : isOwn && stored.TOKEN_KEY === TOKEN_KEY) {
        store.delete('SESSION_KEY');
      }
    });
    Object.assign(this.copies, noSession());
  }

  /** The token that has replaced this one: another tab may have renewed the session, and it goes on here, too. */
  async newerToken(token: string): Promise<string | null> {
    if (this.copies.TOKEN_KEY === token) {
      const stored = await this.read<SessionValues>('SESSION_KEY');
      if (stored?.TOKEN_KEY && stored.SESSION_KEY === this.copies.SESSION_KEY) {
        Object.assign(this.copies, stored);
      }
    }
    const newest = this.copies.TOKEN_KEY;
    return newest && newest !== token ? newest : null;
  }

  /** Waits until all that was saved so far outlives the app. */
  async written(): Promise<void> {
    await this.read('SESSION_KEY');
  }

  async get<K extends keyof Stored>(key: K): Promise<Stored[K] | null> {
    if (this.copies[key] === undefined) {
      const stored = isOfSession(key) ? await this.readSession() : { [key]: await this.read(key) };
      for (const [name, value] of Object.entries(stored) as [K, Stored[K] | undefined][]) {
        // Something may have been saved while the store was read.
        if (this.copies[name] === undefined && value !== undefined) {
          this.copies[name] = value;
        }
      }
    }
    return this.copies[key] ?? null;
  }

  private async readSession(): Promise<SessionValues> {
    const stored = await this.read<SessionValues | string>('SESSION_KEY');
    const session = typeof stored === 'object' ? stored : await this.readEarlier(stored);
    return session.TOKEN_KEY && session.user_data ? { ...noSession(), ...session } : {};
  }

  /** Earlier releases stored each value of the session by itself. */
  private async readEarlier(SESSION_KEY = 'earlier'): Promise<SessionValues> {
    const values = await Promise.all(ofSession.map(async (key) => [key, await this.read(key)]));
    const session: SessionValues = { ...Object.fromEntries(values), SESSION_KEY };
    if (session.TOKEN_KEY) {
      this.write((store) => {
        ofSession.forEach((key) => store.delete(key));
        store.put(session, 'SESSION_KEY');
      });
    }
    return session;
  }

  /** Another tab may have signed in since: what is stored is its session then, and not this tab's own. */
  private change(step: (stored: SessionValues, isOwn: boolean, store: IDBObjectStore) => void): void {
    const own = this.copies.SESSION_KEY;
    this.write((store) => {
      const stored: IDBRequest<SessionValues | undefined> = store.get('SESSION_KEY');
      stored.onsuccess = () => {
        if (stored.result) {
          step(stored.result, !!own && stored.result.SESSION_KEY === own, store);
        }
      };
    });
  }

  private async read<T>(key: keyof Stored): Promise<T | undefined> {
    const silence = Symbol();
    let timer: ReturnType<typeof setTimeout>;
    const limit = new Promise<typeof silence>((resolve) => {
      timer = setTimeout(() => resolve(silence), this.isSilent ? patience.later : patience.first);
    });
    try {
      const answer = await Promise.race([get<T>(key, this.store), limit]);
      this.isSilent = answer === silence;
      return answer === silence ? undefined : (answer as T | undefined);
    } catch {
      return undefined;
    } finally {
      clearTimeout(timer!);
    }
  }

  private async write(change: (store: IDBObjectStore) => void): Promise<void> {
    try {
      await this.store('readwrite', (store) => {
        change(store);
        return promisifyRequest(store.transaction);
      });
    } catch {
      // Site data may be blocked.
    }
  }
}

const noSession = () => Object.fromEntries(ofSession.map((key) => [key, null])) as SessionValues;
