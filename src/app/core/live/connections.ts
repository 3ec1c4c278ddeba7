import { inject, Injectable } from '@angular/core';
import type { SessionReply } from '../api/records';
import { Calls } from './calls';
import { ChatClients } from './chat-clients';
import { Push } from './push';

/** Everything that is connected while a session lasts. */
@Injectable({ providedIn: 'root' })
export class Connections {
  readonly calls = inject(Calls);
  readonly chats = inject(ChatClients);
  readonly push = inject(Push);

  start(): void {
    this.connect();
    this.calls.start();
  }

  /** Connects for another shop of the user; who is on the line stays there. */
  changeShop(): void {
    this.chats.stop();
    this.connect();
    this.calls.changeShop();
  }

  renewTokens(reply: SessionReply): void {
    this.chats.renewTokens(reply);
    this.calls.renewTokens(reply);
  }

  stop(): void {
    void this.push.stop();
    this.chats.stop();
    this.calls.stop();
  }

  private connect(): void {
    void this.push.registerBrowserNotification();
    void this.chats.initializeTwilioChat(true);
    void this.chats.public_initializeTwilioChat(true);
  }
}
