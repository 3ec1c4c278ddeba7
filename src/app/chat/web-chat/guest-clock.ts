import { signal } from '@angular/core';
import { wait } from '../../core/wait';

/** What the server says about the time of a web chat. */
export interface ChatTimes {
  /** Its clock, as "yyyy-MM-dd HH:mm:ss". */
  current_server_datetime?: string;
  /** When somebody last wrote. */
  chat_last_activity_time?: string;
  /** After how many seconds of silence the visitor leaves, and how many before that he is warned. */
  session_timeout_time?: number | string;
  session_timeout_warning_time?: number | string;
}

interface Watch {
  /** There is a visitor whose time runs. */
  isOn: () => boolean;
  /** Has the server say how things stand, which comes back by `take`. */
  ask: () => Promise<unknown>;
  remove: () => void;
}

/** Milliseconds until a server that did not answer is asked again. */
const patience = 10_000;

const timeOf = (text: string | undefined): number => new Date((text ?? '').replaceAll('-', '/')).getTime() || 0;

/** Counts the silence in a web chat: says when the visitor's time runs out, and has him removed once it has. */
export class GuestClock {
  readonly chat_warning_msg = signal('');
  private readonly timer = setInterval(() => this.tick(), 1000);
  /** By how much the server's clock is ahead of ours, which goes on also while a phone sleeps. */
  private ahead?: number;
  private chat_last_activity_time = 0;
  private session_timeout_time = 0;
  private session_timeout_warning_time = 0;
  private isAsking = false;
  /** A reply has come since the server was asked. */
  private isAnswered = false;
  /** Once is enough, also when it fails. */
  private is_guest_user_remove_script_running = false;

  constructor(private readonly watch: Watch) {}

  /** Takes over what a reply says; what it leaves out stays as it was. */
  take(times: ChatTimes): void {
    const now = timeOf(times.current_server_datetime);
    this.ahead = now ? now - Date.now() : this.ahead;
    this.chat_last_activity_time = timeOf(times.chat_last_activity_time) || this.chat_last_activity_time;
    this.session_timeout_time = Number(times.session_timeout_time) || this.session_timeout_time;
    this.session_timeout_warning_time = Number(times.session_timeout_warning_time) || this.session_timeout_warning_time;
    this.isAnswered = true;
  }

  /** Something came live. An old entry that has changed comes with its old time, which says nothing about now. */
  hear(date_time: string | undefined, isMessage: boolean): void {
    const time = timeOf(date_time);
    if (time > this.chat_last_activity_time) {
      this.ahead = time - Date.now();
      this.chat_last_activity_time = isMessage ? time : this.chat_last_activity_time;
    }
  }

  end(): void {
    clearInterval(this.timer);
    this.chat_warning_msg.set('');
  }

  /** Seconds until the visitor leaves. */
  private get left(): number {
    const { ahead, chat_last_activity_time: last, session_timeout_time: most } = this;
    return ahead === undefined || !last || !most || !this.watch.isOn()
      ? Infinity
      : most - Math.floor((Date.now() + ahead - last) / 1000);
  }

  private tick(): void {
    const { left } = this;
    const isSoon = left > 0 && left <= this.session_timeout_warning_time;
    this.chat_warning_msg.set(isSoon ? `Your chat session will close in next ${left} seconds due to inactivity` : '');
    if (left <= 0) {
      void this.expire();
    }
  }

  /** The visitor may have written while the line was lost, so the server is asked before he is sent away. */
  private async expire(): Promise<void> {
    if (this.isAsking || this.is_guest_user_remove_script_running) {
      return;
    }
    this.isAsking = true;
    this.isAnswered = false;
    await this.watch.ask();
    if (this.isAnswered && this.left <= 0) {
      this.is_guest_user_remove_script_running = true;
      this.watch.remove();
    } else if (!this.isAnswered) {
      await wait(patience);
    }
    this.isAsking = false;
  }
}
