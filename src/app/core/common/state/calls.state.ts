import type { VoiceCall } from '../../live/voice-service';

/** What a call is about, for the server's log of it. */
export interface CallRequest {
  customer_id?: string;
  subscriber_id?: string;
  task_id?: string;
  task_type?: string;
  is_customer_followup_case?: boolean;
  /** The number was chosen already: calls at once when it is complete. */
  is_direct_call?: boolean;
}

/** A call that rings or was taken, and who calls which shop. */
export interface IncomingCall {
  call: VoiceCall;
  name?: string;
  from_phone?: string;
  shop_name?: string;
  owner_id?: string;
  location_id?: string;
  customer_id?: string;
  subscriber_id?: string;
}

export const dialerState = () => ({
  /** Also while the panel of the call has taken the dialer's place. */
  is_open_outgoing_call_dialer: false,
  outgoing_call_number: '',
  outgoing_call_customer_name: '',
  outgoing_call_custom_params: {} as CallRequest,
  outgoing_call_obj: null as VoiceCall | null,
});

/** The calls of the user. They go on when the user changes to another shop. */
export const callsState = () => ({
  ...dialerState(),
  /** Every call that came in and has not ended, the taken one too, in order of arrival. */
  incoming_all_calls_obj: [] as IncomingCall[],
  accepted_incoming_call_data: null as IncomingCall | null,
});
