import { inject, Injectable } from '@angular/core';
import { isOn, type Flag } from '../api/records';
import { Common } from '../common/common';
import { Events } from '../common/events';
import { ChatConnection } from './chat-connection';
import type { ChatMessage } from './chat-service';

/** Set on the message that tells of a person who joined the text club. */
interface ClubNews {
  is_subscriber_join_club?: Flag;
  subscriber_id?: string;
  phone?: string;
}

/** The connections to both chats: with customers by text, and with visitors of the shop's website. */
@Injectable({ providedIn: 'root' })
export class ChatClients {
  private readonly common = inject(Common);
  private readonly events = inject(Events);

  readonly staff = new ChatConnection('twilio_user_token', (message) => this.noteClub(message));
  readonly web = new ChatConnection('twilio_public_token');

  initializeTwilioChat(): Promise<void> {
    return this.staff.start();
  }

  public_initializeTwilioChat(): Promise<void> {
    return this.web.start();
  }

  stop(): void {
    this.staff.stop();
    this.web.stop();
  }

  /** The profile on screen tells the user when it is about that very person. */
  private noteClub(message: ChatMessage): void {
    const { is_subscriber_join_club, subscriber_id, phone } = (message.attributes ?? {}) as ClubNews;
    const person = this.common.single_cust_subs_data;
    if (isOn(is_subscriber_join_club) && person && person.subscriber_id === subscriber_id && person.subs_phone === phone) {
      this.events.publish('subscriber_join_club', message);
    }
  }
}
