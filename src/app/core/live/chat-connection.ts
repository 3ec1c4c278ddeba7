import { inject } from '@angular/core';
import { Subject } from 'rxjs';
import { Events } from '../common/events';
import { Adapters } from './adapters.token';
import type { ChatClient, ChatMessage, Conversation } from './chat-service';
import { Link } from './link';

const late = 'New messages reach you late at the moment. We keep trying.';

/** How long a client may take to answer once it is connected. */
const patience = 30_000;

/** The connection to one chat. It turns bursts of events into single updates. */
export class ChatConnection extends Link<ChatClient> {
  private readonly events = inject(Events);
  private readonly adapters = inject(Adapters);
  readonly rest = 300_000;
  private state = '';
  private answers = false;
  private pending: ReturnType<typeof setTimeout> | undefined;
  /** The connection was lost, or is there again. */
  readonly changes = new Subject<void>();

  constructor(
    readonly token: 'twilio_user_token' | 'twilio_public_token',
    private readonly hear: (message: ChatMessage) => void = () => undefined,
  ) {
    super();
  }

  /** It is connected some time before it answers, and may never do so. */
  get isUp(): boolean {
    return !!this.client && this.answers && this.state === 'connected';
  }

  /** One that connects goes on by itself. It could not be ended before it has reached the service: replaced, they would pile up. */
  protected isLost(waited: number): boolean {
    return ['denied', 'disconnected'].includes(this.state) || (this.state === 'connected' && waited > patience);
  }

  protected override get canGoOn(): boolean {
    return this.isUp || (!!this.client && this.state === 'denied');
  }

  complaint(isLong: boolean): string {
    return isLong ? late : '';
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

  protected create(token: string): Promise<ChatClient> {
    return this.adapters.connectChat(token);
  }

  protected follow(client: ChatClient): void {
    const update = (channel: object) => this.update(channel);
    this.answers = false;
    this.state = client.connectionState;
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
    this.state = state;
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
