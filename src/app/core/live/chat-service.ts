/** A message of a conversation; its attributes are the server's own record of it. */
export interface ChatMessage {
  readonly attributes: unknown;
}

interface ChatParticipant {
  readonly identity: string | null;
}

/** A live conversation. Its history comes from the server, not from here. */
export interface Conversation {
  /** "joined" when the user takes part in it. */
  readonly status: string;
  on(event: 'messageAdded', handler: (message: ChatMessage) => void): unknown;
  on(event: 'typingStarted' | 'typingEnded', handler: (participant: ChatParticipant) => void): unknown;
  off(event: 'messageAdded', handler: (message: ChatMessage) => void): unknown;
  off(event: 'typingStarted' | 'typingEnded', handler: (participant: ChatParticipant) => void): unknown;
  /** Tells the others that the user is typing. */
  typing(): Promise<void>;
}

/** A connection to the chat service, for one user. */
export interface ChatClient {
  readonly connectionState: string;
  on(event: 'messageAdded', handler: (message: ChatMessage) => void): unknown;
  on(event: 'conversationRemoved' | 'participantJoined' | 'participantLeft', handler: (subject: object) => void): unknown;
  /** "connecting" while it tries by itself; "disconnected" and "denied" when it has given up. */
  on(event: 'connectionStateChanged', handler: (state: string) => void): unknown;
  /** "initialized": it answers from now on, while it is connected. */
  on(event: 'initialized' | 'tokenAboutToExpire', handler: () => void): unknown;
  removeAllListeners(): unknown;
  getConversationBySid(sid: string): Promise<Conversation>;
  updateToken(token: string): Promise<unknown>;
  shutdown(): Promise<void>;
}

/** Answers a client that is still connecting; its events tell how that goes on. */
export type ConnectChat = (token: string) => Promise<ChatClient>;
