import { Injectable } from '@angular/core';

/** The app-wide channels and what they carry; pages add their own here. */
export interface Channels {
  /** Ends the session; the message says why. */
  on_logout: { message?: string };
  /** A guest page was entered. */
  check_already_login_on_guest: void;
  /** A signed-in page was entered. */
  CHECK_PRIVATE_PAGE_TOKENDATA: void;
  save_push_value: 'hide_alert' | '';

  reset_any_draft_data_with_action_urls: {
    need_to_clear_data?: boolean;
    need_to_clear_top_back_action_data?: boolean;
  };
  clear_schedule_data: void;
  clear_create_invoice_data: void;
  clear_message_inbox_reply_data: void;
  clear_pass_reset_data: void;

  'FAB_Button::Close': void;
  'Fire:hide_offline_toast_msg': void;

  /** Something was written about the open person. */
  'CUSTOMER:refresh-customer-profile-page': void;
  /** The open person joined the text club. */
  subscriber_join_club: unknown;

  get_staff_all_unread_count_and_read_latest_msg: {
    sms_record_id?: string;
    log_id?: string;
    public_sms_record_id?: string;
    public_log_id?: string;
    call_type?: string;
  };
  /** Something happened in a chat: the conversation, message or participant of the first event. */
  channelUpdates: { channel: object };
  _refreshAfterPushComes: void;

  open_apple_urgent_prompt: void;
  open_tolvane_urgent_prompt: void;

  'CHAT:resize-chat-detail-page': { type: 'onKeyboardShow' | 'keyboardClose'; keyboardHeight?: number };

  /** An answer to an inbox message has gone out. */
  'INBOX:refresh-detail-page': void;

  /** An invoice has been changed, paid or refunded, or may have been. */
  'INVOICE:refresh-detail-page': { invoice_id: string };

  /** Lists reload themselves in the background while they are shown. */
  UpdateChatList: void;
  UpdatePublicChatList: void;
  UpdateInboxFolderData: void;
  UpdateReviewFolderData: void;
  Refresh_Schedule_Data: void;
  /** A call was taken or has ended; the task on screen may be what it was about. */
  'TASK:refresh-detail-page': void;
  Refresh_Reminder_Data: void;
}

type Handler<C extends keyof Channels> = (payload: Channels[C]) => void;
export type Hearing = { [C in keyof Channels]?: Handler<C> };

/** Named channels between screens and the shell. Publishing runs every handler before it returns. */
@Injectable({ providedIn: 'root' })
export class Events {
  private readonly channels = new Map<string, Handler<never>[]>();

  subscribe<C extends keyof Channels>(name: C, handler: Handler<C>): void {
    this.channels.set(name, [...(this.channels.get(name) ?? []), handler]);
  }

  /** Answers whether anybody listens. */
  publish<C extends keyof Channels>(
    name: C,
    ...[payload]: Channels[C] extends void ? [] : [payload: Channels[C]]
  ): boolean {
    const handlers = this.channels.get(name) ?? [];
    for (const handler of handlers) {
      try {
        (handler as (payload: unknown) => void)(payload);
      } catch (error) {
        console.error(`A handler of ${name} failed`, error);
      }
    }
    return !!handlers.length;
  }

  follow(hearing: Hearing): void {
    for (const [name, handler] of Object.entries(hearing)) {
      this.subscribe(name as keyof Channels, handler as Handler<keyof Channels>);
    }
  }

  unfollow(hearing: Hearing): void {
    for (const [name, handler] of Object.entries(hearing)) {
      this.channels.set(name, this.channels.get(name)?.filter((other) => other !== handler) ?? []);
    }
  }
}
