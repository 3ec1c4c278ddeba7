import { inject, Injectable } from '@angular/core';
import { ApplicationStorage } from '../common/application-storage';
import { Common } from '../common/common';
import { Events } from '../common/events';
import { samePage } from '../common/same-page';
import { sameUser } from '../common/same-user';
import { constant, lostConnection, unknownOutcome } from '../constant';
import { Overlays } from '../overlays/overlays';
import { Counters } from '../session/counters';
import type { BasicInfo, DeviceBlock, Envelope, Reply, SessionBlock } from './records';

export interface RequestOptions<R extends Reply> {
  /** Covers the screen until the reply is there, with a text if one is given. */
  overlay?: boolean | string;
  /** It changes something, which may have happened also when no answer comes. How it ends counts wherever the user is. */
  changes?: boolean;
  /** What comes is kept for later. Anything else that is only looked up ends with the page on which it began. */
  lasting?: boolean;
  /** Says whether the screen still shows what the request was made for. If not, a refusal stays silent. */
  wanted?: () => boolean;
  /** The endpoint's own statuses, in place of what follows by convention. */
  on?: Record<string, (reply: R) => void>;
  /** What any other status does; by default its message is shown as an error. */
  other?: 'toast' | 'ignore' | 'blocked';
  /** Comes after that message; the reply's status tells which refusal it is. */
  refused?: (reply: R) => void;
  /** What it is and for whom, such as "E-mail to Conor Walsh". Comes before what is told of it when its page was left. */
  name?: string;
  /** What else there is to say when it isn't done, as things are by then. */
  otherwise?: () => string;
  /** No answer came to a change that may have been made: what is known may no longer hold. */
  unsure?: () => void;
  /** The endpoint doesn't ask which of the user's shops it is about. */
  unplaced?: boolean;
  /** Files to send along, in parts of the given name. */
  files?: { part: string; files: File[] };
}

/** Milliseconds until an answer is given up: a weak network may never bring one. */
const patience = { load: 60_000, change: 180_000, upload: 600_000 };

const signInFirst = 'Please login with your details.';

/** What is said when nothing came that says more. What never left the device has not happened. */
const noAnswer = (changes = false): string => (changes && navigator.onLine ? unknownOutcome : lostConnection);

/** What the page on screen is about, as its title says it. */
function shownHere(): string {
  const title = [...document.querySelectorAll('#mainContent > .ion-page:not(.ion-page-hidden) h1')].at(-1);
  return title?.ariaLabel || title?.textContent || '';
}

/** Makes a message of something that was begun on the page on screen, with a name once that was left: its own, or else the page's. What else there is to say comes behind. */
export function teller(common: Common, name = shownHere(), others = () => ''): (message?: string) => string {
  const stillHere = samePage(common);
  return (message = '') => {
    const more = others();
    // The server may have left out the full stop.
    const text = message && more ? `${message.replace(/\w$/, '$&.')} ${more}` : message || more;
    return name && text && !stillHere() ? `${name}: ${text}` : text;
  };
}

/** Why the server has refused; it may fail to say. */
export const reasonOf = ({ message }: Reply, changes?: boolean): string => message || noAnswer(changes);

/** Sends requests and follows the reply convention, so that callers see nothing but success. */
@Injectable({ providedIn: 'root' })
export class Api {
  private readonly common = inject(Common);
  private readonly storage = inject(ApplicationStorage);
  private readonly events = inject(Events);
  private readonly overlays = inject(Overlays);
  private readonly counters = inject(Counters);

  /** Raised when a session starts or ends: replies to requests of an earlier one count for nothing. */
  session = 0;

  /** Something covers the screen until it is there: whoever taps now does so a second time. */
  get isWaiting(): boolean {
    return this.overlays.isWaiting;
  }

  /** Raised with each change that was sent, however it ended: what was read before may be old. */
  changes = 0;

