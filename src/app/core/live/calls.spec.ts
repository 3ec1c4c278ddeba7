/*
 * Runs `Calls` against lines in memory: the adapter hands out `FakeDevice` objects, tests play the
 * service's part by emitting events on lines and calls, and the results are read from the shared
 * `Common` state, the toasts and the notices. The storage stub answers a key with the key itself,
 * so a line's first token is its storage key, and `devices` files the line under it. Before each
 * test the service starts and its lines get time to open; after each it stops.
 */
import { TestBed } from '@angular/core/testing';
import type { SessionReply, UserData } from '../api/records';
import { ApplicationStorage } from '../common/application-storage';
import { Common } from '../common/common';
import { Overlays } from '../overlays/overlays';
import { Session } from '../session/session';
import { Adapters } from './adapters.token';
import { Calls } from './calls';
import { Emitter } from './sandbox/emitter';
import { Upkeep } from './upkeep';
import type { VoiceCall, VoiceDevice } from './voice-service';

/**
 * Rejecting and hanging up emit their event at once, as the end of a real call would. Accepting is
 * merely recorded, so a test decides itself when an accepted call ends.
 */
class FakeCall extends Emitter implements VoiceCall {
  readonly parameters = {};
  readonly customParameters: Map<string, string>;
  readonly mute = vi.fn();
  readonly sendDigits = vi.fn();
  readonly accept = vi.fn();
  readonly reject = vi.fn(() => this.emit('reject'));
  readonly disconnect = vi.fn(() => this.emit('disconnect'));

  /**
   * The name travels as a custom parameter, from where it gets into the list of ringing calls. The
   * state is fixed for the life of the object.
   */
  constructor(
    name = '',
    private readonly state = 'pending',
  ) {
    super();
    this.customParameters = new Map([['name', name]]);
  }

  status(): string {
    return this.state;
  }

  isMuted(): boolean {
    return false;
  }
}

/**
 * Tests write `state` and `isBusy` directly to make a line fall silent or be in a call. `sound` is
 * missing unless a test sets it.
 */
class FakeDevice extends Emitter implements VoiceDevice {
  state = 'registered';
  isBusy = false;
  calls: unknown[] = [];
  sound?: VoiceDevice['sound'];
  readonly register = vi.fn(async () => undefined);
  readonly connect = vi.fn<VoiceDevice['connect']>(async () => new FakeCall());
  readonly updateToken = vi.fn();
  readonly destroy = vi.fn();
}

