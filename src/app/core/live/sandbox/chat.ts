/*
 * Gives the app a chat client that talks over a `SandboxSocket`. What the socket receives goes
 * through `hear`, which turns it into events on the client or on a conversation; requests go out
 * by `send`. A conversation object is made when the server first confirms its sid, and is kept in
 * a map so that later messages find it.
 */
import type { ToApp } from '../../../../../sandbox/live/live-messages';
import type { ChatClient, Conversation } from '../chat-service';
import { Emitter } from './emitter';
import { SandboxSocket } from './socket';

/**
 * Answers without waiting for the connection; 'initialized' tells when it stands.
 */
export const connectChat = async (token: string): Promise<ChatClient> => new SandboxChat(token);

class SandboxChat extends Emitter implements ChatClient {
  connectionState = 'connecting';
  private readonly conversations = new Map<string, SandboxConversation>();
  private readonly socket: SandboxSocket;

  constructor(token: string) {
    super();
    this.socket = new SandboxSocket(
      { kind: 'connect', token },
      (message) => this.hear(message),
      (state) => this.change(state),
    );
  }

  getConversationBySid(sid: string): Promise<Conversation> {
    return new Promise((resolve, reject) => {
      const answered = ({ error }: { error?: string }) => {
        this.off(sid, answered);
        if (error) {
          reject(new Error(error));
        } else {
          resolve(this.conversation(sid));
        }
      };
      // The sid itself is the event name by which `hear` passes the answer on. Listening starts
      // before the request goes out, so that no answer is missed.
      this.on(sid, answered);
      this.socket.send({ kind: 'find_conversation', sid });
    });
  }

  async updateToken(token: string): Promise<void> {
    this.socket.renew({ kind: 'connect', token });
  }

  async shutdown(): Promise<void> {
    this.socket.close();
  }

  private change(state: string): void {
    this.connectionState = state;
    this.emit('connectionStateChanged', state);
  }

  private hear(message: ToApp): void {
    switch (message.kind) {
      case 'connected':
        // The state changes first, so a listener to 'initialized' already finds 'connected'.
        this.change('connected');
        this.emit('initialized');
        break;
      case 'conversation':
        this.emit(message.sid, message);
        break;
      case 'message':
        // A conversation that was not looked up is not in the map; its message still goes out on
        // the client.
        this.conversations.get(message.sid)?.emit('messageAdded', message);
        this.emit('messageAdded', message);
        break;
      case 'typing':
        this.conversations
          .get(message.sid)
          ?.emit(message.on ? 'typingStarted' : 'typingEnded', { identity: message.identity });
    }
  }

  private conversation(sid: string): Conversation {
    // A second lookup of the same sid gives the same object, so listeners set on it earlier go on
    // hearing.
    const found =
      this.conversations.get(sid) ?? new SandboxConversation(async () => this.socket.send({ kind: 'typing', sid }));
    this.conversations.set(sid, found);
    return found;
  }
}

class SandboxConversation extends Emitter implements Conversation {
  readonly status = 'joined';

  constructor(readonly typing: () => Promise<void>) {
    super();
  }
}