  /**
   * Posts for a signed-in user. Answers the reply on "success", else null: the refusal has been shown,
   * the session has ended, or there was no answer.
   */
  async request<R extends Reply>(
    endpoint: string,
    post_data?: object,
    options: RequestOptions<R> = {},
  ): Promise<R | null> {
    const session = this.session;
    const { overlay = true, on = {}, other = 'toast', unplaced } = options;
    const told = teller(this.common, options.changes ? options.name : '', options.otherwise);
    const counts = options.changes || options.lasting ? () => true : samePage(this.common);
    const wanted = () => counts() && (options.wanted?.() ?? true);
    if (!this.common.main_scope_data.token || !this.common.user_data) {
      this.events.publish('on_logout', { message: signInFirst });
      return null;
    }
    const place = unplaced ? {} : { location_id: this.common.user_data.location_id };
    const isHis = sameUser(this.common);
    const answer = () => this.post<R>(endpoint, post_data && { post_data: { ...place, ...post_data } }, options);
    const isTold = overlay || (options.changes && other !== 'ignore');
    const mayBeDone = options.changes && navigator.onLine;
    const reply = await this.waitFor(answer, { ...options, wanted: () => !!isTold && wanted() });
    this.changes += options.changes ? 1 : 0;
    if (session !== this.session) {
      if (isHis() && options.changes && isTold && reply?.status !== 'success') {
        this.overlays.show_toast_success_error_msg({ message: told(reply ? reasonOf(reply, true) : noAnswer(true)), status: 'error' });
      }
      return null;
    }
    if (!reply) {
      if (mayBeDone) {
        options.unsure?.();
      }
      return null;
    }
    if (reply.status === 'success') {
      this.counters.take(reply);
      return counts() ? reply : null;
    }
    if (on[reply.status]) {
      if (wanted()) {
        on[reply.status](reply);
      }
    } else if (reply.status === 'member_not_found') {
      this.endSession(reply);
    } else if (other === 'blocked') {
      this.events.publish('on_logout', { message: 'Sorry! Your account now blocked.' });
    } else if (wanted() && other === 'toast') {
      this.overlays.show_toast_success_error_msg({ message: told(reasonOf(reply, options.changes)), status: 'error' });
      options.refused?.(reply);
    }
    return null;
  }

  /**
   * Covers the screen until the answer is there, unless told not to, and tells the user when none came. What changes
   * nothing can be left when it takes long.
   */
  async waitFor<R>(
    answer: () => Promise<R>,
    { overlay, changes, name, otherwise, wanted = () => true }: Pick<RequestOptions<Reply>, 'overlay' | 'changes' | 'name' | 'otherwise' | 'wanted'> = {},
  ): Promise<R | null> {
    const session = this.session;
    const told = teller(this.common, changes ? name : '', otherwise);
    const message = noAnswer(changes);
    const loading = overlay === false ? null : this.overlays.showLoading(typeof overlay === 'string' ? overlay : undefined);
    const left = Symbol();
    const reply = await Promise.race([
      answer().catch(() => null),
      ...(loading && !changes ? [this.overlays.left(loading).then(() => left)] : []),
    ]);
    if (loading) {
      this.overlays.hideLoading(loading);
    }
    // An answer is for this page or for the next one, and never comes between them.
    await this.common.leaving;
    if (reply === left) {
      return null;
    }
    // While the device is offline a notice says so anyway, until it is closed.
    const isSaid = message === lostConnection && !this.common.is_internet_available && !!document.querySelector('ion-toast');
    if (!reply && session === this.session && wanted()) {
      this.overlays.show_toast_success_error_msg({ message: told(isSaid ? '' : message), status: 'error' });
    }
    return reply as R | null;
  }

  /** The server no longer knows the session: leaves the user name for the sign-in form and ends it here too. */
  endSession(reply: Reply): void {
    if (reply.username) {
      this.common.loginform_username = reply.username;
    }
    if (reply.type === 'coprorate_location') {
      this.common.is_corporate_location_logout = true;
    }
    this.events.publish('on_logout', { message: reply.message || signInFirst });
  }

