import { inject } from '@angular/core';
import { Subject } from 'rxjs';
import { Common } from '../common/common';
import { Events } from '../common/events';
import { Adapters } from './adapters.token';
import type { ChatClient, ChatMessage, Conversation } from './chat-service';
import { Link, minute } from './upkeep';

const late = 'New messages reach you late at the moment. We keep trying.';

/** How long a client may take to answer once it is connected. */
const patience = 30_000;

/** Where a chat keeps its state. */
interface Fields {
  client: 'chatClient' | 'public_chatClient';
  initialized: 'isInitializedChat' | 'public_isInitializedChat';
  processing: 'processingChat' | 'public_processingChat';
  state: 'normal_chat_connection_state' | 'public_chat_connection_state';
}

/** The connection to one chat. It turns bursts of events into single updates. */
export class ChatConnection extends Link<ChatClient> {
  private readonly common = inject(Common);
  private readonly events = inject(Events);
  private readonly adapters = inject(Adapters);
  readonly rest = 5 * minute;
  private answers = false;
  private pending: ReturnType<typeof setTimeout> | undefined;
  /** The connection was lost, or is there again. */
  readonly changes = new Subject<void>();

  constructor(
    readonly token: 'twilio_user_token' | 'twilio_public_token',
    private readonly fields: Fields,
    private readonly hear: (message: ChatMessage) => void = () => undefined,
  ) {
    super();
  }

  protected get client(): ChatClient | null {
    return this.common[this.fields.client] || null;
  }

  protected set client(client: ChatClient | null) {
    this.answers = false;
    this.common[this.fields.client] = client ?? false;
    this.common[this.fields.initialized] = !!client;
    this.common[this.fields.state] = client?.connectionState ?? '';
    this.changes.next();
  }

  private get state(): string {
    return this.common[this.fields.state];
  }

  /** It is connected some time before it answers, and may never do so. */
  get isUp(): boolean {
    return this.answers && this.state === 'connected';
  }

  /** One that connects goes on by itself. It could not be ended before it has reached the service: replaced, they would pile up. */
  isLost(waited: number): boolean {
    if (!this.client) {
      return !this.common[this.fields.processing];
    }
    return ['denied', 'disconnected'].includes(this.state) || (this.state === 'connected' && waited > patience);
  }

  complaint(down: number): string {
    return down > 3 * minute ? late : '';
  }

  override catchUp(): void {
    this.update({});
  }

  /** Fails with the service's own message; "Forbidden" when the user may not open the conversation. */
  async conversation(sid: string): Promise<Conversation> {
    if (!this.client) {
      throw new Error('The chat is not connected.');
    }
    return this.client.getConversationBySid(sid);
  }

  async renew(token: string): Promise<void> {
    if (this.isUp || this.state === 'denied') {
      this.client!.updateToken(token).catch(() => undefined);
    } else {
      await this.open(token);
    }
  }

  protected create(token: string): Promise<ChatClient> {
    const { processing } = this.fields;
    this.common[processing] = true;
    return this.adapters.connectChat(token).finally(() => (this.common[processing] = false));
  }

  protected follow(client: ChatClient): void {
    const update = (channel: object) => this.update(channel);
    client.on('conversationRemoved', update);
    client.on('participantJoined', update);
    client.on('participantLeft', update);
    client.on('messageAdded', (message) => {
      this.hear(message);
      this.update(message);
    });
    client.on('initialized', () => {
      this.answers = true;
      this.change(this.state);
    });
    client.on('connectionStateChanged', (state) => this.change(state));
    client.on('tokenAboutToExpire', () => this.expire());
  }

  /** It may still have something to say. */
  protected end(client: ChatClient): void {
    client.removeAllListeners();
    client.shutdown().catch(() => undefined);
  }

  private change(state: string): void {
    this.common[this.fields.state] = state;
    this.changes.next();
    this.changed();
  }

  private update(channel: object): void {
    this.pending ??= setTimeout(() => {
      this.pending = undefined;
      this.events.publish('channelUpdates', { channel });
    }, 500);
  }
}