describe('Calls', () => {
  // A timer runs after the promises that are already waiting, so opening and connecting are
  // through by then. Under fake timers this would hang; those tests advance the clock instead.
  const settled = () => new Promise((resolve) => setTimeout(resolve));
  // Answers null, so a refresh brings no token by itself. Tests hand tokens over with `renew`.
  const refresh = vi.fn(async () => null);
  const toast = vi.fn();
  const dismiss = vi.fn();
  const notice = vi.fn(async () => ({ dismiss }));
  const microphone = vi.fn();
  const open = vi.fn<(token: string) => FakeDevice>();
  let devices: Record<string, FakeDevice>;
  let calls: Calls;
  let common: Common;

  const ring = (name: string, state?: string) => {
    const call = new FakeCall(name, state);
    incoming().emit('incoming', call);
    return call;
  };
  const renew = (token: string) => TestBed.inject(Upkeep).renewTokens({ twilio_incoming_call_token: token } as SessionReply);
  const ringing = () => common.incoming_all_calls_obj.map(({ name }) => name);
  // Looked up anew at each use: a line that is opened again takes the place of the old one under
  // the same token. A test that needs the old one has to keep it first.
  const outgoing = () => devices['twilio_outgoing_call_token_key'];
  const incoming = () => devices['twilio_incoming_call_token_key'];

  beforeEach(async () => {
    // This drops the recorded calls but not what a mock was told to do, so the microphone and
    // `open` get their usual answers again below.
    vi.clearAllMocks();
    microphone.mockResolvedValue(true);
    open.mockImplementation(() => new FakeDevice());
    vi.spyOn(console, 'warn').mockReturnValue();
    devices = {};
    TestBed.configureTestingModule({
      providers: [
        {
          provide: Adapters,
          useValue: {
            // The async wrapper turns a throw of `open` into a rejected promise, as a failed load
            // would be.
            openVoiceDevice: async (token: string) => (devices[token] = open(token)),
            promptForMicrophoneAccess: microphone,
          },
        },
        { provide: ApplicationStorage, useValue: { get: async (key: string) => key } },
        { provide: Overlays, useValue: { show_toast_success_error_msg: toast, toast: notice } },
        { provide: Session, useValue: { get_logged_in_user_data: refresh } },
      ],
    });
    common = TestBed.inject(Common);
    common.user_data = { authorize_outbound_calls: '1', owner_id: '7' } as UserData;
    calls = TestBed.inject(Calls);
    calls.start();
    await settled();
  });
  afterEach(() => {
    calls.stop();
    vi.useRealTimers();
  });

  // Ten digits get +1 in front, and a number that has it keeps a single one; spaces and brackets
  // go, dashes stay. The last number has nine digits: nothing is dialed, so there is no last call
  // to read, but the dialer stays open with no call in it.
  it.each([
    ['614-555-0142', '+1614-555-0142'],
    ['+1 (614) 555-0142', '+1614-555-0142'],
    ['614-555-014', undefined],
  ])('a direct call to %s goes to %s', async (phone, To) => {
    calls.open_outgoing_dailer(phone, 'Siobhan', { is_direct_call: true, task_id: '3' });
    await settled();
    expect(outgoing().connect.mock.lastCall?.[0].params['To']).toBe(To);
    expect(common.is_open_outgoing_call_dialer).toBe(true);
    expect(!!common.outgoing_call_obj).toBe(!!To);
  });

  it('files a call under the person that the dialer was opened for, unless the user has gone on', async () => {
    for (const customer_id of ['4', '']) {
      calls.open_outgoing_dailer('', 'Siobhan', { customer_id: '4' });
      common.outgoing_call_number = '614-555-0142';
      // In the second round the page's parameters are replaced, as when the user opens another
      // page. The dialer was still opened for customer 4, yet the call goes out with an empty id.
      common.current_page_params = customer_id ? common.current_page_params : {};
      await calls.start_outgoing_call();
      expect(outgoing().connect.mock.lastCall?.[0].params).toMatchObject({ customer_id });
      // Ends the call of this round, as the dialer wouldn't open for another person during a call.
      calls.onHangupOutgoingCall();
    }
  });

  it('leaves the dialer shut for users who may not call', () => {
    common.user_data!.authorize_outbound_calls = '0';
    calls.open_outgoing_dailer('614-555-0142', '', { is_direct_call: true });
    expect(common.is_open_outgoing_call_dialer).toBe(false);
  });

  // The second start and the first request for Grace come while the call is still connecting, the
  // last request once it stands. Neither moment may lead to a second connection or change the name
  // shown.
  it('calls once however often the button is hit, and leaves the call alone when another is asked for', async () => {
    calls.open_outgoing_dailer('614-555-0142', 'Siobhan');
    void calls.start_outgoing_call();
    void calls.start_outgoing_call();
    calls.open_outgoing_dailer('614-555-0199', 'Grace', { is_direct_call: true });
    await settled();
    calls.open_outgoing_dailer('614-555-0199', 'Grace', { is_direct_call: true });
    expect(outgoing().connect).toHaveBeenCalledOnce();
    expect(toast).toHaveBeenCalled();
    expect(common.outgoing_call_customer_name).toBe('Siobhan');
  });

  // Covers two moments. First the dialer closes before the line is asked to connect, so it isn't
  // asked. Then it closes while the connection is under way, which can't be taken back: the call
  // has to be hung up when it arrives.
  it('hangs up at once when the dialer was closed while connecting', async () => {
    calls.open_outgoing_dailer('614-555-0142', '', { is_direct_call: true });
    calls.onHangupOutgoingCall();
    await settled();
    expect(outgoing().connect).not.toHaveBeenCalled();

    const call = new FakeCall();
    // Holds the connection open until the test hands over the call.
    let connected!: (call: VoiceCall) => void;
    outgoing().connect.mockReturnValue(new Promise((resolve) => (connected = resolve)));
    calls.open_outgoing_dailer('614-555-0142', '', { is_direct_call: true });
    await settled();
    calls.onHangupOutgoingCall();
    connected(call);
    await settled();
    expect(call.disconnect).toHaveBeenCalled();
    expect(common.outgoing_call_obj).toBeNull();
  });

  // Each failure is set for one use, so the second try meets a working microphone and line. They
  // are functions because the line doesn't exist yet when this table is built.
  it.each([
    ['there is no microphone', () => microphone.mockResolvedValueOnce(false)],
    ['the service refuses', () => outgoing().connect.mockRejectedValueOnce(new Error('busy'))],
  ])('says so when %s, keeps the number and can try again', async (_, fail) => {
    fail();
    calls.open_outgoing_dailer('614-555-0142', '', { is_direct_call: true });
    await settled();
    expect(toast).toHaveBeenCalledOnce();
    expect(common).toMatchObject({ is_open_outgoing_call_dialer: true, outgoing_call_number: '614-555-0142' });
    await calls.start_outgoing_call();
    expect(common.outgoing_call_obj).not.toBeNull();
  });

  // The call would arrive after 60 seconds. At 20 the service has given up and said so; the next
  // 60 take the clock to 80, past the arrival, and the late call is hung up without showing up in
  // the shared state.
  it('gives a call up that finds no connection, also when it comes later', async () => {
    vi.useFakeTimers();
    const call = new FakeCall();
    outgoing().connect.mockReturnValueOnce(new Promise((resolve) => setTimeout(() => resolve(call), 60_000)));
    calls.open_outgoing_dailer('614-555-0142', '', { is_direct_call: true });
    await vi.advanceTimersByTimeAsync(20_000);
    expect(toast).toHaveBeenCalledOnce();
    expect(calls.isCalling).toBe(false);
    await vi.advanceTimersByTimeAsync(60_000);
    expect(call.disconnect).toHaveBeenCalled();
    expect(common.outgoing_call_obj).toBeNull();
  });

  // The test's document can't play or pause, so `pause` is replaced. It counts one pause on taking
  // a call and a second on dialing, which has to happen at once, before anything is awaited.
  it('lets nobody on the line hear a recording that was left playing', async () => {
    const pause = vi.spyOn(HTMLMediaElement.prototype, 'pause').mockReturnValue();
    document.body.append(new Audio());
    ring('Grace');
    await calls.accept_incoming_call(common.incoming_all_calls_obj[0]);
    expect(pause).toHaveBeenCalledOnce();
    calls.open_outgoing_dailer('614-555-0142', '', { is_direct_call: true });
    expect(pause).toHaveBeenCalledTimes(2);
    // The document is shared by the tests, so the player must not stay behind.
    document.querySelector('audio')!.remove();
  });

  it('lets a call ring on that nobody could hear the user in', async () => {
    const call = ring('Grace');
    microphone.mockResolvedValueOnce(false);
    await calls.accept_incoming_call(common.incoming_all_calls_obj[0]);
    expect(toast).toHaveBeenCalledOnce();
    expect(call.accept).not.toHaveBeenCalled();
    expect(ringing()).toEqual(['Grace']);
  });

  // The old call reports its end twice. The second time a new dialer is open, which that call has
  // no claim to.
  it('closes the dialer with the call, but not the one opened since', async () => {
    const call = new FakeCall();
    outgoing().connect.mockResolvedValueOnce(call);
    calls.open_outgoing_dailer('614-555-0142', '', { is_direct_call: true });
    await settled();
    call.emit('disconnect');
    expect(common.is_open_outgoing_call_dialer).toBe(false);
    calls.open_outgoing_dailer();
    call.emit('disconnect');
    expect(common.is_open_outgoing_call_dialer).toBe(true);
  });

  it('turns away who calls during a call of the user', async () => {
    calls.open_outgoing_dailer('614-555-0142', '', { is_direct_call: true });
    await settled();
    expect(ring('Grace').reject).toHaveBeenCalled();
    expect(ringing()).toEqual([]);
  });

  // Taking Grace rejects Tom and Ana, who were ringing by then. Ken calls later and rings on,
  // unlike a caller during an outgoing call, who is rejected. When Grace hangs up, Ken is still
  // there to be taken.
  it('takes one call, turns the others away, and lets later ones ring on', async () => {
    const [first, ...others] = ['Grace', 'Tom', 'Ana'].map((name) => ring(name));
    await calls.accept_incoming_call(common.incoming_all_calls_obj[0]);
    expect(others.every(({ reject }) => reject.mock.calls.length)).toBe(true);
    ring('Ken');
    expect(ringing()).toEqual(['Grace', 'Ken']);
    first.emit('disconnect');
    expect(ringing()).toEqual(['Ken']);
    expect(common.accepted_incoming_call_data).toBeNull();
  });

  // Grace gives up and Ana is cut off, which leaves Tom. Ken's call is closed before it is
  // announced, so it doesn't get into the list.
  it('forgets callers who gave up or were cut off, and everybody when the session ends', () => {
    const [first, second] = ['Grace', 'Ana', 'Tom'].map((name) => ring(name));
    ring('Ken', 'closed');
    first.emit('cancel');
    second.emit('transportClose');
    expect(ringing()).toEqual(['Tom']);
    calls.stop();
    expect(ringing()).toEqual([]);
    expect(outgoing().destroy).toHaveBeenCalled();
  });

  // "first" is kept and then overtaken by "second", as the line is busy when it asks. Free again,
  // it gets "second" without a refresh. Its next warning finds nothing new and asks for a refresh;
  // "third" answers that and goes straight to the line, while "fourth" is kept for the next
  // warning.
  it('gives a line the newest token before its own runs out, though not during a call', () => {
    const device = incoming();
    device.emit('error', new Error());
    renew('first');
    device.isBusy = true;
    device.emit('tokenWillExpire');
    renew('second');
    expect(device.updateToken).not.toHaveBeenCalled();
    device.isBusy = false;
    device.emit('tokenWillExpire');
    expect([refresh.mock.calls.length, device.updateToken.mock.calls]).toEqual([0, [['second']]]);
    device.emit('tokenWillExpire');
    expect(refresh).toHaveBeenCalledOnce();
    renew('third');
    renew('fourth');
    expect(device.updateToken.mock.calls).toEqual([['second'], ['third']]);
  });

  // A refused token has to lead to a refresh at once, so its patience is 0. Silence brings no
  // event, so it may take up to 20 seconds to be noticed.
  it.each([
    ['whose token was refused', (device: FakeDevice) => device.emit('error', Object.assign(new Error(), { code: 20104 })), 0],
    ['that fell silent without a word', (device: FakeDevice) => (device.state = 'unregistered'), 20_000],
  ])('opens a line anew %s, however often that fails, and says when calls stay away', async (_, fail, patience) => {
    // The lines were started on the real clock. They start again here so that their timers belong
    // to the fake one.
    calls.stop();
    vi.useFakeTimers();
    calls.start();
    await vi.advanceTimersByTimeAsync(1);
    const silent = incoming();
    fail(silent);
    await vi.advanceTimersByTimeAsync(patience);
    expect(refresh).toHaveBeenCalledOnce();
    await vi.advanceTimersByTimeAsync(300_000);
    // For five minutes each refresh brings null: the tries go on, but the user gets one notice,
    // not one for each try.
    expect(refresh.mock.calls.length).toBeGreaterThan(3);
    expect(notice).toHaveBeenCalledOnce();
    // The token equals the storage key again, so the new line is filed where `incoming` looks.
    renew('twilio_incoming_call_token_key');
    await vi.advanceTimersByTimeAsync(5000);
    expect(incoming()).not.toBe(silent);
    expect(silent.destroy).toHaveBeenCalled();
    expect(dismiss).toHaveBeenCalled();
    refresh.mockClear();
    // Another five quiet minutes show that a recovered line asks for nothing more, and stopping
    // must leave no timer behind.
    await vi.advanceTimersByTimeAsync(300_000);
    calls.stop();
    expect(vi.getTimerCount()).toBe(0);
    expect(refresh).not.toHaveBeenCalled();
  });

  // The second is what an iPhone says once its screen was off.
  it.each<AudioContextState>(['suspended', 'interrupted'])('asks for a tap while the sound is %s, and lets a call be heard from then on', async (state) => {
    calls.stop();
    vi.useFakeTimers();
    // Who signs in has been here for a while.
    vi.advanceTimersByTime(60_000);
    // Started after the clock has moved on a minute, so the wait before the notice has to count
    // from here and not from the loading of the page.
    calls.start();
    await vi.advanceTimersByTimeAsync(1);
    const sound = { state, resume: vi.fn(async () => void (sound.state = 'running')) };
    incoming().sound = sound;
    await vi.advanceTimersByTimeAsync(9000);
    // After 9 seconds the sound may still come by itself; by 18 the user is asked.
    expect(notice).not.toHaveBeenCalled();
    await vi.advanceTimersByTimeAsync(9000);
    expect(notice).toHaveBeenCalledOnce();
    // A click anywhere on the page will do. It resumes the sound once and takes the notice back.
    document.body.click();
    await vi.advanceTimersByTimeAsync(0);
    expect([sound.resume, dismiss].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
  });

  it('opens a line that could not be opened when a call needs it', async () => {
    calls.stop();
    // Both lines fail at the start, and nothing but the later call gives the service a reason to
    // open one.
    open.mockImplementation(() => {
      throw new Error('Its file is missing');
    });
    calls.start();
    await settled();
    open.mockImplementation(() => new FakeDevice());
    calls.open_outgoing_dailer('614-555-0142', '', { is_direct_call: true });
    await settled();
    expect(common.outgoing_call_obj).toBeTruthy();
  });

  it('says when a call is cut off, unless it goes on or the user had ended it', async () => {
    // Dials, waits until the call stands and then breaks its connection, leaving it to the test
    // how the call goes on.
    const cutOff = async () => {
      const call = new FakeCall();
      outgoing().connect.mockResolvedValueOnce(call);
      calls.open_outgoing_dailer('614-555-0142', '', { is_direct_call: true });
      await settled();
      call.emit('transportClose');
      return call;
    };
    // The first call recovers and is then hung up by the user; the second is hung up while cut
    // off. Both stay silent. The third ends from the other side after the cut, and that is worth a
    // toast.
    (await cutOff()).emit('reconnected');
    calls.onHangupOutgoingCall();
    await cutOff();
    calls.onHangupOutgoingCall();
    expect(toast).not.toHaveBeenCalled();
    (await cutOff()).emit('disconnect');
    expect(toast).toHaveBeenCalledOnce();
  });

  it('changes the line out with the shop, and keeps who is on the line', async () => {
    // Kept from before the change, because `outgoing` gives the new line afterwards. Grace rings
    // on the incoming line and has to stay in the list, unrejected.
    const [out, grace] = [outgoing(), ring('Grace')];
    calls.changeShop();
    await settled();
    expect(out.destroy).toHaveBeenCalled();
    expect(outgoing()).not.toBe(out);
    expect(grace.reject).not.toHaveBeenCalled();
    expect(ringing()).toEqual(['Grace']);
  });
});
