import { inject, Injectable, NgZone } from '@angular/core';
import { isOn } from '../api/records';
import { Common, share } from '../common/common';
import { Events } from '../common/events';
import { samePage } from '../common/same-page';
import { callsState, dialerState, type CallRequest, type IncomingCall } from '../common/state/calls.state';
import { Overlays } from '../overlays/overlays';
import { typedPhone } from '../text/formats';
import { report } from './report';
import { VoiceDevices } from './voice-devices';
import type { CallEnd, VoiceCall } from './voice-service';

const ends: CallEnd[] = ['disconnect', 'reject', 'cancel'];
const noMicrophone = 'Calls need your microphone. Please allow this app to use it and try again.';
const onTheLine = 'You are already on a call. Please end it first.';
const notConnected = 'Sorry, the call could not be connected. Please try again.';
const broken = 'Sorry, the call has failed. Please try again.';

/** Places calls, and keeps those that come in until they end. The call screen shows them. */
@Injectable({ providedIn: 'root' })
export class Calls {
  private readonly common = inject(Common);
  private readonly devices = inject(VoiceDevices);
  private readonly events = inject(Events);
  private readonly overlays = inject(Overlays);
  private readonly zone = inject(NgZone);
  /** The attempt that is under way; closing the dialer gives it up. */
  private attempt: object | null = null;
  /** The page that the dialer was opened on is still there. */
  private stillHere = () => true;

  start(): void {
    this.devices.incoming.ring = (call) => this.arrive(call);
    void this.devices.outgoing.start();
    void this.devices.incoming.start();
  }

  /** Calls out for the shop that the user has changed to; who is on the line stays there. */
  changeShop(): void {
    this.onHangupOutgoingCall();
    void this.devices.outgoing.start();
  }

  stop(): void {
    this.onHangupOutgoingCall();
    this.devices.outgoing.stop();
    this.devices.incoming.stop();
    share(this.common, callsState());
  }

  /** Opens the dialer, for users who may place calls. A call that is under way goes on undisturbed. */
  open_outgoing_dailer(phone = '', customer_name = '', request: CallRequest = {}): void {
    if (!isOn(this.common.user_data?.authorize_outbound_calls)) {
      return;
    }
    if (this.isCalling) {
      this.tell(onTheLine);
      return;
    }
    this.stillHere = samePage(this.common);
    share(this.common, {
      is_open_outgoing_call_dialer: true,
      outgoing_call_number: typedPhone(phone),
      outgoing_call_customer_name: customer_name,
      outgoing_call_custom_params: { ...request },
    });
    if (request.is_direct_call && this.isNumberComplete) {
      void this.start_outgoing_call();
    }
  }

  get isNumberComplete(): boolean {
    return this.common.outgoing_call_number.replace(/\D/g, '').length === 10;
  }

  /** A call is being placed or goes on. */
  get isCalling(): boolean {
    return !!this.attempt || !!this.common.outgoing_call_obj;
  }

  /** When there is no call, the dialer stays open with its number. */
  async start_outgoing_call(): Promise<void> {
    if (this.isCalling) {
      return;
    }
    if (!this.isNumberComplete) {
      this.overlays.show_alert('Please Type Valid Number');
      return;
    }
    if (!this.stillHere()) {
      // The user has gone on to somebody else, whose call would be logged with the person before.
      share(this.common, { outgoing_call_customer_name: '', outgoing_call_custom_params: {} });
    }
    const attempt = (this.attempt = {});
    const giveUp = (message: string) => {
      if (attempt === this.attempt) {
        this.attempt = null;
        this.tell(message);
      }
    };
    try {
      const isHeard = await this.listen();
      if (!isHeard || attempt !== this.attempt) {
        giveUp(noMicrophone);
        return;
      }
      // Offline, the service waits for a connection and would then call when nobody expects it.
      setTimeout(() => giveUp(notConnected), 15_000);
      const call = await this.devices.connect(this.call_params());
      if (attempt === this.attempt) {
        this.attempt = null;
        this.follow(call);
      } else {
        call.disconnect();
      }
    } catch (error) {
      report('No call', error);
      giveUp(notConnected);
    }
  }

