/** What the notification leads to; the app turns it into a page. */
export interface PushData {
  /** "chat", "public_chat" or "reminder_alert"; without one it is about an inbox request. */
  push_type?: string;
  chat_id?: string;
  public_chat_id?: string;
  reminder_id?: string;
  inbox_id?: string;
}

/** The first message on `/live` states the token: the session's, or that of one of its chat or call services. */
export type FromApp = { kind: 'connect'; token: string };

export type ToApp =
  | { kind: 'connected'; service: Service }
  | { kind: 'push'; title: string; message: string; data: PushData };

export type Service = 'push' | 'chat' | 'public_chat' | 'outgoing_call' | 'incoming_call';
