/*
 * Stands in for the voice service's device and calls, with a `SandboxSocket` to carry their
 * changes as messages. The device turns what it hears into events or passes it to the call with
 * that id, and each call reports its own changes back through the `tell` function it was given. A
 * call goes from ringing or open to closed and stays there, though the device keeps it in `known`.
 */
import type { CallChange, ToApp } from '../../../../../sandbox/live/live-messages';
import type { VoiceCall, VoiceDevice } from '../voice-service';
import { Emitter } from './emitter';
import { SandboxSocket } from './socket';

export const openVoiceDevice = (token: string): VoiceDevice => new SandboxDevice(token);

/** Nothing is heard here, so no microphone is needed; one that was refused stands for itself. */
export const promptForMicrophoneAccess = async (): Promise<boolean> =>
  (await navigator.permissions.query({ name: 'microphone' })).state !== 'denied';

/** Plays nothing, but tells whether the browser would let it. */
const sound = new AudioContext();

class SandboxDevice extends Emitter implements VoiceDevice {
  state = 'registering';
  readonly sound = sound;
  private readonly known = new Map<string, SandboxCall>();
  private readonly socket: SandboxSocket;
  private readonly connected: Promise<void>;

  constructor(token: string) {
    super();
    // Resolved by the first "connected" and never reset: after a later loss, `connect` goes on at
    // once and the socket queues its message until the line is back.
    this.connected = new Promise((resolve) => this.on('connected', resolve));
    this.socket = new SandboxSocket({ kind: 'connect', token }, (message) => this.hear(message), () => (this.state = 'unregistered'));
  }

  get calls(): SandboxCall[] {
    // Closed calls stay in the map, so they have to be filtered out here.
    return [...this.known.values()].filter(({ state }) => state === 'ringing');
  }

  get isBusy(): boolean {
    return [...this.known.values()].some(({ state }) => state === 'open');
  }

  register(): Promise<void> {
    return this.connected;
  }

  async connect({ params }: { params: Record<string, string> }): Promise<VoiceCall> {
    await this.connected;
    // An incoming call that was accepted is open too, and blocks a new one just the same.
    if (this.isBusy) {
      throw new Error('A call is already active.');
    }
    const id = crypto.randomUUID();
    this.socket.send({ kind: 'place_call', id, params });
    // A placed call is open from the start, before anyone has answered; the answer shows later as
    // its "accept" event.
    return this.add(id, 'open');
  }

  updateToken(token: string): void {
    this.socket.renew({ kind: 'connect', token });
  }

  destroy(): void {
    for (const call of this.known.values()) {
      // Each call reacts to the one of these two that fits its state, and a closed one to neither.
      // The socket closes last, or an open connection would not carry the messages.
      call.reject();
      call.disconnect();
    }
    this.socket.close();
  }

  private hear(message: ToApp): void {
    switch (message.kind) {
      case 'connected':
        this.state = 'registered';
        this.emit('connected');
        break;
      case 'ring':
        this.emit('incoming', this.add(message.id, 'ringing', message.from, message.params));
        break;
      case 'call':
        // A change for an id that isn't known here is ignored.
        this.known.get(message.id)?.hear(message.state);
    }
  }

  private add(id: string, state: 'ringing' | 'open', From = '', params = {}): SandboxCall {
    const tell = (change: CallChange) => this.socket.send({ kind: 'call', id, change });
    const call = new SandboxCall(state, { From }, new Map(Object.entries(params)), tell);
    this.known.set(id, call);
    return call;
  }
}

class SandboxCall extends Emitter implements VoiceCall {
  private muted = false;

  constructor(
    public state: 'ringing' | 'open' | 'closed',
    readonly parameters: Record<string, string>,
    readonly customParameters: Map<string, string>,
    private readonly tell: (change: CallChange) => void,
  ) {
    super();
  }

  status(): string {
    return this.state === 'ringing' ? 'pending' : this.state;
  }

  isMuted(): boolean {
    return this.muted;
  }

  mute(muted: boolean): void {
    this.muted = muted;
    this.tell({ muted });
  }

  sendDigits(keys: string): void {
    this.tell({ keys });
  }

  accept(): void {
    if (this.state === 'ringing') {
      this.state = 'open';
      this.tell({ state: 'taken' });
    }
  }

  reject(): void {
    if (this.state === 'ringing') {
      this.tell({ state: 'ended' });
      this.end('reject');
    }
  }

  disconnect(): void {
    if (this.state === 'open') {
      this.tell({ state: 'ended' });
      this.end('disconnect');
    }
  }

  hear(state: 'taken' | 'ended'): void {
    if (this.state === 'ringing') {
      // The caller gave up, or a colleague was quicker.
      this.end('cancel');
    } else if (this.state === 'open') {
      // The state is "open" already, so "taken" only sends the event on.
      if (state === 'taken') {
        this.emit('accept');
      } else {
        this.end('disconnect');
      }
    }
  }

  private end(event: 'reject' | 'disconnect' | 'cancel'): void {
    // Set before the event goes out, so a handler that calls `reject` or `disconnect` again
    // changes nothing.
    this.state = 'closed';
    this.emit(event);
  }
}