  /** Ends the call, if there is one, and closes the dialer. */
  onHangupOutgoingCall(): void {
    const call = this.common.outgoing_call_obj;
    this.attempt = null;
    share(this.common, dialerState());
    call?.disconnect();
  }

  /** Takes a call and turns the others away. Without a microphone it rings on. */
  async accept_incoming_call(incoming: IncomingCall): Promise<void> {
    if (!(await this.listen())) {
      this.tell(noMicrophone);
      return;
    }
    if (!this.common.incoming_all_calls_obj.includes(incoming)) {
      return;
    }
    this.common.accepted_incoming_call_data = incoming;
    this.devices.incoming.quietly(() => incoming.call.accept());
    this.common.incoming_all_calls_obj
      .filter((other) => other !== incoming)
      .forEach((other) => this.reject_incoming_call(other));
  }

  reject_incoming_call(incoming: IncomingCall): void {
    incoming.call.reject();
    this.forget(incoming);
  }

  end_incoming_call(incoming: IncomingCall): void {
    this.forget(incoming);
    incoming.call.disconnect();
  }

  /** Answers whether the user can be heard. Nobody hears a recording that he has left playing. */
  private listen(): Promise<boolean> {
    document.querySelectorAll('audio').forEach((recording) => recording.pause());
    return this.devices.promptForMicrophoneAccess();
  }

  private call_params(): Record<string, string> {
    const { outgoing_call_number: phone, outgoing_call_custom_params: about, user_data } = this.common;
    return {
      To: `+1${phone}`,
      aCustomParameter: 'Call from browser...',
      CallType: 'outgoing',
      uid: user_data?.uid ?? '',
      owner_id: user_data?.owner_id ?? '',
      location_id: user_data?.location_id ?? '',
      ext_id: user_data?.ext_id ?? '',
      task_id: about.task_id ?? '',
      customer_id: about.customer_id ?? '',
      subscriber_id: about.subscriber_id ?? '',
      phone,
      task_type: about.task_type ?? '',
      is_customer_followup_case: String(about.is_customer_followup_case ?? ''),
    };
  }

  private follow(call: VoiceCall): void {
    const refreshTask = () => this.events.publish('TASK:refresh-detail-page');
    this.common.outgoing_call_obj = call;
    this.watch(call, () => {
      if (this.common.outgoing_call_obj === call) {
        this.onHangupOutgoingCall();
      }
      refreshTask();
    });
    call.on('accept', () => this.zone.run(refreshTask));
    call.on('error', () => this.zone.run(refreshTask));
  }

  private arrive(call: VoiceCall): void {
    if (call.status() !== 'pending') {
      // The ringtone took so long to load that the caller has given up.
      return;
    }
    if (this.common.outgoing_call_obj) {
      call.reject();
      return;
    }
    const incoming: IncomingCall = { ...Object.fromEntries(call.customParameters), call };
    this.common.incoming_all_calls_obj = [...this.common.incoming_all_calls_obj, incoming];
    this.watch(call, () => this.forget(incoming));
    call.on('transportClose', () => {
      if (this.common.accepted_incoming_call_data !== incoming) {
        this.zone.run(() => this.forget(incoming));
      }
    });
  }

  private forget(incoming: IncomingCall): void {
    this.common.incoming_all_calls_obj = this.common.incoming_all_calls_obj.filter((other) => other !== incoming);
    if (this.common.accepted_incoming_call_data === incoming) {
      this.common.accepted_incoming_call_data = null;
    }
  }

  private watch(call: VoiceCall, ended: () => void): void {
    let isCutOff = false;
    call.on('transportClose', () => (isCutOff = true));
    call.on('reconnected', () => (isCutOff = false));
    for (const end of ends) {
      call.on(end, () =>
        this.zone.run(() => {
          const { outgoing_call_obj: out, accepted_incoming_call_data: taken } = this.common;
          if (isCutOff && [out, taken?.call].includes(call)) {
            this.tell(broken);
          }
          ended();
        }),
      );
    }
    call.on('error', (error) => {
      report('A call failed', error);
      this.zone.run(() => this.tell(broken));
    });
  }

  private tell(message: string): void {
    this.overlays.show_toast_success_error_msg({ message, status: 'error' });
  }
}
