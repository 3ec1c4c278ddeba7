/** What the notification leads to; the app turns it into a page. */
export interface PushData {
  /** "chat", "public_chat" or "reminder_alert"; without one it is about an inbox request. */
  push_type?: string;
  chat_id?: string;
  public_chat_id?: string;
  reminder_id?: string;
  inbox_id?: string;
}

export type Service = 'push' | 'chat' | 'public_chat' | 'outgoing_call' | 'incoming_call';

export type FromApp =
  /** Comes first. Push knows its devices by the token that they state in their requests. */
  | { kind: 'connect'; device: string }
  /** Likewise, with the token of a chat or call service. */
  | { kind: 'connect'; token: string }
  | { kind: 'find_conversation'; sid: string }
  /** The user types. */
  | { kind: 'typing'; sid: string }
  | { kind: 'place_call'; id: string; params: Record<string, string> }
  | { kind: 'call'; id: string; change: CallChange };

/** What the user did in a call. */
export interface CallChange {
  state?: 'taken' | 'ended';
  muted?: boolean;
  /** The keys just pressed. */
  keys?: string;
}

export type ToApp =
  | { kind: 'connected'; service: Service }
  /** A notification arrives, or is tapped. */
  | { kind: 'push'; title: string; message: string; data: PushData; tapped: boolean }
  /** Answers the search for a conversation. */
  | { kind: 'conversation'; sid: string; error?: string }
  | { kind: 'message'; sid: string; attributes: Record<string, unknown> }
  | { kind: 'typing'; sid: string; identity: string; on: boolean }
  | { kind: 'ring'; id: string; from: string; params: Record<string, string> }
  | { kind: 'call'; id: string; state: 'taken' | 'ended' };