  /** Sends one request with the stored session. Fails when no proper reply comes. */
  async post<R extends Reply>(
    endpoint: string,
    body: Envelope = {},
    { files: upload, changes }: Pick<RequestOptions<R>, 'files' | 'changes'> = {},
  ): Promise<R> {
    const { session } = this;
    const auto_append_data = await this.sessionBlock();
    const envelope = auto_append_data ? { ...body, auto_append_data } : body;
    const json = upload ? '' : JSON.stringify(envelope);
    // Pictures may be part of the text.
    const isLarge = !!upload?.files.length || json.length > 100_000;
    const response = await fetch(encodeURI(constant.APP_DATA_API_URL + endpoint), {
      method: 'POST',
      signal: AbortSignal.timeout(patience[isLarge ? 'upload' : changes ? 'change' : 'load']),
      ...(upload ? { body: this.form(envelope, upload) } : { body: json, headers: { 'Content-Type': 'application/json' } }),
    });
    if (!response.ok) {
      throw new Error(`${endpoint} answered ${response.status}`);
    }
    const reply: R | null = await response.json();
    if (!reply?.status) {
      throw new Error(`${endpoint} answered without a status`);
    }
    const newer = reply.status === 'member_not_found' && auto_append_data && (await this.storage.newerToken(auto_append_data.token));
    if (newer && session === this.session) {
      this.common.main_scope_data.token = newer;
      return this.post(endpoint, body, { files: upload, changes });
    }
    return reply;
  }

  async getAPIData(): Promise<BasicInfo | undefined> {
    const response = await fetch(`${constant.APP_DATA_API_URL}getBasicDetails`, { signal: AbortSignal.timeout(30_000) });
    if (!response.ok) {
      throw new Error(`The app data answered ${response.status}`);
    }
    return (await response.json())?.basic_info;
  }

  /** What the server wants to know of the device. */
  addDeviceIdOsType<T extends object>(block: T, device_token: string | null): T & DeviceBlock {
    const { new_device_info: device, newappinfoData: app, deviceInfo: browser, main_scope_data } = this.common;
    const push = {
      device_token: device_token || null,
      time_sensitive_notifications: this.common.time_sensitive_notifications,
      scheduled_summary: this.common.scheduled_summary,
    };
    if (main_scope_data.device_type === 'browser') {
      return Object.assign(block, push, {
        os_type: 'browser',
        browser_name: main_scope_data.browser_name,
        app_version_number: constant.api_version,
        device_model: browser.browser_version,
        device_manufacturer: browser.os,
        device_version: browser.os_version,
        device_id: push.device_token,
      });
    }
    // What the device doesn't tell is undefined and so not sent.
    return Object.assign(block, push, {
      os_type: device.platform?.toLowerCase(),
      device_cordova: device.cordova,
      device_model: device.model,
      device_version: device.version,
      device_manufacturer: device.manufacturer,
      app_version_number: app.version,
      app_build_number: app.build,
      device_id: this.common.custom_uuid || device.uuid,
    });
  }

  private async sessionBlock(): Promise<SessionBlock | undefined> {
    const [token, pushToken, user] = await Promise.all([
      this.storage.get('TOKEN_KEY'),
      this.storage.get('PUSHWOOSH_TOKEN_KEY'),
      this.storage.get('user_data'),
    ]);
    if (!token || !user) {
      return undefined;
    }
    const { uid, owner_id, location_id, ext_id } = user;
    return this.addDeviceIdOsType({ token, uid, owner_id, location_id, ext_id }, pushToken);
  }

  private form(envelope: Envelope, { part, files }: NonNullable<RequestOptions<Reply>['files']>): FormData {
    const form = new FormData();
    for (const file of files) {
      form.append(part, file, file.name);
    }
    form.append('auto_append_data', JSON.stringify(envelope.auto_append_data ?? {}));
    form.append('post_data', JSON.stringify(envelope.post_data ?? {}));
    return form;
  }
}
