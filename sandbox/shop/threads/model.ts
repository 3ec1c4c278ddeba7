import type { Person } from '../people/model';

/** A conversation: by text with a number, or with a visitor of the shop's website. */
export interface Thread {
  id: string;
  service: 'chat' | 'public_chat';
  phone: string;
  /** Whom the shop takes the other side for. */
  person?: Person;
  open: boolean;
  /** Users who look after it. */
  tagged: string[];
  unread: number;
  /** Who writes in a web chat, and whether he is still there. */
  guest?: Guest;
}

export interface Guest {
  name: string;
  from: 'web_chat' | 'facebook_chat' | 'google_chat';
  hasGone: boolean;
  /** What the shop calls the chat. */
  label?: string;
}
