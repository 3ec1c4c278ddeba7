import { inject, Injectable } from '@angular/core';
import { Calls } from './calls';
import { ChatClients } from './chat-clients';
import { Push } from './push';
import { Upkeep } from './upkeep';

/** Everything that is connected while a session lasts. */
@Injectable({ providedIn: 'root' })
export class Connections {
  readonly calls = inject(Calls);
  readonly chats = inject(ChatClients);
  readonly push = inject(Push);
  readonly upkeep = inject(Upkeep);

  start(): void {
    this.connect();
    this.calls.start();
  }

  /** Connects for another shop of the user; who is on the line stays there. */
  changeShop(): void {
    this.connect();
    this.calls.changeShop();
  }

  stop(): void {
    void this.push.stop();
    this.chats.stop();
    this.calls.stop();
  }

  private connect(): void {
    void this.push.registerBrowserNotification();
    void this.chats.initializeTwilioChat();
    void this.chats.public_initializeTwilioChat();
  }
}
