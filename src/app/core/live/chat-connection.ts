import { inject } from '@angular/core';
import { Subject } from 'rxjs';
import { ApplicationStorage } from '../common/application-storage';
import { Common } from '../common/common';
import { Events } from '../common/events';
import { Adapters } from './adapters.token';
import type { ChatClient, ChatMessage, Conversation } from './chat-service';

/** Where a chat keeps its state and its token. */
interface Fields {
  client: 'chatClient' | 'public_chatClient';
  initialized: 'isInitializedChat' | 'public_isInitializedChat';
  processing: 'processingChat' | 'public_processingChat';
  state: 'normal_chat_connection_state' | 'public_chat_connection_state';
  token: 'twilio_user_token_key' | 'twilio_public_token_key';
}

/** How long a client that was given up waits for the next token. */
const patience = 30_000;

/** One chat's client: creates, renews and ends it, and turns bursts of its events into single updates. */
export class ChatConnection {
  private readonly common = inject(Common);
  private readonly storage = inject(ApplicationStorage);
  private readonly events = inject(Events);
  private readonly adapters = inject(Adapters);
  private creation: Promise<true | undefined> | null = null;
  /** Replaced at the end of a session: a client that is still being created then is not wanted any more. */
  private session = {};
  private pending: ReturnType<typeof setTimeout> | undefined;
  private isExpiring = false;
  /** What each client was given last. */
  private readonly tokens = new WeakMap<ChatClient, string>();
  /** A token that the service has refused, as it would again. */
  private refused?: string;
  /** Runs while there should be a connection and none will come by itself. */
  private rescue: ReturnType<typeof setInterval> | undefined;
  /** The line was lost, or is there again. */
  readonly changes = new Subject<void>();

  constructor(
    private readonly fields: Fields,
    /** Refreshes the session, which brings a new token. */
    private readonly refresh: () => void,
    private readonly hear: (message: ChatMessage) => void = () => undefined,
  ) {}

  get isConnected(): boolean {
    return this.common[this.fields.initialized] && this.common[this.fields.state] === 'connected';
  }

  /** It won't connect again by itself. A short loss says "connecting". */
  get isLost(): boolean {
    return ['denied', 'disconnected'].includes(this.common[this.fields.state]);
  }

  /** Answers true when there is a client; nothing without a token that is worth a try. `force` replaces the one that exists. */
  initialize(force = false): Promise<true | undefined> {
    if (!this.creation && this.common[this.fields.client] && !force) {
      return Promise.resolve(true);
    }
    this.creation ??= this.create();
    return this.creation;
  }

  /** Fails with the service's own message; "Forbidden" when the user may not open the conversation. */
  async conversation(sid: string): Promise<Conversation> {
    const { client } = this.fields;
    if (!this.common[client]) {
      await this.initialize();
    }
    const connected = this.common[client];
    if (!connected) {
      throw new Error('The chat is not connected.');
    }
    return connected.getConversationBySid(sid);
  }

  renew(token: string | undefined): void {
    const client = this.common[this.fields.client];
    if (token && (this.isLost || this.isExpiring)) {
      this.isExpiring = false;
      if (client) {
        this.tokens.set(client, token);
        client.updateToken(token).catch(() => undefined);
      } else {
        // Its creation or start has failed.
        void this.initialize();
      }
    }
  }

  stop(): void {
    this.session = {};
    this.creation = null;
    this.common[this.fields.processing] = false;
    this.isExpiring = false;
    this.calm();
    this.end();
  }

  private async create(): Promise<true | undefined> {
    const { client, initialized, processing, token } = this.fields;
    const session = this.session;
    this.common[processing] = true;
    const pass = await this.storage.get(token);
    const created = pass && pass !== this.refused ? await this.adapters.connectChat(pass).catch(() => null) : undefined;
    if (session !== this.session) {
      created?.shutdown().catch(() => undefined);
      return undefined;
    }
    this.creation = null;
    this.common[processing] = false;
    if (created === undefined) {
      return undefined;
    }
    this.end();
    if (!created) {
      this.change('denied');
      return undefined;
    }
    this.tokens.set(created, pass!);
    this.common[client] = created;
    this.common[initialized] = true;
    this.listen(created);
    this.change(created.connectionState);
    return true;
  }

  private change(state: string): void {
    this.common[this.fields.state] = state;
    if (this.isConnected) {
      this.calm();
    } else if (this.isLost && !this.rescue) {
      // A screen may show the same list all day.
      this.rescue = setInterval(this.refresh, patience);
      this.refresh();
    }
    this.changes.next();
  }

  private calm(): void {
    clearInterval(this.rescue);
    this.rescue = undefined;
  }

  private listen(client: ChatClient): void {
    /** A client that was replaced may still have something to say. */
    const current =
      <T>(handler: (value: T) => void) =>
      (value: T) => {
        if (this.common[this.fields.client] === client) {
          handler(value);
        }
      };
    const update = current((channel: object) => this.update(channel));
    client.on('conversationRemoved', update);
    client.on('participantJoined', update);
    client.on('participantLeft', update);
    client.on(
      'messageAdded',
      current((message) => {
        this.hear(message);
        this.update(message);
      }),
    );
    const deny = current<void>(() => this.change('denied'));
    client.on('connectionError', ({ terminal, httpStatusCode }) => {
      // A client that could not start was given up before it says why.
      if (httpStatusCode === 401 || httpStatusCode === 403) {
        this.refused = this.tokens.get(client);
      }
      if (terminal) {
        deny();
      }
    });
    // Without a connection at first, it is connected some time before it answers.
    let isStarted = true;
    client.on(
      'initFailed',
      current(({ error }) => {
        isStarted = false;
        if (error?.terminal) {
          // It may stay connected all the same.
          this.end();
          this.change('denied');
        }
      }),
    );
    client.on(
      'initialized',
      current<void>(() => {
        if (!isStarted) {
          isStarted = true;
          this.change(client.connectionState);
        }
      }),
    );
    client.on(
      'connectionStateChanged',
      current((state) => this.change(isStarted || state !== 'connected' ? state : 'connecting')),
    );
    client.on(
      'tokenAboutToExpire',
      current<void>(() => {
        this.isExpiring = true;
        this.refresh();
      }),
    );
  }

  private update(channel: object): void {
    this.pending ??= setTimeout(() => {
      this.pending = undefined;
      this.events.publish('channelUpdates', { channel });
    }, 500);
  }

  private end(): void {
    const { client, initialized, state } = this.fields;
    const ended = this.common[client];
    if (ended) {
      ended.shutdown().catch(() => undefined);
    }
    clearTimeout(this.pending);
    this.pending = undefined;
    this.common[client] = false;
    this.common[initialized] = false;
    this.common[state] = '';
  }
}
